/*
 * Leads one customer through a chat with a store and the list of chats. desk.order puts lines into
 * the chat from outside the phone, both while it is open and while another page covers it. The
 * lines are numbered, so the journey can tell what was loaded, what is missing and what came
 * twice.
 */
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

test('a customer talks to a store: texts, an order, what was said before, and what arrives elsewhere', async () => {
  const member = await enrolMember()
  const { page, desk, open } = await openApp('/pages/home/index', { member })
  const top = () => topPage(page)
  const speak = (text: string) =>
    desk.order({ speak: { memberId: String(member.uid), relation: 'member2clerk', openid: '1', text } })
  const id = await desk.orderFor({ memberId: String(member.uid) })
  // Enough lines that the first is not among those loaded at the start.
  for (let number = 1; number <= 120; number++) await speak(`第${number}句`)

  await open(`/core/pages/order/detail?id=${id}`)
  await desk.dropNext('GET kefu/member/chat')
  await top()
    .getByRole('button', { name: /联系商家/ })
    .tap()
  await top().getByText('网络不给力').waitFor()
  await open('/core/pages/member/about')
  await expectTitle(page, '关于')
  // Coming back is enough to load the chat that failed before.
  await page.goBack()
  await top().getByText('第120句').waitFor()
  await desk.dropNext('POST kefu/member/addchat')
  await top().getByPlaceholder('请输入消息').fill('少了一双筷子')
  await top().getByRole('button', { name: '发送' }).tap()
  await top().getByText('实在抱歉').waitFor()
  await expect.poll(() => top().getByPlaceholder('请输入消息').inputValue()).toBe('')

  await top().getByText('最近订单').tap()
  await page.getByRole('button', { name: /实付/ }).last().tap()
  await top().getByText('订单信息').waitFor()
  await top().getByText('正在为您查询').waitFor()

  const log = top().getByRole('log')
  expect(await log.getByText('第1句', { exact: true }).count()).toBe(0)
  // The log counts from its newest line: scrollTop 0 is the bottom, and older lines lie at
  // negative values.
  await log.evaluate((element) => element.scrollTo(0, -element.scrollHeight))
  await log.getByText('第1句', { exact: true }).waitFor({ state: 'attached' })
  // Loading older lines must not bring the newest a second time.
  expect(await log.getByText('第120句').count()).toBe(1)
  await open('/core/pages/member/about')
  await speak('第121句')
  await page.goBack()
  await log.getByText('第121句').waitFor()
  expect(await log.getByText('第1句', { exact: true }).count()).toBe(1)
  await expect.poll(() => log.evaluate(({ scrollTop }) => scrollTop)).toBe(0)

  let looks = 0
  page.on('request', (call) => void (/ctrl=kefu&ac=member&op=index/.test(call.url()) && looks++))
  await open('/plugin/pages/kefu/index')
  await top().getByText('消息中心').waitFor()
  await top().getByText('第121句').waitFor()
  await speak('筷子补送过来了')
  await top().getByText('筷子补送过来了').waitFor()
  // One look for opening the list and one for the new line. A list that kept asking would count
  // more.
  expect(looks).toBe(2)
  await expect.poll(() => top().locator('.van-badge').innerText()).toBe('1')
  await top().getByText('筷子补送过来了').tap()
  await top().getByRole('log').getByText('筷子补送过来了').waitFor()
  await page.goBack()
  await expect.poll(() => top().locator('.van-badge').count()).toBe(0)
})
