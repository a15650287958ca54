import type { Request, Route } from 'playwright-core'
import { expect } from 'vitest'
import { isRecord } from '../src/common/utils/values'
import type { MemberProfile } from '../src/records/platform'
import { openApp, putAway, signIn, topPage } from './phone'

const coverStays = 'the cover stays'
const nothingToSee = 'nothing to see'

let demoMember: Promise<MemberProfile> | undefined

/** The demo's member, who has orders of every kind from the start. */
async function signInOnce(): Promise<MemberProfile> {
  const { page, context } = await openApp('/core/pages/auth/login')
  await signIn(page)
  await page.waitForURL(/pages\/home\/index/)
  const { member } = await page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!))
  await context.close()
  return member
}

/** What stands on each page, and what went wrong there, when the platform answers in this manner. */
async function readPages(addresses: string[], manner: 'neat' | 'loose' | 'empty' | 'unsized') {
  const member = await (demoMember ??= signInOnce())
  const { page, context, desk, faults, open } = await openApp('/core/pages/public/richtext?key=agreement', { member })
  // Time left, and news that pass by, are others at every look. Of a carousel all is read, whatever is in view.
  const still = '[role="timer"], [role="marquee"] { display: none !important }'
  await page.addStyleTag({ content: `${still} .carousel > * { visibility: visible !important }` })
  await desk.order({ loose: manner === 'loose' })
  if (manner === 'empty') await page.route('**/wxapp.php**', emptyAnswer)
  if (manner === 'unsized') await page.route('**/wxapp.php**', answerWithoutSizes)
  /** For data, and for the code and the styles of what stands further down. */
  const questions = new Set<Request>()
  const brings = (call: Request) =>
    call.url().includes('wxapp.php') || ['script', 'stylesheet'].includes(call.resourceType())
  page.on('request', (call) => brings(call) && questions.add(call))
  page.on('requestfinished', (call) => questions.delete(call))
  page.on('requestfailed', (call) => questions.delete(call))
  const texts: Record<string, string> = {}
  const troubles: Record<string, string[]> = {}
  for (const address of addresses) {
    faults.length = 0
    await open(`/${address}`)
    // The page stack marks the address as soon as the page stands.
    await page.waitForFunction(() => history.state)
    const top = topPage(page)
    const cover = top.getByLabel('加载中')
    await cover.waitFor({ state: 'detached' }).catch(() => faults.push(coverStays))
    // Texts arrive one after the other, and some pages only lead on to another, once they have said why.
    const isCovered = async () => !faults.includes(coverStays) && (await cover.count()) > 0
    const isSaying = async () => (await page.getByRole('alert').count()) > 0
    const readAll = async () => {
      let last
      let text
      do {
        last = text
        await page.waitForTimeout(200)
        await page.evaluate(untilDrawn)
        text = await top.innerText()
      } while (questions.size || text !== last || (await isCovered()) || (await isSaying()))
      return text
    }
    await readAll()
    // What stands further down comes when it is looked at. Of long lists only what is near the screen can be read.
    const scroller = top.locator('.page-scroller')
    await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await readAll()
    await scroller.evaluate((element) => element.scrollTo(0, 0))
    texts[address] = await readAll()
    await page.waitForFunction(showsSomething).catch(() => faults.push(nothingToSee))
    faults.push(...(await top.evaluate(flatOnes)))
    if (faults.length) troubles[address] = [...faults]
  }
  await putAway(context)
  return { texts, troubles }
}

/** What is in sight is known once a frame is drawn, which a busy machine may take a while to do. */
function untilDrawn() {
  const nextFrame = () => new Promise(requestAnimationFrame)
  return nextFrame()
    .then(nextFrame)
    .then(() => new Promise((resolve) => requestIdleCallback(resolve)))
}

function showsSomething() {
  const top = [...document.querySelectorAll<HTMLElement>('section.page:not([inert])')].pop()
  return !!top && (!!top.innerText.trim() || !!top.querySelector('img, iframe, video'))
}

/** Pictures and words that are there, but have no size. */
function flatOnes(page: Element) {
  const hasWords = (element: Element) =>
    [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE && node.textContent!.trim())
  const isFlat = (element: Element) => {
    const { width, height } = element.getBoundingClientRect()
    return element.getClientRects().length > 0 && (width < 1 || height < 1)
  }
  return [...page.querySelectorAll('*')]
    .filter((element) => (element.matches('img') || hasWords(element)) && isFlat(element))
    .map((element) => `cannot be seen: ${element.outerHTML.slice(0, 200)}`)
}

/** Nothing of what the page expects. */
async function emptyAnswer(route: Route) {
  const response = await route.fetch()
  const json = await response.json()
  if (!json.message.errno) json.message.message = []
  await route.fulfill({ response, json })
}

/** As operators leave the sizes of blocks that shall be as usual. */
async function answerWithoutSizes(route: Route) {
  const response = await route.fetch()
  const unsized = (name: string, value: unknown) =>
    /style$/i.test(name) && isRecord(value)
      ? Object.fromEntries(Object.entries(value).filter(([name]) => !/(width|height|size|radius)$/i.test(name)))
      : value
  await route.fulfill({ response, body: JSON.stringify(JSON.parse(await response.text(), unsized)) })
}

/** Blocks whose sizes were left empty can be seen all the same. */
export async function expectUsualSizes(addresses: string[]) {
  expect((await readPages(addresses, 'unsized')).troubles).toEqual({})
}

/**
 * Opens pages for three customers at once: one is answered neatly, one as loosely as real servers do, and one gets
 * nothing of what the page needs. Such a page must say so; what it stumbled over is told on the console.
 */
export async function expectSoundPages(addresses: string[]) {
  const manners = ['neat', 'loose', 'empty'] as const
  const [neat, loose, empty] = await Promise.all(manners.map((manner) => readPages(addresses, manner)))
  expect(neat!.troubles).toEqual({})
  expect(loose!.troubles).toEqual({})
  await expectSameTexts(neat!.texts, loose!.texts)
  const isBlank = (faults: string[]) => [coverStays, nothingToSee].some((fault) => faults.includes(fault))
  expect(Object.entries(empty!.troubles).filter(([, faults]) => isBlank(faults))).toEqual([])
}

/** The town lives on while it is read: what has merely moved on in between is the same at another look. */
async function expectSameTexts(neat: Record<string, string>, loose: Record<string, string>, looks = 5) {
  const differing = Object.keys(neat).filter((address) => neat[address] !== loose[address])
  if (!differing.length || !looks) return expect(loose).toEqual(neat)
  const [again, looseAgain] = await Promise.all([readPages(differing, 'neat'), readPages(differing, 'loose')])
  await expectSameTexts(again.texts, looseAgain.texts, looks - 1)
}
