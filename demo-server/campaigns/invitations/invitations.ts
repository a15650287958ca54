import { addDays } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { onDone, onPaid, onUndone } from '../../orders/events'
import { isKept, ordersOf } from '../../orders/orders'
import { findMember, memberByMobile, onMerge, onSignIn } from '../../people/members'
import { giveRedPacket, takeBack, type RedPacket } from '../../wallet/red-packets'

/** A new customer has taken the red packet that somebody had sent. */
export interface Invitation {
  id: number
  /** Empty when the link named nobody. */
  inviterId: string
  mobile: string
  /** Who took it; a guest until they sign in. */
  customerId: string
  at: Date
  /** The friend's. */
  packet?: RedPacket
  /** What the inviter has got for it, in cents. */
  reward: number
  thanks?: RedPacket
}

export const welcome = { off: 1000, from: 2000, days: 7 }
export const rewardOff = 500

const invitations: Invitation[] = []

export function keepInvitation(invitation: Omit<Invitation, 'id'>): Invitation {
  const kept = { ...invitation, id: invitations.length + 1 }
  invitations.unshift(kept)
  return kept
}

const hasOrdered = (memberId: string) => ordersOf(memberId).some(isKept)

export const wasInvited = (customerId: string): Invitation | undefined =>
  invitations.find((invitation) => invitation.customerId === customerId)

const invitationTo = (mobile: string) =>
  mobile ? invitations.find((invitation) => invitation.mobile === mobile) : undefined

/** Ends the call for who has the red packet already, or has ordered before. */
export function expectNew(mobile: string, taken = invitationTo(mobile)): void {
  if (taken) refuse('您已经领取过红包', -1000)
  const member = memberByMobile(mobile)
  if (member && hasOrdered(member.id)) refuse('红包只送给新朋友', -1000)
}

/** For somebody who has proved the number. The red packet waits until there is an account with it. */
export function acceptInvitation(inviterId: string, mobile: string, customerId: string): Invitation {
  if (inviterId && findMember(inviterId)?.mobile === mobile) refuse('这是您自己发出的红包', -1001)
  expectNew(mobile)
  const { off, from, days } = welcome
  const packet = giveRedPacket({
    memberId: '',
    mobile,
    kind: 'gift',
    title: '新用户专享红包',
    source: '好友邀请',
    off,
    from,
    scene: 'takeaway',
    until: addDays(now(), days),
  })
  return keepInvitation({ inviterId, mobile, customerId, at: now(), packet, reward: 0 })
}

const invitationOf = (memberId: string) => invitationTo(findMember(memberId)?.mobile ?? '')

/** It is for the first order alone. */
onPaid(({ memberId }) => {
  const packet = invitationOf(memberId)?.packet
  if (packet && !packet.isUsed) packet.until = now()
})

onDone(({ memberId }) => {
  const invitation = invitationOf(memberId)
  if (!invitation || invitation.reward || !findMember(invitation.inviterId)) return
  invitation.reward = rewardOff
  invitation.thanks = giveRedPacket({
    memberId: invitation.inviterId,
    kind: 'gift',
    title: '邀请奖励红包',
    source: '好友邀请',
    off: rewardOff,
    from: 0,
    scene: 'takeaway',
    until: addDays(now(), 30),
  })
})

/** The next order is the first one then. */
onUndone(({ memberId }) => {
  const invitation = invitationOf(memberId)
  if (!invitation || hasOrdered(memberId)) return
  const { packet, thanks, at } = invitation
  if (packet) packet.until = addDays(at, welcome.days)
  if (thanks && takeBack(thanks)) Object.assign(invitation, { reward: 0, thanks: undefined })
})

/** The newest first, with what has come of them by now. */
export function invitationsBy(inviterId: string): Invitation[] {
  const own = invitations.filter((invitation) => invitation.inviterId === inviterId)
  for (const { mobile } of own) {
    const friend = memberByMobile(mobile)
    if (friend) ordersOf(friend.id)
  }
  return own
}

/** Who has brought the most friends comes first. */
export function rankInviters(): { inviterId: string; total: number }[] {
  const totals = new Map<string, number>()
  for (const { inviterId } of invitations) if (inviterId) totals.set(inviterId, (totals.get(inviterId) ?? 0) + 1)
  return [...totals].map(([inviterId, total]) => ({ inviterId, total })).sort((one, other) => other.total - one.total)
}

const handOver = (goneId: string, memberId: string) => {
  for (const invitation of invitations) {
    if (invitation.inviterId === goneId) invitation.inviterId = memberId
    if (invitation.customerId === goneId) invitation.customerId = memberId
  }
}
onSignIn(handOver)
onMerge(handOver)
