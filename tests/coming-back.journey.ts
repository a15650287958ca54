/*
 * Checks what the app does when it returns from the background: it fetches again what may be out
 * of date, yet leaves the page as the customer left it. Both tests first bring the page into a
 * state worth keeping and wait for the network to go quiet. Only then do they record requests and
 * call beAway, so that what they record comes from the return.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/** The app lies in the background for some minutes: whatever it shows may be out of date then. */
const beAway = (page: Page) =>
  page.evaluate(() => {
    // The replaced clock stands 300,000 ms ahead and still runs on, because performance.now()
    // keeps counting. A fixed value would stop time for the app.
    const now = Date.now
    const later = now() + 5 * 60_000 - performance.now()
    Date.now = () => later + performance.now()
    // The getter reads this variable anew at each access, so listeners find the page hidden at the
    // first event and visible at the second.
    let isHidden = true
    Object.defineProperty(document, 'hidden', { get: () => isHidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
    isHidden = false
    document.dispatchEvent(new Event('visibilitychange'))
  })

it('home asks once when something has changed, and stays as the customer has left it', async () => {
  const { page, faults } = await openApp('/pages/home/index', { member: await enrolMember() })
  const top = topPage(page)
  // It greets its customers, and need not do so again.
  await page.getByRole('button', { name: '关闭' }).tap()
  const offers = top.getByRole('button', { name: '全部优惠' }).first()
  await offers.tap()
  await expect.poll(() => offers.locator('i').getAttribute('class')).toContain('up')
  await page.waitForLoadState('networkidle')

  const asked: string[] = []
  page.on('request', (call) => call.url().includes('wxapp.php') && asked.push(call.url()))
  await beAway(page)
  await expect.poll(() => asked.length).toBeGreaterThan(0)
  await page.waitForLoadState('networkidle')
  // Exactly one request is allowed, the one for the home page.
  expect(asked.map((url) => /ac=\w+&op=\w+/.exec(url)?.[0])).toEqual(['ac=home&op=index'])
  expect(await offers.locator('i').getAttribute('class')).toContain('up')
  expect(faults).toEqual([])
})

it('a list that was read far is as long as before, and the customer stays where they were', async () => {
  const { page, faults } = await openApp('/core/pages/home/category')
  const scroller = topPage(page).locator('.page-scroller')
  const height = () => scroller.evaluate((element) => element.scrollHeight)
  await topPage(page).getByLabel('加载中').waitFor({ state: 'detached' })
  for (let pages = 0; pages < 4; pages++) {
    const before = await height()
    await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await expect.poll(height).toBeGreaterThan(before)
  }
  await page.waitForLoadState('networkidle')
  const top = () => scroller.evaluate((element) => element.scrollTop)
  const [read, place] = [await height(), await top()]

  const pagesAsked = new Set<string | null>()
  // A request without a page number adds null, once at most. More than three entries therefore
  // mean at least three different pages were asked for.
  page.on('request', (call) => pagesAsked.add(new URL(call.url()).searchParams.get('page')))
  await beAway(page)
  await expect.poll(() => pagesAsked.size).toBeGreaterThan(3)
  await page.waitForLoadState('networkidle')
  // Rows are measured anew, which may round another way.
  expect(await height()).toBeGreaterThan(read - 100)
  // A precision of -2 lets the position differ by less than 50 pixels.
  expect(await top()).toBeCloseTo(place, -2)
  expect(faults).toEqual([])
})
