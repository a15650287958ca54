import { expect, it } from 'vitest'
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
