import { computed, markRaw, ref, shallowReactive, type Component } from 'vue'
import { pages } from '@/page-table'
import { optionsOf, routeOf, splitOnce } from '@/common/utils/urls'
import { ownMember, same } from '@/common/utils/values'
import { closeTopOverlay, hasOverlay } from './close-on-back'
import { askingPage, createPage, type Page, type PageHandle } from './page'
import { codeOf, hasCode } from './page-code'

export const home = 'pages/home/index'

export interface OpenPage extends PageHandle {
  /** Finds the page again from the browser's history. */
  id: string
  /** How many pages lay below it when it opened, closed ones of an earlier run included. */
  depth: number
  /** How many entries the browser's history had below it. */
  entries: number
  view: Component
}

interface HistoryMark {
  id: string
  depth: number
}

export const stack = shallowReactive<OpenPage[]>([])
export const topPage = (): Page | undefined => stack[stack.length - 1]?.page
/** The page in whose name something is done: the one that asks, or else the one that the customer sees. */
export const actingPage = (): Page | undefined => askingPage() ?? topPage()
export const isAlone = computed(() => stack.length === 1)

/** How the next change looks: "push" and "pop" slide, anything else is at once. */
export const motion = ref<'push' | 'pop' | 'none'>('none')
/** How the code of the next page comes along: "slow" is longer than one would notice. */
export const opening = ref<'idle' | 'slow' | 'lost'>('idle')

export function fullPathOf(address: string): string {
  const [, query] = splitOnce(address, '?')
  return `/${routeOf(address)}${query && `?${query}`}`
}
export const canOpen = (address: string) => !!ownMember(pages, routeOf(address))
/** The operator may name a page that this app does not have yet. */
export const hasPage = async (address: string) =>
  canOpen(address) && (await hasCode(routeOf(address)).catch(() => false))

/**
 * Page changes run one after the other: code loads lazily, and going back ends in a later event.
 * What a page asks for changes that page and no other: it waits while another one lies above, and ends with the page.
 */
let changes = Promise.resolve()
function inTurn(change: () => Promise<void> | void): Promise<void> {
  const asker = askingPage()
  const run = () => (asker && !asker.shown ? asker.whenShown(() => inTurn(change)) : change())
  changes = changes
    .then(() => travels)
    .then(run)
    .catch((fault) => console.error(fault))
  return changes
}

/**
 * "return" and "resume" go back to the page where it lies below, as the customer left it.
 * Elsewhere "return" replaces the top, and "resume" opens the page above it.
 */
export type Opening = 'push' | 'replace' | 'restart' | 'return' | 'resume'

/** Opens a page by its address. Unknown pages open nothing, nor does one whose code the customer did not wait for. */
export function openPage(address: string, how: Opening = 'push'): Promise<void> {
  return inTurn(async () => {
    // There is one home: whoever goes there finds it as they left it.
    if (how === 'push' && routeOf(address) === home) how = 'resume'
    const waiting = how === 'return' || how === 'resume' ? findWaiting(address, how) : undefined
    if (waiting?.knowsAll) return goBack(stack.length - 1 - waiting.index)
    const view = await loadView(address)
    await travels
    if (view) await place(address, view, waiting?.index ?? placeFor(how))
  })
}

/** The uppermost open page that a link means, and whether it was opened with all that the link says. */
function findWaiting(address: string, how: Opening): { index: number; knowsAll: boolean } | undefined {
  const route = routeOf(address)
  const told = Object.entries(optionsOf(address))
  // Who returns leaves the page on top.
  for (let index = stack.length - (how === 'return' ? 2 : 1); index >= 0; index--) {
    const { page } = stack[index]!
    if (page.route !== route) continue
    // What its link left out is as the page has it by itself.
    const knowsAll = told.every(([name, value]) => same(page.options[name] ?? page.query[name], value))
    if (knowsAll || pages[route]?.single) return { index, knowsAll }
  }
  return undefined
}

/** Where in the stack a page opens; what lies there and above is closed. */
function placeFor(how: Opening): number {
  if (how === 'push' || how === 'resume') return stack.length
  if (how === 'restart') return 0
  let index = stack.length - 1
  // Pages that only led to the one on top give way with it: nobody wants to come back to them.
  while (index > 0 && pages[stack[index - 1]!.page.route]?.passing) index--
  return Math.max(index, 0)
}

/** For the code of a page that is still on its way. */
let stopWaiting: () => void = () => undefined

async function loadView(address: string): Promise<Component | undefined> {
  const unknown = () => console.warn(`There is no page ${address}`)
  if (!canOpen(address)) return void unknown()
  const nothing = new Promise<undefined>((resolve) => (stopWaiting = () => resolve(undefined)))
  opening.value = 'idle'
  const slow = setTimeout(() => (opening.value = 'slow'), 200)
  try {
    const code = codeOf(routeOf(address)).then((view) => view ?? void unknown())
    const view = await Promise.race([code, nothing])
    opening.value = 'idle'
    return view && markRaw(view)
  } catch (fault) {
    console.error(fault)
    opening.value = 'lost'
    return undefined
  } finally {
    clearTimeout(slow)
  }
}

async function place(address: string, view: Component, index: number) {
  const top = stack[stack.length - 1]
  const leaving = stack.slice(index)
  const isAbove = !!top && !leaving.length
  const above = top ? top.depth + 1 : (history.state as HistoryMark | null)?.depth
  const depth = leaving[0]?.depth ?? above ?? 0
  // The old page hears that it is covered or closed before the new page's script runs.
  if (isAbove) top.tell('hide')
  unload(leaving)
  const steps = entriesOf(leaving) - 1
  if (steps > 0) await travel(-steps)
  const page = createOpenPage(address, view, depth)
  if (isAbove) history.pushState(markOf(page), '', `#${page.page.fullPath}`)
  else history.replaceState(markOf(page), '', `#${page.page.fullPath}`)
  page.entries = leaving[0]?.entries ?? history.length - 1
  motion.value = isAbove ? 'push' : 'none'
  // In one go: there is always a page to see.
  stack.splice(index, leaving.length, page)
}

const unload = (pages: OpenPage[]) => [...pages].reverse().forEach((page) => page.tell('unload'))

const markOf = ({ id, depth }: OpenPage): HistoryMark => ({ id, depth })

function createOpenPage(address: string, view: Component, depth: number): OpenPage {
  const handle = createPage(routeOf(address), optionsOf(address), fullPathOf(address))
  return Object.assign(handle, {
    id: `${Date.now().toString(36)}-${nextId++}`,
    depth,
    entries: history.length - 1,
    view,
  })
}
let nextId = 1

/** Goes back by so many pages; nothing happens on the last one. */
export function closePages(count = 1): Promise<void> {
  return inTurn(async () => {
    const steps = Math.min(count, stack.length - 1)
    if (steps > 0) await goBack(steps)
  })
}

async function goBack(steps: number) {
  if (!steps) return
  const entries = entriesOf(stack.slice(-steps))
  dropAbove(stack.length - 1 - steps)
  await travel(-entries)
}

/**
 * How many entries the uppermost pages have in the browser's history. Links within a web page add some to it, and the
 * browser may stand at any of them: a new one cuts off what lies ahead, so that the rest can be counted.
 */
function entriesOf(pages: OpenPage[]): number {
  if (!pages.some(({ scroller }) => scroller?.querySelector('iframe'))) return pages.length
  history.pushState(history.state, '')
  return Math.max(pages.length + 1, history.length - pages[0]!.entries)
}

function dropAbove(index: number) {
  motion.value = 'pop'
  unload(stack.splice(index + 1))
  stack[index]?.tell('show')
}

/** Our own steps in the browser's history end in an event that must not count as the customer's. */
let arrived: (() => void) | undefined
let travels = Promise.resolve()
function travel(steps: number): Promise<void> {
  const start = () =>
    new Promise<void>((resolve) => {
      const end = () => {
        clearTimeout(giveUp)
        arrived = undefined
        resolve()
      }
      const giveUp = setTimeout(end, 3000)
      arrived = end
      history.go(steps)
    })
  travels = travels.then(start)
  return travels
}

/**
 * The browser's own back and forward buttons, and addresses typed by hand. The browser stands there already,
 * so a page that is still loading must not open at that place any more.
 */
let moves = 0
function followBrowser(mark: HistoryMark | null, address: string) {
  const top = stack[stack.length - 1]
  if (top && mark && mark.depth < top.depth && hasOverlay()) {
    // A new entry would not do: browsers skip those that were added without a tap.
    void travel(top.depth - mark.depth).then(followOn)
    closeTopOverlay()
    return
  }
  const move = ++moves
  stopWaiting()
  const index = stack.findIndex((page) => page.id === mark?.id)
  if (index < 0) void inTurn(() => openAfresh(mark, address, () => move === moves))
  else if (index < stack.length - 1) dropAbove(index)
}

/** Who pressed the back key twice may stand elsewhere by now. */
function followOn() {
  const mark = history.state as HistoryMark | null
  if (mark?.id !== stack[stack.length - 1]?.id) followBrowser(mark, location.hash.slice(1))
}

/** A page of an earlier run, or one that was closed, opens in its old place; when it cannot, the browser returns. */
async function openAfresh(mark: HistoryMark | null, address: string, isStillThere: () => boolean) {
  if (!isStillThere()) return
  const view = await loadView(address)
  if (!isStillThere()) return
  const top = stack[stack.length - 1]
  const depth = mark?.depth ?? (top?.depth ?? -1) + 1
  if (!view) {
    if (top && depth !== top.depth) await travel(top.depth - depth)
    return
  }
  const goesBack = !!top && depth < top.depth
  if (goesBack) unload(stack.splice(0))
  else top?.tell('hide')
  const page = createOpenPage(address, view, depth)
  history.replaceState(markOf(page), '', `#${page.page.fullPath}`)
  motion.value = goesBack ? 'pop' : 'push'
  stack.push(page)
}

/** Opens the page that the address names, or home, and listens to the browser from then on. */
export async function startStack() {
  addEventListener('popstate', (event) => {
    if (arrived) arrived()
    else followBrowser(event.state as HistoryMark | null, location.hash.slice(1))
  })
  document.addEventListener('visibilitychange', () => {
    stack[stack.length - 1]?.tell(document.hidden ? 'hide' : 'show')
  })
  const address = location.hash.slice(1)
  await openPage(canOpen(address) ? address : home, 'restart')
}
