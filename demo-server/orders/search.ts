import type { OrderCategory } from '../../src/records/order'
import { icon } from '../base/pictures'
import type { Errand } from '../errands/errands'
import { isKept, type Order } from './orders'

export const orderCategories = (orders: Order[], errands: Errand[]): OrderCategory[] => [
  { key: 'waimai', image: icon('🍜'), text: '外卖订单', order_num: orders.filter(isKept).length },
  {
    key: 'paotui',
    image: icon('🛵'),
    text: '跑腿订单',
    order_num: errands.filter(({ payment, cancelled }) => payment && !cancelled).length,
  },
]

/** By the store, what was ordered, and who received it where. */
export const mentions = (keyword: string) => (order: Order) => {
  const { name, mobile, address } = order.receiver
  const texts = [order.store.title, ...order.lines.map(({ title }) => title), name, mobile, address]
  return texts.some((text) => text.includes(keyword))
}

/** By the kind of errand, and both ends of the way. */
export const errandMentions = (keyword: string) => (errand: Errand) => {
  const people = [errand.from, errand.to].flatMap(({ name, mobile, address }) => [name, mobile, address])
  return [errand.scene.title, errand.goods.title, ...people].some((text) => text.includes(keyword))
}
