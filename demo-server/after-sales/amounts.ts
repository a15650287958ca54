import type { Order, OrderLine, Returned } from '../orders/order'
import { sum } from '../base/sum'

/** What was paid for beside dishes and delivery. */
export const extraFeeOf = ({ price: { extraFees, serving, additions } }: Order): number =>
  sum([...extraFees, ...additions], ({ fee }) => fee) + serving

export const deliveryFeeOf = ({ price: { delivery, rush } }: Order): number => delivery.fee + rush

const openRefunds = ({ refunds }: Order) => refunds.filter(({ state }) => state !== 'withdrawn')
const returnedIn = (order: Order): Returned[] => openRefunds(order).flatMap(({ goods }) => goods)

/** Units of a line that nobody has asked back yet. */
export const unitsLeft = (order: Order, line: OrderLine): number =>
  line.num -
  sum(
    returnedIn(order).filter((returned) => returned.line === line),
    ({ num }) => num,
  )

const worth = ({ line, num }: Returned) => ((line.totalAfterOffers + line.boxes) * num) / line.num

/**
 * The goods' share of what was paid for goods, in cents. Refunds are cut from one sum, so that however many there are,
 * they come to exactly what was paid, or to what the insurance has left of it.
 */
export function refundFee(order: Order, goods: Returned[]): number {
  const paid = Math.max(0, order.price.final - deliveryFeeOf(order) - extraFeeOf(order))
  const all = sum(order.lines, (line) => worth({ line, num: line.num }))
  const share = all && (paid * sum([...returnedIn(order), ...goods], worth)) / all
  const most = Math.min(Math.round(share), order.price.final - (order.compensation ?? 0))
  return Math.max(0, most - sum(openRefunds(order), ({ fee }) => fee))
}
