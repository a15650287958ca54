import { pointsEarned } from '../checkout/points'
import { findMember } from '../members'
import { sum } from '../sum'
import type { Order } from './orders'

/** What pays for a part of an order is spent with it, and comes back when nothing is left of the order. */
export function spend({ memberId, spent: { voucher, packet, points } }: Order, isSpent = true): void {
  if (voucher) voucher.isUsed = isSpent
  if (packet) packet.isUsed = isSpent
  const member = findMember(memberId)
  if (member) member.points -= isSpent ? points : -points
}

export const givenBack = ({ refunds }: Order): number =>
  sum(
    refunds.filter(({ state }) => state === 'paid'),
    ({ fee }) => fee,
  )

/** Money goes to the account; the points that it had earned go with it. */
export function payBack(order: Order, fee: number): void {
  const member = findMember(order.memberId)
  if (!member) return
  member.balance += fee
  if (order.payment?.way === 'delivery') return
  const paid = order.price.final - givenBack(order)
  member.points = Math.max(0, member.points - pointsEarned(paid) + pointsEarned(paid - fee))
}
