import 'vant/es/style/base.css'
import 'virtual:uno.css'
import './styles/base.css'
import './styles/vant.css'
import { createApp, watch } from 'vue'
import App from './App.vue'
import { untilThere } from './common/later'
import { router } from './common/utils/navigation'
import { isIos } from './common/utils/site'
import { leaveApp, onBackKey } from './device/app'
import { closeTopOverlay } from './page-stack/close-on-back'
import { home, startStack, topPage } from './page-stack/stack'
import { restoreState } from './state'

export async function start() {
  restoreState()
  if (isIos()) keepSize()
  // Web views set a font up when it is first drawn: too late for the first icons.
  document.fonts.load('16px icons').catch(() => undefined)
  void onBackKey(goBack)
  // The start picture stays until the first page can draw.
  await startStack()
  settleInOnceRead()
  createApp(App).mount('#app')
}

/**
 * iPhones enlarge the page when a field with small letters is tapped, and leave it so. There, fingers can still enlarge
 * it; elsewhere this would forbid it.
 */
function keepSize() {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]')
  if (viewport) viewport.content += ', maximum-scale=1'
}

function goBack() {
  if (closeTopOverlay()) return
  if (topPage()?.route === home) void leaveApp()
  else void router('back')
}

/** What can wait until the first page can be read. */
function settleInOnceRead() {
  const stop = watch(
    () => topPage()?.stands,
    async (stands) => {
      if (!stands) return
      stop()
      const { settleIn } = await untilThere(() => import('./settle-in'))
      await settleIn()
    },
  )
}
