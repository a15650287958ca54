/*
 * Buys a membership, exchanges one of its red packets for a store's own, and buys more of them,
 * going through the cashier for each payment. The first test runs in an order that matters: the
 * membership gives the packets, the exchange turns one into 10 yuan at a single store, and only
 * then do two carts show the difference. Along the way exchanges are refused, held back and lost,
 * and counting the POSTs shows that none is sent twice.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { orderDumplings, pay } from './ordering'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/** Fills a cart, and reads on the confirmation what the member's red packets take off. */
async function readRedPacket(page: Page) {
  // The confirmation can be read only from a menu that is already open, so callers open the store
  // first.
  await orderDumplings(page)
  return topPage(page).getByRole('button').filter({ hasText: '平台红包' }).innerText()
}

it('makes a member of a customer, who exchanges a red packet at a store and saves more there than elsewhere', async () => {
  const { page, desk, open, faults } = await openApp('/pages/member/mine', { member: await enrolMember() })
  const top = topPage(page)
  await top.getByRole('button', { name: '开通会员红包' }).tap()
  await top.getByRole('button', { name: '原价9.9元' }).tap()
  await top.getByText('当前未开通尊享会员').waitFor()
  await top.getByRole('button', { name: '去支付' }).tap()
  await pay(page)
  await top.getByText('5张可用').waitFor()

  const offerOf = (title: string) =>
    top.getByRole('article').filter({ hasText: title }).getByText('兑换商家红包').first()
  const question = top.getByText('兑换会员商家红包')
  await offerOf('滨江店').tap()
  await question.waitFor()
  await top.getByRole('button', { name: '关闭' }).tap()
  // The question must be gone before the refused offer is tapped, or the later check could see
  // this one.
  await question.waitFor({ state: 'hidden' })
  // No other store's offer stands in for one that is refused.
  await desk.refuseNext('GET vipRedpacket/index/exchange', '本店红包已兑完')
  await offerOf('大学城店').tap()
  await page.getByText('本店红包已兑完').waitFor()
  // Polled because the question may still be closing when the notice appears.
  await expect.poll(() => question.isVisible()).toBe(false)

  const posts: string[] = []
  page.on('request', (call) => call.method() === 'POST' && posts.push(call.url()))
  await offerOf('大学城店').tap()
  await question.waitFor()
  const accept = top.getByRole('dialog').getByRole('button', { name: '立即兑换' })
  // While the answer is held, the second tap on 立即兑换 meets an exchange under way and must not send
  // another.
  const exchange = await desk.holdNext('POST vipRedpacket/index/exchange')
  await accept.tap()
  await accept.tap()
  await exchange.answer()
  await page.getByText('已换成10元店铺红包').waitFor()
  expect(posts.filter((url) => url.includes('op=exchange'))).toHaveLength(1)
  await top.getByText('商家红包', { exact: true }).waitFor()

  // Super brands give at once, but nobody gives a second red packet away by another tap.
  const brand = top.locator('article').filter({ hasText: '超级红包' }).filter({ hasText: '脆皮堂' })
  // Sends the click straight to the element, without the checks for sight and cover that tap()
  // makes.
  const take = () => brand.getByText('立即兑换').dispatchEvent('click')
  await desk.dropNext('POST vipRedpacket/index/exchange')
  await take()
  await page.getByText('红包可能已经兑换').waitFor()
  await page.getByRole('button', { name: '取消' }).tap()
  // The exchange was made although its answer was lost, and the list shows so after the customer
  // declines.
  await brand.getByText('已兑换').waitFor({ state: 'attached' })
  await take()
  await page.getByText('确定再兑换一个吗').waitFor()
  await page.getByRole('button', { name: '取消' }).tap()
  // One from the store and one from the brand. The last tap only asked, and 取消 sent nothing.
  expect(posts.filter((url) => url.includes('op=exchange'))).toHaveLength(2)

  await open('/core/pages/store/goods?sid=2')
  // Store 2 is where the 10 yuan packet was exchanged; at store 1 an ordinary one takes off 5.
  expect(await readRedPacket(page)).toContain('-￥10')
  await open('/core/pages/store/goods?sid=1')
  expect(await readRedPacket(page)).toContain('-￥5')
  // The lost answer.
  expect(faults).toHaveLength(1)
})

it('sells members more red packets, once, and keeps a record of it', async () => {
  const member = await enrolMember()
  const { page, open, faults } = await openApp('/plugin/pages/vipRedpacket/create', { member })
  const top = topPage(page)
  await top.getByRole('button', { name: '去支付' }).tap()
  await pay(page)
  await top.getByRole('button', { name: '立即购买' }).first().tap()
  await top.getByRole('button', { name: '购买', exact: true }).first().tap()
  await top.getByRole('button', { name: '去支付' }).tap()
  await pay(page)
  // The 5 of the membership and the 3 of the extra pack make 8.
  await top.getByText('8张可用').waitFor()

  // The same button leads to 已购买 this time, so the pack cannot be bought twice.
  await top.getByRole('button', { name: '立即购买' }).first().tap()
  await top.getByRole('button', { name: '已购买' }).waitFor()
  await open('/plugin/pages/vipRedpacket/record')
  await top.getByText('会员红包月卡').waitFor()
  await top.getByRole('tab', { name: '加量包' }).tap()
  await top.getByRole('button', { name: '3 张加量包' }).tap()
  await top.getByText('会员加量包').waitFor()
  // `[^]*` also crosses line breaks, so the amount and the area may stand several lines apart.
  expect(await top.innerText()).toMatch(/支付金额\s*￥7.9[^]*适用区域\s*\S+/)
  expect(faults).toEqual([])
})
