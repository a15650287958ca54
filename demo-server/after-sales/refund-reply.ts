/*
 * Turns refunds as the server keeps them into the records and short texts that the app shows.
 * Nothing here moves a refund on: state, logs and deadline are read as they stand, so turns that
 * have come due must be carried out beforehand by `catchUpRefunds`.
 */
import { differenceInSeconds, format } from 'date-fns'
import type { Refund as RefundRecord } from '../../src/records/after-sale'
import { now } from '../base/clock'
import { priceText } from '../base/money'
import { purseOf } from '../orders/give-back'
import type { Order, OrderLine, Refund } from '../orders/orders'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { uploadAddress } from '../base/uploads'

/** Number and name of how a refund stands. */
const looks: Record<Refund['state'], [status: number, title: string]> = {
  asked: [7, '退款处理中'],
  refused: [8, '商家拒绝退款'],
  disputed: [8, '退款处理中'],
  judged: [2, '平台仲裁中'],
  paid: [3, '退款成功'],
  withdrawn: [4, '退款已取消'],
}

/** Seconds until a refund is agreed to by itself; 0 when it is not. */
export const secondsToAgree = ({ agreesAt }: Refund): number =>
  agreesAt ? Math.max(0, differenceInSeconds(agreesAt, now())) : 0

/**
 * A refused and a disputed refund share status 8 and differ by title and countdown. Log entries
 * with a speaker become 'consult', the rest get an empty type. Refunds that were settled without
 * an application have no `claim`, so `refund_info` stays undefined.
 */
export function toRefund(order: Order, refund: Refund): RefundRecord {
  const { id, state, fee, logs, reason, goods, claim } = refund
  const [status, status_cn] = looks[state]
  return {
    id,
    status,
    status_cn,
    fee: priceText(fee),
    account: purseOf(order),
    auto_agreetime: secondsToAgree(refund),
    logs: logs.map(({ title, note, at, speaker }) => ({
      title,
      type: speaker ? 'consult' : '',
      role_cn: speaker ?? '',
      note,
      addtime_cn: format(at, 'MM-dd HH:mm'),
    })),
    order_sn: order.number,
    reason,
    data: {
      refund_goods: goods.map(({ line, num, fee }) => ({
        thumb: picture(line.picture),
        goods_title: line.title,
        total_num: num,
        fee: priceText(fee),
      })),
      refund_info: claim && { reason: claim.text, thumbs: claim.pictures.map(uploadAddress) },
    },
  }
}

/** How much of a line was given back, or may be. */
export function refundText({ refunds }: Order, line: OrderLine): string {
  // Lines are compared by identity, so `line` must be the order's own object and not a copy.
  const units = (states: Refund['state'][]) =>
    sum(
      refunds.flatMap(({ state, goods }) => (states.includes(state) ? goods : [])).filter((one) => one.line === line),
      ({ num }) => num,
    )
  // With one unit paid back and two asked for, this gives 已退1份，2份退款中. Zero counts drop out, and
  // withdrawn refunds are in neither list, so an untouched line gives an empty string.
  const [returned, asked] = [units(['paid']), units(['asked', 'refused', 'disputed', 'judged'])]
  return [returned && `已退${returned}份`, asked && `${asked}份退款中`].filter(Boolean).join('，')
}
