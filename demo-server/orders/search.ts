import type { OrderCategory } from '../../src/records/order'
import { icon } from '../base/pictures'
import type { Order } from './orders'

export const orderCategories = (orders: Order[]): OrderCategory[] => [
  { key: 'waimai', image: icon('🍜'), text: '外卖订单', order_num: orders.length },
  { key: 'paotui', image: icon('🛵'), text: '跑腿订单', order_num: 0 },
]

/** By the store, what was ordered, and who received it where. */
export const mentions = (keyword: string) => (order: Order) => {
  const { name, mobile, address } = order.receiver
  const texts = [order.store.title, ...order.lines.map(({ title }) => title), name, mobile, address]
  return texts.some((text) => text.includes(keyword))
}
