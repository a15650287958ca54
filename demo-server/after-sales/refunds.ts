import { addDays, addSeconds } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuanText } from '../base/money'
import { tellRefund, tellUndone } from '../orders/events'
import { leftToGiveBack, payBack, purseOf, spend } from '../orders/give-back'
import type { Order, Refund, RefundTurn } from '../orders/order'
import { troubleWith } from '../orders/troubles'
import { unitsLeft } from './amounts'

/** Half a minute for people, so that whoever tries the app can watch it. */
const seconds = { answer: 30, reply: 20, judge: 30 }
const daysToAnswer = 1

let lastId = 500

type Wish = Pick<Refund, 'form' | 'goods' | 'fee' | 'reason' | 'claim'>

function openRefund(order: Order, wish: Wish): Refund {
  const refund: Refund = { ...wish, id: ++lastId, state: 'asked', logs: [] }
  order.refunds.unshift(refund)
  return refund
}

/** The store is asked for the money. */
export function askStore(order: Order, wish: Wish): void {
  const refund = openRefund(order, wish)
  refund.logs.push({ title: '提交退款申请', note: '已通知商家，请保持电话畅通', at: now() })
  wait(refund, 'answer')
}

/** Money that goes back at once, such as for an order that nobody makes. */
export function settledRefund(order: Order, { fee, reason, at }: Pick<Refund, 'fee' | 'reason'> & { at: Date }): void {
  pay(order, openRefund(order, { goods: [], fee, reason }), reason, at)
}

function wait(refund: Refund, turn: keyof typeof seconds): void {
  refund.next = { at: addSeconds(now(), seconds[turn]), turn }
  refund.agreesAt = turn === 'judge' ? undefined : addDays(now(), daysToAnswer)
}

function pay(order: Order, refund: Refund, why: string, at: Date): void {
  refund.fee = Math.min(refund.fee, leftToGiveBack(order))
  payBack(order, refund.fee)
  refund.state = 'paid'
  refund.next = refund.agreesAt = undefined
  refund.logs.push({ title: '退款成功', note: `${why}，￥${yuanText(refund.fee)}已退回${purseOf(order)}`, at })
  followRefund(order)
}

/** Store or insurance have given money back. When that was all, nothing of the order stays: not what it had brought either. */
export function followRefund(order: Order): void {
  tellRefund(order)
  const isAllPaid = order.refunds.every(({ state }) => state === 'paid' || state === 'withdrawn')
  const isReturned = isAllPaid && order.lines.every((line) => !unitsLeft(order, line))
  if (order.closed || order.isUndone || (leftToGiveBack(order) && !isReturned)) return
  spend(order, false)
  tellUndone(order)
}

/** The store knows what it has forgotten, and believes pictures. */
const isProven = (order: Order, { goods, claim }: Refund) =>
  !!claim?.pictures.length || goods.some(({ line }) => line === troubleWith(order, 'forgotten'))

const turns: Record<RefundTurn, (order: Order, refund: Refund, at: Date) => void> = {
  answer(order, refund, at) {
    if (isProven(order, refund)) return pay(order, refund, '商家已同意', at)
    refund.state = 'refused'
    refund.agreesAt = undefined
    refund.logs.push({ title: '商家拒绝退款', note: '没有看到照片，请补充说明', at })
  },
  reply(order, refund, at) {
    const isConvinced = refund.logs.some(({ speaker }) => speaker === '商家')
    const note = isConvinced ? '核对过了，马上为您退款' : '正在核对出餐记录，稍后回复您'
    refund.logs.push({ title: '协商沟通', note, at, speaker: '商家' })
    if (isConvinced) return pay(order, refund, '商家已同意', at)
    refund.logs.push({ title: '等待商家处理', note: '可以继续沟通，或申请平台仲裁', at })
    refund.next = { at: refund.agreesAt!, turn: 'agree' }
  },
  agree: (order, refund, at) => pay(order, refund, '商家超时未处理，系统自动同意', at),
  judge: (order, refund, at) => pay(order, refund, '平台支持您的申请', at),
}

/** What was due in the meantime, at the time when it was due. */
export function catchUpRefunds(order: Order): void {
  for (const refund of order.refunds) {
    while (refund.next && refund.next.at <= now()) {
      const { at, turn } = refund.next
      refund.next = undefined
      turns[turn](order, refund, at)
    }
  }
}

const changed = '退款状态已变化，请重新打开本页'
const isRefused = ({ state }: Refund) => state === 'refused' || state === 'disputed'

/** What a customer can do, by the names that the app sends. Sent again, because no answer came, it is done once. */
export const refundActions: Record<'consult' | 'arbitrat' | 'cancel', (refund: Refund, text: string) => void> = {
  consult(refund, text) {
    if (!isRefused(refund)) refuse(changed)
    const note = text.trim()
    if (!note) refuse('请输入协商内容')
    const last = refund.logs.at(-1)
    if (last?.speaker === '我' && last.note === note) return
    refund.state = 'disputed'
    refund.logs.push({ title: '协商沟通', note, at: now(), speaker: '我' })
    wait(refund, 'reply')
  },
  arbitrat(refund) {
    if (refund.state === 'judged') return
    if (!isRefused(refund)) refuse(changed)
    refund.state = 'judged'
    refund.logs.push({ title: '申请平台仲裁', note: '平台正在核实，稍后告诉您结果', at: now() })
    wait(refund, 'judge')
  },
  cancel(refund) {
    if (refund.state === 'withdrawn') return
    if (refund.state !== 'asked') refuse(changed)
    refund.state = 'withdrawn'
    refund.next = refund.agreesAt = undefined
    refund.logs.push({ title: '已取消退款', note: '您取消了退款申请', at: now() })
  },
}
