import { watch } from 'vue'
import { leaveApp, onBackKey } from './device/app'
import { router } from './common/utils/navigation'
import { closeTopOverlay, home, startStack, topPage } from './page-stack/stack'

/** Once per run: the phone's back key, the first page, and then what can wait until that can be read. */
export async function launch() {
  onBackKey(goBack)
  await startStack()
  const stop = watch(
    () => topPage()?.stands,
    async (stands) => {
      if (!stands) return
      stop()
      const { settleIn } = await import('./settle-in')
      await settleIn()
    },
  )
}

function goBack() {
  if (closeTopOverlay()) return
  if (topPage()?.route === home) leaveApp()
  else void router('back')
}
