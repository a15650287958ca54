/*
 * Takes a member through the address book: adding, pasting, defaulting, deleting, searching, the
 * check of the delivery range, and choosing an address for an order. Each journey starts at
 * openBook, which enrols a member and opens a page for them. The page is handled through its
 * placeholders and button names, while desk makes the platform refuse, hold back or lose single
 * answers. Such a fault has to be ordered before the tap or the typing that shall run into it.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

const book = '/core/pages/member/address'
const save = 'POST tovmo/member/address/post'

/**
 * top is taken once and still used after other pages have opened, since a Playwright locator looks
 * its element up anew at each use.
 */
async function openBook(path = book) {
  const phone = await openApp(path, { member: await enrolMember() })
  const top = topPage(phone.page)
  return {
    ...phone,
    top,
    field: (placeholder: string) => top.getByPlaceholder(placeholder),
    // Without exact, 保存 would match 仍然保存 as well, because Playwright otherwise compares names by
    // substring.
    press: (name: string) => top.getByRole('button', { name, exact: true }).tap(),
  }
}
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).tap()

it('keeps what was typed over a visit to the map, the back key, a pasted place, a refusal and a bad line', async () => {
  const { page, desk, top, field, press } = await openBook()
  await press('新增收货地址')
  await field('请输入姓名').fill('王小明')
  await field('请输入手机号').fill('13900001111')
  // Looks once and does not wait, so call it only after something has shown that the form is back
  // in view.
  const isWhole = async () =>
    expect([await field('请输入姓名').inputValue(), await field('请输入手机号').inputValue()]).toEqual([
      '王小明',
      '13900001111',
    ])

  await field('点击添加地址(必填)').tap()
  await field('请输入要搜索的地址').fill('大学')
  await top.getByText('学府路 1 号').tap()
  await expectTitle(page, '编辑地址')
  await expect.poll(() => field('点击添加地址(必填)').inputValue()).toBe('栗城大学')
  await isWhole()

  await top.getByText('粘贴文本').tap()
  // The pasted line holds neither a name nor a number, so both fields must keep what was typed.
  await field('将复制的地址信息粘贴至此').fill('江南区桂花街12号江南里3幢')
  await press('提交')
  await top.getByText('桂花街 12 号').tap()
  await expect.poll(() => field('点击添加地址(必填)').inputValue()).toBe('江南里')
  await isWhole()

  await page.goBack()
  await answer(page, '取消')
  await desk.refuseNext(save, '系统繁忙')
  await press('保存')
  await page.getByText('系统繁忙').waitFor()
  await isWhole()

  // At first it does not get there; then only the answer is lost, and the address is there once.
  await page.context().route(/ta=post/, (call) => call.abort(), { times: 1 })
  // The first round orders nothing, because the route above already stops one call. dropNext waits
  // for the second round, whose call gets through to the platform.
  for (const lose of [() => undefined, () => desk.dropNext(save)]) {
    await lose()
    // Listening starts before the tap. Begun afterwards, it could miss a call that fails at once.
    const lost = page.waitForEvent('requestfailed')
    await press('保存')
    await lost
    await page.getByText('网络不给力').waitFor()
    await isWhole()
  }
  await press('保存')
  await expectTitle(page, '我的地址')
  // Also fails if the repeated saves left two such addresses, as waitFor accepts only a single
  // match.
  await top.getByText('江南里').waitFor()
  await expect.poll(() => page.locator('section.page').count()).toBe(1)
})

it('marks one address as the default, and forgets what was typed for another', async () => {
  const { page, desk, top, field, press } = await openBook()
  await press('新增收货地址')
  await top.getByText('粘贴文本').tap()
  await field('将复制的地址信息粘贴至此').fill('周小禾 13700006402 南山别苑')
  await press('提交')
  await expect.poll(() => field('请输入姓名').inputValue()).toBe('周小禾')
  await top.getByText('南山路 30 号').tap()
  await top.getByRole('switch').tap()
  await press('保存')

  await expectTitle(page, '我的地址')
  // The new default is expected in front, and the address that this journey did not add comes
  // second.
  const [first, second] = [0, 1].map((index) => top.getByRole('listitem').nth(index))
  await first!.getByText('默认').waitFor()
  expect(await second!.getByText('默认').count()).toBe(0)
  await second!.getByLabel('编辑').tap()
  // The form was last filled for 周小禾. Another name here shows that it was filled afresh for the
  // address being edited.
  await expect.poll(() => field('请输入姓名').inputValue()).toBe('试用员')

  await desk.dropNext('POST tovmo/member/address/del')
  await press('删除')
  await answer(page, '确定')
  await answer(page, '查看地址')
  await expectTitle(page, '我的地址')
  // Down from two to one: the deletion took place although its answer was lost.
  await expect.poll(() => top.getByRole('listitem').count()).toBe(1)
  await top.getByLabel('编辑').tap()
  await press('删除')
  await answer(page, '确定')
  await top.getByText('您还没有收货地址').waitFor()
})

it('tells who lives too far away, and saves the address only when the customer insists', async () => {
  const { page, open, top, field, press } = await openBook(`${book}?sid=1`)
  await press('新增收货地址')
  await field('点击添加地址(必填)').tap()
  await field('请输入要搜索的地址').fill('火车站')
  await top.getByText('镜湖北路 1 号').tap()
  await field('请输入姓名').fill('王小明')
  await field('请输入手机号').fill('13900001111')
  // The first two ways out must leave the form as it was, or 保存 could not bring up the same
  // warning again. Only the last one saves, so it has to stay last.
  for (const leave of [() => page.goBack(), () => answer(page, '调整地址'), () => answer(page, '仍然保存')]) {
    await press('保存')
    await page.getByText('该地址不在配送范围内').waitFor()
    await leave()
  }

  await expectTitle(page, '老巷子牛肉粉·滨江店')
  await open(`${book}?sid=1`)
  await top.getByText('不在配送范围内或地址不完善').waitFor()
  await top.getByText('栗城火车站').tap()
  await page.getByText('该地址不可用').waitFor()
  // The saved address bears this name, yet it lies out of range and so does not count as
  // available.
  await field('输入手机号/姓名/地址搜索').fill('王小明')
  await page.getByText('当前暂无可用地址').waitFor()
})

it('shows what was found for the newest text, and leaves a place alone that was chosen while the phone looked', async () => {
  const { page, desk, top, field, press } = await openBook()
  const late = await desk.holdNext('GET tovmo/member/address')
  await field('输入手机号/姓名/地址搜索').fill('滨江')
  // Waits until the first search is under way, so that the second text really overtakes it.
  await late.asked()
  await field('输入手机号/姓名/地址搜索').fill('没有')
  await top.getByText('您还没有收货地址').waitFor()
  await late.answer()
  // The count is already 0 here, so a poll would pass at once. The pause gives the late answer
  // time to do harm.
  await page.waitForTimeout(300)
  expect(await top.getByRole('listitem').count()).toBe(0)

  // Held before the form opens, so the phone's own position becomes known only after a place was
  // chosen.
  const position = await desk.holdNext('POST system/common/map/regeo')
  await press('新增收货地址')
  await field('点击添加地址(必填)').tap()
  await field('请输入要搜索的地址').fill('大学')
  await top.getByText('学府路 1 号').tap()
  await position.answer()
  await page.waitForTimeout(300)
  await expect.poll(() => field('点击添加地址(必填)').inputValue()).toBe('栗城大学')
})

it('returns to the order with the address that was chosen for it, and never with a deleted one', async () => {
  const { page, top, field, press } = await openBook('/core/pages/store/goods?sid=1')
  const dumplings = top.locator('article').filter({ hasText: '鲜肉煎饺' }).first()
  for (let times = 0; times < 3; times++) await dumplings.getByLabel('增加').tap()
  await press('去结算')
  await top.getByText('滨江花园-3 幢 1201').first().tap()

  await press('新增收货地址')
  await field('点击添加地址(必填)').tap()
  await field('请输入要搜索的地址').fill('大学')
  await top.getByText('学府路 1 号').tap()
  await field('请输入姓名').fill('王小明')
  await field('请输入手机号').fill('13900001111')
  await press('保存')
  // Saving leads straight back to the order, with no further tap in the book to choose the new
  // address.
  await expectTitle(page, '订单确认')
  await top.getByText('王小明').waitFor()

  await top.getByText('栗城大学').first().tap()
  await top.getByLabel('编辑').first().tap()
  await press('删除')
  await answer(page, '确定')
  await expectTitle(page, '我的地址')
  await page.goBack()
  // The chosen address is gone, so the order has to fall back on one that still exists.
  await top.getByText('滨江花园-3 幢 1201').first().waitFor()
})
