import type { Order } from './order'

type Listener = (order: Order) => void

const listeners = {
  paid: [] as Listener[],
  done: [] as Listener[],
  undone: [] as Listener[],
  refund: [] as Listener[],
}

/** Runs once for each order whose money has come: what is paid in person counts when the order is done. */
export const onPaid = (run: Listener): void => void listeners.paid.push(run)

/**
 * Runs once for each order that the customer has got. Orders move on only when somebody asks for them: who shows
 * what has come of a friend's order calls `ordersOf(friend)` first.
 */
export const onDone = (run: Listener): void => void listeners.done.push(run)

/**
 * Runs once for each order that came to nothing: it was cancelled, or all of it was given back. What it had brought
 * goes with it.
 */
export const onUndone = (run: Listener): void => void listeners.undone.push(run)

/** Runs each time that money of an order went back, also after it was done. */
export const onRefund = (run: Listener): void => void listeners.refund.push(run)

export const tellPaid: Listener = (order) => listeners.paid.forEach((run) => run(order))
export const tellDone: Listener = (order) => listeners.done.forEach((run) => run(order))
export const tellUndone: Listener = (order) => {
  order.isUndone = true
  listeners.undone.forEach((run) => run(order))
}
export const tellRefund: Listener = (order) => listeners.refund.forEach((run) => run(order))
