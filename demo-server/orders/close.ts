import { settledRefund } from '../after-sales/refunds'
import { now } from '../base/clock'
import { isPaidLater } from '../pay/ways'
import { sum } from '../base/sum'
import { dishOf } from '../town/town'
import { isMembership } from '../wallet/memberships'
import { tellUndone } from './events'
import { spend } from './give-back'
import type { Order } from './order'

/** Dishes, and what pays for a part of them, go with an order. They come back when nothing becomes of it. */
export function useUp(order: Pick<Order, 'memberId' | 'lines' | 'spent'>, isUsed = true): void {
  spend(order, isUsed)
  for (const { dishId, num } of order.lines) {
    const dish = dishOf(dishId)
    // Below 0 there is no end of it.
    if (dish && dish.stock >= 0) dish.stock -= isUsed ? num : -num
  }
}

/** Ends an order before it is made, and gives the money back, but for what was bought along and stays. */
export function closeOrder(order: Order, reason: string, at = now()): void {
  const { payment, price, friendsPaid } = order
  order.closed = { at, reason }
  useUp(order, false)
  const paid = payment && !isPaidLater(payment.way) ? price.final : sum(friendsPaid, ({ amount }) => amount)
  const begun = payment && !isPaidLater(payment.way) ? price.additions.filter(({ kind }) => isMembership(kind)) : []
  const fee = paid - sum(begun, ({ fee }) => fee)
  if (fee > 0) settledRefund(order, { fee, reason, at })
  tellUndone(order)
}
