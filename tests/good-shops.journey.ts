/*
 * Follows a recommended shop from its application to its first review, with one member as owner
 * and another as customer. The owner registers, fills in the shop, pays for a package and waits
 * for the verdict that `desk` gives; after that the customer can find it. The order matters, since
 * the customer's part relies on the shop being the newest one listed. A separate test delays
 * pictures to see whether the tabs still lead to the right place.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { addPicture, expectTitle, openApp, topPage, usePhone } from './phone'
import { choosePassword, newMobile, prove } from './registration'

usePhone()

it('lists a shop once its package is paid and it has passed; it is rated once', async () => {
  // Digits from the clock tell this shop from those of earlier runs.
  const title = `新茶铺${Date.now() % 100_000}`
  const [owner, customer] = await Promise.all([enrolMember(), enrolMember({ nickname: '小云' })])
  const { page, desk, faults } = await openApp('/gohome/pages/haodian/application', { member: owner })
  const top = topPage(page)
  // Without an account, that comes first.
  await top.getByText('申请入驻好店').waitFor()
  const mobile = newMobile()
  await prove(page, mobile)
  await choosePassword(page)
  await top.getByPlaceholder('请输入您的真实姓名').fill('王掌柜')
  await top.getByPlaceholder('点击选择').tap()
  await top.getByRole('button', { name: '确认', exact: true }).tap()
  await top.getByRole('button', { name: '下一步' }).tap()

  await top.getByPlaceholder('请输入商户名称').fill(title)
  await addPicture(top.getByRole('button', { name: '添加图片' }).first())
  await top.getByPlaceholder('请输入商户地址').fill('滨江路 88 号')
  await top.getByPlaceholder('选择行业分类').tap()
  await top.getByRole('button', { name: '确认', exact: true }).tap()
  await top.getByPlaceholder('请输入商家联系电话').fill(mobile)
  await addPicture(top.getByText('点击上传').first())
  // The picture has to be uploaded before the application is sent.
  await top.getByText('重新上传').waitFor()
  await top.getByText('季度版（90天 / ￥99）').tap()
  // Who has read the terms has not yet agreed, let alone sent anything.
  await top.getByText('《商家入驻协议》').tap()
  await top.getByRole('button', { name: '关闭' }).tap()
  await top.getByRole('checkbox').tap({ position: { x: 8, y: 8 } })
  // The button is still there after the terms were read and closed, so nothing was sent by then.
  await top.getByRole('button', { name: '确认支付￥99' }).tap()
  const cashier = top.getByRole('button', { name: '前去支付' })
  await cashier.tap()
  await expectTitle(page, '支付收银台')

  // Left unpaid, it is still to be paid.
  await page.goBack()
  // The way to the cashier remains open after going back, so the same application can be paid now.
  await cashier.tap()
  await pay(page)
  await top.getByText('资料审核中，请耐心等待').first().waitFor()
  await desk.order({ judgeShop: { memberId: String(owner.uid), isFit: true } })
  expect(faults).toEqual([])

  const looking = await openApp('/gohome/pages/haodian/category', { member: customer })
  const theirs = topPage(looking.page)
  await theirs.getByRole('button', { name: '最新入驻' }).tap()
  // Polled, because the list is drawn anew after the sorting was tapped.
  await expect.poll(() => theirs.locator('article h3').first().innerText()).toBe(title)
  await theirs.locator('article').first().tap()
  await theirs.getByLabel('收藏').tap()
  await looking.page.getByText('添加收藏成功').waitFor()
  await theirs.getByText('暂无商家评价~').waitFor()
  await theirs.getByLabel('评价', { exact: true }).tap()
  // Sent without a rating first, which must be refused.
  await theirs.getByRole('button', { name: '提交评价' }).tap()
  await looking.page.getByText('请对商品服务进行评分').waitFor()
  // Counted from zero, this is the fifth choice.
  await theirs.getByRole('radio').nth(4).tap()
  await theirs.getByPlaceholder('来点评一下吧').fill('茶香，人也好')
  // A double tap must still leave one review; the closing line is awaited before counting, as
  // `count()` takes the page as it is.
  await theirs.getByRole('button', { name: '提交评价' }).dblclick()
  await theirs.getByText('没有更多了').waitFor()
  expect(await theirs.getByText('茶香，人也好').count()).toBe(1)
  await theirs.getByLabel('评价', { exact: true }).tap()
  await looking.page.getByText('您已评论过，请勿重复评论').waitFor()
  await looking.open('/gohome/pages/haodian/favorite')
  await theirs.getByText(title).waitFor()
  expect(looking.faults).toEqual([])
})

it('brings the reviews of a shop under its tabs, however late its pictures come', async () => {
  const { page } = await openApp('/core/pages/auth/login')
  // Set up before the shop is opened, so that its banners are already caught by the delay.
  await page.route('**/demo/banners/**', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1500))
    await route.continue()
  })
  await page.goto(`${page.url().split('#')[0]}#/gohome/pages/haodian/detail?sid=21`)
  const top = topPage(page)
  const tab = (name: string) => top.getByRole('tab', { name })
  await tab('评价').waitFor()
  // Longer than the 1.5 seconds of delay, so that banners asked for at the start can arrive before
  // the tap.
  await page.waitForTimeout(2500)
  await tab('商品').tap()
  await expect.poll(() => tab('商品').getAttribute('aria-selected')).toBe('true')
  await expect
    .poll(async () => {
      const bar = (await tab('商品').boundingBox())!
      // Distance from the lower edge of the tab bar to the heading: a bar at 44 with height 44 and
      // a heading at 96 give 8. It is polled, as scrolling takes a moment to settle.
      return Math.abs((await top.getByText('好店商品').boundingBox())!.y - bar.y - bar.height)
    })
    .toBeLessThan(20)
})
