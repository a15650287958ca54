/*
 * Runs the start-up work that can wait; pages are preloaded last, and not at all if the awaited
 * fetch fails.
 */
import { fetchWaiting } from './common/later'
import { followOtherTabs } from './common/utils/session'
import { handlePush } from './common/utils/share-push'
import { checkForUpdate } from './device/app'
import { preloadPages } from './page-stack/preload'

/** Once the customer has something to read. */
export async function settleIn() {
  handlePush()
  followOtherTabs()
  void checkForUpdate()
  await fetchWaiting()
  preloadPages()
}
