import { refuse } from '../ask'
import { now } from '../base/clock'
import { findMember, onMerge } from '../people/members'

/** A movement of a member's points. */
export interface PointsEntry {
  memberId: string
  /** Below 0 when they were spent, or taken back. */
  points: number
  /** As the member reads it, such as "每日签到". */
  why: string
  at: Date
  /** What the account held then. */
  after: number
}

const entries: PointsEntry[] = []

/** The newest first. */
export const pointsEntriesOf = (memberId: string): PointsEntry[] =>
  entries.filter((entry) => entry.memberId === memberId)

/**
 * Gives points, or takes back what was given, such as for an order that came to nothing. Who has spent them
 * meanwhile owes them.
 */
export function addPoints(memberId: string, points: number, why: string): void {
  const member = findMember(memberId)
  if (!member || !points) return
  member.points += points
  entries.unshift({ memberId, points, why, at: now(), after: member.points })
}

/** Refuses when there are not enough. Who spends none may owe some. */
export function spendPoints(memberId: string, points: number, why: string): void {
  if (points && (findMember(memberId)?.points ?? 0) < points) refuse('积分不足')
  addPoints(memberId, -points, why)
}

onMerge((goneId, memberId) => {
  for (const entry of entries) if (entry.memberId === goneId) entry.memberId = memberId
})
