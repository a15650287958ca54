/*
 * Covers eating in: ordering at a table alone or together, adding dishes later, reserving a table
 * with dishes, and taking a number in the queue. The helpers work on the top page of whichever
 * phone they are given, so one test can steer several guests. Dishes are added through plus, which
 * waits for the platform's count, and payments go through payTable, which waits for the order's
 * details.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { openApp, topPage, usePhone } from './phone'

usePhone()

const dish = (page: Page, title: string) => topPage(page).locator('article').filter({ hasText: title }).first()
/** Nobody checks out before the platform has counted it. */
async function plus(page: Page, title: string) {
  // Listening starts before the tap so that the answer cannot slip by. finished() then waits for
  // the whole body, not just for the headers.
  const counted = page.waitForResponse((reply) => reply.url().includes('ta=cart'))
  await dish(page, title).getByLabel('增加').tap()
  await (await counted).finished()
}
/**
 * An empty cart shows no number, so the result is then the empty string.
 */
const units = async (page: Page) => (await topPage(page).getByLabel('购物车').innerText()).trim()
const button = (page: Page, name: string) => topPage(page).getByRole('button', { name, exact: true })
const confirm = (page: Page) => page.getByRole('button', { name: '确定', exact: true }).tap()
const payTable = async (page: Page, way?: string) => {
  await pay(page, way)
  await topPage(page).getByText('订单明细').waitFor()
}

test('guests order at their table, look into the takeaway menu, and add dishes before they pay', async () => {
  const { page, open, faults } = await openApp('/core/pages/store/index?sid=1', { member: await enrolMember() })
  await topPage(page).getByText('号桌点餐').tap()
  await plus(page, '鲜肉煎饺')
  await expect.poll(() => units(page)).toBe('1')

  // What is opened in between has a cart of its own.
  await dish(page, '拍黄瓜').locator('img').first().tap()
  await topPage(page).getByText('进店逛逛').tap()
  await topPage(page).getByText('起送', { exact: false }).first().waitFor()
  // The takeaway menu of the same store must not show the dish already chosen at the table.
  expect(await units(page)).toBe('')
  await page.goBack()
  await topPage(page).getByText('商品评价').waitFor()
  await page.goBack()
  await plus(page, '拍黄瓜')
  // 1 + 1 = 2: the table's cart has survived the visit to the takeaway menu.
  await expect.poll(() => units(page)).toBe('2')

  await button(page, '去结算').tap()
  // The pattern also fits an outer div whose text begins the same way. The last match in document
  // order is taken to get to the innermost one.
  const fee = topPage(page)
    .locator('div', { hasText: /^餐具费/ })
    .last()
  // The fee goes by the number of guests: ￥1 for one, and ￥2 after a tap on the stepper.
  await expect.poll(() => fee.innerText()).toContain('￥1')
  await topPage(page).locator('.van-stepper__plus').tap()
  await expect.poll(() => fee.innerText()).toContain('￥2')
  await button(page, '提交订单').tap()
  await payTable(page, '餐后支付')

  await topPage(page).getByText('加菜', { exact: true }).tap()
  await plus(page, '鲜肉煎饺')
  // A double click must neither ask twice nor add twice. The question has to be gone after one
  // confirmation, and 2 + 1 dishes make the 3 that the order shows.
  await button(page, '加菜').dblclick()
  await confirm(page)
  await page.getByText('加菜成功').waitFor()
  await expect.poll(() => page.getByText('确定加菜吗').isVisible()).toBe(false)
  await expect.poll(() => page.url()).toContain('/pages/order/index')
  await topPage(page).getByText('共3件').waitFor()

  await open('/core/pages/store/goods?sid=1')
  await topPage(page).getByText('购物车空空如也').waitFor()
  expect(faults).toEqual([])
})

test('two guests at one table order together, and the first of them pays', async () => {
  const sitDown = async (nickname: string) =>
    openApp('/core/pages/table/goods?sid=1&table_id=1303', { member: await enrolMember({ nickname }) })
  const [{ page: founder, faults }, { page: friend }] = await Promise.all([sitDown('林小满'), sitDown('阿青')])
  // Each addition is awaited before the next guest adds anything, which fixes who comes first. The
  // friend is later told to wait for 林小满 to settle the bill.
  await plus(founder, '鲜肉煎饺')
  await expect.poll(() => units(founder)).toBe('1')
  await plus(friend, '拍黄瓜')
  await expect.poll(() => units(friend)).toBe('1')

  await button(friend, '去结算').tap()
  await topPage(friend).getByText('点餐完成后由林小满发起结算').waitFor()
  await button(founder, '去结算').tap()
  await topPage(founder).getByText('其他桌友').waitFor()
  await button(founder, '去结算').tap()
  await confirm(founder)
  await button(founder, '提交订单').waitFor()
  await topPage(founder).getByText('阿青').waitFor()
  // Going on to the order page has locked the table's cart. Only after the founder has unlocked it
  // does the friend change the dishes again.
  await founder.goBack()
  await button(founder, '解锁').tap()

  await button(friend, '编辑商品').tap()
  await plus(friend, '拍黄瓜')
  await expect.poll(() => units(friend)).toBe('2')
  await button(friend, '选好了').tap()
  await button(founder, '去结算').tap()
  await confirm(founder)
  await button(founder, '提交订单').tap()
  await payTable(founder)
  // [^]* runs across line breaks too, so the table, both dishes and the way of dining must appear
  // in this order, whatever stands between them.
  await expect
    .poll(() => topPage(founder).innerText())
    .toMatch(/八人包间 C3[^]*鲜肉煎饺[^]*拍黄瓜[^]*用餐方式\s+店内用餐/)
  await friend.reload()
  await topPage(friend).getByText('订单已提交成功').waitFor()
  expect(faults).toEqual([])
})

test('a table is reserved with dishes, and nobody else gets it', async () => {
  // Runs once for each of two members and chooses the same day and the first bookable entry, so
  // that both look at the same list of tables.
  const openTimes = async () => {
    const phone = await openApp('/core/pages/reserve/index?sid=1', { member: await enrolMember() })
    await topPage(phone.page).getByText('大后天', { exact: true }).tap()
    await button(phone.page, '预定').first().tap()
    await topPage(phone.page).getByText('包厢/桌号').tap()
    return phone
  }
  const { page, faults } = await openTimes()
  const wheel = topPage(page).locator('.van-picker-column__item')
  // The name is kept because the second guest must find this very table again, now marked as
  // taken.
  const free = await wheel.filter({ hasNotText: '已订' }).first().innerText()
  await wheel.filter({ hasText: free }).tap()
  await button(page, '确认').tap()
  await topPage(page).getByText('提前下单').tap()
  await topPage(page).getByText('还差').waitFor()
  // A single dish does not reach the minimum that the page asks for with 还差, so eight portions are
  // added.
  for (let dishes = 0; dishes < 8; dishes++) await plus(page, '鲜肉煎饺')
  await button(page, '去结算').tap()
  await topPage(page).getByText(free).first().waitFor()
  await button(page, '提交订单').tap()
  await payTable(page)

  const other = await openTimes()
  await topPage(other.page)
    .locator('.van-picker-column__item', { hasText: `${free}（已订）` })
    .tap()
  // A taken table can still be picked on the wheel; it is refused on confirming.
  await button(other.page, '确认').tap()
  await other.page.getByText('该桌位已被他人提前预定').waitFor()
  expect(faults).toEqual([])
})

test('who takes a number and hears nothing is led to it, and can give it up', async () => {
  const { page, desk } = await openApp('/core/pages/assign/assign?sid=14', { member: await enrolMember() })
  await desk.dropNext('POST tovmo/store/assign/index')
  await button(page, '立即取号').tap()
  // The answer with the number was lost, so the app has to find the place in the queue by itself
  // instead of leaving the guest to take another number.
  await topPage(page).getByText('前方等待人数').waitFor()
  await button(page, '取消排号').tap()
  await confirm(page)
  await page.getByText('已取消排号').waitFor()
})
