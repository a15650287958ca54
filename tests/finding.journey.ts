/*
 * Checks the ways to find stores and articles: category lists, search, the home page and the news
 * tabs. The trickier tests arrange answers through `desk` before the page asks for them, holding
 * one back or refusing it, and then look at what the list shows. Stores are told apart by their
 * `data-store` attribute, which gives both order and identity. Most tests end by checking that
 * `faults` stayed empty.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openApp, pullDown, topPage, usePhone } from './phone'

usePhone()

const cards = (page: Page) => topPage(page).locator('[data-store]')
const idsOn = (page: Page) => cards(page).evaluateAll((all) => all.map((card) => card.getAttribute('data-store')))
/**
 * Reaching the end is what makes the list ask for its next stores.
 */
const scrollToEnd = (page: Page) =>
  topPage(page)
    .locator('.page-scroller')
    .evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))

const categoryRoute = 'GET tovmo/home/search/index'

it('shows only stores of the filter that was chosen last, however late further ones arrive', async () => {
  const { page, desk, faults } = await openApp('/core/pages/home/category?cid=1')
  const top = topPage(page)
  await cards(page).first().waitFor()
  // Has to be set up before the scroll that triggers the request. `asked` then resolves once the
  // request is under way, so the filter surely changes while the old answer is outstanding.
  const more = await desk.holdNext(categoryRoute)
  await scrollToEnd(page)
  await more.asked()
  await top.getByRole('button', { name: '减配送费' }).click()
  await expect
    .poll(async () => (await cards(page).allInnerTexts()).every((text) => text.includes('减配送费')))
    .toBe(true)
  // The answer for the old filter arrives now. The short pause gives it time to do harm, as a
  // correct page shows no sign to wait for.
  await more.answer()
  await page.waitForTimeout(300)
  // From far down the old list back to the first store of the new one.
  expect(await page.locator('.page-scroller').evaluate(({ scrollTop }) => scrollTop)).toBeLessThan(100)
  // Loads further stores until the closing line appears; without that line the loop runs into the
  // test's timeout.
  while (!(await top.getByText('我是有底线的').isVisible())) {
    await scrollToEnd(page)
    await page.waitForTimeout(100)
  }
  expect((await cards(page).allInnerTexts()).every((text) => text.includes('减配送费'))).toBe(true)
  const ids = await idsOn(page)
  // A store that came with two loads would make the set smaller than the list.
  expect(new Set(ids).size).toBe(ids.length)
  expect(faults).toEqual([])
})

it('loads a refused category when the customer pulls it down', async () => {
  // Starts on another page, so that the refusal is in place before the category asks for anything.
  const { page, desk, open } = await openApp('/core/pages/auth/login')
  await desk.refuseNext(categoryRoute, '平台很忙')
  await open('/core/pages/home/category?cid=1')
  await topPage(page).getByText('平台很忙').waitFor()
  // Pulling down waits until the failed load has fully ended.
  await topPage(page).getByLabel('加载中').waitFor({ state: 'detached' })
  await pullDown(page)
  await cards(page).first().waitFor()
})

it('finds what was searched for last, and keeps a keyword whole on its way', async () => {
  const { page, desk, faults } = await openApp('/core/pages/home/search')
  const top = topPage(page)
  const field = top.getByPlaceholder('请输入商家或商品名称')
  const search = (text: string) => field.fill(text).then(() => field.press('Enter'))

  await top.getByRole('button', { name: '搜索' }).click()
  // Finds the message and not the field, because `getByText` does not look at placeholders.
  await page.getByText('请输入商家或商品名称', { exact: true }).waitFor()
  // Left unencoded in an address, '%' would spoil decoding, '&' would split the query and '#'
  // would cut it off.
  await search('50% & 100#:牛肉粉')
  await top.getByText('抱歉, 没有找到你搜索的商家或商品').waitFor()
  await expect.poll(() => field.inputValue()).toBe('50% & 100#:牛肉粉')
  await top.getByText('猜你喜欢').waitFor()

  // The answer for '奶茶' is held until the bakeries of the later search are shown; once released it
  // must not replace them.
  const late = await desk.holdNext('GET tovmo/home/hunt/search')
  await search('奶茶')
  await late.asked()
  await search('生日蛋糕')
  const bakeries = ['46', '47']
  await expect.poll(() => idsOn(page)).toEqual(bakeries)
  await late.answer()
  await page.waitForTimeout(300)
  expect(await idsOn(page)).toEqual(bakeries)

  await page.goBack()
  // After a reload, the history can come only from what was stored.
  await page.reload()
  await top.getByText('50% & 100#:牛肉粉').click()
  await expect.poll(() => field.inputValue()).toBe('50% & 100#:牛肉粉')
  await top.getByLabel('清除历史记录').click()
  await page.getByRole('button', { name: '确定' }).click()
  await top.getByText('历史搜索').waitFor({ state: 'detached' })
  expect(faults).toEqual([])
})

it('returns to the same search after a place was chosen where somebody serves', async () => {
  const { page } = await openApp('/core/pages/auth/login')
  const faraway = { location_x: 31, location_y: 121, address: '远方' }
  // Storage belongs to an origin, which is why a page had to be opened first. Changing the hash
  // does not restart the app, so the reload below makes it read the stored place.
  await page.evaluate((place) => localStorage.setItem('lifeData', JSON.stringify({ v_locationInfo: place })), faraway)
  await page.evaluate(() => location.assign('#/core/pages/home/searchResult?keyword=%E7%89%9B%E8%82%89%E7%B2%89'))
  await page.reload()
  const top = topPage(page)
  await top.getByText('切换地址').click()
  await top.getByText('栗城', { exact: true }).click()
  await top.getByText('白石镇').click()
  await top.getByText('江南片区').click()
  await cards(page).getByText('红烧牛肉粉').first().waitFor()
  await expect.poll(() => top.getByPlaceholder('请输入商家或商品名称').inputValue()).toBe('牛肉粉')
})

it('leads on from all that the home page offers to find something', async () => {
  const { page, faults } = await openApp()
  const top = topPage(page)
  const channels = ['美食外卖', '奶茶甜品', '新鲜水果', '超市便利', '送药上门', '蛋糕', '鲜花', '到店自取']
  const ways: [tap: string, title: string][] = [
    ...channels.map((title): [string, string] => [title, title]),
    ['好店榜单', '排行榜'],
    ['全部分类', '全部分类'],
    ['牛肉粉、奶茶、感冒药', '搜索'],
    ['粉面热销榜第1名', '排行榜'],
    ['今天有雨', '公告'],
  ]
  for (const [tap, title] of ways) {
    // Shows that the home page is back before the next entry is tapped.
    await top.getByRole('button', { name: '筛选' }).waitFor()
    await top.getByText(tap, { exact: true }).first().click()
    await top.getByRole('heading', { name: title, exact: true }).waitFor()
    await page.goBack()
  }
  await top.getByText('夏夜小吃节').click()
  await top.getByText('活动期间每天 20:00 发放夜宵红包').click()
  await top.getByText('先到先得').waitFor()
  expect(faults).toEqual([])
})

it('opens the articles of a category, and lists all of them under the first tab', async () => {
  const { page, faults } = await openApp('/core/pages/news/index?cid=3')
  const top = topPage(page)
  // Counts in the visible panel alone, as panels of other tabs may remain in the document.
  const articles = () => top.locator('.van-tab__panel:visible button').count()
  await top.getByRole('tab', { name: '吃喝指南', selected: true }).waitFor()
  await expect.poll(articles).toBe(3)
  await top.getByRole('tab', { name: '全部' }).click()
  await top.getByText('凌晨四点的牛骨汤').click()
  await top.getByText('卷帘门四点拉开').waitFor()
  expect(faults).toEqual([])
})
