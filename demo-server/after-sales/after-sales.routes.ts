/*
 * Serves the pages on which a customer chooses goods, applies for a refund and follows it. Each
 * handler first gets the order from `askedOrder`, then unpacks what was sent and leaves the rules
 * to `step`, `apply` and `refundActions`. Between steps the app holds the choice and sends it back
 * as `refund_data`.
 */
import { num, same } from '../../src/common/utils/values'
import { refuse, type Routes } from '../ask'
import { askedOrder } from '../orders/asked'
import { sentRecord } from '../base/sent'
import { sentPictures } from '../base/uploads'
import { apply, readChoice, step, toChoice } from './application'
import { toRefund } from './refund-reply'
import { refundActions } from './refunds'
import { reasons, toAfterSaleSheet } from './sheet'

export default {
  'GET tovmo/order/index/refund_apply': (ask) => toAfterSaleSheet(askedOrder(ask)),
  'POST tovmo/order/index/refund_calculate': (ask) => {
    const order = askedOrder(ask)
    const choice = sentRecord(ask.data.refund_data)
    // Any `sign` but '-' adds a unit. `choice.form` is passed on below, so that all steps of one
    // visit keep the id by which `apply` knows a repeated application.
    const goods = step(order, readChoice(order, choice), num(ask.data.stat_id), ask.data.sign === '-' ? -1 : 1)
    return { refund_data: toChoice(order, goods, choice.form) }
  },
  'POST tovmo/order/index/refund_apply': (ask) => {
    const order = askedOrder(ask)
    // Two reasons arrive: the one in `refund_data` is the customer's own text, while
    // `ask.data.reason` is a key of `reasons`.
    const { reason: told, thumbs, ...choice } = sentRecord(ask.data.refund_data)
    const text = String(told ?? '').trim()
    const key = ask.data.reason ?? ''
    // `Object.hasOwn` keeps out inherited names such as 'toString', which plain indexing would
    // find.
    const reason = Object.hasOwn(reasons, key) ? reasons[key]! : refuse('请选择退款原因')
    if (!text) refuse('请输入退款具体原因')
    const pictures = sentPictures(thumbs as { filename?: string }[])
    apply(order, { form: choice.form, goods: readChoice(order, choice), reason, claim: { text, pictures } })
    return '退款申请已提交'
  },

  'GET tovmo/order/index/refund': (ask) => {
    const order = askedOrder(ask)
    return { refunds: order.refunds.map((refund) => toRefund(order, refund)) }
  },
  'POST tovmo/order/index/refund_status': (ask) => {
    const { type = '', refund_id, content = '' } = ask.data
    // Searched only among this order's refunds, so an id that belongs to another order is not
    // found.
    const refund = askedOrder(ask).refunds.find(({ id }) => same(id, refund_id)) ?? refuse('退款不存在')
    if (!Object.hasOwn(refundActions, type)) refuse('请刷新后重试')
    refundActions[type as keyof typeof refundActions](refund, content)
    return '处理成功'
  },
} satisfies Routes
