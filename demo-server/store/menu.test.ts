/*
 * Runs the menu and cart code against the town's own data instead of fixtures. The first test
 * loads menus through the routes and compares them with what dishesOf returns; the second puts
 * each dish through option picking and the cart's fault check; the third reads one category sorted
 * in two ways. The expected values come from the same stores and dishes that the server code
 * reads.
 */
import { expect, it } from 'vitest'
import { num } from '../../src/common/utils/values'
import { buildOptionKey, defaultPicks } from '../../src/components/goods/goods-options'
import type { GoodsInfo } from '../../src/records/goods'
import type { MenuReply } from '../../src/records/menu'
import { call } from '../desk/caller'
import { openCart } from '../cart/carts'
import { findFault } from '../cart/steps'
import { dishesOf, stores } from '../town/town'
import { toGoodsInfo } from './goods-info'

/** All goods of a menu, the way its page gets at them. */
async function readMenu(sid: number): Promise<GoodsInfo[]> {
  const { message } = await call<MenuReply>('GET tovmo/store/goods/index', { sid })
  const menu = message.message
  // Object.values walks integer-like keys in ascending order, so a menu that comes whole is read
  // by category id and not by the order of menu.category.
  if (!num(menu.template_page)) return Object.values(menu.cate_has_goods).flatMap(({ goods }) => goods)
  const goods: GoodsInfo[] = []
  for (const [index, { id: cid, child }] of menu.category.entries()) {
    // goodsAll runs parallel to category, and its slots run parallel to child. A category without
    // children still has one slot, which is asked for with child_id 0.
    for (const [childIndex, slot] of menu.goodsAll[index]!.entries()) {
      const data = { sid, cid, child_id: child?.[childIndex]?.id ?? 0 }
      const load = () => call<{ goods: GoodsInfo[] }>('GET tovmo/store/goods/goods', data)
      // Filled slots are used as they came; an empty one costs a further request, even if the
      // category turns out to have no goods.
      goods.push(...(slot.data?.length ? slot.data : (await load()).message.message.goods))
    }
  }
  return goods
}

it('shows every dish of a store once, in both ways of loading', async () => {
  for (const comesWhole of [true, false]) {
    // filter returns a new array, so this sort leaves the shared stores in their order.
    const biggest = stores
      .filter((store) => store.menuComesWhole === comesWhole)
      .sort((one, other) => dishesOf(other.id).length - dishesOf(one.id).length)[0]!
    const ids = (await readMenu(biggest.id)).map(({ id }) => id)
    // toEqual compares order too, so a dish that is missing, doubled or moved fails the test.
    expect(ids).toEqual(dishesOf(biggest.id).map(({ id }) => id))
  }
})

it('takes orders for every dish of the town as its picker opens, or says why not', () => {
  for (const store of stores) {
    const cart = openCart('taster', store, 'takeaway')
    for (const dish of dishesOf(store.id)) {
      const key = buildOptionKey(defaultPicks(toGoodsInfo(dish, cart)))
      // An empty string means no fault. The other alternatives match anywhere in the text, and any
      // further reason fails the test.
      expect(findFault(cart, dish, key, dish.leastUnits)).toMatch(/^$|已售完|不是可售时间|最少选择|已打烊/)
    }
  }
})

it('sorts a slot by price and by sales', async () => {
  const slot = { sid: 1, cid: dishesOf(1)[0]!.categoryId }
  const read = async (type: 'price' | 'sailed', value: string) => {
    const { message } = await call<{ goods: GoodsInfo[] }>('GET tovmo/store/goods/goods', { ...slot, type, value })
    return message.message.goods.map((goods) => num(goods[type]))
  }
  // The expected order is sorted from a copy; sorting prices itself would compare the array with
  // itself.
  const prices = await read('price', 'asc')
  expect(prices).toEqual([...prices].sort((one, other) => one - other))
  const sales = await read('sailed', 'desc')
  expect(sales).toEqual([...sales].sort((one, other) => other - one))
})
