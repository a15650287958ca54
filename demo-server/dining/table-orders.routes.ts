/*
 * Prices and places orders at a table, for one customer or for a whole group. Viewing, pricing and
 * submitting all get their quote from one function, so they follow the same rules about whose
 * dishes count. A submitted order then ends the group or takes the lone customer out of it. Adding
 * dishes to an existing order goes its own way, without that quote.
 */
import type { TableOrderQuestion, TableOrderReply } from '../../src/records/table-order'
import { isOn } from '../../src/common/utils/values'
import { refuse, type Ask, type Routes } from '../ask'
import { toCartInfo } from '../cart/cart-info'
import { listsByPocket } from '../cart/cart-lines'
import { openCart } from '../cart/carts'
import { pickupKinds } from '../checkout/checkout-reply'
import { toCheckoutStore } from '../checkout/checkout-store'
import type { Quote } from '../checkout/quote'
import { endWith, filled, lockedGroup, NO_GROUP, wholeCart, type Group } from '../group-orders/groups'
import { toFriend } from '../people/members'
import { askedOrder } from '../orders/asked'
import { askedCart } from '../store/asked'
import { toMemberCoupon, toMemberRedPacket } from '../wallet/wallet-rows'
import { addDishes } from './add-dishes'
import { toMealQuote } from './meal-quote'
import { guestsAt, isShared, stand } from './table-groups'
import { orderMeal, quoteMeal } from './table-orders'
import { toDiningTable } from './table-reply'

type Question = Ask<TableOrderQuestion>

/** What the customer has chosen at the table or, for the founder of a group, what all have. */
function askedMeal(ask: Question): { quote: Quote; group?: Group } {
  const memberId = ask.memberId()
  const cart = askedCart(ask, 'table')
  const all = guestsAt(cart.table)
  if (!all || !isShared(all, memberId)) return { quote: quoteMeal(cart, ask.data.extra) }
  // Others have chosen too, so the request must say that it means the group. The refusal carries
  // the group's id, by which the group routes can find it.
  if (!isOn(ask.data.is_pindan)) refuse({ pindan_id: all.id }, NO_GROUP)
  // Comes after the check of the flag, so a request that does not ask for the group never reaches
  // the lock.
  const group = lockedGroup(all, memberId)
  return { quote: quoteMeal(wholeCart(group), ask.data.extra), group }
}

export default {
  'GET tovmo/store/table/create': (ask): TableOrderReply => {
    const { quote, group } = askedMeal(ask)
    const { cart, packets, table } = quote
    return {
      store: { ...toCheckoutStore(cart.store), person_num_status: 1 },
      cart: group ? cartsByGuest(group, quote, ask.memberId()) : toCartInfo(cart),
      order: toMealQuote(quote),
      table: toDiningTable(table),
      coupons: quote.vouchers.map(toMemberCoupon),
      redPackets: packets.options.map(({ packet }) => toMemberRedPacket(packet)),
      ziti_types: [...pickupKinds].reverse(),
      islegal: 1,
    }
  },
  'POST tovmo/store/table/create': (ask) => ({ order: toMealQuote(askedMeal(ask).quote) }),
  'POST tovmo/store/table/submit': (ask) => {
    const { quote, group } = askedMeal(ask)
    const order = orderMeal(quote, ask.data.final_fee)
    // Only after orderMeal has succeeded: it refuses a missing head count, for instance, and the
    // group must then still be there for another try.
    if (group) endWith(group, order)
    else stand(ask.memberId(), quote.table)
    return order.id
  },
  'POST tovmo/store/table/jiacai': (ask) => {
    const order = askedOrder({ ...ask, data: { id: ask.data.order_id } })
    // The cart is opened for the member, store and table of the order, not for whoever asks.
    return addDishes(order, openCart(order.memberId, order.store, 'table', { table: order.table }))
  },
} satisfies Routes

function cartsByGuest(group: Group, { entries }: Quote, memberId: string): TableOrderReply['cart'] {
  const guests = filled(group)
  // Lists and guests are matched by position alone, so both must keep the same order: the second
  // list belongs to the second guest.
  const carts = listsByPocket(entries).map((data, index) => ({ data, member: toFriend(guests[index]!.memberId) }))
  const own = guests.findIndex((guest) => guest.memberId === memberId)
  // A member without dishes gets -1 from findIndex, so mine is undefined and all carts land in
  // other.
  return { mine: carts[own], other: carts.filter((_, index) => index !== own) }
}
