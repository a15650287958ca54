/*
 * Serves the menus for takeaway, tables and reservations, and the goods of a single category.
 * Every menu comes from showMenu, to which the routes add what their way of ordering needs. The
 * takeaway route prepares its cart beforehand, because showMenu looks up the current cart by
 * itself.
 */
import type { MenuReply } from '../../src/records/menu'
import type { Ask, Routes } from '../ask'
import { openCart, type Scene } from '../cart/carts'
import { reorder } from '../cart/reorder'
import { now } from '../base/clock'
import { toDiningTable, toTableCategory } from '../dining/table-reply'
import { tableAt, typeAt } from '../dining/tables'
import { perksOf, storeCard } from '../people/perks'
import { isOpen } from '../town/town'
import { noteVisit } from '../people/visits'
import { askedCart, askedStore, readerOf, storeAndCart } from './asked'
import { goodsIn, menuOf, sortGoods } from './menu'

export default {
  'GET tovmo/store/goods/index': (ask) => {
    const { data, customer } = ask
    const store = askedStore(ask)
    // Has to run before showMenu, which then finds this cart as the one used last. A group id of 0
    // means no group order.
    const cart = openCart(customer.id, store, 'takeaway', { groupId: Number(data.pindan_id) || 0 })
    // Set on each visit, so opening the menu without an order_type of 2 switches pickup off again.
    cart.isPickup = Number(data.order_type) === 2
    if (Number(data.order_id)) reorder(cart, data.order_id!)

    const level = perksOf(customer.id).cards.get(store.id) ?? 0
    // The spread comes first, so that member_kabao replaces the empty one from showMenu.
    return {
      ...showMenu(ask, 'takeaway'),
      member_kabao: { group_id: level, group_title: level ? storeCard.title : '' },
    }
  },
  'GET tovmo/store/table/index_vue': (ask) => {
    const menu = showMenu(ask, 'table')
    // What is ordered ahead is brought later; nobody waits for that at a table.
    const isClosed = !isOpen(askedStore(ask), now())
    return {
      ...menu,
      store: { ...menu.store, is_rest: isClosed ? 1 : 0, rest_reserve_cn: '' },
      table: toDiningTable(tableAt(askedStore(ask), ask.data.table_id)),
    }
  },
  'GET tovmo/store/reserve/goodsIndex_vue': (ask) => ({
    ...showMenu(ask, 'reserve'),
    table_category: toTableCategory(typeAt(askedStore(ask), ask.data.table_cid)),
  }),

  // Who reserves a table asks here, too.
  'GET tovmo/store/goods/goods': (ask) => showSlot(ask, askedCart(ask).scene),
  'GET tovmo/store/table/goods': (ask) => showSlot(ask, 'table'),
} satisfies Routes

/**
 * The store is resolved before the visit is noted, so an unknown one is refused without leaving a
 * trace among the visits.
 */
function showMenu(ask: Ask, scene: Scene): MenuReply {
  const store = askedStore(ask)
  noteVisit(ask.customer.id, store)
  return { ...storeAndCart(ask, scene), ...menuOf(store, readerOf(ask, scene), ask.data.cid), member_kabao: {} }
}

/**
 * Picks one category and then sorts it. The scene decides which prices the goods carry, so the
 * shared route above takes it from the customer's cart.
 */
function showSlot(ask: Ask<{ cid: number; child_id: number; type: string; value: string }>, scene: Scene) {
  const { cid, child_id, type, value } = ask.data
  const goods = goodsIn(askedStore(ask).id, readerOf(ask, scene), Number(cid), Number(child_id))
  return { goods: sortGoods(goods, type, value) }
}
