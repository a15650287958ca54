import { watch } from 'vue'
import { loadersOf, topPage } from './stack'

/** Packages whose pages come next, by the page that leads to them. */
const next: Record<string, string> = {
  'pages/home/index': 'core',
  'pages/order/index': 'plugin',
  'pages/member/mine': 'gohome',
}

const whenIdle = (run: () => void) =>
  'requestIdleCallback' in window ? requestIdleCallback(run, { timeout: 4000 }) : setTimeout(run, 1000)

/** Fetches the code of the pages that come next while the customer reads, one after the other. */
export function preloadPages() {
  watch(
    () => topPage()?.route,
    (route) => {
      const name = next[route ?? '']
      if (!name) return
      delete next[route!]
      const queue = loadersOf(name)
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
