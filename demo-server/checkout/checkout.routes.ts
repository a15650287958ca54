import type { CheckoutReply } from '../../src/records/order-quote'
import { isOn } from '../../src/common/utils/values'
import { refuse, type Ask, type Routes } from '../ask'
import { openCart, type Cart } from '../cart/carts'
import { invoiceTitlesOf, saveInvoiceTitle } from '../invoices'
import { askedStore } from '../store/asked'
import { undoExchange } from '../wallet/red-packets'
import { stepAddOn } from './add-ons'
import { toCheckoutReply } from './checkout-reply'
import { readDraft } from './draft'
import { cartFault } from './faults'
import { BACK_TO_MENU, placeOrder } from './place-order'
import { quoteOrder } from './quote'

type Question = Ask<{ sid: number; extra: string; is_buysvip: number; goods_id?: number; sign?: string }>

/** The member's cart at the store, priced as the page has chosen. */
function askedCart(ask: Question): Cart {
  const cart = openCart(ask.memberId(), askedStore(ask), 'takeaway')
  cart.buysMembership = isOn(ask.data.is_buysvip)
  return cart
}

function answer(ask: Question): CheckoutReply {
  const cart = askedCart(ask)
  const addOnStep = stepAddOn(cart, ask.data.goods_id, ask.data.sign)
  const quote = quoteOrder(cart, readDraft(ask.data.extra), ask.position)
  const fault = cartFault(quote)
  if (fault) refuse(fault, BACK_TO_MENU)
  cart.toldPrice = quote.price.final
  return toCheckoutReply(quote, ask.position, addOnStep)
}

export default {
  'GET tovmo/order/create/index': answer,
  'POST tovmo/order/create/index': answer,
  'POST tovmo/order/create/submit': (ask) =>
    placeOrder(quoteOrder(askedCart(ask), readDraft(ask.data.extra), ask.position)).id,

  'GET tovmo/order/create/note': (ask) => ({
    store: { order_note: askedStore(ask).terms.readyNotes, invoice_status: 1 },
    invoices: invoiceTitlesOf(ask.memberId()).map(({ id, title }) => ({ id, title })),
  }),
  'POST tovmo/member/invoice': ({ data: { title = '', recognition = '' }, memberId }) => {
    if (!title.trim()) refuse('抬头名称不能为空')
    if (!recognition.trim()) refuse('税号不能为空')
    saveInvoiceTitle({ memberId: memberId(), title: title.trim(), recognition: recognition.trim() })
    return '添加成功'
  },
  'POST tovmo/member/redPacket/cancel_exchange': ({ data, memberId }) => {
    undoExchange(memberId(), Number(data.id))
    return '已撤销兑换，红包已恢复'
  },
} satisfies Routes
