/*
 * Covers a store's membership card: spending its points, finding the way to join, joining from a
 * menu, and what a guest sees. The two tests that join start from the same menu with a new member
 * and pass through phone number, code and consent, then return to see the lower prices. The others
 * open pages under the diy route and compare figures, heights or requests before and after a tap.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, signIn, topPage, usePhone } from './phone'

usePhone()

const cardPage = '/pages/diy/index?id=member-card'

it('exchanges the points of a store’s card for a voucher, once and only when the customer means it', async () => {
  const { page, open, faults } = await openApp('/core/pages/auth/login')
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await open(cardPage)

  // Counts the exchange requests that leave the page, because the messages on the screen would not
  // reveal a second one.
  let posts = 0
  page.on(
    'request',
    (request) => void (request.method() === 'POST' && request.url().includes('op=exchange') && posts++),
  )
  const top = topPage(page)
  // Reads the number that follows 积分. If none is there, exec gives null and the access throws.
  const points = async () => Number(/积分\s*(\d+)/.exec(await topPage(page).innerText())![1])
  const exchange = (title: string) =>
    top.locator('article').filter({ hasText: title }).getByRole('button', { name: '兑换' })
  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name }).tap()

  await exchange('无门槛代金券').tap()
  await page.getByText('确定兑换该优惠券吗').waitFor()
  await answer('取消')
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  // Cancelling must send nothing at all, so the counter is checked before the first confirmation.
  expect(posts).toBe(0)

  await exchange('聚餐代金券').tap()
  await answer('确定')
  await page.getByText('积分不足').waitFor()

  const before = await points()
  // The double click must lead to a single question and a single exchange.
  await exchange('无门槛代金券').dblclick()
  await answer('确定')
  await page.getByText('兑换成功').waitFor()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  // One request for the voucher that was too dear and one for the exchange that succeeded; a
  // repeated one would make three.
  expect(posts).toBe(2)
  // The points are polled, as the new figure may follow the message later. Taking them off twice
  // would show as a difference of 300.
  await expect.poll(points).toBe(before - 150)

  await open('/core/pages/store/home?sid=1')
  const vouchers = topPage(page).locator('.diy-store-coupon').getByText('无门槛代金券')
  await expect.poll(() => vouchers.count()).toBe(1)
  expect(faults).toEqual([])
})

it('keeps the way to join at hand, and unfolds the offers of the store that the card is of', async () => {
  const { page } = await openApp(cardPage)
  const top = topPage(page)
  const join = top.getByRole('button', { name: '免费加入会员' })
  const scrollTo = (y: number) => top.locator('.page-scroller').evaluate((scroller, y) => scroller.scrollTo(0, y), y)
  // The offers must be there first, since a page that is still short could not be scrolled to 201.
  await top.getByLabel('全部优惠').waitFor()
  // Tests both sides of the limit: the button shows at 201 and is hidden again at 200.
  await scrollTo(201)
  await join.waitFor()
  await scrollTo(200)
  await join.waitFor({ state: 'hidden' })

  const offers = top.locator('.labels')
  // boundingBox gives null for something that is not visible, so the offers have to stay in view
  // even when folded.
  const height = async () => (await offers.boundingBox())!.height
  const folded = await height()
  await top.getByLabel('全部优惠').tap()
  await expect.poll(height).toBeGreaterThan(folded)
  await top.getByLabel('全部优惠').tap()
  await expect.poll(height).toBe(folded)
})

it('is joined from a menu, whose card prices then hold; a wrong code costs only another try', async () => {
  const { page, faults } = await openApp('/core/pages/store/goods?sid=46', { member: await enrolMember() })
  const top = topPage(page)
  // The sum stands beside the cart button and not inside it, so the text is read from their common
  // parent.
  const total = () => top.getByLabel('购物车').locator('xpath=..').innerText()
  await top.locator('article').filter({ hasText: '芋泥肉松包' }).first().getByLabel('增加').tap()
  await expect.poll(total).toContain('13')

  await top.getByText('免费入会享受会员权益').tap()
  await top.getByRole('button', { name: '免费加入' }).first().tap()
  await expectTitle(page, '加入会员')
  const join = top.getByRole('button', { name: '免费加入', exact: true })
  // Taps too early on purpose. The checks answer one after another: first the number, then the
  // consent, and only then the code.
  await join.tap()
  await page.getByText('手机号格式错误').waitFor()
  await top.getByLabel('修改手机号').tap()
  await top.getByPlaceholder('请输入手机号').fill('13911112046')
  await top.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText('验证码发送成功').waitFor()
  await top.getByPlaceholder('请输入验证码').fill('123456')
  await join.tap()
  // The wrong code has already been entered, yet the missing consent is what gets reported.
  await page.getByText('请阅读并同意用户协议').waitFor()
  await top.getByText('我已阅读并同意').tap()
  await join.tap()
  await page.getByText('短信验证码错误或已过期').waitFor()
  // A new code is typed without asking for another message, so the failed try has not used up the
  // one that was sent.
  await top.getByPlaceholder('请输入验证码').fill('666666')
  await join.tap()
  await page.getByText('成功加入 麦香里烘焙商家会员').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  await expect.poll(() => top.innerText()).toMatch(/等级\s*店铺会员/)

  // Goes back to the menu that lay below, where the bun is still in the cart: its sum must fall
  // from 13 to 10.8 without a reload.
  await top.getByLabel('返回').tap()
  await top.getByText('查看权益').waitFor()
  await expect.poll(total).toContain('10.8')
  expect(faults).toEqual([])
})

it('is known on the menu below, prices and all, also when the answer to joining was lost', async () => {
  const { page, desk } = await openApp('/core/pages/store/goods?sid=46', { member: await enrolMember() })
  const top = topPage(page)
  const bun = top.locator('article').filter({ hasText: '芋泥肉松包' }).first()
  await top.getByText('免费入会享受会员权益').tap()
  await top.getByRole('button', { name: '免费加入' }).first().tap()
  await top.getByLabel('修改手机号').tap()
  await top.getByPlaceholder('请输入手机号').fill('13911112047')
  await top.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText('验证码发送成功').waitFor()
  await top.getByPlaceholder('请输入验证码').fill('666666')
  await top.getByText('我已阅读并同意').tap()
  // Set just before joining, after the message with the code has gone through, so that only the
  // last step is disturbed.
  await desk.dropNext('POST kabao/index/bind')
  await top.getByRole('button', { name: '免费加入', exact: true }).tap()
  await expect.poll(() => top.innerText()).toMatch(/等级\s*店铺会员/)
  await top.getByLabel('返回').tap()
  await top.getByText('查看权益').waitFor()
  // The cart is empty in this test, so the price is looked for on the dish itself.
  await bun.getByText('10.8').waitFor()
})

it('shows a guest no figures, but the way to sign in', async () => {
  const { page } = await openApp('/pages/diy/index?id=member')
  const prompt = topPage(page).getByText('欢迎您, 请先登录')
  // Climbs two levels from the prompt to the block that also holds the figures, where dashes stand
  // in place of numbers.
  expect(await prompt.locator('xpath=../..').innerText()).toMatch(/积分 -\s*余额 -\s*卡券 -/)
  await prompt.tap()
  await expectTitle(page, '登录')
})
