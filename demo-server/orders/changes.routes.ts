/*
 * Lets customers change the address or the details of an order, see its guarantee and tip the
 * rider. Each route gets its order from `askedOrder` first, so an unknown or deleted order, or
 * somebody else's, is refused before anything is read or changed.
 */
import { refuse, type Routes } from '../ask'
import { askedOrder } from './asked'
import { correct, redirect, toAddressChange, toOrderInfo } from './changes'
import { isGuaranteed, toGuaranteedOrder } from './guarantee'
import { tipRider, toTipSheet } from './tips'

export default {
  'GET tovmo/order/index/update_address': (ask) => toAddressChange(askedOrder(ask)),
  'POST tovmo/order/index/update_address': (ask) => redirect(askedOrder(ask), ask.data.address_id),
  'GET tovmo/order/index/order_info_update': (ask) => toOrderInfo(askedOrder(ask)),
  'POST tovmo/order/index/order_info_update': (ask) => correct(askedOrder(ask), ask.data),
  'GET tovmo/order/index/zhunshibao': (ask) => {
    const order = askedOrder(ask)
    // An order without the guarantee has nothing to show.
    return isGuaranteed(order) ? { order: toGuaranteedOrder(order) } : refuse('该订单没有购买准时宝')
  },
  'GET tovmo/order/index/award': (ask) => toTipSheet(askedOrder(ask)),
  'POST tovmo/order/index/award': (ask) => tipRider(askedOrder(ask), ask.data.fee),
} satisfies Routes
