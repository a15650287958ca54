import type { Page } from '@/page-stack/page'
import type { Refusal } from './funcCommon'

/** What a page could not load, by what it asked. */
interface Loss {
  /** Only of what does nothing but ask. */
  url?: string
  load(): void
  /** The page has asked anew by itself. */
  isUnderWay?: boolean
}
const losses = new WeakMap<Page, Loss[]>()

/** The frame says why the page could not be loaded; trying again repeats every load that failed. */
export function offerReload(page: Page, { errno, message, asked }: Refusal, load: () => void) {
  const others = (losses.get(page) ?? []).filter((loss) => !asked || loss.url !== asked)
  losses.set(page, [...others, { url: asked, load }])
  page.showPreLoading = false
  const retry = () => {
    const lost = losses.get(page) ?? []
    forget(page)
    page.showPreLoading = true
    lost.forEach(({ load }) => load())
  }
  page.lost = {
    errno,
    message,
    retry,
    resume() {
      if (losses.get(page)?.every(({ url, isUnderWay }) => url && !isUnderWay)) retry()
    },
  }
}

function forget(page: Page) {
  losses.delete(page)
  page.lost = undefined
}

/** What the page asks anew by itself need not be repeated for it. */
export function noteQuestion(page: Page, url: string) {
  for (const loss of losses.get(page) ?? []) loss.isUnderWay ||= loss.url === url
}

/** The page was shown again, asked by itself, and has its answer: nothing stands in front of it any more. */
export function endLoss(page: Page, url: string) {
  const left = losses.get(page)?.filter((loss) => loss.url !== url)
  if (left?.length) losses.set(page, left)
  else if (left) forget(page)
}
