import { watch } from 'vue'
import { loadersOf, topPage } from './stack'

/** Where the pages lie that come next, the likeliest first, by the page that leads to them. */
const next: Record<string, string[]> = {
  'pages/home/index': ['core/pages/store/goods', 'core/'],
  'pages/order/index': ['plugin/'],
  'pages/member/mine': ['gohome/'],
}

const whenIdle = (run: () => void) =>
  'requestIdleCallback' in window ? requestIdleCallback(run, { timeout: 4000 }) : setTimeout(run, 1000)

/** Fetches the code of the pages that come next while the customer reads, one after the other. */
export function preloadPages() {
  watch(
    () => topPage()?.route,
    (route) => {
      const places = next[route ?? '']
      if (!places) return
      delete next[route!]
      const queue = places.flatMap(loadersOf)
      const step = () =>
        void queue
          .shift()?.()
          .then(
            () => whenIdle(step),
            () => undefined,
          )
      setTimeout(() => whenIdle(step), 2000)
    },
    { immediate: true },
  )
}
