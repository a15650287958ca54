import { quietly } from '@/page-stack/asking'
import { usePage } from '@/page-stack/page'

/**
 * Asks again and again while the page is shown and the answer is still wanted.
 * A slow answer delays the next question instead of piling them up.
 */
export function usePolling(ask: () => Promise<unknown>, ms: number, isWanted: () => boolean = () => true): () => void {
  let isAsking = false
  return usePage().every(ms, async () => {
    if (isAsking || !isWanted()) return
    isAsking = true
    try {
      await quietly(ask)
    } finally {
      isAsking = false
    }
  })
}
