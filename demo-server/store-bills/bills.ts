/*
 * Prices bills that are paid in a store, keeps them in memory and offers them for payment under
 * the type `paybill`. `openBill` fixes the price with `priceBill`; `find` then gives the amount
 * and state to pay, and `settle` records the payment. A voucher is marked as used at settling, not
 * at opening, so several open bills can hold the same one until the first is paid.
 */
import { moneyOff, type Reduction } from '../checkout/offers'
import { chosenVoucher, vouchersFor } from '../checkout/vouchers'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { payable } from '../pay/payables'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { feesNow, type ExtraFee } from '../town/order-terms'
import type { Store } from '../town/records'
import { isSpendable } from '../wallet/red-packets'
import type { Voucher } from '../wallet/vouchers'

/** What the staff names, and what the customer chooses. In cents. */
export interface BillWish {
  total: number
  /** The part that no offer reduces. */
  excluded: number
  couponId: number
}

export interface BillPrice extends BillWish {
  vouchers: Voucher[]
  voucher?: Voucher
  reductions: Reduction[]
  off: number
  fees: ExtraFee[]
  final: number
}

/** A bill that is paid in the store: its money off and vouchers hold as for orders. */
export function priceBill(memberId: string, store: Store, wish: BillWish): BillPrice {
  // With 10000 in total and 3000 excluded, offers see 7000; an excluded part above the total gives
  // 0.
  const spent = Math.max(0, wish.total - wish.excluded)
  const vouchers = vouchersFor(memberId, store, spent)
  const voucher = chosenVoucher(vouchers, { coupon_id: wish.couponId })
  const reductions = [
    moneyOff({ store, spent, hasDeals: false }) ?? [],
    voucher ? { type: 'couponCollect', title: '商家代金券', off: voucher.off } : [],
  ].flat()
  // Money off can use up the reducible part but not reach into the excluded one or the fees.
  const off = Math.min(
    spent,
    sum(reductions, ({ off }) => off),
  )
  // A total of 0 carries no fees, so its final price is 0 as well.
  const fees = wish.total ? feesNow(store.terms.billFees) : []
  return { ...wish, vouchers, voucher, reductions, off, fees, final: wish.total - off + sum(fees, ({ fee }) => fee) }
}

export interface StoreBill {
  id: number
  memberId: string
  store: Store
  price: BillPrice
  /**
   * Missing until the bill is paid; the lists and the state go by it.
   */
  payment?: { way: string; at: Date }
}

const bills: StoreBill[] = []

/**
 * An id is the position plus one, so bills must stay in the array in the order they were opened.
 */
export const findBill = (id: number | string | undefined): StoreBill | undefined => bills[Number(id) - 1]

/** The newest first. */
export const paidBillsOf = (memberId: string): StoreBill[] =>
  bills.filter((bill) => bill.memberId === memberId && bill.payment).reverse()

export const paidBillsAt = (store: Store): StoreBill[] => bills.filter((bill) => bill.store === store && bill.payment)

export function openBill(memberId: string, store: Store, wish: BillWish): StoreBill {
  const bill = { id: bills.length + 1, memberId, store, price: priceBill(memberId, store, wish) }
  bills.push(bill)
  return bill
}

payable('paybill', {
  find(id) {
    const bill = findBill(id)
    if (!bill) return undefined
    const { memberId, store, payment, price } = bill
    // A voucher pays one bill, however many were begun with it.
    const isLapsed = price.voucher && !isSpendable(price.voucher)
    // Paid is tested first, since settling uses up the voucher and would make a paid bill look
    // closed.
    return {
      amount: price.final,
      state: payment ? 'paid' : isLapsed ? 'closed' : 'open',
      memberId,
      title: store.title,
      logo: picture(store.picture),
    }
  },
  settle(id, { way }) {
    const bill = findBill(id)!
    bill.payment = { way, at: now() }
    if (bill.price.voucher) bill.price.voucher.isUsed = true
  },
})

onMerge((goneId, memberId) => {
  for (const bill of bills) if (bill.memberId === goneId) bill.memberId = memberId
})
