import { askingPage } from './asking'
import { arrived } from './browser-history'

let changes = Promise.resolve()
/** Ends when no page is about to open or to close. */
export const pagesStand = () => changes

/**
 * Page changes run one after the other: code loads lazily, and going back ends in a later event.
 * What a page asks for changes that page and no other: it waits while another one lies above, and ends with the page.
 */
export function inTurn(change: () => Promise<void> | void): Promise<void> {
  const asker = askingPage()
  const run = () => (asker && !asker.shown ? asker.whenShown(() => inTurn(change)) : change())
  changes = changes
    .then(arrived)
    .then(run)
    .catch((fault) => console.error(fault))
  return changes
}
