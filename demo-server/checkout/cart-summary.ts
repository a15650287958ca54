/*
 * Prices one cart for the list of carts by quoting it with a fresh draft, as if nothing had been
 * chosen yet. Only dishes, boxes, bags and reductions are taken from that quote; delivery and
 * additions stay out of the sum.
 */
import type { StoreCartSummary } from '../../src/records/group-order'
import { newOrderExtra } from '../../src/records/drafts'
import { cardReduction } from '../delivery-card/cards'
import { toCartInfo } from '../cart/cart-info'
import type { Cart } from '../cart/carts'
import { priceText, yuanText } from '../base/money'
import { picture } from '../base/pictures'
import { takesOrders } from '../store/opening'
import { sum } from '../base/sum'
import type { Point } from '../town/areas'
import { missingToMinimum } from './faults'
import { quoteOrder } from './quote'

/** A cart as the list of all carts shows it: with what it would cost as an order, until somebody has to bring it. */
export function toCartSummary(cart: Cart, position?: Point): StoreCartSummary {
  const { store } = cart
  const quote = quoteOrder(cart, newOrderExtra(), position)
  const { dishes, boxes, bags, reductions } = quote.price
  // The card's reduction is left out of both list and total, as the fee below counts no delivery.
  // Dishes 2000, boxes 200, bags 100 and 500 off make 1800 cents; more off than that sum gives 0.
  const saved = reductions.filter(({ type, off }) => off && type !== cardReduction)
  const off = sum(saved, (reduction) => reduction.off)
  return {
    sid: store.id,
    logo: picture(store.picture),
    storeName: store.title,
    is_rest: takesOrders(store) ? 0 : 1,
    cart: toCartInfo(cart, position),
    discounts: {
      list: saved.map(({ title, off }) => ({ name: title, text: `-￥${yuanText(off)}` })),
      total: yuanText(off),
    },
    send_limit: missingToMinimum(quote),
    final_fee: priceText(Math.max(0, dishes + boxes + bags - off)),
  }
}
