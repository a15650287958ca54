import { pointsEarned } from '../checkout/points'
import { now } from '../base/clock'
import { askFriends } from '../friend-pay/requests'
import { findMember } from '../people/members'
import { payable, type Bill } from '../pay/payables'
import { isPaidLater, usualWays, type Way } from '../pay/ways'
import { picture } from '../base/pictures'
import { join } from '../wallet/memberships'
import { amountDue, findOrder, type Order } from './orders'
import { payBefore } from './progress'

payable('takeout', {
  find: (id) => {
    const order = findOrder(id)
    return order && toBill(order)
  },
  settle(id, { way }) {
    const order = findOrder(id)!
    order.extras.isPayableAgain = false
    if (order.payment) return
    order.payment = { way, at: now() }
    const member = findMember(order.memberId)
    if (member && !isPaidLater(way)) member.points += pointsEarned(order.price.final)
    for (const { kind } of order.price.additions) {
      if (kind !== 'svip' && kind !== 'vip' && kind !== 'meal') continue
      const [first] = join(order.memberId, kind)
      if (kind === order.spendsFrom) first!.isUsed = true
    }
  },
})

const toBill = (order: Order): Bill => ({
  amount: amountDue(order),
  state: order.closed ? 'closed' : order.payment && !order.extras.isPayableAgain ? 'paid' : 'open',
  memberId: order.memberId,
  title: order.store.title,
  logo: picture(order.store.picture),
  payBefore: order.payment ? undefined : payBefore(order),
  ways: waysFor(order),
  askFriends: order.payment ? undefined : () => askFriends(order),
})

const inPerson: Record<Order['kind'], Way[]> = {
  delivery: ['delivery'],
  pickup: ['delivery'],
  table: ['finishMeal'],
  reservation: [],
}

const waysFor = ({ kind, store }: Order): Way[] => [...usualWays, ...store.terms.alsoPaidBy, ...inPerson[kind]]
