/*
 * Makes orders payable under the name "takeout": the payment side finds an order here as a bill,
 * and settles it here once a way is chosen. Settling records the payment and, unless the way is
 * paid later, adds points and tells the onPaid listeners, one of which starts the memberships
 * bought with the order.
 */
import { pointsEarned } from '../checkout/points'
import { now } from '../base/clock'
import { askFriends } from '../friend-pay/requests'
import { payable, type Bill } from '../pay/payables'
import { isPaidLater, usualWays, type Way } from '../pay/ways'
import { picture } from '../base/pictures'
import { isMembership, join } from '../wallet/memberships'
import { addPoints } from '../wallet/points'
import { onPaid, tellPaid } from './events'
import { amountDue, findOrder, type Order } from './orders'
import { payBefore } from './progress'

payable('takeout', {
  find: (id) => {
    const order = findOrder(id)
    return order && toBill(order)
  },
  settle(id, { way }) {
    const order = findOrder(id)!
    // Cleared before the check below, so that paying once more closes the bill again but keeps the
    // first payment and brings no second points.
    order.extras.isPayableAgain = false
    if (order.payment) return
    order.payment = { way, at: now() }
    if (isPaidLater(way)) return
    addPoints(order.memberId, pointsEarned(order.price.final))
    tellPaid(order)
  },
})

/** Memberships that are bought with an order begin when they are paid. */
onPaid((order) => {
  for (const { kind, fee } of order.price.additions) {
    if (!isMembership(kind)) continue
    const spent = join(order.memberId, kind, fee, kind === order.spendsFrom)
    // The packet spent from a new membership is known only now, so the order gets it afterwards.
    if (spent) order.spent.packet = spent
  }
})

type NextPage = (order: Order) => string | undefined
const nextPages: NextPage[] = []

/** A campaign can have a page of its own shown once an order is paid, in place of the order's. */
export const afterPayment = (page: NextPage): void => void nextPages.push(page)

const toBill = (order: Order): Bill => ({
  amount: amountDue(order),
  state: order.closed ? 'closed' : order.payment && !order.extras.isPayableAgain ? 'paid' : 'open',
  memberId: order.memberId,
  title: order.store.title,
  logo: picture(order.store.picture),
  payBefore: order.payment ? undefined : payBefore(order),
  ways: waysFor(order),
  askFriends: order.payment ? undefined : () => askFriends(order),
  // The page registered first wins among those that give one.
  next: () => nextPages.map((page) => page(order)).find(Boolean),
})

/**
 * A reservation has no way to pay in person.
 */
const inPerson: Record<Order['kind'], Way[]> = {
  delivery: ['delivery'],
  pickup: ['delivery'],
  table: ['finishMeal'],
  reservation: [],
}

/** Neighbours count on each other's money. */
const waysFor = ({ kind, store, groupMeal }: Order): Way[] =>
  groupMeal ? usualWays : [...usualWays, ...store.terms.alsoPaidBy, ...inPerson[kind]]
