/*
 * Spends points in two ways, on goods in a mall and on draws of a wheel, and searches the mall
 * once. Answers are lost on purpose in both, after which the customer is led to a list that shows
 * what really happened. The desk plays the other side: it takes the collection code at the counter
 * and decides where the wheel stops.
 */
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { expectTitle, openApp, pullDown, topPage, usePhone } from './phone'

usePhone()

test('a goods for points and money is ordered once, cancelled, ordered again, paid and fetched', async () => {
  const member = await enrolMember({ points: 700 })
  const { page, open, desk } = await openApp('/plugin/pages/creditshop/index', { member })
  const top = topPage(page)
  const press = (name: string) => top.getByRole('button', { name, exact: true }).first().tap()
  const rows = top.getByRole('article')
  const points = () => top.getByText('我的积分').innerText()
  // Submits twice, first without a phone number. The form has to stop that by itself: a POST from
  // the first tap would use up the dropNext that is ordered before the call.
  async function order() {
    await top.getByRole('article').filter({ hasText: '晴雨两用伞' }).getByRole('button').tap()
    await press('立即兑换')
    await top.getByPlaceholder('请填写联系人姓名').fill('小满')
    await press('提交订单')
    await page.getByText('请填写联系人电话', { exact: true }).waitFor()
    await top.getByPlaceholder('请填写联系人电话').fill('13800001234')
    await press('提交订单')
  }

  await desk.dropNext('POST creditshop/order/submit')
  await order()
  // The answer to the order was lost, so the customer is sent to look instead of ordering again.
  await page.getByRole('button', { name: '查看订单' }).tap()
  await expectTitle(page, '兑换列表')
  await press('取消订单')
  await page.getByRole('button', { name: '确定' }).tap()
  await page.getByText('订单已取消，积分已退回').waitFor()
  await expect.poll(() => rows.count()).toBe(0)
  await top.getByRole('tab', { name: '已取消' }).tap()
  await expect.poll(() => rows.count()).toBe(1)
  await rows.getByText('已取消').waitFor()
  await top.getByRole('tab', { name: '待处理' }).tap()

  await open('/plugin/pages/creditshop/index')
  // The order was cancelled, so all of the 700 points are back and the same goods can be ordered
  // again.
  await expect.poll(points).toContain('700')
  await order()
  await pay(page)
  await expectTitle(page, '兑换列表')
  // A locator that matches several elements makes waitFor() throw, so this also shows that there
  // is just one order.
  await rows.waitFor()
  expect(await top.getByRole('button', { name: '立即支付' }).count()).toBe(0)
  await rows.tap()
  await top.getByRole('img', { name: '二维码' }).waitFor()

  // From "兑换码 4711" the group takes "4711". Without a code, exec() gives null and the test fails
  // here.
  const code = /兑换码\s*(\d+)/.exec(await top.innerText())![1]!
  await desk.order({ handOver: { code } })
  await top.getByLabel('返回').tap()
  // The order was handed over while its page was open, and the list of those still waiting must
  // know it on the way back.
  await expect.poll(() => rows.count()).toBe(0)
  await top.getByRole('tab', { name: '已处理' }).tap()
  await rows.getByText(code).waitFor()
})

test('a search in the mall ends when its text is cleared and the list pulled down', async () => {
  const { page } = await openApp('/plugin/pages/creditshop/goods')
  const rows = topPage(page).getByRole('article')
  await topPage(page).getByPlaceholder('请输入商品名称').fill('伞')
  await topPage(page).getByRole('button', { name: '搜索' }).tap()
  await expect.poll(() => rows.count()).toBe(1)
  await topPage(page).getByLabel('清空').tap()
  // Clearing the field leaves the old results to the pull, which asks for the list without the
  // text.
  await pullDown(page)
  await expect.poll(() => rows.count()).toBeGreaterThan(1)
})

test('one tap is one draw of the wheel; a gift waits until its owner has it', async () => {
  const member = await enrolMember({ points: 30 })
  const { page, desk } = await openApp('/plugin/pages/wheel/index?id=1', { member })
  const top = topPage(page)
  const go = top.getByRole('button', { name: 'GO!' })
  const draws: string[] = []
  page.on('request', (call) => call.method() === 'POST' && call.url().includes('op=home') && draws.push(call.url()))

  await desk.refuseNext('POST wheel/activity/home', '活动太火爆了')
  await go.tap()
  await page.getByText('活动太火爆了').waitFor()
  await desk.order({ stopWheel: { cell: 4 } })
  await go.dblclick()
  await page.getByText('恭喜您抽中奶茶一杯').waitFor()
  // The refused draw counts as one and the double click as one more, so its second click sent
  // nothing.
  expect(draws).toHaveLength(2)

  await desk.order({ stopWheel: { cell: 2 } })
  await desk.dropNext('POST wheel/activity/home')
  await go.tap()
  await page.getByRole('dialog').getByRole('button', { name: '查看奖品' }).tap()
  await expectTitle(page, '大转盘参与记录')
  const rows = top.getByRole('article')
  // The refused draw left no record, but the one whose answer was lost did.
  await expect.poll(() => rows.count()).toBe(2)
  await top.getByRole('tab', { name: '未领取' }).tap()
  // tap() throws if several buttons match, so only one prize can still be waiting here.
  await rows.getByRole('button', { name: '已领取' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await page.getByText('已确认领取').waitFor()
  await expect.poll(() => rows.count()).toBe(0)
})
