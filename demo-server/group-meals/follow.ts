import { addMinutes } from 'date-fns'
import { closeOrder } from '../orders/close'
import type { Order } from '../orders/order'
import { endOf, findJoinFault } from './groups'

/** What has become of an order with the group that it belongs to. */
export function followGroup(order: Order): void {
  const { groupMeal: group, payment, memberId, store, due } = order
  if (!group || order.closed) return
  if (!payment) {
    // Nothing is in the way of who begins a group.
    const fault = group.members.length ? findJoinFault(group, memberId) : ''
    if (fault) closeOrder(order, fault)
    return
  }
  const end = endOf(group)
  if (!end) return
  if (!end.isFormed) return closeOrder(order, '未在规定时间内拼成', end.at)
  const arrival = addMinutes(end.at, store.deliveryMinutes)
  if (due.from < arrival) order.due = { from: arrival, to: arrival, isSoon: true }
}
