/*
 * Reads a wish for a table, prices it, and turns it into an order. askedReservation serves both
 * the price pages and the submission, so it refuses only what makes a price impossible; reserve
 * adds the checks on name, phone, table and dishes. A reservation costs either its dishes or a
 * deposit, and hasDishes carries that choice through both.
 */
import { isEqual } from 'date-fns'
import { newOrderExtra, type ReserveExtra } from '../../src/records/drafts'
import { num } from '../../src/common/utils/values'
import { checkMobile } from '../people/account/mobile-proof'
import type { Figure } from '../../src/records/platform'
import { refuse, type Ask } from '../ask'
import { toCartInfo } from '../cart/cart-info'
import { newCart, openCart } from '../cart/carts'
import { cartFault } from '../checkout/faults'
import { makeOrder } from '../checkout/place-order'
import { quoteOrder, type Quote } from '../checkout/quote'
import { cents, yuanText } from '../base/money'
import { priceNow } from '../base/prices'
import { closeOrder } from '../orders/close'
import { runningOrdersAt, type Order } from '../orders/orders'
import { expectSeen } from '../pay/payables'
import { sentRecord } from '../base/sent'
import { askedStore } from '../store/asked'
import { takenAt, timeOf } from './reservable'
import { tableAt, typeAt, type TableType } from './tables'

/** A table that is being reserved, with what it costs. */
export interface Reservation {
  wish: ReserveExtra
  type: TableType
  time: Date
  hasDishes: boolean
  quote: Quote
}

export function askedReservation(ask: Ask<{ sid: number; extra: string }>): Reservation {
  const store = askedStore(ask)
  const wish: ReserveExtra = sentRecord(ask.data.extra)
  const type = typeAt(store, String(wish.cid)) ?? refuse('请先选择预定时间')
  if (!store.offersReservations) refuse('本店暂不接受预定')
  const time = timeOf(String(wish.day), String(wish.time)) ?? refuse('预定时间已过，请重新选择')

  const hasDishes = wish.reserve_type === 'order'
  const own = openCart(ask.memberId(), store, 'reserve')
  // For a deposit an empty cart is priced, so dishes the member has already picked are neither
  // charged nor lost.
  const quote = quoteOrder(hasDishes ? own : newCart(own.customerId, store, 'reserve'), {
    ...newOrderExtra(),
    person_num: Math.max(1, num(wish.person_num)),
    note: String(wish.note ?? ''),
    coupon_id: hasDishes ? wish.coupon_id : 0,
    redpacket_id: 0,
  })
  // A reservation is for one moment, not a span. takenAt and reserve compare this start exactly,
  // so 12:30 and 12:31 would not clash.
  const slot = { from: time, to: time, isSoon: false }
  // May be undefined while the member has yet to choose a table; reserve insists on one.
  const table = tableAt(store, String(wish.table_id))
  const price = hasDishes ? quote.price : withDeposit(quote, type)
  return { wish, type, time, hasDishes, quote: { ...quote, slot, table, price } }
}

/** A seat without dishes is paid for with a deposit, which no offer makes cheaper. */
function withDeposit({ price }: Quote, { deposit }: TableType): Quote['price'] {
  const fee = priceNow(deposit)
  const additions: Quote['price']['additions'] = [{ kind: 'deposit', title: '预订定金', option: '', fee }]
  // Fees and reductions of the quote are emptied and both sums set to the deposit, so a fee of
  // 5000 is also the total and the final price.
  return { ...price, extraFees: [], reductions: [], additions, total: fee, final: fee }
}

export function reserve({ wish, type, time, hasDishes, quote }: Reservation, seen?: Figure): Order {
  const { cart, table } = quote
  const name = String(wish.username ?? '').trim() || refuse('请填写预定人姓名')
  const mobile = checkMobile(String(wish.mobile))
  // This also turns down a table of another kind than the one asked for, whose deposit and least
  // sum would differ.
  if (table?.type !== type) return refuse('请先选择预定桌台')
  if (cart.store.terms.needsNote && !quote.draft.note) refuse('请填写订单备注')
  const receiver = { name, sex: '', mobile, address: '' }
  // The member's own order for the same table and time is either updated, if sent again unchanged
  // in kind, or replaced further down. Changing from dishes to a deposit counts as a replacement.
  const own = runningOrdersAt(cart.store).find(
    (order) => order.memberId === cart.customerId && order.table === table && isEqual(order.due.from, time),
  )
  // Sent again, it has its dishes already, and the cart is empty.
  if (own && !quote.entries.length && hasDishes === own.lines.length > 0)
    return Object.assign(own, { receiver, people: num(quote.draft.person_num), note: quote.draft.note })
  if (own?.payment) refuse('您已经预订了这一桌，取消后才能更换菜品')
  // Skipped for the member's own order, since takenAt counts that one as well and would block
  // every change.
  if (!own && takenAt(time, cart.store).includes(table)) refuse('该桌位已被他人提前预定, 请选择其他桌号')
  if (hasDishes) {
    const fault = cartFault(quote)
    if (fault) refuse(fault)
    // Counted as the menu counts it.
    const missing = type.least - cents(toCartInfo(cart).price)
    if (missing > 0) refuse(`还差${yuanText(missing)}元起订，再选点别的吧`)
  }
  expectSeen(seen, quote.price.final)
  // The old order is closed only after the checks above, so a refused change leaves it standing.
  if (own) closeOrder(own, '您更改了预订')
  return makeOrder(quote, receiver)
}
