/*
 * Keeps the reward credits of super members as a ledger in memory. No balance is stored: it is
 * summed from a member's entries on demand, so spending is just another entry below 0, and a merge
 * of two members moves the entries to the remaining one.
 */
import { refuse } from '../ask'
import { now } from '../base/clock'
import { sum } from '../base/sum'
import { onMerge } from '../people/members'

/** A movement of a super member's reward credits. */
export interface CreditsEntry {
  id: number
  memberId: string
  /** Below 0 when they were spent. */
  credits: number
  title: string
  remark: string
  at: Date
}

const entries: CreditsEntry[] = []

/** The newest first. */
export const creditsEntriesOf = (memberId: string): CreditsEntry[] =>
  entries.filter((entry) => entry.memberId === memberId)

export const creditsOf = (memberId: string): number => sum(creditsEntriesOf(memberId), ({ credits }) => credits)

export function addCredits(memberId: string, credits: number, title: string, remark = ''): void {
  entries.unshift({ id: entries.length + 1, memberId, credits, title, remark, at: now() })
}

export function spendCredits(memberId: string, credits: number, title: string): void {
  // The exact balance may be spent: with 60 credits, 60 pass and 61 are refused before anything is
  // written.
  if (creditsOf(memberId) < credits) refuse('奖励金不足')
  addCredits(memberId, -credits, title)
}

onMerge((goneId, memberId) => {
  for (const entry of entries) if (entry.memberId === goneId) entry.memberId = memberId
})
