import type { PayChoices, PayOrder } from '../../src/records/payment'
import { Beside, refuse, type Ask, type Routes } from '../ask'
import { now } from '../clock'
import { findMember, type Member } from '../members'
import { priceText, yuanText } from '../money'
import { openBill, settle, type Bill } from './payables'
import { prepare } from './provider'

const providers = { wechat: '微信支付', alipay: '支付宝' }
const byHand = { delivery: '货到付款' }

function pay({ data, memberId }: Ask): PayOrder | PayChoices | Beside<''> | '' {
  const { id = '', order_type: kind = '', pay_type: way = 'wechat' } = data
  const bill = openBill(kind, id, memberId())
  const member = findMember(memberId())!
  if (data.type === '1') return listing(bill, member)

  if (bill.amount === 0) {
    settle(kind, id, { way: 'credit', memberId: member.id })
    return new Beside('' as const, { pay_type: 'credit' })
  }
  if (way === 'credit') {
    if (member.balance < bill.amount) refuse('余额不足，请换一种支付方式')
    settle(kind, id, { way, memberId: member.id })
    member.balance -= bill.amount
    return ''
  }
  if (way === bill.byHand) {
    settle(kind, id, { way, memberId: member.id })
    return ''
  }
  if (!Object.hasOwn(providers, way)) refuse('暂不支持这种支付方式')
  return prepare({ kind, id, way, memberId: member.id, amount: bill.amount })
}

function listing(bill: Bill, member: Member) {
  const ways = { ...providers, credit: '余额支付', ...(bill.byHand && { [bill.byHand]: byHand[bill.byHand] }) }
  const secondsLeft = bill.payBefore ? (bill.payBefore.getTime() - now().getTime()) / 1000 : 0
  return {
    payment: Object.entries(ways).map(([value, title]) => ({ value, title, image: '', desc: '' })),
    order: {
      fee: priceText(bill.amount),
      pay_endtime: Math.max(0, Math.round(secondsLeft)),
      logo: bill.logo ?? '',
      store_title: bill.title,
    },
    member: { credit2: yuanText(member.balance), credit2_ltf: '0', account: {} },
  }
}

export default { 'POST system/paycenter/pay': pay } satisfies Routes
