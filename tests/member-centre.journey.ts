/*
 * Checks that the member centre keeps up with what happens outside it: an order placed through the
 * desk, a store marked as a favourite, and a recharge paid at the cashier. Both tests begin and
 * end on that page, and the member's first state is known because each enrols its own. What they
 * compare is the badge, the lists and the balance after the return.
 */
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

test('the member centre tells at once what its member has done elsewhere', async () => {
  const member = await enrolMember()
  const { page, desk, faults } = await openApp('/pages/member/mine', { member })
  const top = topPage(page)
  // Matched by its beginning, because the name grows when a number is added: the text goes from
  // 进行中 to 进行中 and 1 on two lines.
  const running = top.getByRole('button', { name: /^进行中/ })
  await top.getByText('暂无收藏').waitFor()
  expect(await running.innerText()).toBe('进行中')
  await desk.orderFor({ memberId: String(member.uid), sid: 4 })

  await top.getByText('最近常买').tap()
  await top.getByText('买过1次').tap()
  await top.getByRole('button', { name: '收藏', exact: true }).tap()
  // Waits until the button has turned, so that going back does not overtake the saving of the
  // favourite.
  await top.getByRole('button', { name: '取消收藏' }).waitFor()
  await page.goBack()
  await page.goBack()
  await expectTitle(page, '个人中心')
  await expect.poll(async () => (await running.innerText()).split('\n')).toEqual(['进行中', '1'])

  await top.getByRole('button', { name: '我的收藏' }).tap()
  await top.locator('[data-store="4"]').waitFor()
  await page.goBack()
  await top.getByText('我的足迹').tap()
  await top.locator('[data-store="4"]').waitFor()
  expect(faults).toEqual([])
})

test('a recharge is paid once, however often it is tapped, and fills the account', async () => {
  // The balance is given in hundredths: 2000 is 20 yuan. With the 100 paid that makes 120, and the
  // 130 at the end holds 10 more on top.
  const member = await enrolMember({ balance: 2000 })
  const { page, desk } = await openApp('/pages/member/mine', { member })
  const top = topPage(page)
  const recharge = top.getByRole('button', { name: '去充值' })
  await top.getByRole('button', { name: /^余额/ }).tap()
  await top.getByText('其他金额').tap()
  await recharge.tap()
  await page.getByText('最低充值10元').waitFor()
  await top.getByText('100元').tap()
  await recharge.tap()
  await page.getByText('请勾选下方的').waitFor()
  await top.getByText('已认真阅读并同意').tap()
  await desk.refuseNext('POST tovmo/member/recharge/submit', '充值太火爆了')
  await recharge.tap()
  await page.getByText('充值太火爆了').waitFor()
  // After the refusal the same button must work again, and two quick taps must still lead to one
  // cashier page.
  await recharge.dblclick()

  await expectTitle(page, '支付收银台')
  // A recharge cannot be paid from the balance that it is meant to fill.
  expect(await top.getByText('余额支付').count()).toBe(0)
  await top.getByRole('button', { name: '确认支付' }).tap()
  await page.getByRole('button', { name: '付款', exact: true }).tap()
  await expectTitle(page, '个人中心')
  await top.getByText('余额 130').waitFor()
})
