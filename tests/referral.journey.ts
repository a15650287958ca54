/*
 * Follows the money that promoters earn, once for bringing a friend and once for bringing a store.
 * Each journey makes a member a promoter through the desk, lets somebody else's order earn a
 * share, and then asks for the money in the app. The sums are exact and carry over from step to
 * step, so an added order or withdrawal changes the figures expected later on.
 */
import { addDays, set } from 'date-fns'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, press, topPage, usePhone } from './phone'
import { agree, choosePassword, newMobile, prove } from './registration'

usePhone()

/** Opens an invitation as a guest, and registers; answers the new member's id. */
async function acceptInvitation(link: string, from: string) {
  const phone = await openApp(link)
  const { page, open } = phone
  await page.getByText(`${from}向您推荐了栗橙跑腿`).waitFor()
  // The address of the registration says nothing of the invitation, so who invited the guest has
  // to be kept from the page before. The greeting is awaited first for that reason.
  await open('/core/pages/auth/register')
  await topPage(page).getByAltText('换一张').waitFor()
  await prove(page, newMobile())
  await choosePassword(page)
  await agree(page)
  await press(page, '立即注册')
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  // The app keeps the signed-in member in localStorage. This is read only after the home page is
  // reached, since before the sign-in there may be no member to read an id from.
  const id = await page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!).member.uid as string)
  return { ...phone, id }
}

it('a friend comes by a link and orders; the promoter gets a share, cashes it out, and gets back what is revoked', async () => {
  // Starting from nothing makes the balance at the end of the journey the cashed-out share alone.
  const member = await enrolMember({ nickname: '阿橙', balance: 0 })
  const memberId = String(member.uid)
  const { page, desk, open, faults } = await openApp('/plugin/pages/spread/index', { member })
  const top = topPage(page)
  const cell = (title: string) => top.locator('.van-cell').filter({ hasText: title })

  await top.getByPlaceholder('请填写真实姓名').fill('陈小橙')
  await top.getByPlaceholder('填写手机号').fill('12800001111')
  await top.getByText('我已经阅读并了解').tap()
  await press(page, '申请成为推广员')
  await page.getByText('手机号格式错误').waitFor()
  // Only the number is typed again: the name and the consent must have outlived the refusal, or
  // the second try would not go through.
  await top.getByPlaceholder('填写手机号').fill('13800001111')
  await press(page, '申请成为推广员')
  await top.getByText('请等待管理员审核', { exact: true }).waitFor()

  await desk.order({ promote: { memberId } })
  await open('/plugin/pages/spread/index')
  await top.getByText(`邀请码: ${memberId}`).waitFor()
  await press(page, '邀请好友赚佣金')
  await page.getByText('复制链接').tap()
  await page.getByText('复制成功').waitFor()
  const link = await page.evaluate(() => navigator.clipboard.readText())

  // The copied link is a full address, while openApp takes the route in the app, which is the part
  // behind the #.
  const friend = await acceptInvitation(link.split('#')[1]!, '阿橙')
  // In rush hours riders cost more, and the share grows with it.
  await friend.desk.setClock(set(addDays(new Date(), 1), { hours: 15 }))
  const order = await friend.desk.orderFor({ memberId: friend.id, sid: 28 })
  await friend.desk.moveOn(order, 4)
  await friend.open(`/core/pages/order/detail?id=${order}`)
  await press(friend.page, '确认送达')
  await friend.page.getByRole('button', { name: '确定' }).tap()
  await expectTitle(friend.page, '订单评价')

  await open('/plugin/pages/spread/commission')
  await cell('可提现佣金').getByText('17.90').waitFor()

  // Without a channel nothing is tapped, and the request goes to whichever one the page has chosen
  // at that time.
  async function cashOut(fee: string, channel?: string) {
    if (channel) await top.getByText(channel).tap()
    await top.getByPlaceholder('请输入提现金额').fill(fee)
    await press(page, '提现')
  }
  await open('/plugin/pages/spread/getCash')
  // One cent more than the 17.90 earned, to meet the limit exactly.
  await cashOut('17.91', '提现到微信')
  await page.getByText('可提现佣金不足').waitFor()
  // The page has asked anew by now; the choice holds. Only the account in the app is paid at once.
  await cashOut('10')
  await expectTitle(page, '提现记录')
  await top.getByText('申请中').last().waitFor()

  await desk.order({ revokeCashOut: { memberId, of: 'friends' } })
  await open('/plugin/pages/spread/getCash')
  // All 17.90 can be asked for again only because the revoked 10.00 has come back: 17.90 - 10.00 +
  // 10.00.
  await cashOut('17.9', '提现到余额')
  await expectTitle(page, '提现记录')
  await top.getByRole('tab', { name: '已撤销' }).tap()
  await top.getByText('+10.00').filter({ visible: true }).first().waitFor()

  await open('/plugin/pages/spread/current')
  await expect
    .poll(() => top.locator('article b.tabular-nums').allInnerTexts())
    .toEqual(['-17.90', '+10.00', '-10.00', '+17.90'])
  await open('/core/pages/member/recharge')
  // The balance gets 17.90 less a fee of one percent: 0.179 rounds to 0.18, and 17.72 remains. The
  // 10 that becomes 9.90 in the journey below fits the same rate.
  await top.getByText('17.72').waitFor()
  expect([...faults, ...friend.faults]).toEqual([])
})

it('a store promoter gets a share of what the store sells, and asks for it', async () => {
  const member = await enrolMember({ realname: '周经理' })
  const memberId = String(member.uid)
  const { page, desk, open, faults } = await openApp('/package/pages/storebd/index', { member })
  const top = topPage(page)
  await top.getByText('您还不是店铺业务员').waitFor()

  await desk.order({ entrustStore: { memberId, sid: 47 } })
  // The buyer is another member, so the share comes from what the store sells to others and not
  // from the promoter's own order.
  const buyer = await enrolMember()
  const order = await desk.orderFor({ memberId: String(buyer.uid), sid: 47 })
  await desk.moveOn(order, 5)
  await press(page, '重新加载')
  await top.getByText('推广员：周经理').waitFor()
  await top.getByText('1家').tap()
  await top.getByText('小确甜生日蛋糕').waitFor()

  await open('/package/pages/storebd/commission')
  await press(page, '我要提现')
  await press(page, '提现')
  // The empty amount is refused on the page, which stays open for the next try.
  await page.getByText('请填写提现金额').waitFor()
  await top.getByPlaceholder('请输入提现金额').fill('10')
  await press(page, '提现')
  await expectTitle(page, '提现记录')
  await top.getByRole('tab', { name: '申请中' }).tap()
  await top.getByText('+9.90').filter({ visible: true }).last().waitFor()
  await open('/package/pages/storebd/current')
  await top.getByText('佣金入账').filter({ visible: true }).last().waitFor()
  expect(faults).toEqual([])
})
