import { chromium, type Browser, type BrowserContext, type Locator, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest'
import type { MemberProfile } from '../src/records/platform'
import { openDesk, type TestDesk } from './desk'

let browser: Browser
const phones: BrowserContext[] = []
/** The smallest picture that can be uploaded. */
export const pixel = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

const pictures = 'node_modules/.cache/failed-journeys'

/** Call once in a journey's file; then `openApp()` gives each test a phone of its own. */
export function usePhone() {
  beforeAll(async () => {
    browser = await chromium.launch({
      executablePath: inject('browserPath'),
      args: ['--disable-gpu', '--no-first-run', '--disable-background-networking', '--disable-component-update'],
    })
  })
  afterEach(async ({ task }) => {
    // Of tests that run at once, each closes its own.
    if (task.concurrent) return
    const used = phones.splice(0)
    if (task.result?.state === 'fail') {
      const path = (index: number) => `${pictures}/${task.name.replace(/\W+/g, '-')}-${index + 1}.png`
      const pages = used.flatMap((phone) => phone.pages())
      await Promise.all(pages.map((page, index) => page.screenshot({ path: path(index) }).catch(() => undefined)))
      console.log(`What its phones show: ${pictures}`)
    }
    await Promise.all(used.map(putAway))
  })
  afterAll(() => browser?.close())
}

/** Answers that a test alters may still be on their way. */
export async function putAway(phone: BrowserContext) {
  await Promise.all(phone.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })))
  await phone.close()
}

export interface Phone {
  page: Page
  context: BrowserContext
  /** Steers the demo platform for this phone alone. */
  desk: TestDesk
  /** What went wrong on the way, as the console tells it. */
  faults: string[]
  open(path: string): Promise<void>
}

/**
 * A short notice is gone after some seconds, which a busy machine may take to look. So what it said stays to be found
 * until the customer taps again or another notice comes.
 */
function keepNotices() {
  let said: Element | undefined
  const forget = () => said?.remove()
  const noticesIn = (nodes: NodeList) =>
    [...nodes].filter((node): node is Element => node instanceof Element && node.matches('[role="alert"]'))
  new MutationObserver((changes) => {
    for (const { addedNodes, removedNodes } of changes) {
      if (noticesIn(addedNodes).length) forget()
      for (const { textContent } of noticesIn(removedNodes)) {
        forget()
        said = document.createElement('p')
        said.textContent = textContent
        said.setAttribute('style', 'position: fixed; top: 0; opacity: 0; pointer-events: none')
        document.body.append(said)
      }
    }
  }).observe(document, { childList: true, subtree: true })
  addEventListener('touchstart', forget, true)
}

const position = { latitude: 30.2074, longitude: 120.2053 }

interface PhoneOptions {
  located?: boolean
  /** Is signed in from the start. */
  member?: MemberProfile
}

/** A fresh phone with the app open at a path. */
export async function openApp(
  path = '/pages/home/index',
  { located = true, member }: PhoneOptions = {},
): Promise<Phone> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 1,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    reducedMotion: 'reduce',
    ...(member && { storageState: signedInAs(member) }),
    ...(located && { geolocation: position, permissions: ['geolocation', 'clipboard-read', 'clipboard-write'] }),
  })
  phones.push(context)
  // A busy machine takes its time; this only ends what would never come.
  context.setDefaultTimeout(60_000)
  await context.addInitScript(keepNotices)
  const desk = await openDesk(context)
  const page = await context.newPage()
  const faults: string[] = []
  page.on('pageerror', (fault) => faults.push(String(fault)))
  page.on('console', (line) => line.type() === 'error' && faults.push(line.text()))
  const phone: Phone = {
    page,
    context,
    desk,
    faults,
    open: async (next) => void (await page.goto(`${inject('address')}#${next}`)),
  }
  await phone.open(path)
  return phone
}

const signedInAs = (member: MemberProfile) => ({
  cookies: [],
  origins: [
    {
      origin: new URL(inject('address')).origin,
      localStorage: [{ name: 'userInfo', value: JSON.stringify({ member }) }],
    },
  ],
})

/** The page on top, as soon as it takes taps; those below it stay in the document. */
export const topPage = (page: Page) => page.locator('.phone:not(.is-fresh) section.page:not([inert])').last()

export const press = (page: Page, name: string) => topPage(page).getByRole('button', { name, exact: true }).tap()

export async function pullDown(page: Page) {
  const line = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y = 0) =>
    line.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: 180, y }] })
  await touch('touchStart', 300)
  for (let y = 320; y <= 480; y += 20) await touch('touchMove', y)
  await touch('touchEnd')
}

/** Fills in the sign-in page, which must be open, as the demo's member. */
export async function signIn(page: Page) {
  const top = topPage(page)
  await top.getByPlaceholder('请输入手机号').fill('13800002233')
  await top.getByPlaceholder('请输入密码').fill('xiaoman88')
  await top.getByText('已认真阅读并同意').tap()
  await top.getByRole('button', { name: '登录', exact: true }).tap()
}

export const expectTitle = (page: Page, title: string) => expect.poll(() => page.title()).toBe(title)

/** Taps a button that asks for pictures, and takes one from the album. */
export async function addPicture(button: Locator) {
  const [album] = await Promise.all([button.page().waitForEvent('filechooser'), button.tap()])
  await album.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: pixel })
}
