/*
 * Keeps up to twelve search words per customer in memory and moves them along when one customer id
 * gives way to another.
 */
import { onMerge, onSignIn } from '../people/members'

/** What customers have searched for in one place, the newest first. */
export function searchMemory() {
  const searched = new Map<string, string[]>()
  const searchedBy = (customerId: string): string[] => searched.get(customerId) ?? []

  function remember(customerId: string, keyword: string): void {
    if (!keyword) return
    // A repeated word moves to the front instead of appearing twice.
    const others = searchedBy(customerId).filter((other) => other !== keyword)
    searched.set(customerId, [keyword, ...others].slice(0, 12))
  }
  const forget = (customerId: string): void => void searched.delete(customerId)

  function handOver(from: string, to: string) {
    // Replayed oldest first to keep the order: [a, b] handed to [c] gives [a, b, c].
    for (const keyword of [...searchedBy(from)].reverse()) remember(to, keyword)
    forget(from)
  }
  onSignIn(handOver)
  onMerge(handOver)
  return { searchedBy, remember, forget }
}

export const { searchedBy, remember, forget } = searchMemory()
