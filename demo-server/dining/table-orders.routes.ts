import type { TableOrderQuestion, TableOrderReply } from '../../src/records/table-order'
import type { Ask, Routes } from '../ask'
import { toCartInfo } from '../cart/cart-info'
import { openCart } from '../cart/carts'
import { pickupKinds } from '../checkout/checkout-reply'
import { toCheckoutStore } from '../checkout/checkout-store'
import type { Quote } from '../checkout/quote'
import { askedOrder } from '../orders/asked'
import { askedCart } from '../store/asked'
import { toMemberCoupon, toMemberRedPacket } from '../wallet/wallet-rows'
import { addDishes } from './add-dishes'
import { toMealQuote } from './meal-quote'
import { orderMeal, quoteMeal } from './table-orders'
import { toDiningTable } from './table-reply'

type Question = Ask<TableOrderQuestion>

function askedMeal(ask: Question): Quote {
  ask.memberId()
  return quoteMeal(askedCart(ask, 'table'), ask.data.extra)
}

export default {
  'GET tovmo/store/table/create': (ask): TableOrderReply => {
    const quote = askedMeal(ask)
    const { cart, packets, table } = quote
    return {
      store: { ...toCheckoutStore(cart.store), person_num_status: 1 },
      cart: toCartInfo(cart),
      order: toMealQuote(quote),
      table: toDiningTable(table),
      coupons: quote.vouchers.map(toMemberCoupon),
      redPackets: packets.options.map(({ packet }) => toMemberRedPacket(packet)),
      ziti_types: [...pickupKinds].reverse(),
      islegal: 1,
    }
  },
  'POST tovmo/store/table/create': (ask) => ({ order: toMealQuote(askedMeal(ask)) }),
  'POST tovmo/store/table/submit': (ask) => orderMeal(askedMeal(ask)).id,
  'POST tovmo/store/table/jiacai': (ask) => {
    const order = askedOrder({ ...ask, data: { id: ask.data.order_id } })
    return addDishes(order, openCart(order.memberId, order.store, 'table', { table: order.table }))
  },
} satisfies Routes
