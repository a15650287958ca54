import { format, isSameDay } from 'date-fns'
import { holdAccount, onMerge } from '../people/members'
import { figure } from '../town/figure'
import { sum } from '../base/sum'
import { surroundings, within } from '../base/surroundings'
import type { Store } from '../town/records'
import { catchUp } from './catch-up'
import type { Order } from './order'
import { isOverdue, isRunning } from './progress'

/** The types stand in a file of their own: what orders are built on needs them, too. */
export type * from './order'

const orders: Order[] = []
let lastId = 20_270_000

/** The newest first. */
export function ordersOf(memberId: string): Order[] {
  const own = orders.filter((order) => order.memberId === memberId)
  own.forEach(catchUp)
  return own
}

/** Those that the member has not deleted. */
export const shownOrdersOf = (memberId: string): Order[] => ordersOf(memberId).filter(({ isDeleted }) => !isDeleted)

/** Ids come from the app as text. */
export function findOrder(id: number | string | undefined): Order | undefined {
  const order = orders.find((order) => order.id === Number(id))
  if (order) catchUp(order)
  return order
}

/** Whoever asks: what nobody pays in time no longer keeps others from the last pieces. */
export function lapseUnpaid(): void {
  for (const order of orders) {
    if (order.payment || order.closed) continue
    within({ ...surroundings(), desk: order.desk }, () => isOverdue(order) && catchUp(order))
  }
}

/** Of all customers, until they have ended. Only looked at: a clock that is ahead must not move others' orders. */
export const runningOrdersAt = (store: Store): Order[] =>
  orders.filter((order) => order.store === store && isRunning(order) && !isOverdue(order))

type Placed = 'id' | 'number' | 'serial' | 'desk'
type Fresh = 'friendsPaid' | 'refunds' | 'isReviewed' | 'isDeleted' | 'ahead' | 'extras'

export function keepOrder(placed: Omit<Order, Placed | Fresh> & Partial<Pick<Order, Fresh>>): Order {
  const { store, placedAt } = placed
  const id = ++lastId
  const today = orders.filter((order) => order.store === store && isSameDay(order.placedAt, placedAt))
  const order = {
    friendsPaid: [],
    refunds: [],
    isReviewed: false,
    isDeleted: false,
    ahead: 0,
    extras: {},
    ...placed,
    id,
    desk: surroundings().desk,
    number: format(placedAt, 'yyyyMMddHHmmss') + String(id).slice(-4),
    // Other customers were there before.
    serial: figure(store.title, 10, 80) + today.length + 1,
  }
  orders.unshift(order)
  return order
}

/** It is paid, or will be in person, and was not given back. */
export const isKept = ({ payment, isUndone }: Order): boolean => !!payment && !isUndone

/** What is still to be paid; an order that can be paid once more costs the same again. */
export const amountDue = ({ price, payment, friendsPaid }: Order): number =>
  price.final - (payment ? 0 : sum(friendsPaid, ({ amount }) => amount))

/** Friends who have paid a part wait, too: it may come back. */
holdAccount((memberId) =>
  orders.some(
    (order) =>
      [order, ...order.friendsPaid].some((payer) => payer.memberId === memberId) &&
      (isRunning(order) || order.refunds.some(({ next }) => next)),
  ),
)

onMerge((goneId, memberId) => {
  const payments = orders.flatMap(({ friendsPaid }) => friendsPaid)
  for (const owned of [...orders, ...payments]) if (owned.memberId === goneId) owned.memberId = memberId
})
