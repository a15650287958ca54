import { refuse, type Ask } from '../ask'
import { toCartReply } from '../cart/cart-info'
import { currentCart, openCart, type Cart, type Scene } from '../cart/carts'
import { tableAt } from '../dining/tables'
import type { Dish, Store } from '../town/records'
import { dishOf, storeOf } from '../town/town'
import type { Reader } from './goods-info'
import { toStoreInfo } from './store-info'

export const askedStore = ({ data }: Ask): Store => storeOf(data.sid) ?? refuse('商家不存在或已下架')

export function askedDish({ data }: Ask, id = data.id): Dish {
  const dish = dishOf(id)
  return dish && dish.storeId === Number(data.sid) ? dish : refuse('商品不存在或已下架')
}

/** Pages that serve every way to order tell it by the table or table type they were opened for. */
const askedScene = ({ data }: Ask): Scene =>
  Number(data.table_id) ? 'table' : Number(data.table_cid) ? 'reserve' : 'takeaway'

/** Goods links carry on the group order or the table type that the customer is choosing for. */
export function readerOf(ask: Ask, scene = askedScene(ask)): Reader {
  const path = Object.entries(ask.data).filter(([name, id]) => ['pindan_id', 'table_cid'].includes(name) && Number(id))
  return { customerId: ask.customer.id, scene, path: Object.fromEntries(path) as Record<string, string> }
}

/** The cart that is meant: the table's where one is named, else the one used last, in this way to order or in any. */
export function askedCart(ask: Ask, scene?: Scene): Cart {
  const store = askedStore(ask)
  const table = scene === 'table' ? tableAt(store, ask.data.table_id) : undefined
  return table ? openCart(ask.customer.id, store, 'table', { table }) : currentCart(ask.customer.id, store, scene)
}

/** What every page needs on which a customer fills a cart. */
export const storeAndCart = (ask: Ask, scene = askedScene(ask)) => ({
  store: toStoreInfo(askedStore(ask), ask.customer.id),
  cart: toCartReply(askedCart(ask, scene), ask.position),
})
