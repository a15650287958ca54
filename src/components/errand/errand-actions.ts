/*
 * Turns the state of an errand into the buttons shown for it, for customers and shops, on cards
 * and on pages. Each list pairs a condition with an action, and the order of the pairs is the
 * order of the buttons. An action either calls the rider, opens a page or names a change; whoever
 * runs it tries them in that order.
 */
import { num, same } from '@/common/utils/values'
import { offered, type OrderAction } from '@/components/order/order-actions'
import type { AnyErrand } from '@/records/errand-orders'

/** What the platform can do with an errand when whoever ordered it says so. */
export type ErrandChange = 'pay' | 'cancel' | 'end' | 'delete'

export interface ErrandAction extends OrderAction<ErrandChange> {
  callsRider?: boolean
}

const isNew = ({ status }: AnyErrand) => same(status, 1)
const isUnderWay = ({ status }: AnyErrand) => same(status, 2)
/**
 * Whatever is neither 1 nor 2 counts, so both done (3) and cancelled (4) are closed.
 */
const isClosed = (errand: AnyErrand) => !isNew(errand) && !isUnderWay(errand)
const isUnpaid = (errand: AnyErrand) => isNew(errand) && same(errand.is_pay, 0)
const isRefunded = ({ refund_status }: AnyErrand) => num(refund_status) > 0

const callRider: ErrandAction = { title: '联系骑士', callsRider: true }
const arrived: ErrandAction = { title: '确认送达', change: 'end' }
const remove: ErrandAction = { title: '删除订单', change: 'delete' }
const cancel: ErrandAction = { title: '取消订单', change: 'cancel' }
const refund = ({ id }: AnyErrand, title: string): ErrandAction => ({
  title,
  page: '/plugin/pages/paotui/refund',
  query: { id },
})

/**
 * Customers pay on another page, so this carries no change; a shop's payment is a change made on
 * the spot.
 */
const payAtCashier = ({ id }: AnyErrand): ErrandAction => ({
  title: '立即支付',
  isMain: true,
  page: '/core/pages/public/pay',
  query: { order_id: id, order_type: 'errander' },
})
const payFromDeposit: ErrandAction = { title: '立即支付', isMain: true, change: 'pay' }

/**
 * The copy with another title leaves the shared action as it is for the other lists. A refund
 * shows here only once the errand is closed: status 2 with refund_status 1 offers it on the page,
 * not on the card.
 */
export const cardActions = (errand: AnyErrand): ErrandAction[] =>
  offered([
    [same(errand.operate?.cancel_type, 1), cancel],
    [isUnpaid(errand), payAtCashier(errand)],
    [isUnderWay(errand), { ...arrived, title: '确认收货' }],
    [isUnderWay(errand), callRider],
    [isClosed(errand), remove],
    [isClosed(errand), { title: '再来一单', isMain: true, page: errand.wxapp_url }],
    [isClosed(errand) && isRefunded(errand), refund(errand, '查看退款')],
  ])

export const pageActions = (errand: AnyErrand): ErrandAction[] =>
  offered([
    [isUnpaid(errand), payAtCashier(errand)],
    [same(errand.operate?.cancel_type, 1), { ...cancel, isMain: true }],
    [isUnderWay(errand), arrived],
    [isUnderWay(errand), callRider],
    [num(errand.status) > 2, remove],
    [isRefunded(errand), refund(errand, '退款详情')],
  ])

/** A shop cancels until the rider has fetched the goods. */
const shopCanCancel = (errand: AnyErrand) => isNew(errand) || (isUnderWay(errand) && same(errand.delivery_status, 1))

const bookAgain = ({ id, order_type }: AnyErrand): ErrandAction => ({
  title: '再来一单',
  isMain: true,
  page: '/plugin/pages/paotui/store/order/diy',
  query: { mode: order_type, order_id: id },
})

/**
 * With status 2 and delivery_status 1 a shop sees cancel and arrived; from delivery_status 2 on,
 * arrived alone.
 */
export const shopCardActions = (errand: AnyErrand): ErrandAction[] =>
  offered([
    [shopCanCancel(errand), cancel],
    [isUnderWay(errand), arrived],
    [isClosed(errand), remove],
    [isClosed(errand), bookAgain(errand)],
    [isUnpaid(errand), payFromDeposit],
  ])

/**
 * Deleting asks for a status above 2, while booking again asks only that it is neither 1 nor 2.
 */
export const shopPageActions = (errand: AnyErrand): ErrandAction[] =>
  offered([
    [isUnpaid(errand), payFromDeposit],
    [shopCanCancel(errand), { ...cancel, isMain: true }],
    [isUnderWay(errand), arrived],
    [isUnderWay(errand), callRider],
    [num(errand.status) > 2, remove],
    [isClosed(errand), bookAgain(errand)],
    [isRefunded(errand), refund(errand, '退款详情')],
  ])
