import { missingAmount } from '../../src/components/goods/shopping/checkout-terms'
import { isOn, num } from '../../src/common/utils/values'
import type { Figure } from '../../src/records/platform'
import { toCartInfo } from '../cart/cart-info'
import { missingCategory } from '../cart/missing-category'
import { orderModes } from '../cart/prices'
import { findFault } from '../cart/steps'
import { takesOrders } from '../store/opening'
import { toStoreInfo } from '../store/store-info'
import type { Quote } from './quote'
import { serviceChoices, toOrderServices } from './services'

/** Why nothing of this cart can be ordered now. Only the store's menu helps. */
export function cartFault({ cart, entries, isDelivered }: Quote): string {
  if (!takesOrders(cart.store)) return '本店已打烊, 欢迎下次光临'
  if (!entries.length) return '购物车是空的，先去选些商品吧'
  const fault = entries.map(({ dish, key }) => findFault(cart, dish, key, 0)).find(Boolean)
  if (fault) return fault
  const missing = cart.isGroupMeal ? undefined : missingCategory(cart.store, entries)
  if (missing) return `本店每单至少要点一份“${missing.title}”`
  return isDelivered && entries.every(({ dish }) => dish.notDeliveredAlone) ? '所选商品单点不送，再选点别的吧' : ''
}

/** What is missing to the least that the store delivers, counted as the menu counts it; 0 = nothing. */
export function missingToMinimum({ cart, draft, isDelivered, pickupKind }: Quote): Figure {
  // Neighbours reach it together.
  if (cart.isGroupMeal) return 0
  return missingAmount({
    store: toStoreInfo(cart.store, cart.customerId),
    cart: toCartInfo(cart),
    omode: orderModes[cart.scene],
    order: { ...draft, order_type: isDelivered ? 1 : 2, ziti_type: pickupKind },
    table: { category: {} },
    tableCategory: {},
    pindanId: 0,
  })
}

export function minimumFault(quote: Quote): string {
  const missing = missingToMinimum(quote)
  return num(missing) > 0 ? `还差${missing}元起送，再选点别的吧` : ''
}

/** What the customer chose and can no longer have. */
export function lostChoice({ place, time, draft, isDelivered }: Quote): string {
  if (isDelivered && place.isLost) return '原来的收货地址不能使用了，请确认新的收货地址'
  return time.isGone ? `${draft.predict_time_cn}已经来不及了，请重新选择时间` : ''
}

/** What is still missing before the order can be placed. */
export function missingChoice({ cart, draft, place, slot, isDelivered, pickupKind }: Quote): string {
  const { terms } = cart.store
  if (isDelivered && !place.address) return '请选择收货地址'
  if (pickupKind && !/^1[3-9]\d{9}$/.test(String(draft.mobile))) return '请输入正确的手机号'
  if (!slot) return isDelivered ? '请选择预计送达时间' : '请选择自取时间'
  if (terms.needsNote && !draft.note) return '请填写订单备注'
  const choices = serviceChoices(terms, draft, slot.from)
  const open = toOrderServices(terms, slot.from).find(
    ({ id, is_required, in_time }) => isOn(is_required) && isOn(in_time) && !num(choices[id]?.optionId),
  )
  return open ? `请选择${open.title}` : ''
}
