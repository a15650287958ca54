/*
 * Makes the short form of an order for lists: its present step, price, store and goods, with the
 * buttons it offers. It only reads the order; whether the store is open is judged at the moment of
 * asking.
 */
import type { OrderCard } from '../../src/records/order'
import { now } from '../base/clock'
import { priceText } from '../base/money'
import { picture } from '../base/pictures'
import { preorderStart, takesOrders } from '../store/opening'
import { sum } from '../base/sum'
import { isOpen } from '../town/town'
import { canCancel } from './actions'
import { orderTypeOf } from './order-reply'
import type { Order } from './orders'
import { currentStep } from './progress'

export function toOrderCard(order: Order): OrderCard {
  const { store, payment, lines, extras } = order
  const { status, title } = currentStep(order)
  // A store that is shut but takes orders ahead gets is_rest 0 and is_rest_reserve 1. One that
  // takes no orders gets 1 and 0.
  const isClosedNow = !isOpen(store, now())
  // The num field counts units, not lines: lines of 2 and 3 units give 5, beside two pictures. At
  // status 5 the text depends on the review instead of the step's title. Cancelling needs a status
  // above 1 as well as canCancel.
  return {
    id: order.id,
    sid: store.id,
    order_type: orderTypeOf(order),
    status,
    status_text: status === 5 ? (order.isReviewed ? '已完成' : '待评价') : title,
    is_pay: payment ? 1 : 0,
    pay_type: payment?.way ?? '',
    table_id: order.table?.id ?? 0,
    final_fee: priceText(order.price.final),
    is_comment: order.isReviewed ? 1 : 0,
    comment_cn: '去评价',

    title: store.title,
    logo: picture(store.picture),
    is_rest: takesOrders(store) ? 0 : 1,
    is_rest_reserve: isClosedNow && takesOrders(store) ? 1 : 0,
    rest_reserve_cn: preorderStart(store),
    discounts: store.offers.slice(0, 3).map(({ label }) => ({ title: label })),
    goodsArr: lines.map((line) => ({ thumb: picture(line.picture), goods_title: line.title })),
    num: sum(lines, ({ num }) => num),
    customer_cancel_status: status > 1 && canCancel(order) ? 1 : 0,
    is_refund: order.refunds.length ? 1 : 0,
    yifei: extras.mealCabinet && { cupboard: extras.mealCabinet.number, password: extras.mealCabinet.password },
  }
}
