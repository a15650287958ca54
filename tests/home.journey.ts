/*
 * Checks the home page in three respects: its growing list of stores, the question of area where
 * two overlap, and a background link that yields to the controls above it. scrollTo and
 * storeInSight work on the same top page, one moving the list and the other reading which store is
 * in view and how high it stands. The first test compares such readings before and after a visit
 * to another page.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/**
 * The function given to evaluate runs in the browser and cannot see variables from here, so the
 * offset is handed over as an argument.
 */
const scrollTo = (page: Page, top: number) =>
  topPage(page)
    .locator('.page-scroller')
    .evaluate((scroller, top) => scroller.scrollTo(0, top), top)

/** A store in the middle of the screen, and how far down it stands. */
const storeInSight = (page: Page) =>
  topPage(page)
    .locator('article h3')
    .evaluateAll((titles) =>
      titles
        .map((title) => ({ name: title.textContent, y: title.getBoundingClientRect().y }))
        .find(({ y }) => y > 200 && y < 600),
    )

it('goes on to the last store nearby, past a refusal, and is found again as it was left', async () => {
  const { page, faults, desk } = await openApp()
  const top = topPage(page)
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()

  // Set after the first stores have appeared, so that the refusal meets a request for more of
  // them.
  await desk.refuseNext('GET tovmo/home/index/store', '平台很忙')
  // Going up first means that the end is reached afresh each time. The browser cuts 1e6 down to
  // the greatest possible offset.
  const isRefused = async () => {
    await scrollTo(page, 0)
    await scrollTo(page, 1e6)
    return page.getByText('平台很忙').isVisible()
  }
  await expect.poll(isRefused).toBe(true)
  // Keeps returning to the end until the closing line shows, so loading must go on after the
  // refusal. The loop has no limit of its own; a list that never ends runs into the timeout of the
  // test.
  while (!(await top.getByText('我是有底线的').isVisible())) {
    await scrollTo(page, 0)
    await scrollTo(page, 1e6)
    await page.waitForTimeout(100)
  }

  await scrollTo(page, 3000)
  let left = await storeInSight(page)
  // Compares two readings taken 300 ms apart: 340 then 310 is still moving, 310 twice is at rest.
  // With no store in the band the result is undefined, which does not count as true.
  const isAtRest = async () => {
    const before = left
    left = await storeInSight(page)
    return left && left.y === before?.y
  }
  await expect.poll(isAtRest, { interval: 300 }).toBe(true)
  await top.getByText('滨江花园').first().click()
  await top.getByText('附近区域').waitFor()
  await page.goBack()
  // Found by name, as its place among the rows may differ. The precision of -1 below allows a
  // difference under 5 pixels: 310 against 313 passes, against 316 it fails.
  const store = top.locator('article h3').getByText(left!.name, { exact: true })
  // Rows are measured anew, which may round another way.
  await expect.poll(async () => (await store.boundingBox())?.y).toBeCloseTo(left!.y, -1)
  expect(faults).toEqual([])
})

it('asks once which area to order from where two overlap', async () => {
  const { page } = await openApp()
  // By then the app has settled where it is, and writes no other place.
  await topPage(page).getByText('老巷子牛肉粉·滨江店').waitFor()
  const between = { location_x: 30.228, location_y: 120.22, address: '两区之间' }
  // Replaces the whole stored entry, which the app reads again on the reload that follows.
  await page.evaluate((place) => localStorage.setItem('lifeData', JSON.stringify({ v_locationInfo: place })), between)
  await page.reload()
  const top = topPage(page)
  await top.getByText('确认下单区域').waitFor()
  await top.getByText('江南片区').click()
  await top.getByRole('button', { name: '确认', exact: true }).click()
  await top.getByText('江南片区').first().waitFor()
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()
  await page.reload()
  // isVisible answers at once, so the stores are awaited first; otherwise a question that comes
  // late would go unnoticed.
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()
  expect(await top.getByText('确认下单区域').isVisible()).toBe(false)
})

it('opens the link of its background only for taps that nothing else answers', async () => {
  // Starts away from the home page, so that it is first loaded with the layout that the desk is
  // given below.
  const { page, desk, open } = await openApp('/core/pages/auth/login')
  const text = { id: 'richtext', params: { content: '<p>夏天到了</p><a href="wx:nothing">打给我们</a>' }, style: {} }
  const tags = { id: 'tags', params: {}, style: {}, dataArr: [{ text: '评价', binddata: 'evaluate' }] }
  const background = { backgroundTopType: 'img', backgroundUrl: '/core/pages/auth/login' }
  await desk.order({ home: { diy: { data: { page: background, items: { text, tags } } } } })
  await open('/pages/home/index')

  const top = topPage(page)
  await top.getByText('打给我们').tap()
  await top.getByRole('button', { name: '评价' }).tap()
  // Leaves time for a wrong change of page to happen before the address is read.
  await page.waitForTimeout(300)
  expect(page.url()).toContain('/pages/home/index')
  // Plain words in the same rich text answer no tap themselves, so here the background link does
  // open.
  await top.getByText('夏天到了').tap()
  await expect.poll(() => page.url()).toContain('/core/pages/auth/login')
})
