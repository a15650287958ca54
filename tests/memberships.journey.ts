/*
 * Buys the paid memberships and red packet bundles and follows their effect on orders and on the
 * pages from which they were bought. Each test enrols a new member, so no earlier purchase lowers
 * a price or fills a list. payByWechat completes the cashier wherever something is bought, and
 * orderDumplings leads from a menu to the order confirmation, where the discount is read.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { orderDumplings, pay } from './ordering'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/**
 * The name with its branch, since several stores share the first part and a filter on that would
 * match them all.
 */
const store = '老巷子牛肉粉·大学城店'

async function payByWechat(page: Page) {
  // Choosing the method at the cashier is not enough here: a further button, outside the list of
  // methods, confirms the payment.
  await pay(page, '微信支付')
  await page.getByRole('button', { name: '付款', exact: true }).tap()
}

it('leads from a store’s offers to the super membership, to a red packet and to a cheaper order', async () => {
  const { page, open, faults } = await openApp('/core/pages/store/goods?sid=2', { member: await enrolMember() })
  const top = topPage(page)
  await top.getByLabel('超级会员').tap()
  await top.getByRole('button', { name: '去开通' }).first().tap()

  await top.getByRole('radio', { name: '季卡' }).tap()
  await top.getByText('首购￥29.9').last().waitFor()
  await top.getByRole('button', { name: '立即开通' }).tap()
  await payByWechat(page)
  await top.getByText('本月已领取0个').waitFor()

  await top.getByRole('article').first().getByRole('button', { name: '领取' }).tap()
  // Turns the first offer down, so that the packet is claimed by the other way, through the list
  // of stores.
  await page.getByRole('button', { name: '取消' }).tap()
  await top.getByRole('button', { name: '领取' }).first().tap()
  await top.getByText('以下专属红包任意领').waitFor()
  await top.getByRole('article').filter({ hasText: store }).getByRole('button', { name: '领取' }).tap()
  await top.getByText('热销商品').waitFor()
  await top.getByRole('button', { name: '立即领取' }).tap()
  // One packet has just been taken, and four must be left.
  await expect.poll(() => top.innerText()).toMatch(/前可免费领红包:\s*\S+\s*4\s*个/)

  await open('/core/pages/store/goods?sid=2')
  await orderDumplings(page)
  // The packet is applied to the order without being chosen: 8 yuan off. The upgraded one in the
  // next test takes off 10.
  await expect.poll(() => top.getByRole('button').filter({ hasText: '平台红包' }).innerText()).toContain('-￥8')
  expect(faults).toEqual([])
})

it('sells a bundle from the order confirmation, and makes one of its red packets larger for that store', async () => {
  const { page, faults } = await openApp('/core/pages/store/goods?sid=2', { member: await enrolMember() })
  const top = topPage(page)
  await orderDumplings(page)
  await top.getByText('查看详情').first().tap()
  await top.getByRole('button', { name: '立即购买' }).tap()
  await payByWechat(page)
  // The order that was being confirmed is not yet paid, so all four packets of the bundle are
  // still unused.
  await expect.poll(() => top.innerText()).toMatch(/剩余\s*4\s*\/4张/)

  // Collects the upgrade calls that really leave the page, and listens before the first attempt.
  const upgrades: string[] = []
  page.on('request', (call) => call.url().includes('do_exchange') && upgrades.push(call.url()))
  const upgradeAt = (title: string) =>
    top.getByRole('article').filter({ hasText: title }).getByRole('button', { name: '升级' }).tap()
  const submit = top.getByRole('button', { name: '立即升级' })
  await upgradeAt(store)
  // Nothing is chosen yet, so this attempt must be turned away.
  await submit.tap()
  await page.getByText('红包不存在').waitFor()
  // pressed: false finds a packet that is not chosen so far; the tap then chooses it.
  await top.getByRole('button', { pressed: false }).filter({ hasText: '套餐红包' }).first().tap()
  await submit.tap()
  await page.getByText('升级成功').waitFor()
  await top.getByText(`${store}专享红包`).first().waitFor()

  // The one that was chosen is spent by now.
  await upgradeAt('滨江店')
  await submit.tap()
  await page.getByText('无法使用已兑换的红包进行升级').waitFor()
  // Submit was tapped three times, but just one call went out: the attempts with no packet and
  // with a spent one were stopped on the page.
  expect(upgrades).toHaveLength(1)

  await top.getByRole('button', { name: '关闭' }).tap()
  // The panel is closed first; the way back then ends on the order confirmation, which must take
  // up the larger packet by itself.
  await top.getByLabel('返回').tap()
  await expect.poll(() => top.getByRole('button').filter({ hasText: '平台红包' }).innerText()).toContain('-￥10')
  expect(faults).toEqual([])
})

it('shows what was bought on the page from which the customer went to buy it', async () => {
  const { page, open, faults } = await openApp('/package/pages/deliveryCard/index', { member: await enrolMember() })
  const top = topPage(page)
  await top.getByRole('button', { name: '开通会员' }).tap()
  await top.getByRole('button', { name: '去支付' }).tap()
  await top.getByRole('button', { name: '确认支付' }).waitFor()
  // Leaves the cashier without paying. The purchase must still be possible afterwards from the
  // same page.
  await top.getByLabel('返回').tap()
  await top.getByRole('button', { name: '去支付' }).tap()
  await payByWechat(page)
  await top.getByRole('button', { name: '马上续费' }).waitFor()
  // The card page that lay below, not a second one.
  await top.getByLabel('首页').waitFor()

  await open('/package/pages/svip/purchase')
  await top.getByRole('button', { name: '立即开通' }).tap()
  await payByWechat(page)
  const end = top.getByText(/^\S+到期/)
  // The old date is read now, before the renewal. The locator then matches only an expiry text
  // without that date, so waiting for it proves that the term has changed.
  const later = end.filter({ hasNotText: await end.innerText() })
  await top.getByRole('button', { name: '管理续费' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await top.getByRole('button', { name: '立即续费' }).tap()
  await payByWechat(page)
  await later.waitFor()
  // Counts over the whole document and not just the top page, so a second copy of the membership
  // page lying below would be noticed.
  expect(await page.getByText('管理续费').count()).toBe(1)
  expect(faults).toEqual([])
})
