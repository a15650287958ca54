import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { openApp, topPage, usePhone } from './phone'

usePhone()

it('offers a second try, and a way back, where nothing arrived', async () => {
  const { page, context, desk } = await openApp('/pages/diy/index?id=gallery')
  const top = topPage(page)
  await top.getByText('图片与视频组件').waitFor()

  await desk.dropNext('GET diypage/diy')
  await top.getByText('图片与视频组件').tap()
  await top.getByText('网络不给力').waitFor()
  await top.getByRole('button', { name: '返回' }).waitFor()
  await top.getByText('重新加载').tap()

  await context.route(/\.mp4/, (call) => call.abort())
  await top.getByRole('button', { name: '播放' }).tap()
  await page.getByText('网络不给力，请稍后再试').waitFor()
  await context.unroute(/\.mp4/)
  await top.getByRole('button', { name: '播放' }).tap()
  await expect
    .poll(() => top.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
})

it('keeps the stores of home where the code of a pop-up is lost, which comes as soon as it can', async () => {
  const { page, context } = await openApp()
  const top = topPage(page)
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()

  let lost = 0
  page.on('requestfailed', (call) => void (lost += Number(call.url().includes('store-filter-sheet'))))
  await context.route(/store-filter-sheet\S*\.js/, (call) => call.abort(), { times: 2 })
  await page.reload()
  await expect.poll(() => lost).toBe(2)
  await top.getByRole('button', { name: '筛选' }).tap()
  await top.getByRole('button', { name: '清除筛选' }).waitFor()
})

it('offers to load again where not even the first script arrived', async () => {
  const { page, context } = await openApp()
  const store = topPage(page).getByText('老巷子牛肉粉·滨江店')
  await store.waitFor()
  await context.route(/assets\/index-\S*\.js/, (call) => call.abort(), { times: 1 })
  await page.reload()
  await page.getByRole('button', { name: '网络不给力，点击重新加载' }).tap()
  await store.waitFor()
})

it('keeps an order until its cashier comes, and orders anew what was chosen or costs more by then', async () => {
  const { page, context, desk, open } = await openApp('/core/pages/auth/login', { member: await enrolMember() })
  let isDead = true
  await context.route(/\/pay-[^/]*\.js/, (call) => (isDead ? call.abort() : call.continue()))
  const orders: string[] = []
  page.on('request', (call) => call.url().includes('op=buy') && orders.push(call.postData()!))
  await open('/package/pages/svip/purchase')
  const top = topPage(page)
  const submit = top.getByRole('button', { name: '立即开通' })
  for (let taps = 0; taps < 2; taps++) {
    await submit.tap()
    await page.getByText('页面没有加载成功').waitFor()
  }
  expect(orders).toHaveLength(1)

  await top.getByRole('radio', { name: '季卡' }).tap()
  await desk.raisePrices(100)
  await submit.tap()
  await page.getByText('订单金额已变为￥30.90').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  isDead = false
  await top.getByText('首购￥30.9').last().waitFor()
  await submit.tap()
  await top.getByRole('button', { name: '确认支付' }).waitFor()
  await top.getByText('￥30.90').waitFor()
  expect(orders).toHaveLength(3)
})
