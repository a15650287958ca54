import { refuse } from '../ask'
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
}

export interface Payment {
  /** "wechat", "alipay", "credit" … */
  way: string
  memberId: string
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

function findOpen(kind: string, id: string): Bill {
  const bill = payables.get(kind)?.find(id) ?? refuse('订单不存在')
  return bill.state === 'open' ? bill : refuse(refusals[bill.state])
}

/** The bill, when this member may pay it now. */
export function openBill(kind: string, id: string, memberId: string): Bill {
  const bill = findOpen(kind, id)
  return !bill.memberId || bill.memberId === memberId ? bill : refuse('订单不存在')
}

/** Ends a payment that has been made; refuses when the order was paid or closed in the meantime. */
export function settle(kind: string, id: string, payment: Payment): void {
  findOpen(kind, id)
  payables.get(kind)?.settle(id, payment)
}
