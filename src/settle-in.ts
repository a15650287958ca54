import { fetchWaiting } from './common/later'
import { handlePush } from './common/utils/share-push'
import { checkForUpdate } from './device/app'
import { preloadPages } from './page-stack/preload'

/** Once the customer has something to read. */
export async function settleIn() {
  handlePush()
  void checkForUpdate()
  await fetchWaiting()
  preloadPages()
}
