/*
 * Turns a quote into a kept order. placeOrder runs the checks in a fixed order, first what is
 * wrong with the cart, then what is wrong with the choices on the page, then the sum, and hands
 * over to makeOrder. That one can also be called by itself, with another receiver, and then none
 * of these checks has run. It copies what it needs out of the quote, uses up what the order
 * spends, empties the cart and keeps the order, in that order.
 */
import { isOn, num, same } from '../../src/common/utils/values'
import type { Figure } from '../../src/records/platform'
import { refuse } from '../ask'
import { clearCart } from '../cart/carts'
import { packingFees } from '../cart/fees'
import { now } from '../base/clock'
import { invoiceTitlesOf } from '../people/invoices'
import { findMember } from '../people/members'
import { receiverAt } from '../orders/changes'
import { useUp } from '../orders/close'
import { expectSeen } from '../pay/payables'
import { keepOrder, type Order, type OrderLine, type Receiver } from '../orders/orders'
import { cartFault, lostChoice, minimumFault, missingChoice } from './faults'
import type { Quote } from './quote'

/** Refusals with this number send the customer back to the menu. */
export const BACK_TO_MENU = 1000

/** Makes an order of what was quoted, for no other sum than the customer has seen. */
export function placeOrder(quote: Quote, seenPrice?: Figure): Order {
  // The first fault found is the one told, so a faulty cart is reported before a sum that is too
  // low. Only these two go out with BACK_TO_MENU, as they are mended in the cart; the choices
  // below are mended on the page.
  const inCart = cartFault(quote) || minimumFault(quote)
  if (inCart) refuse(inCart, BACK_TO_MENU)
  const onPage = lostChoice(quote) || missingChoice(quote)
  if (onPage) refuse(onPage)
  expectSeen(seenPrice, quote.price.final)
  return makeOrder(quote)
}

/** The cart is empty afterwards, so asking twice orders once. Whatever is refused leaves cart and orders as they were. */
export function makeOrder(quote: Quote, receiver = receiverOf(quote)): Order {
  // A quote has no slot while a time must still be chosen, and due takes it unchecked. Whoever
  // calls this directly has to make sure that there is one.
  const { cart, draft, price, voucher, packet, pointsRule, slot } = quote
  const placed = {
    memberId: cart.customerId,
    store: cart.store,
    kind: kindOf(quote),
    placedAt: now(),
    lines: linesOf(quote),
    price,
    receiver,
    due: slot!,
    pickupKind: quote.pickupKind,
    table: quote.table,
    people: num(draft.person_num),
    note: draft.note ?? '',
    invoice: invoiceTitlesOf(cart.customerId).find(({ id }) => same(id, draft.invoiceId)),
    hidesNumber: isOn(draft.yinsihao_status),
    spent: { voucher, packet: packet?.membership ? undefined : packet?.packet, points: pointsRule?.points ?? 0 },
    spendsFrom: packet?.membership,
  }
  // Goes first because it may refuse: if it throws, the cart is still full and no order has been
  // kept.
  useUp(placed)
  clearCart(cart)
  return keepOrder(placed)
}

/**
 * The scene decides before the way of handing over, so a meal ordered at a table stays a table
 * order even when it is packed to take away.
 */
const kindOf = ({ cart: { scene }, isDelivered }: Quote): Order['kind'] =>
  scene === 'table' ? 'table' : scene === 'reserve' ? 'reservation' : isDelivered ? 'delivery' : 'pickup'

export const linesOf = ({ cart, entries, price }: Quote): OrderLine[] =>
  entries.map((entry) => {
    const { dishId, key, pocket, num, dish, picked, total, totalAfterOffers } = entry
    // When the whole order pays no boxes, as when it is eaten at the store, each line gets 0
    // without asking for its fee. Otherwise the fee is worked out as if this entry were alone in
    // the cart.
    return {
      dishId,
      key,
      pocket,
      num,
      title: picked ? `${dish.title}（${picked}）` : dish.title,
      picture: dish.picture,
      total,
      totalAfterOffers,
      boxes: price.boxes && packingFees(cart, [entry]).boxes,
    }
  })

function receiverOf({ cart, draft, place: { address }, isDelivered }: Quote): Receiver {
  // A delivery without an address ends up here too. The number in the draft goes before the
  // member's own, and a customer without a member record gets empty texts.
  if (!isDelivered || !address) {
    const member = findMember(cart.customerId)
    return { name: member?.nickname ?? '', sex: '', mobile: draft.mobile ?? member?.mobile ?? '', address: '' }
  }
  return receiverAt(address)
}
