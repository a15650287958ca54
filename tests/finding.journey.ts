import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openApp, topPage, usePhone } from './phone'

usePhone()

const cards = (page: Page) => topPage(page).locator('[data-store]')
const idsOn = (page: Page) => cards(page).evaluateAll((all) => all.map((card) => card.getAttribute('data-store')))
const scrollToEnd = (page: Page) =>
  topPage(page)
    .locator('.page-scroller')
    .evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))

const categoryRoute = 'GET tovmo/home/search/index'

it('shows only stores of the filter that was chosen last, however late further ones arrive', async () => {
  const { page, desk, faults } = await openApp('/core/pages/home/category?cid=1')
  const top = topPage(page)
  await cards(page).first().waitFor()
  await desk.delayNext(categoryRoute, 1500)
  await scrollToEnd(page)
  await page.waitForTimeout(100)
  await top.getByRole('button', { name: '减配送费' }).click()
  await expect
    .poll(async () => (await cards(page).allInnerTexts()).every((text) => text.includes('减配送费')))
    .toBe(true)
  await page.waitForTimeout(1700)
  while (!(await top.getByText('我是有底线的').isVisible())) {
    await scrollToEnd(page)
    await page.waitForTimeout(100)
  }
  expect((await cards(page).allInnerTexts()).every((text) => text.includes('减配送费'))).toBe(true)
  const ids = await idsOn(page)
  expect(new Set(ids).size).toBe(ids.length)
  expect(faults).toEqual([])
})

it('loads a refused category when the customer pulls it down', async () => {
  const { page, desk, open } = await openApp('/core/pages/auth/login')
  await desk.refuseNext(categoryRoute, '平台很忙')
  await open('/core/pages/home/category?cid=1')
  await topPage(page).getByText('平台很忙').waitFor()
  await topPage(page).getByLabel('加载中').waitFor({ state: 'detached' })
  await pullDown(page)
  await cards(page).first().waitFor()
})

async function pullDown(page: Page) {
  const line = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y = 0) =>
    line.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: 180, y }] })
  await touch('touchStart', 300)
  for (let y = 320; y <= 480; y += 20) await touch('touchMove', y)
  await touch('touchEnd')
}
