import { computed, markRaw, ref, shallowReactive, type Component } from 'vue'
import { pages } from '@/page-table'
import { latest } from '@/common/latest'
import { insteadOfPage } from '@/common/newer-release'
import { optionsOf, routeOf, splitOnce } from '@/common/utils/urls'
import { ownMember, same } from '@/common/utils/values'
import { addEntry, arrived, changeEntry, currentMark, onCustomerMove, travel, type Mark } from './browser-history'
import { closeTopOverlay, hasOverlay } from './close-on-back'
import { askingPage } from './asking'
import { createPage, type Page, type PageHandle } from './page'
import { noteChange, noteDeed, renewPage } from './source'
import { codeOf, hasCode } from './page-code'
import { inTurn } from './turns'

export const home = 'pages/home/index'

export interface OpenPage extends PageHandle, Mark {
  view: Component
  /** How long the browser's history was with its own entry. */
  historyLength: number
}

export const stack = shallowReactive<OpenPage[]>([])
export const topPage = (): Page | undefined => stack[stack.length - 1]?.page
/**
 * The customer has changed something on the platform. Who has left that page before the answer reads it on the one that is
 * open by then.
 */
export function noteDone(page = actingPage()) {
  noteChange()
  const top = topPage()
  if (top && top !== page) void renewPage(top)
}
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
/** Names what a link of the operator's leads to that is only a picture. */
export const titleOf = (address = '') => ownMember(pages, routeOf(address))?.title
/** The operator may name a page that this app does not have yet. */
export const hasPage = async (address: string) =>
  canOpen(address) && (await hasCode(routeOf(address)).catch(() => false))

/**
 * "return" and "resume" go back to the page where it lies below, as the customer left it; when the link tells the only
 * page of its kind something else, it opens afresh there. Elsewhere "return" replaces the top, and "resume" opens the
 * page above it.
 */
export type Opening = 'push' | 'replace' | 'restart' | 'return' | 'resume'

/** Opens a page by its address. Unknown pages open nothing, nor does one whose code the customer did not wait for. */
export function openPage(address: string, how: Opening = 'push'): Promise<void> {
  return inTurn(async () => {
    const { index, isOpen } = placeFor(address, how)
    if (isOpen) return goBackTo(index)
    const view = await loadView(address)
    await arrived()
    if (view) await openAt(index, address, view)
  })
}

interface Place {
  /** In the stack. What lies there and above gives way. */
  index: number
  /** The page lies there already, and knows all that the link says. */
  isOpen?: boolean
}

function placeFor(address: string, how: Opening): Place {
  const top = stack.length - 1
  switch (how) {
    case 'push':
      return wayBackTo(address) ?? { index: notTwice(address, top + 1) }
    case 'resume':
      return findOpen(address, top) ?? { index: top + 1 }
    case 'return':
      return findOpen(address, top - 1) ?? { index: replacedFrom(top) }
    case 'replace':
      return { index: notTwice(address, replacedFrom(top)) }
    case 'restart':
      return { index: 0 }
  }
}

/** The uppermost page, from an index down, that a link means. */
function findOpen(address: string, from: number): Place | undefined {
  const route = routeOf(address)
  const told = Object.entries(optionsOf(address))
  for (let index = from; index >= 0; index--) {
    const { page } = stack[index]!
    if (page.route !== route) continue
    // What its link left out is as the page has it by itself.
    const isOpen = told.every(([name, value]) => same(page.options[name] ?? page.query[name], value))
    if (isOpen || pages[route]?.single) return { index, isOpen }
  }
  return undefined
}

/** Pages that lead to each other do not pile up, and there is one home for all that lead there. */
function wayBackTo(address: string): Place | undefined {
  const top = stack.length - 1
  // What was typed and not saved stays below.
  if (stack[top]?.page.hasTyped) return undefined
  const open = findOpen(address, top)
  return open?.index === top - 1 || routeOf(address) === home ? open : undefined
}

/** Pages that only led to this one give way with it: nobody wants to come back to them. */
function replacedFrom(index: number): number {
  const opener = stack[index - 1]
  return opener && pages[opener.page.route]?.passing ? replacedFrom(index - 1) : Math.max(index, 0)
}

/** No page opens right above itself, but afresh in its own place. */
function notTwice(address: string, index: number): number {
  const below = stack[index - 1]?.page
  if (!below || below.hasTyped || below.route !== routeOf(address)) return index
  return pages[below.route]?.single || below.fullPath === fullPathOf(address) ? index - 1 : index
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
    const code = codeOf(routeOf(address)).then((view) => view ?? void unknown(), insteadOfPage)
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

async function openAt(index: number, address: string, view: Component) {
  const top = stack[stack.length - 1]
  const closing = stack.slice(index)
  const isAbove = !!top && !closing.length
  // The old page hears that it is covered or closed before the new page's script runs.
  if (isAbove) top.tell('hide')
  unload(closing)
  const entries = entriesOf(closing)
  if (entries > 1) await travel(1 - entries)
  const depth = closing[0]?.depth ?? (top ? top.depth + 1 : currentMark()?.depth)
  const page = createOpenPage(address, view, depth)
  if (isAbove) addEntry(page, page.page.fullPath)
  else changeEntry(page, page.page.fullPath)
  page.historyLength = closing[0]?.historyLength ?? history.length
  motion.value = isAbove ? 'push' : 'none'
  // In one go: there is always a page to see.
  stack.splice(index, closing.length, page)
}

const unload = (pages: OpenPage[]) => [...pages].reverse().forEach((page) => page.tell('unload'))

function createOpenPage(address: string, view: Component, depth = 0): OpenPage {
  const handle = createPage(routeOf(address), optionsOf(address), fullPathOf(address))
  const id = `${Date.now().toString(36)}-${nextId++}`
  return Object.assign(handle, { id, depth, historyLength: history.length, view })
}
let nextId = 1

/** Goes back by so many pages; nothing happens on the last one. */
export const closePages = (count = 1): Promise<void> => inTurn(() => goBackTo(Math.max(0, stack.length - 1 - count)))

async function goBackTo(index: number) {
  const closing = stack.slice(index + 1)
  if (!closing.length) return
  const entries = entriesOf(closing)
  closeAbove(index)
  await travel(-entries)
}

function closeAbove(index: number) {
  motion.value = 'pop'
  unload(stack.splice(index + 1))
  stack[index]?.tell('show')
}

/**
 * How many entries the uppermost pages have in the browser's history. Links within a web page add some to it, and the
 * browser may stand at any of them: a new one cuts off what lies ahead, so that the rest can be counted.
 */
function entriesOf(pages: OpenPage[]): number {
  if (!pages.some(({ scroller }) => scroller?.querySelector('iframe'))) return pages.length
  history.pushState(history.state, '')
  return Math.max(pages.length + 1, history.length - pages[0]!.historyLength + 1)
}

const beginMove = latest()

/** The browser stands at another entry already: a page that is still loading must not open there any more. */
function followCustomer(mark: Mark | null, address: string) {
  const top = stack[stack.length - 1]
  if (top && mark && mark.depth < top.depth && hasOverlay()) return closeOverlayInstead(top, mark)
  const isStillThere = beginMove()
  stopWaiting()
  const index = stack.findIndex((page) => page.id === mark?.id)
  if (index < 0) void inTurn(() => openAfresh(mark, address, isStillThere))
  else if (index < stack.length - 1) closeAbove(index)
}

/** The browser returns to the page on top. A new entry would not do: browsers skip those that were added without a tap. */
function closeOverlayInstead(top: OpenPage, mark: Mark) {
  void travel(top.depth - mark.depth).then(() => {
    // Who pressed the back key twice may stand elsewhere by now.
    const now = currentMark()
    if (now?.id !== stack[stack.length - 1]?.id) followCustomer(now, location.hash.slice(1))
  })
  closeTopOverlay()
}

/** A page of an earlier run, or one that was closed, opens in its old place; when it cannot, the browser returns. */
async function openAfresh(mark: Mark | null, address: string, isStillThere: () => boolean) {
  if (!isStillThere()) return
  const view = await loadView(address)
  if (!isStillThere()) return
  const top = stack[stack.length - 1]
  const depth = mark?.depth ?? (top ? top.depth + 1 : 0)
  if (!view) {
    if (top && depth !== top.depth) await travel(top.depth - depth)
    return
  }
  const isBelow = !!top && depth < top.depth
  if (isBelow) unload(stack.splice(0))
  else top?.tell('hide')
  const page = createOpenPage(address, view, depth)
  changeEntry(page, page.page.fullPath)
  motion.value = isBelow ? 'pop' : 'push'
  stack.push(page)
}

/** Opens the page that the address names, or home, and follows the browser from then on. */
export async function startStack() {
  onCustomerMove(followCustomer)
  document.addEventListener('visibilitychange', () => {
    stack[stack.length - 1]?.tell(document.hidden ? 'hide' : 'show')
  })
  for (const deed of ['click', 'pointerup', 'input']) addEventListener(deed, noteDeed, true)
  const address = location.hash.slice(1)
  await openPage(canOpen(address) ? address : home, 'restart')
}
