import { hasInjectionContext, inject, markRaw, onScopeDispose, reactive, type InjectionKey } from 'vue'
import type { BannerSlide, PageConfig, ShareInfo } from '@/records/platform'
import { num } from '@/common/utils/values'
import { asPage, isQuiet, quietly } from './asking'
import { newSource, renewPage, type Source } from './source'

export type Options = Record<string, string | number>

/** What the data functions need of whoever calls them: a page, or a component with a guard of its own. */
export interface Host {
  /** The page on which such a component stands. */
  page?: Page
  /** False while the customer must not submit: before the form has loaded, and while a post is under way. */
  islegal?: boolean
  showPreLoading?: boolean
  slides?: BannerSlide[]
  config?: PageConfig
}

export interface Page<O extends Options = Options> extends Host {
  /** Such as "core/pages/store/goods". */
  readonly route: string
  /** The options that the page declares, in the type of their defaults. */
  readonly options: Readonly<O>
  /** Everything it was opened with, as text. */
  readonly query: Readonly<Record<string, string>>
  readonly shown: boolean
  readonly closed: boolean
  /** The address with its query, as it opens this page again. */
  readonly fullPath: string
  islegal: boolean
  showPreLoading: boolean
  /** True a moment after it can be read; what nobody sees at first is drawn then. */
  stands: boolean
  /** Set while it runs; its frame draws this title instead of its own. */
  barTitle: string
  /** Set while it runs, in place of the page table's colours. */
  barColors: { frontColor: string; backgroundColor: string } | undefined
  /** What friends are sent who hear of this page. */
  shareInfo: ShareInfo | undefined
  /** The first load failed; the frame says why and offers to try again. */
  lost: Lost | undefined
  /** All that it has from the platform, by who asks for it. */
  readonly sources: Map<unknown, Source>
  /** The customer has filled something in that is not saved yet: no answer may be laid over it. */
  hasTyped: boolean
  /** Runs later, unless the page closes first. */
  after(ms: number, run: () => void): () => void
  /** Runs again and again while the page is shown. */
  every(ms: number, run: () => void): () => void
  /** Runs now when the page is on top, else when it is shown again, and never once it is closed. */
  whenShown(run: () => void): void
  scrollTo(top: number, ms?: number): void
}

interface Lost {
  errno: number | string
  message: string
  retry(): void
  /** The page is shown again: the same, unless it tries by itself. */
  resume(): void
}

export interface PageEvents {
  show: () => unknown
  hide: () => void
  unload: () => void
  reachBottom: () => void
  pageScroll: (scrollTop: number) => void
  pullDownRefresh: () => Promise<unknown>
}

type Listeners = { [Name in keyof PageEvents]: Set<PageEvents[Name]> }

/** A page together with what only the stack does to it. */
export interface PageHandle {
  page: Page
  listeners: Listeners
  scroller: HTMLElement | undefined
  tell(event: 'show' | 'hide' | 'unload' | 'reachBottom'): void
}

export function createPage(route: string, query: Record<string, string>, fullPath: string): PageHandle {
  const listeners: Listeners = {
    show: new Set(),
    hide: new Set(),
    unload: new Set(),
    reachBottom: new Set(),
    pageScroll: new Set(),
    pullDownRefresh: new Set(),
  }
  const ends = new Set<() => void>()
  let hasBeenShown = false
  let waiting: (() => void)[] = []

  const state = reactive({
    route,
    query,
    fullPath,
    options: {} as Options,
    shown: false,
    closed: false,
    islegal: false,
    showPreLoading: true,
    stands: false,
    barTitle: '',
    barColors: undefined as Page['barColors'],
    shareInfo: undefined as Page['shareInfo'],
    lost: undefined as Page['lost'],
    sources: markRaw(new Map<unknown, Source>()),
    hasTyped: false,
    slides: [] as BannerSlide[],
    config: {} as PageConfig,

    after(ms: number, run: () => void) {
      const timer = setTimeout(() => {
        end()
        asPage(state, run)
      }, ms)
      const end = untilClosed(() => clearTimeout(timer))
      return end
    },
    every(ms: number, run: () => void) {
      const timer = setInterval(() => state.shown && asPage(state, run), ms)
      return untilClosed(() => clearInterval(timer))
    },
    whenShown(run: () => void) {
      if (state.shown) run()
      else if (!state.closed) waiting.push(run)
    },
    scrollTo(top: number, ms = 300) {
      if (!isQuiet()) handle.scroller?.scrollTo({ top, behavior: ms > 0 ? 'smooth' : 'auto' })
    },
  })

  /** What is returned ends it, and so does the page. */
  function untilClosed(stop: () => void): () => void {
    const end = () => {
      stop()
      ends.delete(end)
    }
    if (state.closed) end()
    else ends.add(end)
    return end
  }

  const handle: PageHandle = {
    page: state,
    listeners,
    scroller: undefined,
    tell(event) {
      // Browsers may report late that a page is in sight, which has long been shown.
      if (event === 'show' && state.shown) return
      const isReturn = event === 'show' && hasBeenShown
      if (event === 'show') state.shown = hasBeenShown = true
      if (event === 'hide' || event === 'unload') state.shown = false
      const { lost } = state
      const hear = () => [...listeners[event]].map((listener) => listener())
      // Who comes back has something to look at, and waits for nothing.
      const answers = asPage(state, () => (isReturn ? quietly(hear) : hear()))
      if (event === 'unload') {
        state.closed = true
        waiting = []
        ends.forEach((end) => end())
      }
      if (event !== 'show') return
      waiting.splice(0).forEach((run) => asPage(state, run))
      // Some pages ask by themselves, once they know where the customer is.
      void Promise.allSettled(answers).then(() => {
        if (!state.shown || state.lost !== lost) return
        if (lost) lost.resume()
        else void renewPage(state)
      })
    },
  }
  return handle
}

export const pageKey: InjectionKey<PageHandle> = Symbol('page')

function useHandle(): PageHandle {
  const handle = inject(pageKey)
  if (!handle) throw new Error('only a page and its components have a page')
  return handle
}

/**
 * The page that this component belongs to. A page declares its options with their defaults;
 * nothing else of a link reaches it, except through `query`.
 */
export function usePage<O extends Options = Options>(defaults?: O): Page<O> {
  const { page } = useHandle()
  for (const [name, value] of Object.entries(defaults ?? {})) {
    const given = page.query[name]
    const declared = page.options as Options
    if (given === undefined) declared[name] ??= value
    // Where 0 stands for none, nothing lies below it.
    else if (value === 0) declared[name] = Math.max(0, num(given))
    else declared[name] = typeof value === 'number' ? num(given) : given
  }
  return page as Page<O>
}

/**
 * Keeps something true that this component shows of the platform's, and asks for by `source.put`. What `comesWithPage`
 * is brought up to date together with the rest of it.
 */
export function useSource(ask: () => unknown, mustWait?: () => boolean, comesWithPage = false): Source {
  // Lists and prices can be tried without a page.
  if (!hasInjectionContext()) return newSource({ ask, mustWait })
  const page = usePage()
  const source = newSource({ ask, mustWait }, page)
  if (!comesWithPage) {
    page.sources.set(source, source)
    onScopeDispose(() => page.sources.delete(source))
  }
  return source
}

/** A guard of its own for a component that posts beside its page's form. */
export const useHost = (): Required<Pick<Host, 'islegal' | 'page'>> => reactive({ islegal: true, page: usePage() })

function listen<Name extends keyof PageEvents>(event: Name, run: PageEvents[Name]) {
  const listeners: Set<PageEvents[Name]> = useHandle().listeners[event]
  listeners.add(run)
  onScopeDispose(() => listeners.delete(run))
}

/** Each time the page comes on top, the first time included. */
export const onShow = (run: () => void) => listen('show', run)
/** When another page covers this one, or the app goes to the background. */
export const onHide = (run: () => void) => listen('hide', run)
export const onUnload = (run: () => void) => listen('unload', run)
export const onReachBottom = (run: () => void) => listen('reachBottom', run)
export const onPageScroll = (run: (scrollTop: number) => void) => listen('pageScroll', run)
/** Answers what the platform has brought; with nothing, the customer reads that it failed. */
export const onPullDownRefresh = (run: () => Promise<unknown>) => listen('pullDownRefresh', run)
/** The element that scrolls this page. */
export const usePageScroller = () => {
  const handle = useHandle()
  return () => handle.scroller
}
