import type { Page } from '@/page-stack/page'
import type { Refusal } from './funcCommon'

/** The frame says why the page could not be loaded; trying again repeats every load that failed. */
export function offerReload(page: Page, { errno, message }: Refusal, load: () => void) {
  const others = page.lost
  page.showPreLoading = false
  page.lost = {
    errno,
    message,
    retry() {
      page.lost = undefined
      page.showPreLoading = true
      others?.retry()
      load()
    },
  }
}
