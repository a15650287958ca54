import { addToGlobal, platformTitle } from '../base/global'
import { now } from '../base/clock'
import { findMember, onMerge, onSignIn } from '../people/members'
import { findPromoter } from './promoters'

interface Arrival {
  /** The promoter who brought the member. */
  inviterId?: string
  at: Date
}

/** How members came. Who came alone is known, too: nobody can claim them later. */
const arrivals = new Map<string, Arrival>()
/** The first promoter whose link a guest has opened. */
const invitedGuests = new Map<string, string>()

export const inviterOf = (memberId = ''): string | undefined => arrivals.get(memberId)?.inviterId
export const joinedAt = (memberId: string): Date | undefined => arrivals.get(memberId)?.at

const invitersAbove = (memberId?: string): string[] =>
  memberId ? [memberId, ...invitersAbove(inviterOf(memberId))] : []

/** Binds a new member to the inviter, once: nobody can invite themselves, or whoever has brought them. */
export function welcome(memberId: string, inviterId?: string): void {
  if (arrivals.has(memberId)) return
  const isCircle = invitersAbove(inviterId).includes(memberId)
  arrivals.set(memberId, { inviterId: isCircle ? undefined : inviterId, at: now() })
}

onSignIn((guestId, memberId) => welcome(memberId, invitedGuests.get(guestId)))

onMerge((goneId, memberId) => {
  for (const arrival of arrivals.values()) if (arrival.inviterId === goneId) arrival.inviterId = memberId
  const gone = arrivals.get(goneId)
  arrivals.delete(goneId)
  if (gone && !arrivals.has(memberId)) welcome(memberId, gone.inviterId)
})

const friendsOf = (memberId: string): string[] =>
  [...arrivals].filter(([, { inviterId }]) => inviterId === memberId).map(([friend]) => friend)

/** The promoter's own friends, and theirs. The newest first. */
export function teamOf(memberId: string): [first: string[], second: string[]] {
  const first = friendsOf(memberId).reverse()
  return [first, first.flatMap(friendsOf).reverse()]
}

addToGlobal(({ customer: { id, isMember }, data }) => {
  const referrer = findPromoter(data.code)
  if (!isMember && !invitedGuests.has(id)) {
    const inviter = findPromoter(data.inviteid) ?? referrer
    if (inviter) invitedGuests.set(id, inviter.memberId)
  }
  const inviterId = isMember ? inviterOf(id) : invitedGuests.get(id)
  const nickname = referrer && referrer.memberId !== id && findMember(referrer.memberId)?.nickname
  return {
    invite: inviterId ? { id: inviterId } : undefined,
    spread: nickname ? { errno: 0, message: { nickname, plateform_title: platformTitle } } : undefined,
  }
})
