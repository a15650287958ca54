/*
 * Takes one shared cart from invitation to split bill, with the founder and a friend on two phones
 * at once. The steps build on each other: the friend's page is read after the founder has gone to
 * checkout, come back and submitted, and the bill needs the id from the reply to that submission.
 * shows polls the text of the top page, so an update may arrive late without failing the test.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { openApp, press, topPage, usePhone } from './phone'

usePhone()

const agree = (page: Page) => page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
const add = (page: Page, title: string) =>
  topPage(page).locator('article').filter({ hasText: title }).first().getByLabel('增加').tap()
const shows = (page: Page, text: string | RegExp) => expect.poll(() => topPage(page).innerText()).toMatch(text)

it('lets two members fill one cart at once, and splits what one of them has paid', async () => {
  const [xiaoman, xiaochuan] = await Promise.all([
    enrolMember({ nickname: '林小满' }),
    enrolMember({ nickname: '小川' }),
  ])
  const { page: founder, faults } = await openApp('/core/pages/store/goods?sid=42', { member: xiaoman })
  await add(founder, '低脂便当')
  await press(founder, '邀请拼单')
  await press(founder, '编辑商品')
  await add(founder, '两荤两素')
  await press(founder, '选好了')
  await shows(founder, /两荤两素\s*x1/)

  // What follows the # is the path within the app, which openApp takes: from x#/a?b=1 it is
  // /a?b=1.
  const invitation = founder.url().split('#')[1]!
  const { page: friend, desk } = await openApp(invitation, { member: xiaochuan })
  // The call that joins the group is disturbed, yet the friend must turn out to have joined.
  await desk.dropNext('POST tovmo/store/goods/takePartPindan')
  await press(friend, '参与拼单')
  await friend.getByText('网络不给力').waitFor()
  // [^]* also runs across line breaks, which a dot would not. The pattern thus checks the order:
  // one's own part first, then the others.
  await shows(friend, /小川[^]*其他拼友[^]*林小满/)
  await press(friend, '编辑商品')
  await add(friend, '一荤两素')
  await press(friend, '选好了')
  await shows(friend, /小川[^]*一荤两素[^]*其他拼友[^]*林小满[^]*两荤两素/)

  await press(founder, '编辑商品')
  await press(founder, '选好了')
  await shows(founder, '您的1位拼友已完成拼单')
  await press(founder, '去结算')
  await agree(founder)
  await shows(founder, /口袋1\s+两荤两素[^]*口袋2\s+一荤两素/)

  // Nobody chooses anything while the founder checks out.
  await friend.reload()
  await shows(friend, '正在提交拼单中...')
  // count() does not wait, so it is read after the notice above has shown that the page is in its
  // locked state.
  expect(await topPage(friend).getByRole('button', { name: '编辑商品' }).count()).toBe(0)
  await founder.goBack()
  await press(founder, '解锁')
  await press(founder, '去结算')
  await agree(founder)

  // Listens before the tap, or a quick reply could be missed. Requests without a body have null as
  // post data and are passed over.
  const submitted = founder.waitForResponse((reply) => !!reply.request().postData()?.includes('template_type'))
  await press(founder, '提交订单')
  const { message: id } = (await (await submitted).json()).message
  await friend.reload()
  await shows(friend, /拼单订单已提交成功[^]*一荤两素/)

  const bill = await openApp(`/core/pages/order/pindanbill?id=${id}`, { member: xiaoman })
  await shows(bill.page, /需支付/)
  const text = await topPage(bill.page).innerText()
  // Sums in whole cents, since fractions of a yuan do not add up exactly: 12.30 and 15.80 become
  // 1230 and 1580, together 2810, which is written as 28.10.
  const shares = [...text.matchAll(/需支付：\s*￥([\d.]+)/g)].map(([, fee]) => Math.round(Number(fee) * 100))
  expect(shares).toHaveLength(2)
  expect(text).toContain(`共付${((shares[0]! + shares[1]!) / 100).toFixed(2)}元`)

  // What the founder had chosen alone is still in a cart of its own.
  await bill.open('/core/pages/order/cart')
  await shows(bill.page, /打工人便当\s+低脂便当/)
  await topPage(bill.page).getByLabel('删除').tap()
  await agree(bill.page)
  await shows(bill.page, '您还没有添加购物车，快去购买吧')
  expect([...faults, ...bill.faults]).toEqual([])
})
