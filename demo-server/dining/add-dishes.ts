import { newOrderExtra } from '../../src/records/drafts'
import { refuse } from '../ask'
import { clearCart, newCart, type Cart } from '../cart/carts'
import { changeUnits } from '../cart/pockets'
import { cartFault } from '../checkout/faults'
import { linesOf } from '../checkout/place-order'
import { quoteOrder, type Quote } from '../checkout/quote'
import { useUp } from '../orders/close'
import type { Order } from '../orders/orders'
import { isPaid, isRunning } from '../orders/progress'

/** Moves what is in the cart into an order at a table. The cart is empty then, so asking twice adds once. */
export function addDishes(order: Order, cart: Cart): string {
  if (order.kind !== 'table' || !isRunning(order) || isPaid(order)) refuse('订单已支付或已结束，不能加菜了')
  if (!cart.entries.length) refuse('请先选择要加的菜')

  // What the order has used up is free while the whole is priced anew.
  useUp(order, false)
  const quote = quoteWith(order, cart)
  const fault = cartFault(quote)
  if (!fault) Object.assign(order, { lines: linesOf(quote), price: quote.price })
  useUp(order)
  if (fault) refuse(fault)
  clearCart(cart)
  return '加菜成功，大厨这就开始做'
}

function quoteWith(order: Order, { entries }: Cart): Quote {
  const { memberId, store, table, people, pickupKind, spent } = order
  const all: Cart = { ...newCart(memberId, store, 'table', { table }), reopened: order.id }
  for (const line of [...order.lines, ...entries]) changeUnits(all, line, line.num)
  return quoteOrder(all, {
    ...newOrderExtra(),
    person_num: people,
    ziti_type: pickupKind,
    coupon_id: spent.voucher?.id ?? 0,
    redpacket_id: spent.packet?.id ?? 0,
  })
}
