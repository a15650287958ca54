import { newOrderExtra, type OrderExtra } from '../../src/records/drafts'
import type { Figure } from '../../src/records/platform'
import { refuse } from '../ask'
import type { Cart } from '../cart/carts'
import { readDraft } from '../checkout/draft'
import { cartFault } from '../checkout/faults'
import { BACK_TO_MENU, makeOrder } from '../checkout/place-order'
import { quoteOrder, type Quote } from '../checkout/quote'
import { now } from '../base/clock'
import type { Order } from '../orders/orders'
import { expectSeen } from '../pay/payables'
import { isOpen } from '../town/town'
import { orderAt } from './open-tables'

/** The app has one draft for all ways to order: what was chosen for a delivery does not count at a table. */
function mealDraft(extra: string | undefined): OrderExtra {
  const { person_num, note, ziti_type, coupon_id, redpacket_id, invoiceId, invoice_id } = readDraft(extra)
  const invoice = invoiceId ?? invoice_id
  return { ...newOrderExtra(), person_num, note, ziti_type, coupon_id, redpacket_id, invoiceId: invoice }
}

/** What the cart costs at its table; refused when it cannot be ordered. */
export function quoteMeal(cart: Cart, extra: string | undefined): Quote {
  const quote = quoteOrder(cart, mealDraft(extra))
  const fault = tableFault(cart) || cartFault(quote)
  return fault ? refuse(fault, BACK_TO_MENU) : quote
}

function tableFault({ table }: Cart): string {
  if (!table) return '桌台不存在'
  if (!isOpen(table.store, now())) return '本店已打烊, 欢迎下次光临'
  return orderAt(table) ? '此桌已开台' : ''
}

export function orderMeal(quote: Quote, seen?: Figure): Order {
  const { terms } = quote.cart.store
  if (Number(quote.draft.person_num) < 1) refuse('请输入来客人数')
  if (terms.needsNote && !quote.draft.note) refuse('请填写订单备注')
  expectSeen(seen, quote.price.final)
  return makeOrder(quote)
}
