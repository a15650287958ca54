/*
 * Follows three kinds of deals from the offer to the paid order: a flash sale, a team purchase and
 * a price that friends bring down. Each customer gets a phone of their own through openDeal, and
 * they meet by passing on links to the same team or bargain. The steps of different phones are
 * deliberately interleaved, so their order matters as much as the steps themselves.
 */
import { expect, test } from 'vitest'
import type { MemberProfile } from '../src/records/platform'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { addPicture, expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

/**
 * Without a member the phone is opened for a guest who is not signed in.
 */
async function openDeal(path: string, member?: MemberProfile) {
  const phone = await openApp(path, { member })
  const top = topPage(phone.page)
  const press = (name: string) => top.getByRole('button', { name, exact: true }).first().tap()
  return {
    ...phone,
    top,
    press,
    // The app's own path stands after the #, in the form that openDeal takes, so one phone's link
    // can be opened on another.
    link: () => phone.page.url().split('#')[1]!,
    async orderAndPay() {
      await press('提交订单')
      await pay(phone.page)
      await expectTitle(phone.page, '订单详情')
    },
  }
}

test('a flash sale is bought, redeemed at the store and rated', async () => {
  const member = await enrolMember({ nickname: '小满' })
  const { page, open, desk, top, press, orderAndPay, faults } = await openDeal('/gohome/pages/seckill/index', member)
  await top.getByText('红烧牛肉粉双人餐').tap()
  await press('收藏')
  await page.getByText('收藏成功').waitFor()
  await press('立即抢购')

  // A customer who taps on while the platform still counts pays for what is on the page.
  const sum = await desk.holdNext('GET seckill/order/calculate')
  const plus = top.locator('.van-stepper__plus')
  // The taps run into the limit of 5, and three steps back leave 5 - 3 = 2. The sum awaited below
  // must be the one for two, not the one for the number that the held answer was asked for.
  for (let taps = 0; taps < 5; taps++) await plus.tap()
  await page.getByText('您当前最多可购买5份').waitFor()
  for (let taps = 0; taps < 3; taps++) await top.locator('.van-stepper__minus').tap()
  await sum.answer()
  await top.getByText('79.80').first().waitFor()
  await orderAndPay()

  // The label and the code share one text, so the code is what follows the colon.
  const code = (await top.getByText('核销码:').innerText()).split(':')[1]!
  expect((await desk.order({ redeem: { code } })).redeem).toBe('核销成功')
  expect((await desk.order({ redeem: { code } })).redeem).toBe('核销码已使用')

  await open('/gohome/pages/order/index')
  await top.getByRole('tab', { name: '待评价' }).tap()
  await top.getByRole('tabpanel', { name: '待评价' }).getByRole('button', { name: '立即评价' }).tap()
  await expectTitle(page, '订单评价')
  await press('提交评价')
  // A review without a rating is turned down, and the customer stays on the form.
  await page.getByText('请对商品质量进行评分').waitFor()
  await top.getByRole('radio').nth(3).tap()
  await press('分量足')
  // The markup must come back as the very characters typed. Were it rendered as HTML, the text
  // awaited on the detail page would not be there. The tapped phrase is put in front, followed by
  // "。".
  await top.getByPlaceholder('来点评一下吧').fill('<img src=x onerror=alert(1)>粉很香')
  await addPicture(top.getByRole('button', { name: '添加图片' }))
  await top.getByLabel('删除图片').waitFor()
  await press('提交评价')
  await expectTitle(page, '订单列表')

  await open('/gohome/pages/seckill/detail?id=703')
  const comment = top.locator('article').filter({ hasText: '小满' })
  await comment.getByText('分量足。<img src=x onerror=alert(1)>粉很香').waitFor()
  await comment.getByLabel('查看大图').waitFor()
  expect(faults).toEqual([])
})

test('two friends make a team; a third comes too late; a team that nobody joins costs nothing', async () => {
  const [founder, friend, third] = await Promise.all([enrolMember(), enrolMember(), enrolMember()])
  const one = await openDeal('/gohome/pages/pintuan/detail?id=711', founder)
  await one.press('发起拼团')
  await one.orderAndPay()
  await one.top.getByText('待成团').waitFor()
  // The order is paid, but it carries no code to redeem until the team is complete.
  expect(await one.top.getByText('核销码').count()).toBe(0)
  await one.press('拼团详情')
  await one.top.getByRole('button', { name: '邀请好友' }).waitFor()

  const [two, three] = await Promise.all([openDeal(one.link(), friend), openDeal(one.link(), third)])
  // The third customer reaches the order form while a place is still free, and the friend then
  // takes that place and pays. Submitting afterwards must lead back to the product page instead of
  // to a payment.
  await three.press('我要参团')
  await three.top.getByPlaceholder('请输入备注').fill('多放辣')
  await two.press('我要参团')
  await two.orderAndPay()
  await two.top.getByText('核销码:').waitFor()
  // The order below has waited for them.
  await one.page.goBack()
  await one.top.getByText('核销码:').waitFor()
  await one.press('拼团详情')
  await one.top.getByText('恭喜，顺利成团啦！').waitFor()

  await three.press('提交订单')
  await three.top.getByText('【2人团】煲仔饭双人餐').waitFor()

  await one.open('/gohome/pages/pintuan/detail?id=705')
  await one.press('发起拼团')
  await one.orderAndPay()
  // Puts the platform's clock 25 hours ahead for this phone, by which time the team has run out.
  // The page is reloaded to fetch the new state.
  await one.desk.setClock(new Date(Date.now() + 25 * 3600_000))
  await one.page.reload()
  await one.top.getByText('未成团，已退款').waitFor()
  await one.open('/core/pages/member/recharge')
  // The exact balance shows that the money for the failed team is back on the account.
  await one.top.getByText('461', { exact: true }).waitFor()
  expect([...one.faults, ...two.faults, ...three.faults]).toEqual([])
})

test('two friends bring a price down to the lowest, and that is what is paid', async () => {
  const [owner, friend, other] = await Promise.all([enrolMember({ nickname: '小满' }), enrolMember(), enrolMember()])
  const asking = await openDeal('/gohome/pages/kanjia/detail?id=710', owner)
  await asking.press('我要参与')
  await expectTitle(asking.page, '砍价进行中')
  await asking.press('找人砍价')
  await asking.page.getByRole('button', { name: '复制链接' }).tap()
  await asking.page.getByText('复制成功').waitFor()
  const invitation = await asking.page.evaluate(() => navigator.clipboard.readText())

  // The guest follows the copied invitation itself, not the address in the owner's browser, which
  // proves that the copied link works. Helping requires signing in.
  const guest = await openDeal(invitation.split('#')[1]!)
  await guest.press('帮TA砍价')
  await expectTitle(guest.page, '登录')

  for (const member of [friend, other]) {
    const helping = await openDeal(asking.link(), member)
    await helping.press('帮TA砍价')
    await helping.page.getByText('你成功帮小满砍掉了').waitFor()
    await helping.page.getByRole('button', { name: '我知道了' }).tap()
    // The second try by the same friend must be refused, or one person could bring the price down
    // alone.
    await helping.press('帮TA砍价')
    await helping.page.getByText('您已经帮忙砍过了').waitFor()
    expect(helping.faults).toEqual([])
  }

  await asking.open('/gohome/pages/kanjia/record')
  await asking.press('去下单')
  await asking.orderAndPay()
  await asking.top.getByText('￥9.90').first().waitFor()
  expect(asking.faults).toEqual([])
})
