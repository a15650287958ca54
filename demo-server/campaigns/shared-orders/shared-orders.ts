import { randomInt } from 'node:crypto'
import { onReorder } from '../../cart/reorder'
import type { Order } from '../../orders/orders'
import { statusOf } from '../../orders/progress'
import { reviewsOf, type Review } from '../../reviews/reviews'

/** An order that its owner tells others about. */
export interface Share {
  /** Where only the link leads to it, nobody can guess it. */
  id: number
  order: Order
  /** Stands in the list, not only behind the link. */
  isForAll: boolean
}

const shares: Share[] = []

export const reviewOf = ({ store, id }: Order): Review | undefined =>
  reviewsOf(store.id).find(({ orderId }) => orderId === id)

export const isShareable = (order: Order): boolean => statusOf(order) === 5 && !!reviewOf(order)

export function share(order: Order, isForAll = false): Share {
  const known = shares.find((share) => share.order === order)
  if (known) return known
  const kept = { id: isForAll ? shares.length + 1 : randomInt(100_000_000, 999_999_999), order, isForAll }
  shares.push(kept)
  return kept
}

export const findShare = (id: string | undefined): Share | undefined =>
  shares.find((share) => share.id === Number(id) && isShareable(share.order))

/** The newest first. */
export const sharesForAll = (): Share[] =>
  shares
    .filter(({ isForAll, order }) => isForAll && isShareable(order))
    .sort((one, other) => other.order.placedAt.getTime() - one.order.placedAt.getTime())

/** Everybody may order the same as what stands in the list. */
onReorder((orderId) => sharesForAll().find(({ order }) => order.id === Number(orderId))?.order.lines)
