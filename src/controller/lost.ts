import type { Page } from '@/page-stack/page'
import type { Refusal } from './funcCommon'

/** What a page could not load, by what it asked. */
interface Loss {
  url?: string
  load(): void
}
const losses = new WeakMap<Page, Loss[]>()

/** The frame says why the page could not be loaded; trying again repeats every load that failed. */
export function offerReload(page: Page, { errno, message, url }: Refusal, load: () => void) {
  const others = (losses.get(page) ?? []).filter((loss) => !url || loss.url !== url)
  losses.set(page, [...others, { url, load }])
  page.showPreLoading = false
  page.lost = {
    errno,
    message,
    retry() {
      const lost = losses.get(page) ?? []
      forget(page)
      page.showPreLoading = true
      lost.forEach(({ load }) => load())
    },
  }
}

function forget(page: Page) {
  losses.delete(page)
  page.lost = undefined
}

/** The page was shown again, asked by itself, and has its answer: nothing stands in front of it any more. */
export function endLoss(page: Page, url: string) {
  const left = losses.get(page)?.filter((loss) => loss.url !== url)
  if (left?.length) losses.set(page, left)
  else if (left) forget(page)
}
