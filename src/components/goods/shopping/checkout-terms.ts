import { isOn, num } from '@/common/utils/values'
import type { CartInfo } from '@/records/cart'
import type { DiningTable, OrderExtra, TableCategory } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import type { StoreInfo } from '@/records/store'

/** All that decides whether the customer can order what is in the cart. */
export interface CheckoutTerms {
  store: StoreInfo
  cart: Partial<CartInfo>
  omode: number
  order: Partial<OrderExtra>
  table: DiningTable
  tableCategory: TableCategory
  /** Above 0 = the cart is a part of this group order. */
  pindanId: Figure
}

/** Also counts for a reservation: what was last chosen for a delivery lifts its minimum, and the platform judges. */
const isPickup = ({ order }: CheckoutTerms) => num(order.ziti_type) > 0 || num(order.order_type) === 2

/** What the customer pays for the goods, boxes included where there are any. */
export function totalOf({ cart, omode }: CheckoutTerms): string {
  return (num(cart.price) + (omode > 2 ? 0 : num(cart.box_price))).toFixed(2)
}

/** What is missing to the least that the store accepts; 0 when the cart is large enough. */
export function missingAmount(terms: CheckoutTerms): Figure {
  const { store, cart, omode, order, tableCategory } = terms
  const isFree = isOn(store.bargain_not_limit_send_price) && num(cart.bargain_use_limit) > 0
  if (isFree || omode === 3 || (isPickup(terms) && !isOn(store.ziti_limit_price))) return 0
  const sendPrice = num(order.order_type) === 2 ? store.ziti_send_price : store.send_price
  const least = (omode === 4 ? tableCategory.limit_price : sendPrice) ?? 0
  if (!num(cart.num)) return least
  const missing = num(least) - num(totalOf(terms))
  return missing > 0 ? missing.toFixed(2) : 0
}

export const missingText = (terms: CheckoutTerms) => (isPickup(terms) ? '' : '起送')

/** Why the store takes no order here, in place of the cart. */
export function closedText({ store, omode, table }: CheckoutTerms): string {
  if (isOn(store.is_rest)) return '本店已打烊, 欢迎下次光临'
  if (omode !== 3) return ''
  if (!isOn(store.is_meal)) return '店内点餐暂未开启'
  if (!num(table.id)) return '桌台不存在'
  return num(table.status) > 1 && !(num(table.jiacai_id) > 0) ? '此桌已开台' : ''
}

export interface CheckoutButton {
  text: string
  /** Where it leads; nothing while the customer cannot go on. */
  action?: 'submit' | 'addDishes' | 'groupOrder'
}

export function checkoutButton(terms: CheckoutTerms): CheckoutButton {
  const { cart, omode, pindanId, table } = terms
  const isEmpty = !num(cart.num)
  const missing = missingAmount(terms)
  if (omode === 3 && isEmpty) return { text: '未点菜' }
  if (omode === 3 && num(table.jiacai_id) > 0) return { text: '加菜', action: 'addDishes' }
  if (omode !== 4 && num(pindanId) > 0) return { text: '选好了', action: 'groupOrder' }
  if (omode === 4 && num(missing) > 0) return { text: `还差￥${missing}` }
  if (omode < 3 && isEmpty) return { text: `￥${missing}${missingText(terms)}` }
  if (num(missing) > 0) return { text: `差￥${missing}${missingText(terms)}` }
  if (omode < 3 && isOn(cart.is_single)) return { text: '单点不送' }
  return { text: '去结算', action: 'submit' }
}
