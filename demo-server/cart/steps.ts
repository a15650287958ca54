import type { GoodsOptionKey } from '../../src/records/cart'
import { findChoiceFault, readOptionKey, specsOf } from '../../src/components/goods/goods-options'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { toGoodsInfo } from '../store/goods-info'
import { takesOrders } from '../store/opening'
import { MOST_UNITS } from '../store/promotions'
import { isOnSale } from '../store/sale-time'
import { sum } from '../base/sum'
import type { Dish } from '../town/records'
import type { Cart } from './carts'
import { changeUnits, pocketAt } from './pockets'

/** One unit more; the first "+" takes as many as the dish is sold in. */
export function addUnit(cart: Cart, dish: Dish, key: GoodsOptionKey, pocket = 0): void {
  const units = unitsOf(cart, dish, key) ? 1 : Math.max(1, dish.leastUnits)
  const fault = findFault(cart, dish, key, units)
  if (fault) refuse(fault)
  changeUnits(cart, { dishId: dish.id, key, pocket: pocketAt(cart, pocket) }, units)
}

/** One unit less, from the last pocket that has it when this one does not. A line below its least is gone. */
export function removeUnit(cart: Cart, dish: Dish, key: GoodsOptionKey, pocket = 0): void {
  const lines = cart.entries.filter((entry) => entry.dishId === dish.id && entry.key === key)
  const line = lines.find((entry) => entry.pocket === pocket) ?? lines.sort((a, b) => a.pocket - b.pocket).pop()
  if (!line) return
  if (unitsOf(cart, dish, key) > dish.leastUnits) changeUnits(cart, line, -1)
  else cart.entries = cart.entries.filter((entry) => !lines.includes(entry))
}

/** Why this many more units cannot be ordered, in words for the customer. */
export function findFault(cart: Cart, dish: Dish, key: GoodsOptionKey, units: number): string {
  if (dish.storeId !== cart.store.id) return '商品已下架'
  if (!takesOrders(cart.store)) return '本店已打烊, 欢迎下次光临'
  if (!isOnSale(dish, now())) return `${dish.title}现在不是可售时间`

  const all = unitsOf(cart, dish) + units
  if (dish.stock === 0) return `${dish.title}已售完`
  if (dish.stock > 0 && all > dish.stock) return `${dish.title}库存不足，仅剩${dish.stock}份`
  if (all > MOST_UNITS) return `${dish.title}每单最多购买${MOST_UNITS}份`

  const goods = toGoodsInfo(dish, cart)
  const picks = readOptionKey(goods, key)
  if (!picks) return '请重新选择商品规格'
  return findChoiceFault(specsOf(goods), picks)
}

/** Units of a dish, of one kind or of all. */
const unitsOf = ({ entries }: Cart, { id }: Dish, key?: GoodsOptionKey) => {
  const counted = entries.filter((entry) => entry.dishId === id && (key === undefined || entry.key === key))
  return sum(counted, ({ num }) => num)
}
