/*
 * Follows orders through home, the order list, the detail page, the service page and the search,
 * while the desk plays the shop and the rider behind the app's back. Most tests place an order
 * with desk.orderFor, move it on with desk.moveOn, and then make the page look again by a reload
 * or a jump of its clock. The detail tests also measure with staysInPlace that such a change does
 * not shift what is being read. Requests are counted where a repeated or needless call would
 * otherwise go unseen.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

test('home reminds of the order that is under way, and of none that has arrived', async () => {
  const member = await enrolMember()
  const { page, desk } = await openApp('/pages/home/index', { member })
  const bubble = topPage(page).getByRole('complementary').filter({ hasText: '请耐心等待' })
  // The count below looks only once, so the list of stores is awaited first as a sign that home
  // has loaded.
  await topPage(page).getByText('附近商家').first().waitFor()
  expect(await bubble.count()).toBe(0)

  const id = await desk.orderFor({ memberId: String(member.uid) })
  await desk.moveOn(id, 4)
  await page.reload()
  // Where it would hide words, it shows only the store's logo.
  await bubble.getByText('骑手正在送货').waitFor({ state: 'attached' })

  // The detail test shows the same two steps by name: 4 is 骑手正在送货 and 5 is 订单已送达.
  await desk.moveOn(id, 5)
  await page.reload()
  await topPage(page).getByText('附近商家').first().waitFor()
  expect(await bubble.count()).toBe(0)
})

/** Scrolls to something that is read; what that answers fails once it stands elsewhere. */
async function staysInPlace(reading: Locator) {
  await reading.scrollIntoViewIfNeeded()
  // boundingBox() gives null for an element that is not visible, and reading y then throws, so a
  // vanished text fails the test too.
  const top = async () => (await reading.boundingBox())!.y
  const before = await top()
  // This measures without scrolling again, which would hide a move. Both directions count: from
  // 400, a new top of 401.5 passes, while 402 or 398 fails.
  return async () => expect(Math.abs((await top()) - before)).toBeLessThan(2)
}

test('an order is paid, ridden to the door and called about on one page, which never moves what is being read', async () => {
  const member = await enrolMember()
  const { page, desk, open, faults } = await openApp('/pages/home/index', { member })
  const top = topPage(page)
  await top.getByText('附近商家').first().waitFor()
  // Installed before the order page opens, so that the timers of that page run on this clock.
  // open() changes only the part of the address after #, which keeps the document and its clock.
  await page.clock.install()
  // fastForward fires each due timer at most once, so a jump stands for one look, not for a burst
  // of them.
  const nextLook = () => page.clock.fastForward(10_000)
  const asked: string[] = []
  page.on('request', (call) => call.url().includes('op=index&ta=order') && asked.push(call.url()))

  const draft = { yinsihao_status: 1 }
  // With an empty way the order starts unpaid, hence 待付款 as its first status.
  const id = await desk.orderFor({ memberId: String(member.uid), sid: 1, way: '', draft })
  await open(`/core/pages/order/detail?id=${id}`)
  const status = (text: string) => top.getByRole('heading', { name: text, exact: true })
  await status('待付款').waitFor()
  await top.getByRole('button', { name: '立即支付' }).waitFor()
  await expectTitle(page, '订单详情')

  // Paid at the desk and not in the app, so the page can learn of it only by asking.
  await desk.markPaid('takeout', String(id))
  await nextLook()
  await status('等待商家接单').waitFor()
  // expectTitle wants the exact title, but here a number follows it, as in 订单详情#12.
  await expect.poll(() => page.title()).toMatch(/^订单详情#\d+$/)

  await desk.moveOn(id, 4)
  await nextLook()
  await status('骑手正在送货').waitFor()
  await expect.poll(() => top.locator('.leaflet-marker-icon').count()).toBe(3)

  await open('/core/pages/order/search')
  await expectTitle(page, '订单搜索')
  // Ordered while the search covers the order page, so that the refusal meets the request made on
  // going back. The looks that follow must work in spite of it.
  await desk.refuseNext('GET tovmo/order/index/order', '系统繁忙')
  // The waiting starts before goBack(), or a quick answer could pass unnoticed.
  const refusal = page.waitForResponse((answer) => answer.url().includes('op=index&ta=order'))
  await page.goBack()
  await (await refusal).finished()

  const orderNumber = top.getByText('平台订单号')
  await orderNumber.scrollIntoViewIfNeeded()
  // The map has to be folded before the first measurement, or its folding could be taken for a
  // move caused by the new status.
  await top.locator('.map.is-folded').waitFor({ state: 'attached' })
  const expectInPlace = await staysInPlace(orderNumber)
  await desk.moveOn(id, 5)
  await nextLook()
  await status('订单已送达').waitFor({ state: 'attached' })
  await expectInPlace()

  await top.getByText('致电骑手').tap()
  await page.getByText('将通过转播的方式保护您的隐私').waitFor()
  await page.getByRole('button', { name: '取消' }).tap()

  await open('/core/pages/order/search')
  await expectTitle(page, '订单搜索')
  const whileShown = asked.length
  // If the covered page went on asking, this minute would add calls to the single one expected on
  // the way back.
  await page.clock.fastForward(60_000)
  await page.goBack()
  await expect.poll(() => asked.length).toBe(whileShown + 1)
  expect(faults).toEqual([])
})

test('the code for collecting an order goes when it is done, and what stands below stays where it is read', async () => {
  const member = await enrolMember()
  const { page, desk, open } = await openApp('/pages/order/index', { member })
  const draft = { order_type: 2 }
  const id = await desk.orderFor({ memberId: String(member.uid), sid: 12, draft, status: 4 })
  await page.clock.install()
  await open(`/core/pages/order/detail?id=${id}`)
  const top = topPage(page)
  const code = top.getByRole('img', { name: '二维码' })
  await code.waitFor()
  // Measured while the code is still there. Its removal would pull the text up by the height of
  // the code if the page did not make up for it.
  const expectInPlace = await staysInPlace(top.getByText('平台订单号'))
  await desk.moveOn(id, 5)
  await page.clock.fastForward(10_000)
  await code.waitFor({ state: 'detached' })
  await expectInPlace()
})

test('from the list, orders are hurried once, cancelled and ordered again', async () => {
  const member = await enrolMember()
  const { page, desk, open } = await openApp('/pages/home/index', { member })
  // The wish is spread last, so it could also replace memberId or sid.
  const order = (sid: number, wish = {}) => desk.orderFor({ memberId: String(member.uid), sid, ...wish })
  await order(1, { hoursAgo: 2 })
  const riding = await order(7)
  await desk.moveOn(riding, 3)
  await order(12, { way: '' })

  await open('/pages/order/index')
  const top = topPage(page)
  const card = (store: string) => top.getByRole('article').filter({ hasText: store })
  const say = (text: string) => page.getByText(text, { exact: true }).waitFor()
  let reminders = 0
  // Number() turns a match into 1 and anything else into 0, so the sum is the number of reminders
  // sent.
  page.on('request', (call) => (reminders += Number(call.url().includes('ta=remind'))))
  // The answer is held so that the second click of the double click comes before the first is
  // answered.
  const reminding = await desk.holdNext('POST tovmo/order/index/remind')
  await card('半糖手作奶茶').getByRole('button', { name: '催单' }).dblclick()
  await reminding.answer()
  await say('已提醒商家尽快处理')
  expect(reminders).toBe(1)
  // Now the answer is in, and another tap gets a different notice instead of a second success.
  await card('半糖手作奶茶').getByRole('button', { name: '催单' }).tap()
  await say('刚刚催过了，请稍等一会儿')

  await card('转角咖啡').getByRole('button', { name: '取消订单' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await say('订单已取消')
  // Three orders less the cancelled one leave two. Polling gives the list time to drop the card,
  // so the next count can look at once.
  await expect.poll(() => top.getByRole('article').count()).toBe(2)
  expect(await card('转角咖啡').count()).toBe(0)

  await desk.moveOn(riding, 5)
  await top.getByRole('tab', { name: '待评价' }).tap()
  await card('半糖手作奶茶').getByRole('button', { name: '再来一单' }).tap()
  await top.getByText('去结算').waitFor()
})

test('who cancels an order and hears nothing sees that it is cancelled', async () => {
  const member = await enrolMember()
  const { page, desk, open } = await openApp('/pages/home/index', { member })
  const id = await desk.orderFor({ memberId: String(member.uid) })
  await open(`/core/pages/order/service?id=${id}`)
  // The cancelling is carried out but its answer gets lost, so the page must find out by itself
  // how the order stands.
  await desk.dropNext('POST tovmo/order/index/cancel')
  await topPage(page).getByRole('button', { name: '取消订单' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await topPage(page).getByRole('heading', { name: '订单已取消' }).waitFor()
})

test('orders are found by what was in them, and nobody else finds them', async () => {
  const [member, stranger] = await Promise.all([enrolMember(), enrolMember()])
  const mine = await openApp('/core/pages/order/search', { member })
  const id = await mine.desk.orderFor({ memberId: String(member.uid), sid: 1, dishes: ['红烧牛肉粉'] })
  const top = topPage(mine.page)
  const search = async (text: string) => {
    await top.getByRole('searchbox').fill(text)
    await top.getByRole('button', { name: '搜索', exact: true }).tap()
    // After the first search this title may already be there, so it is the checks after each call
    // that wait for the new results.
    await expectTitle(mine.page, '订单搜索结果')
  }
  // These characters have a meaning in an address. Put there unencoded, the text would end at the
  // first & and arrive as "A".
  await search('A&B=50% #1')
  await top.getByText('抱歉, 没有找到你搜索的订单').waitFor()
  await expect.poll(() => top.getByRole('searchbox').inputValue()).toBe('A&B=50% #1')
  await search('牛肉')
  await top.getByRole('article').getByText('老巷子牛肉粉').tap()
  await expectTitle(mine.page, '老巷子牛肉粉·滨江店')

  const theirs = await openApp(`/core/pages/order/detail?id=${id}`, { member: stranger })
  await topPage(theirs.page).getByText('订单不存在').waitFor()
})
