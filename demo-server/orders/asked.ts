import { refuse, type Ask } from '../ask'
import { findOrder, type Order } from './orders'

/** The order that is meant, when it is the caller's own. */
export function askedOrder({ data, memberId }: Ask<{ id: number }>): Order {
  const order = findOrder(data.id)
  return order && order.memberId === memberId() && !order.isDeleted ? order : refuse('订单不存在')
}
