import { addToGlobal, platformTitle } from '../base/global'
import { findMember, onMerge, onSignIn } from '../people/members'
import { findPromoter } from './promoters'

/** The promoter who has brought each member. Who came alone is known, too: nobody can claim them later. */
const inviters = new Map<string, string | undefined>()
/** The first promoter whose link a guest has opened. */
const invitedGuests = new Map<string, string>()

export const inviterOf = (memberId = ''): string | undefined => inviters.get(memberId)

const invitersAbove = (memberId?: string): string[] =>
  memberId ? [memberId, ...invitersAbove(inviterOf(memberId))] : []

/** Binds a new member to the inviter, once: nobody can invite themselves, or whoever has brought them. */
export function welcome(memberId: string, inviterId?: string): void {
  if (inviters.has(memberId)) return
  const isCircle = invitersAbove(inviterId).includes(memberId)
  inviters.set(memberId, isCircle ? undefined : inviterId)
}

onSignIn((guestId, memberId) => welcome(memberId, invitedGuests.get(guestId)))

const friendsOf = (memberId: string): string[] =>
  [...inviters].filter(([, inviter]) => inviter === memberId).map(([friend]) => friend)

onMerge((goneId, memberId) => {
  const inviterId = inviters.get(goneId)
  inviters.delete(goneId)
  for (const friend of friendsOf(goneId)) {
    inviters.delete(friend)
    welcome(friend, memberId)
  }
  if (inviterId) welcome(memberId, inviterId)
})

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
