/* How the built app does on a cheap phone and a middling line, row by row as it is measured. */
import { fileURLToPath } from 'node:url'
import { serveEmptyPage } from './bench/empty-page.mjs'
import { memberWithCart } from './bench/full-cart.mjs'
import { compressed, heapOf, slowPhone, timeOf } from './bench/slow-phone.mjs'
import { serveBuiltApp } from './built-app.mjs'

const app = await serveBuiltApp('node_modules/.cache/bench')
const empty = await serveEmptyPage(fileURLToPath(new URL('../node_modules/.cache/bench-empty', import.meta.url)))
const servers = [app, empty]
/**
 * The phone talks to these forwarding servers, not to the two behind them, so that sizes and times
 * are those of compressed answers.
 */
const [appLine, emptyLine] = await Promise.all(servers.map((server) => compressed(server.resolvedUrls.local[0])))
const phone = await slowPhone()

const print = (what, measured, wanted) => console.log(`${what.padEnd(52)}${measured.padEnd(18)}${wanted}`)
const add = (what, value, unit, wanted) => print(what, `${value} ${unit}`, wanted)
/**
 * Counts scripts and styles as they came over the wire, and only those that have arrived by the
 * time of the call.
 */
const kilobytes = (loaded) =>
  Math.round(loaded.filter((file) => file.isCode).reduce((sum, { bytes }) => sum + bytes, 0) / 1024)
/**
 * Pages further down the stack stay in the document, so a selector without this could find an
 * element of a covered page.
 */
const top = 'section.page:not([inert])'
/**
 * Sorts a copy, by number. Of five values it takes the third; of an even count, the upper of the
 * middle two.
 */
const median = (values) => [...values].sort((a, b) => a - b)[values.length >> 1]

const firstStore = `${top} [data-store] h3`
const firstDish = `${top} [data-goods] img`
const homePage = `${appLine.address}#/pages/home/index`
const storePage = `${appLine.address}#/core/pages/store/goods?sid=58`

/** What a customer waits for when the app starts: in a browser that has never seen it, or in one that has. */
async function startsIn(address, awaited, { again = false } = {}) {
  let context
  // The first visit runs at full speed and only fills the cache. Its page is closed but its
  // context is kept, since the cache and the storage live there.
  if (again) {
    const first = await phone.open(address, { awaited, isSlow: false })
    await timeOf(first)
    await first.page.waitForTimeout(1500)
    await first.page.close()
    context = first.context
  }
  const session = await phone.open(address, { awaited, context })
  const time = await timeOf(session)
  // Taken once the awaited element has shown, so code that arrives after it is left out.
  const code = kilobytes(session.loaded)
  await session.close()
  return { time, code }
}

async function firstLook() {
  const frame = await phone.open(`${appLine.address}#/core/pages/public/webview`)
  await frame.page.waitForSelector(top)
  add('frame without a page, code over the wire', kilobytes(frame.loaded), 'KB', '110 KB')
  await frame.close()

  const home = await phone.open(homePage, { awaited: firstStore })
  await timeOf(home)
  // Shifts add up in the page as they happen; the pause lets late ones count too.
  await home.page.waitForTimeout(3000)
  add('home, layout shift', (await home.page.evaluate(() => window.measured.shift)).toFixed(3), '', '0.1')
  await home.close()
}

async function firstLoad() {
  const starts = {
    empty: () => startsIn(emptyLine.address, 'p'),
    home: () => startsIn(homePage, firstStore),
    homeAgain: () => startsIn(homePage, firstStore, { again: true }),
    store: () => startsIn(storePage, firstDish),
  }
  const runs = { empty: [], home: [], homeAgain: [], store: [] }
  // In turn, so that whatever else the machine does is shared fairly.
  for (let round = 0; round < 5; round++) for (const name in starts) runs[name].push(await starts[name]())
  const time = (name) => Math.round(median(runs[name].map((run) => run.time)))
  // The limit follows the machine: if the empty page takes 500 ms, a factor of 2.2 allows 1100 ms.
  const times = (factor) => `${Math.round(time('empty') * factor)} ms (${factor} × an empty Vue page)`
  add('home, first store can be read', time('home'), 'ms', times(2.2))
  add('home again, with its code cached', time('homeAgain'), 'ms', times(1.6))
  add('a store by its link, first dish with its picture', time('store'), 'ms', times(3.4))
  // Size is taken from the first of the five runs, time from their median.
  add('home with its first store, code over the wire', runs.home[0].code, 'KB', '170 KB')
  add('a store by its link, code over the wire', runs.store[0].code, 'KB', '170 KB')
}

/** From the tap to the first frame in which the other page stands. */
const timeTo = (page, address) =>
  page.evaluate(async (address) => {
    // Runs inside the page, so that the way between this script and the browser is not timed.
    // Without an address it taps the back button instead.
    const start = performance.now()
    if (address) location.hash = address
    else document.querySelector('section.page:not([inert]) [aria-label="返回"]').click()
    // Forward, the address must match and two pages must stand in the document; back, the lowest
    // page must no longer be hidden.
    const isThere = () =>
      address
        ? location.hash === `#${address}` && document.querySelectorAll('section.page').length === 2
        : document.querySelector('section.page').style.display !== 'none'
    // Each timeout gives the page a turn to work; a plain loop would block the very change it
    // waits for.
    while (!isThere()) await new Promise((resolve) => setTimeout(resolve))
    await new Promise(requestAnimationFrame)
    return Math.round(performance.now() - start)
  }, address)

async function openingAndGoingBack() {
  const { page, close } = await phone.open(homePage)
  await page.waitForSelector(`${top} [data-store]`)
  // Lets the work of starting up settle, which would otherwise slow the first opening.
  await page.waitForTimeout(4000)
  const other = '/core/pages/member/agreement?type=agreement'
  add('a page opens for the first time', await timeTo(page, other), 'ms', '')
  await page.waitForTimeout(1500)
  add('back to home from the stack', await timeTo(page), 'ms', '100 ms')
  await page.waitForTimeout(1500)
  add('the page opens again', await timeTo(page, other), 'ms', '100 ms')
  await close()
}

/** As fast as customers scroll who look for the end of a list. */
const fling = (devtools, distance) =>
  devtools.send('Input.synthesizeScrollGesture', {
    x: 250,
    y: 500,
    yDistance: -distance,
    speed: 3000,
    gestureSourceType: 'mouse',
  })

/** Stores of the demo town with 53 and with 1,000 goods. */
const [smallStore, largeStore] = [58, 62]
const menuOf = (sid) => `/core/pages/store/goods?sid=${sid}`
const someGoods = `${top} article[data-goods]`

/** From the tap on a store to the first frame with its goods. */
const timeToGoods = (page, sid) =>
  page.evaluate(
    async ([address, someGoods]) => {
      // Stops when the frame begins, unlike the measures of taps below, which also include drawing
      // it.
      const start = performance.now()
      location.hash = address
      while (!document.querySelector(someGoods)) await new Promise((resolve) => setTimeout(resolve))
      await new Promise(requestAnimationFrame)
      return performance.now() - start
    },
    [menuOf(sid), someGoods],
  )

/** From the tap on "+" until the frame with the new count is done. */
const timeToCount = (page) =>
  page.evaluate(async (someGoods) => {
    const start = performance.now()
    document.querySelector(`${someGoods} [aria-label="增加"]`).click()
    await new Promise(requestAnimationFrame)
    // A timeout set from within the frame's callback runs after that frame has been rendered, so
    // styling and layout are part of the time.
    await new Promise((resolve) => setTimeout(resolve))
    return performance.now() - start
  }, someGoods)

async function menus() {
  const { page, devtools, close } = await phone.open(homePage)
  await page.waitForSelector(`${top} [data-store]`)
  const times = { [smallStore]: [], [largeStore]: [] }
  for (let round = 0; round < 5; round++) {
    // The two stores take turns, so that a slow spell of the machine touches both and their ratio
    // stays meaningful.
    for (const sid of [smallStore, largeStore]) {
      await page.waitForTimeout(1500)
      times[sid].push(await timeToGoods(page, sid))
      await page.waitForTimeout(1500)
      await page.evaluate(() => history.back())
    }
  }
  // The small menu sets the limit for the large one: a median of 400 ms allows 520 ms.
  const wanted = Math.round(median(times[smallStore]) * 1.3)
  add('menu of 1,000 goods, first goods', Math.round(median(times[largeStore])), 'ms', `${wanted} ms (1.3 × one of 53)`)

  await page.waitForTimeout(1500)
  // This time the large menu stays open, for the taps and the scrolling that follow.
  await timeToGoods(page, largeStore)
  const counts = []
  for (let tap = 0; tap < 9; tap++) {
    await page.waitForTimeout(1000)
    counts.push(await timeToCount(page))
  }
  add('"+" until its count is drawn', Math.round(median(counts)), 'ms', '50 ms')

  // Drops the long tasks of what came before. The observer looks the list up at each entry, so it
  // goes on with the new one.
  await page.evaluate(() => (window.measured.longTasks = []))
  for (let times = 0; times < 6; times++) await fling(devtools, 4000)
  const tasks = await page.evaluate(() => window.measured.longTasks)
  // The 0 covers a run without any long task, for which `Math.max` would give minus infinity.
  add('scrolling past 170 of its goods, longest task', Math.round(Math.max(0, ...tasks)), 'ms', '50 ms')
  await close()
  // Handed to `checkout`, whose limit is reckoned from it.
  return median(times[smallStore])
}

async function checkout(timeOfMenu) {
  // The cart is filled over the network before the phone opens the store, signed in as that
  // member.
  const member = await memberWithCart(appLine.address, largeStore, 100)
  const { page, devtools, close } = await phone.open(`${appLine.address}#${menuOf(largeStore)}`, { member })
  const times = []
  for (let round = 0; round < 5; round++) {
    await page.waitForSelector(someGoods)
    await page.waitForTimeout(3000)
    times.push(await timeToConfirmation(page))
    await page.waitForTimeout(1500)
    // The last round stays on the confirmation page, where the taps and the scrolling below take
    // place.
    if (round < 4) await page.evaluate(() => history.back())
  }
  const wanted = Math.round(timeOfMenu * 1.3)
  add('order of 100 goods, its sum', Math.round(median(times)), 'ms', `${wanted} ms (1.3 × a menu)`)
  const taps = []
  for (let tap = 0; tap < 9; tap++) {
    taps.push(await timeToOtherWay(page))
    await page.waitForTimeout(1000)
  }
  add('delivered or collected, until it is drawn', Math.round(median(taps)), 'ms', '50 ms')

  await page.waitForTimeout(1500)
  await page.evaluate(() => (window.measured.longTasks = []))
  for (let times = 0; times < 3; times++) await fling(devtools, 3000)
  const tasks = await page.evaluate(() => window.measured.longTasks)
  add('scrolling past them, longest task', Math.round(Math.max(0, ...tasks)), 'ms', '50 ms')
  await close()
}

/** From the tap on "去结算" to the first frame with the sum. */
const timeToConfirmation = (page) =>
  page.evaluate(async (top) => {
    const start = performance.now()
    ;[...document.querySelectorAll(`${top} button`)].find((button) => button.textContent.trim() === '去结算').click()
    // The page counts as there only when its footer names the sum to pay; an earlier footer
    // without it does not end the wait.
    while (!document.querySelector(`${top} footer`)?.textContent.includes('待支付')) {
      await new Promise((resolve) => setTimeout(resolve))
    }
    await new Promise(requestAnimationFrame)
    return performance.now() - start
  }, top)

/** From the tap on the other way to receive the order until the frame in which it is marked is done. */
const timeToOtherWay = (page) =>
  page.evaluate(async (top) => {
    const start = performance.now()
    // Picks whichever way is not chosen now, so repeated taps switch back and forth and each one
    // changes something.
    document.querySelector(`${top} nav [aria-pressed=false]`).click()
    await new Promise(requestAnimationFrame)
    await new Promise((resolve) => setTimeout(resolve))
    return performance.now() - start
  }, top)

async function memory() {
  // Only memory counts here, so the phone is not slowed down.
  const session = await phone.open(homePage, { isSlow: false })
  const { page, close } = session
  await page.waitForSelector(`${top} [data-store]`)
  const openAndClose = async (times) => {
    for (let i = 0; i < times; i++) {
      // The number makes each address differ from the one before. Waiting for two pages and then
      // for one keeps openings from overlapping.
      await page.evaluate((i) => (location.hash = `/core/pages/auth/login?n=${i}`), i)
      await page.waitForFunction(() => document.querySelectorAll('section.page').length === 2)
      await page.evaluate(() => history.back())
      await page.waitForFunction(() => document.querySelectorAll('section.page').length === 1)
    }
  }
  // The code of the pages that may come next arrives first, and stays.
  await page.waitForTimeout(8000)
  // A warm-up: what is set up once and kept belongs to the first figure, so that growth in the
  // second comes from the 200 rounds.
  await openAndClose(20)
  const before = await heapOf(session)
  await openAndClose(200)
  const after = await heapOf(session)
  add('memory after 200 pages opened and closed', `${before.toFixed(1)} → ${after.toFixed(1)}`, 'MB', '± 10 %')
  await close()
}

async function manyStores() {
  const session = await phone.open(homePage)
  const { page, devtools, close } = session
  // The town has fewer than that: they come again and again.
  let stores = 10
  await page.route(/ac=home&op=index&ta=store&/, async (route) => {
    const question = new URL(route.request().url())
    // Maps any page onto the first four: page 5 asks for page 1, page 7 for page 3.
    question.searchParams.set('page', String(((question.searchParams.get('page') - 1) % 4) + 1))
    const response = await route.fetch({ url: question.href })
    const json = await response.json()
    // Claims 50 pages, so that the list keeps asking for more beyond the real ones.
    json.message.message.pagetotal = 50
    stores += 10
    await route.fulfill({ response, json })
  })
  /** Gives the longest task on the way. */
  const scrollTo = async (count) => {
    await page.evaluate(() => (window.measured.longTasks = []))
    // The count grows in the route's handler above, as answers come in, not by what this loop does
    // itself.
    while (stores < count) await fling(devtools, 3000)
    return page.evaluate(() => Math.max(0, ...window.measured.longTasks))
  }
  await page.waitForSelector(`${top} [data-store]`)
  await page.waitForTimeout(4000)
  const first = await scrollTo(100)
  // By now all the code has run that ever will; what is added are stores.
  const before = await heapOf(session)
  // The list is emptied at the start of each stretch, so the longest task of the whole way is the
  // greater of the two results.
  const further = await scrollTo(500)
  add('scrolling past 500 stores, longest task', Math.round(Math.max(first, further)), 'ms', '50 ms')
  add(
    'memory with 100 and with 500 stores',
    `${before.toFixed(1)} → ${(await heapOf(session)).toFixed(1)}`,
    'MB',
    'little more',
  )
  await close()
}

try {
  print('(takes some minutes)', 'measured', 'wanted')
  await firstLook()
  await firstLoad()
  await openingAndGoingBack()
  // The menus must be measured first, as their time sets the limit for the order.
  await checkout(await menus())
  await memory()
  await manyStores()
} finally {
  // Runs after a failure too: the browser goes first, then the forwarding servers, then those
  // behind them.
  await phone.close()
  appLine.close()
  emptyLine.close()
  await Promise.all(servers.map((server) => server.close()))
}
