import { watch } from 'vue'
import { fileOf } from './page-files'
import { topPage } from './stack'

/** Where customers go from a page, the likeliest first. */
const next: Record<string, string[]> = {
  'pages/home/index': ['core/pages/store/goods', 'core/pages/home/search', 'pages/order/index', 'pages/member/mine'],
  'core/pages/store/goods': ['core/pages/store/goodsDetail', 'core/pages/order/create', 'core/pages/auth/login'],
  'core/pages/order/create': ['core/pages/member/address', 'core/pages/public/pay', 'core/pages/order/detail'],
  'core/pages/member/address': ['core/pages/member/addressPost', 'core/pages/member/addressLocation'],
  'pages/order/index': ['core/pages/order/detail'],
  'pages/member/mine': ['core/pages/member/redPacket/index', 'core/pages/member/profile', 'core/pages/member/address'],
  'pages/paotui/guide': ['plugin/pages/paotui/diy', 'plugin/pages/paotui/idiy'],
}

/** The page's own pictures come first. */
const pause = () =>
  new Promise<void>((resolve) => {
    const onPause = () => ('requestIdleCallback' in window ? requestIdleCallback(() => resolve()) : resolve())
    setTimeout(onPause, 1000)
  })

/** Fetches the code of the pages that come next while the customer reads, one after the other. */
export function preloadPages() {
  watch(
    () => topPage()?.route ?? '',
    async (route) => {
      const routes = next[route] ?? []
      delete next[route]
      for (const route of routes) {
        await pause()
        // What is lost now is fetched again when it opens.
        await fileOf(route)?.().catch(() => undefined)
      }
    },
    { immediate: true },
  )
}
