import { watch } from 'vue'
import { checkForUpdate, leaveApp, onBackKey } from './device/app'
import { router } from './common/utils/navigation'
import { handlePush } from './common/utils/share-push'
import { closeTopOverlay, home, startStack, topPage } from './page-stack/stack'

/** Once per run: the phone's back key, and the first page. */
export async function launch() {
  onBackKey(goBack)
  await startStack()
}

/** What can wait until the customer has something to read: push messages, a look for updates, the next pages. */
export async function settleIn() {
  await firstPageStands()
  handlePush()
  void checkForUpdate()
  const { preloadPages } = await import('./page-stack/preload')
  preloadPages()
}

const firstPageStands = () =>
  new Promise<void>((resolve) => {
    watch(
      () => topPage()?.showPreLoading,
      (isCovered) => isCovered || resolve(),
      { immediate: true },
    )
    setTimeout(resolve, 10_000)
  })

function goBack() {
  if (closeTopOverlay()) return
  if (topPage()?.route === home) leaveApp()
  else void router('back')
}
