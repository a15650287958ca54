import { onMerge, onSignIn } from '../people/members'

/** What customers have searched for, the newest first. */
const searched = new Map<string, string[]>()

export const searchedBy = (customerId: string): string[] => searched.get(customerId) ?? []

export function remember(customerId: string, keyword: string): void {
  if (!keyword) return
  const others = searchedBy(customerId).filter((other) => other !== keyword)
  searched.set(customerId, [keyword, ...others].slice(0, 12))
}

export const forget = (customerId: string): void => void searched.delete(customerId)

function handOver(from: string, to: string) {
  for (const keyword of [...searchedBy(from)].reverse()) remember(to, keyword)
  forget(from)
}
onSignIn(handOver)
onMerge(handOver)
