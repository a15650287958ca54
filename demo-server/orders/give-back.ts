import { pointsEarned } from '../checkout/points'
import { findMember } from '../people/members'
import { addPoints, spendPoints } from '../wallet/points'
import { isPaidLater } from '../pay/ways'
import { sum } from '../base/sum'
import type { Order } from './order'

/** What pays for a part of an order is spent with it, and comes back when nothing is left of the order. */
export function spend(
  { memberId, spent: { voucher, packet, points } }: Pick<Order, 'memberId' | 'spent'>,
  isSpent = true,
): void {
  if (isSpent) spendPoints(memberId, points)
  else addPoints(memberId, points)
  if (voucher) voucher.isUsed = isSpent
  if (packet) packet.isUsed = isSpent
}

export const givenBack = ({ refunds }: Order): number =>
  sum(
    refunds.filter(({ state }) => state === 'paid'),
    ({ fee }) => fee,
  )

/** What can still come back: refunds and the insurance together never pay more than the order cost. */
export const leftToGiveBack = (order: Order): number => order.price.final - givenBack(order) - (order.compensation ?? 0)

/** Where the money goes. */
export const purseOf = ({ friendsPaid }: Order): string => (friendsPaid.length ? '付款人余额' : '余额')

/** Money that comes back takes the points along that it had earned. */
export function takeBackEarned(order: Order, fee: number): void {
  if (!order.payment || isPaidLater(order.payment.way)) return
  const paid = leftToGiveBack(order)
  addPoints(order.memberId, pointsEarned(paid - fee) - pointsEarned(paid))
}

/** Money goes to who has paid it, friends first. */
export function payBack(order: Order, fee: number): void {
  let [before, left] = [givenBack(order), fee]
  for (const { memberId, amount } of [...order.friendsPaid, { memberId: order.memberId, amount: Infinity }]) {
    const back = Math.min(left, Math.max(0, amount - before))
    before = Math.max(0, before - amount)
    left -= back
    // A friend who has no account any more leaves it to who was helped.
    const payer = findMember(memberId) ?? findMember(order.memberId)
    if (payer) payer.balance += back
  }
  takeBackEarned(order, fee)
}
