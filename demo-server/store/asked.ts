import { refuse, type Ask } from '../ask'
import { toCartReply } from '../cart/cart-info'
import { currentCart, type Scene } from '../cart/carts'
import type { Dish, Store } from '../town/records'
import { dishOf, storeOf } from '../town/town'
import type { Reader } from './goods-info'
import { toStoreInfo } from './store-info'

export const askedStore = ({ data }: Ask): Store => storeOf(data.sid) ?? refuse('商家不存在或已下架')

export function askedDish({ data }: Ask, id = data.id): Dish {
  const dish = dishOf(id)
  return dish && dish.storeId === Number(data.sid) ? dish : refuse('商品不存在或已下架')
}

/** Goods links carry on the group order or the table type that the customer is choosing for. */
export function readerOf({ data, customer }: Ask): Reader {
  const path = Object.entries(data).filter(([name, id]) => ['pindan_id', 'table_cid'].includes(name) && Number(id))
  return { customerId: customer.id, path: Object.fromEntries(path) as Record<string, string> }
}

/** Pages that serve every way to order tell it by the table or table type they were opened for. */
export const askedScene = ({ data }: Ask): Scene =>
  Number(data.table_id) ? 'table' : Number(data.table_cid) ? 'reserve' : 'takeaway'

/** What every page needs on which a customer fills a cart. */
export function storeAndCart(ask: Ask, scene = askedScene(ask)) {
  const store = askedStore(ask)
  return {
    store: toStoreInfo(store, ask.customer.id),
    cart: toCartReply(currentCart(ask.customer.id, store, scene), ask.position),
  }
}
