import { addMinutes } from 'date-fns'
import { pointsEarned } from '../checkout/points'
import { now } from '../clock'
import { findMember } from '../members'
import { sum } from '../sum'
import { dishOf } from '../town/town'
import type { Order } from './orders'

const minutesToPay = 15

export const payBefore = ({ placedAt }: Order): Date => addMinutes(placedAt, minutesToPay)

/** Dishes, and what pays for a part of them, go with an order. They come back when nothing becomes of it. */
export function useUp({ lines, memberId, spent: { voucher, packet, points } }: Order, isUsed = true): void {
  const direction = isUsed ? 1 : -1
  for (const { dishId, num } of lines) {
    const dish = dishOf(dishId)
    // Below 0 there is no end of it.
    if (dish && dish.stock >= 0) dish.stock -= direction * num
  }
  if (voucher) voucher.isUsed = isUsed
  if (packet) packet.isUsed = isUsed
  const member = findMember(memberId)
  if (member) member.points -= direction * points
}

/** Ends an order before it is made, and gives the money back, but for what was bought along and stays. */
export function closeOrder(order: Order, reason: string): void {
  const { payment, price, memberId } = order
  order.closed = { at: now(), reason }
  useUp(order, false)
  const member = findMember(memberId)
  if (!member || !payment || payment.way === 'delivery') return
  const memberships = price.additions.filter(({ kind }) => ['svip', 'vip', 'meal'].includes(kind))
  order.refunded = price.final - sum(memberships, ({ fee }) => fee)
  member.balance += order.refunded
  member.points = Math.max(0, member.points - pointsEarned(price.final))
}

/** Nobody waits for ever to be paid. */
export function closeWhenLapsed(order: Order): void {
  if (!order.payment && !order.closed && payBefore(order) <= now()) closeOrder(order, '超时未支付，订单已自动取消')
}
