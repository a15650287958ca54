/*
 * Remembers in memory which stores a customer has looked at, and passes them on when a guest signs
 * in or accounts merge. Both ways of writing go through `keep`, which restores the order and the
 * limit.
 */
import { now } from '../base/clock'
import { onMerge, onSignIn } from './members'
import type { Store } from '../town/records'

interface Visit {
  storeId: number
  at: Date
}

/** Stores that customers have looked at, each once, the latest first. */
const visits = new Map<string, Visit[]>()

export const visitsOf = (customerId: string): Visit[] => visits.get(customerId) ?? []

export function noteVisit(customerId: string, { id }: Store, at = now()): void {
  keep(customerId, [...visitsOf(customerId), { storeId: id, at }])
}

function keep(customerId: string, all: Visit[]) {
  const latest = [...all].sort((one, other) => other.at.getTime() - one.at.getTime())
  const ids = latest.map(({ storeId }) => storeId)
  // After the sorting, the first entry of a store is its latest visit; older ones drop out before
  // the limit of 50 counts.
  visits.set(customerId, latest.filter(({ storeId }, index) => ids.indexOf(storeId) === index).slice(0, 50))
}

function handOver(from: string, to: string) {
  keep(to, [...visitsOf(from), ...visitsOf(to)])
  visits.delete(from)
}
onSignIn(handOver)
onMerge(handOver)
