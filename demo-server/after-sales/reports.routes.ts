/*
 * Lists the reports of an order and shows a single one with its pictures and outcome. Reports have
 * no id of their own: one is made from the order's id and the report's place in `extras.reports`,
 * and the detail route takes it apart again. Both routes find the order through `askedOrder`.
 */
import { format } from 'date-fns'
import type { OrderReport, OrderReportDetail } from '../../src/records/after-sale'
import { refuse, type Routes } from '../ask'
import { timestamp } from '../base/clock'
import { priceText } from '../base/money'
import { askedOrder } from '../orders/asked'
import type { Report } from '../orders/orders'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'

const clock = (time: Date) => format(time, 'yyyy-MM-dd HH:mm')

/** An order has fewer than a hundred. */
const idOf = (orderId: number, index: number) => orderId * 100 + index

/**
 * Without an outcome a report is still being looked at. With one, a refusal text decides; an
 * outcome that has none counts as approved.
 */
const standing = ({ outcome }: Report) =>
  !outcome
    ? { text: '审核中', color: 'warning' }
    : outcome.refusal
      ? { text: '未通过', color: 'default' }
      : { text: '已通过', color: 'success' }

const toReport = (id: number, report: Report): OrderReport => {
  const { kind, note, at, outcome } = report
  const refund = outcome?.refund && { fee: priceText(outcome.refund.fee), text: outcome.refund.text }
  return {
    id,
    status_all: standing(report),
    data: { category: { title: kind, refund } },
    note,
    addtime_cn: clock(at),
  }
}

/**
 * Builds on the list record, so both views agree on status and refund. Until there is an outcome,
 * the audit time is 0 and its texts are empty.
 */
const toReportDetail = (id: number, ordersn: string, report: Report): OrderReportDetail => {
  const { pictures, outcome } = report
  return {
    ...toReport(id, report),
    order: { ordersn },
    thumbs: pictures.map(picture),
    audittime: outcome ? timestamp(outcome.at) : 0,
    audittime_cn: outcome ? clock(outcome.at) : '',
    audit_reason: outcome?.refusal ?? '',
    handle: outcome?.refund ? 'refund' : '',
  }
}

export default {
  'POST system/common/report/list': (ask) => {
    // `askedOrder` is given the order's number as `id`, but this request sends it as `order_id`,
    // so the data is rebuilt.
    const { id, extras } = askedOrder({ ...ask, data: { id: ask.data.order_id } })
    return {
      records: pageOf(
        (extras.reports ?? []).map((report, index) => toReport(idOf(id, index), report)),
        ask.data,
      ).rows,
    }
  },
  'GET system/common/report/detail': (ask) => {
    // For order 1234 and its third report the id is 123402: dividing by 100 and rounding down
    // gives 1234, the remainder 2 is the index. Reports must therefore keep their places in the
    // list.
    const id = Number(ask.data.id)
    const order = askedOrder({ ...ask, data: { id: String(Math.floor(id / 100)) } })
    const report = order.extras.reports?.[id % 100] ?? refuse('报备记录不存在')
    return { record: toReportDetail(id, order.number, report) }
  },
} satisfies Routes
