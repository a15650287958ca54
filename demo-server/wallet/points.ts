import { refuse } from '../ask'
import { findMember } from '../people/members'

/**
 * Gives points, or takes back what was given, such as for an order that came to nothing. Who has spent them
 * meanwhile owes them.
 */
export function addPoints(memberId: string, points: number): void {
  const member = findMember(memberId)
  if (member) member.points += points
}

/** Refuses when there are not enough. Who spends none may owe some. */
export function spendPoints(memberId: string, points: number): void {
  if (points && (findMember(memberId)?.points ?? 0) < points) refuse('积分不足')
  addPoints(memberId, -points)
}
