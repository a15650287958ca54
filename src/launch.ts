import { checkForUpdate, leaveApp, onBackKey } from './device/app'
import { themeInfo } from './common/utils/site'
import { router } from './common/utils/navigation'
import { handlePush } from './common/utils/share-push'
import { closeTopOverlay, home, startStack, topPage } from './page-stack/stack'
import { preloadPages } from './page-stack/preload'

/** Once per run: the first page, the phone's back key, push messages, a look for updates. */
export async function launch() {
  // Pages with a root of their own keep the look with which the app started.
  themeInfo()
  onBackKey(goBack)
  await startStack()
  handlePush()
  void checkForUpdate()
  preloadPages()
}

function goBack() {
  if (closeTopOverlay()) return
  if (topPage()?.route === home) leaveApp()
  else void router('back')
}
