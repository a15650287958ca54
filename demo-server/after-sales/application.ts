import { randomUUID } from 'node:crypto'
import { num, same } from '../../src/common/utils/values'
import type { RefundChoice } from '../../src/records/after-sale'
import { refuse } from '../ask'
import { priceText } from '../base/money'
import { canCancel } from '../orders/actions'
import { leftToGiveBack } from '../orders/give-back'
import type { Order, Refund, Returned } from '../orders/orders'
import { statusOf } from '../orders/progress'
import { isPaidLater } from '../pay/ways'
import { records } from '../base/sent'
import { refundFee, unitsLeft } from './amounts'
import { askStore } from './refunds'

/** Once the kitchen has begun, and the customer has paid for it. */
const canReturn = (order: Order): boolean =>
  !!order.payment &&
  !order.closed &&
  statusOf(order) > 2 &&
  (!isPaidLater(order.payment.way) || statusOf(order) === 5) &&
  leftToGiveBack(order) > 0 &&
  order.lines.some((line) => unitsLeft(order, line) > 0)

/** 1 = can be cancelled, 2 = goods can be given back, 0 = neither. */
export const cancelTypeOf = (order: Order): number => (canCancel(order) ? 1 : canReturn(order) ? 2 : 0)

/** The goods of a choice that the app has sent back. Only which and how many: what they are worth is worked out anew. */
export function readChoice({ lines }: Order, { goods }: Partial<RefundChoice>): Returned[] {
  const chosen = records(goods as { stat_id?: unknown; num?: unknown }[])
  return lines.flatMap((line, index) => {
    const units = Math.trunc(num(chosen.find(({ stat_id }) => same(stat_id, index + 1))?.num))
    return units > 0 ? { line, num: units } : []
  })
}

/** `form` tells one visit to the page from the next. */
export function toChoice(order: Order, goods: Returned[], form: unknown = randomUUID()): RefundChoice {
  const fee = refundFee(order, goods)
  return {
    form,
    refund_total_fee: fee && priceText(fee),
    goods: goods.map(({ line, num }) => ({ stat_id: order.lines.indexOf(line) + 1, num })),
  }
}

/** One unit more or less. */
export function step(order: Order, goods: Returned[], lineId: number, by: 1 | -1): Returned[] {
  const line = order.lines[lineId - 1] ?? refuse('商品不存在')
  const units = (goods.find((returned) => returned.line === line)?.num ?? 0) + by
  const most = canReturn(order) ? unitsLeft(order, line) : 0
  if (units < 0 || units > most) refuse(`该商品最多可退${most}份`)
  const others = goods.filter((returned) => returned.line !== line)
  return units ? [...others, { line, num: units }] : others
}

interface Application extends Pick<Refund, 'form' | 'reason' | 'claim'> {
  goods: Returned[]
}

/** A form that is sent again, because no answer came, has asked once. */
export function apply(order: Order, application: Application): void {
  const { form, goods } = application
  if (form && order.refunds.some((refund) => refund.form === form)) return
  if (!canReturn(order)) refuse('该订单暂时不能退款')
  if (goods.some(({ line, num }) => num > unitsLeft(order, line))) refuse('可退数量不足，请重新申请')
  const fee = refundFee(order, goods)
  if (!fee) refuse('请选择退货商品')
  const shares = goods.map((returned, index) => ({
    ...returned,
    fee: refundFee(order, goods.slice(0, index + 1)) - refundFee(order, goods.slice(0, index)),
  }))
  askStore(order, { ...application, goods: shares, fee })
}
