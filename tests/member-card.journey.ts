import { expect, it } from 'vitest'
import { expectTitle, openApp, signIn, topPage, usePhone } from './phone'

usePhone()

const cardPage = '/pages/diy/index?id=member-card'

it('exchanges the points of a store’s card for a voucher, once and only when the customer means it', async () => {
  const { page, open, faults } = await openApp('/core/pages/auth/login')
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await open(cardPage)

  let posts = 0
  page.on(
    'request',
    (request) => void (request.method() === 'POST' && request.url().includes('op=exchange') && posts++),
  )
  const top = topPage(page)
  const points = async () => Number(/积分\s*(\d+)/.exec(await topPage(page).innerText())![1])
  const exchange = (title: string) =>
    top.locator('article').filter({ hasText: title }).getByRole('button', { name: '兑换' })
  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name }).tap()

  await exchange('无门槛代金券').tap()
  await page.getByText('确定兑换该优惠券吗').waitFor()
  await answer('取消')
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  expect(posts).toBe(0)

  await exchange('聚餐代金券').tap()
  await answer('确定')
  await page.getByText('积分不足').waitFor()

  const before = await points()
  await exchange('无门槛代金券').dblclick()
  await answer('确定')
  await page.getByText('兑换成功').waitFor()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  expect(posts).toBe(2)
  expect(await points()).toBe(before)
  await page.reload()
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
  await top.getByLabel('全部优惠').waitFor()
  await scrollTo(201)
  await join.waitFor()
  await scrollTo(200)
  await join.waitFor({ state: 'hidden' })

  const offers = top.locator('.labels')
  const height = async () => (await offers.boundingBox())!.height
  const folded = await height()
  await top.getByLabel('全部优惠').tap()
  await expect.poll(height).toBeGreaterThan(folded)
  await top.getByLabel('全部优惠').tap()
  await expect.poll(height).toBe(folded)
})

it('shows a guest no figures, but the way to sign in', async () => {
  const { page } = await openApp('/pages/diy/index?id=member')
  const prompt = topPage(page).getByText('欢迎您, 请先登录')
  expect(await prompt.locator('xpath=../..').innerText()).toMatch(/积分 -\s*余额 -\s*卡券 -/)
  await prompt.tap()
  await expectTitle(page, '登录')
})
