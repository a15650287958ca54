import type { Request } from 'playwright-core'
import { expect } from 'vitest'
import { openApp, signIn, topPage } from './phone'

/** Lines of one or two digits are the hours, minutes and seconds that are left of an offer. */
const ticking = /^\d\d?$/gm

/** What stands on each page, and what went wrong there, when the platform answers in one of its two manners. */
async function readPages(addresses: string[], loose: boolean) {
  const { page, desk, faults, open } = await openApp('/core/pages/auth/login')
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await desk.order({ loose })
  /** For data, and for the code of what stands further down. */
  const questions = new Set<Request>()
  const brings = (call: Request) => call.url().includes('wxapp.php') || call.resourceType() === 'script'
  page.on('request', (call) => brings(call) && questions.add(call))
  page.on('requestfinished', (call) => questions.delete(call))
  page.on('requestfailed', (call) => questions.delete(call))
  const texts: Record<string, string> = {}
  const troubles: Record<string, string[]> = {}
  for (const address of addresses) {
    faults.length = 0
    await open(`/${address}`)
    // The page stack marks the address as soon as the page stands.
    await page.waitForFunction(() => history.state, undefined, { timeout: 10_000 })
    const top = topPage(page)
    const cover = top.getByLabel('加载中')
    await cover.waitFor({ state: 'detached', timeout: 10_000 }).catch(() => faults.push('the cover stays'))
    const scroller = top.locator('.page-scroller')
    await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await page.waitForTimeout(100)
    await scroller.evaluate((element) => element.scrollTo(0, 0))
    const pictures = top.locator('img, iframe, video')
    await expect
      .poll(async () => !!(await top.innerText()).trim() || (await pictures.count()) > 0)
      .toBe(true)
      .catch(() => faults.push('nothing to see'))
    // Texts arrive one after the other.
    let last
    do {
      last = texts[address]
      await page.waitForTimeout(200)
      texts[address] = (await top.innerText()).replace(ticking, '')
    } while (questions.size || texts[address] !== last)
    if (faults.length) troubles[address] = [...faults]
  }
  return { texts, troubles }
}

/** Opens pages for two customers at once: one is answered neatly, the other as loosely as real servers do. */
export async function expectSoundPages(addresses: string[]) {
  const [neat, loose] = await Promise.all([readPages(addresses, false), readPages(addresses, true)])
  expect(neat.troubles).toEqual({})
  expect(loose.troubles).toEqual({})
  expect(loose.texts).toEqual(neat.texts)
}
