import type { MenuReply } from '../../src/records/menu'
import type { Routes } from '../ask'
import { openCart } from '../cart/carts'
import { reorder } from '../cart/reorder'
import { perksOf, storeCard } from '../perks'
import { noteVisit } from '../visits'
import { askedStore, readerOf, storeAndCart } from './asked'
import { goodsIn, menuOf, sortGoods } from './menu'

export default {
  'GET tovmo/store/goods/index': (ask): MenuReply => {
    const { data, customer } = ask
    const store = askedStore(ask)
    noteVisit(customer.id, store)
    const cart = openCart(customer.id, store, 'takeaway', Number(data.pindan_id) || 0)
    cart.isPickup = Number(data.order_type) === 2
    if (Number(data.order_id)) reorder(cart, data.order_id!)

    const level = perksOf(customer.id).cards.get(store.id) ?? 0
    return {
      ...storeAndCart(ask, 'takeaway'),
      ...menuOf(store, readerOf(ask), data.cid),
      member_kabao: { group_id: level, group_title: level ? storeCard.title : '' },
    }
  },

  'GET tovmo/store/goods/goods': (ask) => {
    const { cid, child_id, type, value } = ask.data
    const goods = goodsIn(askedStore(ask).id, readerOf(ask), Number(cid), Number(child_id))
    return { goods: sortGoods(goods, type, value) }
  },
} satisfies Routes
