/*
 * Checks the lists of stores as a customer scrolls, filters and loses the line. The list draws
 * only part of its cards and fetches more towards the end, so the journeys have to scroll to see
 * further stores, and the cards counted are those drawn at the time. The helper at the end does
 * that scrolling for the journeys that need the whole list.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

const cards = (page: Page) => topPage(page).locator('[data-store]')

it('filters the stores by what is applied, not by what is only marked', async () => {
  const { page, faults } = await openApp('/pages/diy/index?id=stores')
  const top = topPage(page)
  await top.getByRole('button', { name: '减配送费' }).first().click()
  await expect
    .poll(async () => (await cards(page).allInnerTexts()).every((text) => text.includes('减配送费')))
    .toBe(true)

  await top.getByRole('button', { name: '筛选' }).first().click()
  await top.getByRole('button', { name: '商家自送' }).click()
  // A tap beside the panel closes it without 完成, so 商家自送 stays marked but is not applied.
  await page.touchscreen.tap(187, 700)
  await top
    .getByRole('button', { name: /筛选\s*2/ })
    .first()
    .waitFor()
  // Further stores are fetched while scrolling, and those requests too must go by the applied
  // filter alone.
  await scrollToEnd(page)
  expect((await cards(page).allInnerTexts()).every((text) => text.includes('减配送费'))).toBe(true)

  await top.getByRole('button', { name: '筛选' }).first().click()
  // The mark made earlier is still there, so confirming is enough to apply it.
  await top.getByRole('button', { name: '完成' }).click()
  await expect
    .poll(async () => (await cards(page).allInnerTexts()).every((text) => text.includes('商家自送')))
    .toBe(true)
  expect(faults).toEqual([])
})

it('draws only the stores near the screen, however many there are', async () => {
  const { page } = await openApp('/pages/diy/index?id=stores')
  await cards(page).first().waitFor()
  const [first] = await cards(page).allInnerTexts()
  await scrollToEnd(page)
  // By now the whole list has been passed, so a small count shows that cards left behind were
  // taken out again.
  expect(await cards(page).count()).toBeLessThan(25)
  await topPage(page)
    .locator('.page-scroller')
    .evaluate((scroller) => scroller.scrollTo(0, 0))
  // The first card was removed on the way down and has to be drawn again, with the same text in
  // the same place.
  await expect.poll(async () => (await cards(page).allInnerTexts())[0]).toBe(first)
})

it('goes on by itself when further stores were lost and the customer comes back', async () => {
  const { page, context, open } = await openApp('/pages/diy/index?id=stores')
  const lost = topPage(page).getByText('加载失败')
  await cards(page).first().waitFor()
  // Cut only after the first stores have arrived, so that just the further ones are lost.
  await context.route('**/wxapp.php**', (route) => route.abort())
  await topPage(page)
    .locator('.page-scroller')
    .evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
  await lost.waitFor()
  await context.unroute('**/wxapp.php**')
  await open('/core/pages/member/about')
  await expectTitle(page, '关于')
  await page.goBack()
  // Nobody taps to try again: coming back to the page must be enough to fetch the rest and remove
  // the message.
  await cards(page).first().waitFor()
  await lost.waitFor({ state: 'detached' })
})

it('cuts nothing off and lets no prices touch on the narrowest phones', async () => {
  const { page } = await openApp('/pages/diy/index?id=stores')
  // The great height brings many cards near the screen at once, as those far from it are not
  // drawn.
  await page.setViewportSize({ width: 320, height: 3000 })
  await cards(page).getByText('￥25.8').first().waitFor()
  const tooLong = await cards(page)
    .locator('.facts > :not(.more), .strip > *')
    .evaluateAll((boxes) => boxes.filter((box) => box.scrollWidth > box.clientWidth).map((box) => box.textContent))
  expect(tooLong).toEqual([])
})

it('leads from a tab to its stores, and unfolds the offers of one of them', async () => {
  const { page, faults } = await openApp('/pages/diy/index?id=store')
  const top = topPage(page)
  await top.getByRole('button', { name: '深夜食堂' }).click()
  const section = top.locator('section').nth(2)
  // The page may still be moving after the tap, hence the polling. The third section has to come
  // to rest 100 pixels below the top of the screen.
  await expect.poll(async () => Math.round((await section.boundingBox())!.y)).toBe(100)

  const heights = () => section.locator('[data-store]').evaluateAll((all) => all.map((card) => card.clientHeight))
  const before = await heights()
  // Not every card has offers to unfold, so the place of the first one that does is looked up.
  const place = await section
    .locator('[data-store]')
    .evaluateAll((all) => all.findIndex((card) => card.querySelector('[aria-label="全部优惠"]')))
  await section.getByLabel('全部优惠').first().click()
  // The first card whose height has changed must be the one tapped: from [90, 120] to [90, 150]
  // gives 1. Until something unfolds the result is -1 and the polling goes on.
  await expect.poll(async () => (await heights()).findIndex((height, index) => height !== before[index])).toBe(place)
  expect(faults).toEqual([])
})

/**
 * Each jump to the bottom makes the list fetch more and grow, so one is not enough. The loop ends
 * when the closing line is visible, and the pause lets the next stores arrive.
 */
async function scrollToEnd(page: Page) {
  const end = topPage(page).getByText('我是有底线的')
  while (!(await end.isVisible())) {
    await topPage(page)
      .locator('.page-scroller')
      .evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
    await page.waitForTimeout(100)
  }
}
