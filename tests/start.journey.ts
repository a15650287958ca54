/*
 * Watches the start of the app from an empty storage and tells which calls go to the platform and
 * which scripts are loaded before the first content shows. The journeys compare both with what a
 * quick start needs: no call made twice, and no code of the home page for a customer who came for
 * a store.
 */
import { expect, inject, test } from 'vitest'
import { openApp, topPage, usePhone } from './phone'

usePhone()

declare global {
  interface Window {
    loadedFirst: string[]
  }
}

/** What a new customer's phone asks the platform for, in order, and the code that comes before the first thing is there. */
async function firstStart(path: string, firstThing: string) {
  const { context } = await openApp('/core/pages/auth/login')
  // A second page in the same context, so that the script and the listener are in place before
  // anything is loaded.
  const page = await context.newPage()
  await page.addInitScript((thing) => {
    localStorage.clear()
    // The list is taken the moment the element first appears, and the observer then stops.
    // Whatever loads afterwards does not count as needed for the start.
    new MutationObserver((_, observer) => {
      if (!document.querySelector(thing)) return
      observer.disconnect()
      window.loadedFirst = performance.getEntriesByType('resource').map(({ name }) => name)
    }).observe(document, { childList: true, subtree: true })
  }, firstThing)
  const asked: string[] = []
  page.on('request', (request) => {
    const { searchParams } = new URL(request.url())
    // The parts are joined in this fixed order, so ctrl=system, ac=common, op=map and
    // ta=default_address give system/common/map/default_address. Requests with none of them, such
    // as scripts and pictures, are left out.
    const names = ['ctrl', 'ac', 'op', 'ta'].map((name) => searchParams.get(name)).filter(Boolean)
    if (names.length) asked.push(names.join('/'))
  })
  await page.goto(`${inject('address')}#${path}`)
  await topPage(page).locator(firstThing).first().waitFor()
  const loaded = await page.evaluate(() => window.loadedFirst)
  const code = loaded.filter((name) => name.endsWith('.js')).map((name) => name.replace(/^.*\/|-.{8}\.js$/g, ''))
  return { asked, code }
}

test('home asks once for its place and once for its contents', async () => {
  const { asked } = await firstStart('/pages/home/index', '[data-store]')
  expect(asked).toEqual(['system/common/map/default_address', 'tovmo/home/index/index'])
})

test('a store opened by a link asks once for its menu, and waits for nothing of home', async () => {
  // The second link carries the store in its scene, which decodes to sid:58. Both ways must start
  // the same.
  for (const path of ['/core/pages/store/goods?sid=58', '/pages/store/goods?scene=sid%3A58']) {
    const { asked, code } = await firstStart(path, '[data-goods]')
    expect(asked.filter((route) => route === 'tovmo/store/goods/index')).toHaveLength(1)
    expect(code).toContain('menu')
    expect(code.filter((file) => file.startsWith('home'))).toEqual([])
  }
})
