/*
 * Answers the cashier's one route, which either lists the ways to pay a bill or pays it. Both
 * begin with `openBill`, so a bill that is closed, paid or another member's goes no further. A
 * payment then either ends here through `settle`, or is handed to `prepare` and stays open until
 * the provider's notice settles it.
 */
import type { PayChoices, PayOrder } from '../../src/records/payment'
import { Beside, refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { findMember, type Member } from '../people/members'
import { cents, priceText, yuanText } from '../base/money'
import { chargeCampusCard, knownCardOf } from './campus-card'
import { expectSum, openBill, settle, type Bill } from './payables'
import { prepare } from './provider'
import { titleOf, usualWays, type Way } from './ways'

function pay({ data, memberId }: Ask): PayOrder | PayChoices | Beside<''> | '' {
  const { id = '', order_type: kind = '', pay_type: way = 'wechat' } = data
  const isQuestion = data.type === '1'
  // An open cashier leads on to the order then, and must not take it for a busy platform.
  const bill = openBill(kind, id, memberId(), isQuestion ? 1000 : undefined)
  const member = findMember(memberId())!
  if (isQuestion) return listing(bill, member)

  if (data.final_fee !== undefined) expectSum(bill, cents(data.final_fee))
  const payment = { way, memberId: member.id, amount: bill.amount }
  // `next` is asked only when `done` runs, after the bill has been settled.
  const done = (beside = {}) => new Beside('' as const, { wheel_url: bill.next?.(), ...beside })
  // Comes before the check of the ways, so an order that costs nothing is paid whatever way was
  // asked for.
  if (bill.amount === 0) {
    settle(kind, id, { ...payment, way: 'credit' })
    return done({ pay_type: 'credit' })
  }
  if (!waysOf(bill).some((offered) => offered === way)) refuse('暂不支持这种支付方式')
  if (way === 'peerpay') return { wheel_url: bill.askFriends?.() }
  if (way === 'wechat' || way === 'alipay' || way === 'abcpay') {
    return { ...prepare({ ...payment, kind, id }), wheel_url: bill.next?.() }
  }
  if (way === 'credit' && member.balance < bill.amount) refuse('余额不足，请换一种支付方式')
  // A wrong password refuses here, while the order is still open.
  if (way === 'school') chargeCampusCard(member.id, data)
  // Settling comes before the deduction: if it refuses, the balance stays as it was.
  settle(kind, id, payment)
  if (way === 'credit') member.balance -= bill.amount
  return done()
}

/**
 * Adds to a copy, because `usualWays` is shared by all bills.
 */
const waysOf = ({ ways = usualWays, askFriends }: Bill): Way[] => (askFriends ? [...ways, 'peerpay'] : ways)

function listing(bill: Bill, member: Member): PayChoices {
  // In seconds. Bills without a limit and bills past it both end up as 0 in the answer.
  const secondsLeft = bill.payBefore ? (bill.payBefore.getTime() - now().getTime()) / 1000 : 0
  return {
    payment: waysOf(bill).map((value) => ({ value, title: titleOf(value), image: '', desc: '' })),
    order: {
      fee: priceText(bill.amount),
      pay_endtime: Math.max(0, Math.round(secondsLeft)),
      logo: bill.logo ?? '',
      store_title: bill.title,
    },
    member: {
      credit2: yuanText(member.balance),
      credit2_ltf: '0',
      account: { school: { studentNumber: knownCardOf(member.id) } },
    },
  }
}

export default { 'POST system/paycenter/pay': pay } satisfies Routes
