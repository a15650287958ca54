import type { Figure } from '../../src/records/platform'
import { refuse } from '../ask'
import { cents, priceText } from '../base/money'
import type { Way } from './ways'

/** Something to be paid, as the part of the platform that sold it tells it. */
export interface Bill {
  /** What is left to pay, in cents. */
  amount: number
  state: 'open' | 'paid' | 'closed'
  /** The one member who may pay it; anybody when absent. */
  memberId?: string
  /** Who gets the money, such as the store, with its picture. */
  title: string
  logo?: string
  payBefore?: Date
  /** All ways to pay it, where they are not just the usual ones. */
  ways?: Way[]
  /** Friends can pay it: answers the page on which they are asked. */
  askFriends?(): string
  /** A page that is shown after the payment, in place of the order's own. */
  next?(): string | undefined
}

export interface Payment {
  /** "wechat", "alipay", "credit" … */
  way: string
  memberId: string
  /** The sum that it was made for, in cents. */
  amount: number
}

/** How one kind of order is found and paid. `settle` runs once for every payment, and leaves the bill paid. */
export interface Payable {
  find(id: string): Bill | undefined
  settle(id: string, payment: Payment): void
}

const payables = new Map<string, Payable>()

/** Lets orders of this kind, such as "takeout", be paid at the cashier. */
export function payable(kind: string, how: Payable): void {
  payables.set(kind, how)
}

const refusals = { paid: '订单已支付，请勿重复支付', closed: '订单已关闭，无法支付' }

function findOpen(kind: string, id: string, nothingDue?: number): Bill {
  const bill = payables.get(kind)?.find(id) ?? refuse('订单不存在')
  return bill.state === 'open' ? bill : refuse(refusals[bill.state], nothingDue)
}

/** The bill, when this member may pay it now. `nothingDue` is the number of the refusal when nobody has to any more. */
export function openBill(kind: string, id: string, memberId: string, nothingDue?: number): Bill {
  const bill = findOpen(kind, id, nothingDue)
  return !bill.memberId || bill.memberId === memberId ? bill : refuse('订单不存在')
}

/** Nothing is ordered for another sum than the customer was shown, in yuan, if the app tells it. */
export function expectSeen(seen: Figure | undefined, due: number): void {
  if (seen !== undefined && cents(seen) !== due) refuse(`订单金额已变为￥${priceText(due)}，请核对后再次提交`)
}

/** Nobody pays another sum than the one that was seen. */
export function expectSum({ amount }: Bill, seen: number): void {
  if (amount !== seen) refuse(`订单金额已变为￥${priceText(amount)}，请核对后再次支付`)
}

/**
 * Ends a payment that has been made. Refuses when the order was paid or closed in the meantime, or costs something
 * else by now: a payment counts for the sum it was made for.
 */
export function settle(kind: string, id: string, payment: Payment): void {
  expectSum(openBill(kind, id, payment.memberId), payment.amount)
  payables.get(kind)?.settle(id, payment)
}

/** The whole of what is due, for orders that are made as paid; by their own member unless told otherwise. */
export function settleWhole(kind: string, id: string, payment: Pick<Payment, 'way'> & Partial<Payment>): void {
  const { amount, memberId = '' } = findOpen(kind, id)
  settle(kind, id, { memberId, ...payment, amount })
}
