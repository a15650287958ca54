/*
 * Answers the routes of the checkout: telling a price, placing the order, listing and emptying
 * carts, and keeping invoice titles. Price and submission both go through askedCart and
 * quoteOrder, so an order is computed the same way as the price shown before it. Group meals
 * branch off first and have a checkout of their own. A refusal ends the request at once, so each
 * check stands before the change it guards.
 */
import type { CheckoutMessage, CheckoutQuestion, CheckoutReply, OrderSubmission } from '../../src/records/checkout'
import { isOn } from '../../src/common/utils/values'
import { refuse, type Ask, type Routes } from '../ask'
import { listsByPocket } from '../cart/cart-lines'
import { cartsOf, clearCart, openCart, type Cart } from '../cart/carts'
import { placeGroupMeal, tellGroupMealPrice } from '../group-meals/checkout'
import { endWith, findGroup, lockedGroup, wholeCart, type Group } from '../group-orders/groups'
import { invoiceTitlesOf, saveInvoiceTitle } from '../people/invoices'
import { pageOf } from '../base/paging'
import { askedStore } from '../store/asked'
import { stepAddOn } from './add-ons'
import { toCartSummary } from './cart-summary'
import { toCheckoutReply } from './checkout-reply'
import { readDraft } from './draft'
import { cartFault } from './faults'
import { BACK_TO_MENU, placeOrder } from './place-order'
import { quoteOrder } from './quote'

type Question = Ask<CheckoutQuestion | OrderSubmission>

/** What the member is about to order: the own cart at the store, or that of a whole group. */
function askedCart(ask: Question): { cart: Cart; group?: Group; addOnStep: CheckoutMessage } {
  const { data, memberId } = ask
  // The group comes first, since its id decides which of the member's carts is opened.
  const group = isOn(data.is_pindan) ? lockedGroup(findGroup(data.pindan_id), memberId()) : undefined
  const own = openCart(memberId(), askedStore(ask), 'takeaway', { groupId: group?.id })
  // The step changes the member's own cart, and has to happen before wholeCart gathers the
  // group's, or the price would miss it.
  const addOnStep = stepAddOn(own, data.goods_id, data.sign)
  const cart = group ? wholeCart(group) : own
  // quoteOrder gets only the cart, the draft and the position, so the wish for a membership is put
  // on the cart before quoting.
  cart.buysMembership = isOn(data.is_buysvip)
  return { cart, group, addOnStep }
}

function tellPrice(ask: Question): CheckoutReply {
  if (isOn(ask.data.phf_buytype)) return tellGroupMealPrice(ask)
  const { cart, group, addOnStep } = askedCart(ask)
  const quote = quoteOrder(cart, readDraft(ask.data.extra), ask.position)
  const fault = cartFault(quote)
  // Only faults that the menu can mend end the question. Others are told in the reply.
  if (fault) refuse(fault, BACK_TO_MENU)
  const reply = toCheckoutReply(quote, ask.position, addOnStep)
  // A group sees the lines of all its members, sorted by pocket.
  return group ? { ...reply, cart: { ...reply.cart, data: listsByPocket(quote.entries) } } : reply
}

function submit(ask: Question): number {
  if (isOn(ask.data.phf_buytype)) return placeGroupMeal(ask).id
  const { cart, group } = askedCart(ask)
  const { extra, final_fee } = ask.data as OrderSubmission
  // final_fee is the price the customer has seen. If it has moved since, the order is refused with
  // the new one.
  const order = placeOrder(quoteOrder(cart, readDraft(extra), ask.position), final_fee)
  // Reached only once the order exists; a refused order leaves the group open.
  if (group) endWith(group, order)
  return order.id
}

export default {
  'GET tovmo/order/create/index': tellPrice,
  'POST tovmo/order/create/index': tellPrice,
  'POST tovmo/order/create/submit': submit,

  'GET tovmo/order/cart/list': ({ data, memberId, position }) => {
    // Filtered before paging, so that pages are full, and only the carts of the asked page are
    // quoted.
    const carts = cartsOf(memberId()).filter(
      ({ scene, groupId, isGroupMeal, entries }) => scene === 'takeaway' && !groupId && !isGroupMeal && entries.length,
    )
    return { cartsInfo: pageOf(carts, data).rows.map((cart) => toCartSummary(cart, position)) }
  },
  'POST tovmo/order/cart/truncate': (ask) => {
    clearCart(openCart(ask.memberId(), askedStore(ask), 'takeaway'))
    return '购物车已清空'
  },

  'GET tovmo/order/create/note': (ask) => ({
    store: { order_note: askedStore(ask).terms.readyNotes, invoice_status: 1 },
    invoices: invoiceTitlesOf(ask.memberId()).map(({ id, title }) => ({ id, title })),
  }),
  'POST tovmo/member/invoice': ({ data: { title = '', recognition = '' }, memberId }) => {
    // A title of nothing but blanks counts as empty.
    if (!title.trim()) refuse('抬头名称不能为空')
    if (!recognition.trim()) refuse('税号不能为空')
    saveInvoiceTitle({ memberId: memberId(), title: title.trim(), recognition: recognition.trim() })
    return '添加成功'
  },
} satisfies Routes
