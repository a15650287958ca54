/*
 * Puts together the full answer for the order page. The steps are worked out once and give the
 * status, the log and the rider's visibility, while neighbouring modules supply the map, goods,
 * fees, group and permissions. Cents become text here, and flags become 0 or 1. Nothing in the
 * order is changed, so it can be asked for at any time. The list card takes its type number from
 * the same table, so list and page agree.
 */
import { claimFor, isCovered } from '../claims/claims'
import { format, isSameDay } from 'date-fns'
import type { Order as OrderRecord } from '../../src/records/order'
import { deliveryFeeOf } from '../after-sales/amounts'
import { cancelTypeOf } from '../after-sales/application'
import { secondsToAgree } from '../after-sales/refund-reply'
import { pickupKinds } from '../checkout/checkout-reply'
import { feeLabels } from '../checkout/checkout-store'
import { now } from '../base/clock'
import { toGroupOf } from '../group-meals/group-reply'
import { priceText, yuanText } from '../base/money'
import { titleOf } from '../pay/ways'
import { picture } from '../base/pictures'
import { canCorrect, canRedirect } from './changes'
import { isGuaranteed } from './guarantee'
import { toOrderMap } from './order-map'
import { toExtraFees, toExtraMembers, toGoodsLines, toLogs, toPockets } from './order-parts'
import type { Order } from './orders'
import { stepsOf } from './progress'
import { riderOf, riderToken } from './riders'

/**
 * The number goes out as order_type and the title as its text, so a new kind of order needs both.
 */
const kinds: Record<Order['kind'], [type: number, title: string]> = {
  delivery: [1, '外卖'],
  pickup: [2, '自取'],
  table: [3, '堂食'],
  reservation: [4, '预订'],
}

export const orderTypeOf = ({ kind }: Order): number => kinds[kind][0]

/**
 * Empty unless the order is delivered; then it tells whether the store's own people or the
 * platform's bring it.
 */
export const deliveryTitleOf = ({ kind, store }: Order): string =>
  kind === 'delivery' ? (store.deliversItself ? '商家配送' : '平台专送') : ''

/** The whole order, every member every time: pages lay a newer answer over an older one. */
export function toOrder(order: Order): OrderRecord {
  const { store, kind, price, receiver, table, payment, refunds } = order
  const steps = stepsOf(order)
  // The last step is the present one. This counts on stepsOf giving at least one step, even for an
  // order just placed.
  const { status, title, note } = steps.at(-1)!
  const isDelivery = kind === 'delivery'
  // A rider is named from status 3 on, also after delivery, but not once the order is closed. In
  // the other cases the id is 0 and the name, numbers and token are empty, so the page finds the
  // same members.
  const rider = isDelivery && status >= 3 && !order.closed ? riderOf(order) : undefined
  // Some values are chosen. The box_price is the tableware fee, or the boxes when that is zero. A
  // reduction shows its gift, or else the amount taken off. The 0 in auto_agreetime keeps Math.max
  // from giving -Infinity without refunds. In elemeOrderId a claim (2) goes before mere cover (1).
  // The pickup code is worked out from the id and not stored: 127 × 7919 = 1005713, cut to 5713
  // and padded to "005713". Members spread in last win over earlier ones of the same name.
  return {
    id: order.id,
    sid: store.id,
    ordersn: order.number,
    serial_sn: String(order.serial),
    order_type: kinds[kind][0],
    order_type_cn: kinds[kind][1],
    addtime_cn: format(order.placedAt, 'yyyy-MM-dd HH:mm'),

    status,
    status_cn: title,
    delivery_status: 0,
    log_current: { note },
    logs: toLogs(order, steps),
    logs_maxid: steps.length,

    is_pay: payment ? 1 : 0,
    pay_type: payment?.way ?? '',
    pay_type_cn: payment ? titleOf(payment.way) : '未支付',
    repay: order.extras.isPayableAgain ? 1 : 0,

    store: {
      title: store.title,
      logo: picture(store.picture),
      telephone: store.telephone,
      address: store.address,
      cn: feeLabels,
    },
    goods: toGoodsLines(order),
    koudai: toPockets(order),

    box_price: yuanText(price.tableware || price.boxes),
    pack_fee: yuanText(price.bags),
    delivery_fee: yuanText(deliveryFeeOf(order)),
    serve_fee: yuanText(price.serving),
    extraFeeList: toExtraFees(price),
    person_num: order.people,
    discount: price.reductions.map(({ type, title, off, gift }) => ({
      type,
      name: title,
      note: gift ?? `-￥${yuanText(off)}`,
    })),
    total_fee: priceText(price.total),
    discount_fee: yuanText(price.discount),
    final_fee: priceText(price.final),

    username: receiver.name,
    sex: receiver.sex,
    mobile: receiver.mobile,
    address: receiver.address,
    ...dueTexts(order),
    ziti_type_cn: pickupKinds.find(({ key }) => key === order.pickupKind)?.text ?? '',
    delivery_title: deliveryTitleOf(order),
    deliveryer_id: rider?.id ?? 0,
    deliveryer: {
      title: rider?.name ?? '',
      mobile: rider?.mobile ?? '',
      omobile: rider?.mobile ?? '',
      token: rider ? riderToken(rider) : '',
      kefu_status: 1,
    },
    kefu: { store_status: 1, deliveryer_status: 1 },

    ...toOrderMap(order),

    qrcode: kind === 'pickup' ? `${order.number}/${codeOf(order)}` : '',
    code: kind === 'pickup' ? codeOf(order) : '',

    table_id: table?.id ?? 0,
    table: { title: table?.title ?? '', category: { title: table?.type.title ?? '' } },
    table_category: { title: table?.type.title ?? '' },
    reserve_time: kind === 'reservation' ? format(order.due.from, 'yyyy-MM-dd HH:mm') : '',
    reserve_type_cn: kind === 'reservation' ? (order.lines.length ? '提前下单' : '只定座') : '',

    refund_status: refunds.length ? 1 : 0,
    refund: { auto_agreetime: Math.max(0, ...refunds.map(secondsToAgree)) },

    service: price.additions
      .filter(({ kind }) => kind === 'service')
      .map(({ title, option, fee }, index) => ({
        id: index + 1,
        service_title: title,
        option_title: option,
        fee: yuanText(fee),
      })),
    zhunshibao_status: isGuaranteed(order) ? 1 : 0,
    elemeOrderId: claimFor(order) ? 2 : isCovered(order) ? 1 : 0,
    invoice: { title: order.invoice?.title ?? '', recognition: order.invoice?.recognition ?? '' },
    note: order.note,
    ...toExtraMembers(order),

    update_order_info_status: canCorrect(order) ? 1 : 0,
    operate: {
      update_address_type: canRedirect(order) ? 1 : 0,
      delete_type: status >= 5 ? 1 : 0,
      cancel_type: cancelTypeOf(order),
    },
    show_deliveryer_award: isDelivery && status === 5 ? 1 : 0,
    is_comment: order.isReviewed ? 1 : 0,
    comment_cn: '去评价',
    report_perm: order.extras.reports?.length ? 1 : 0,

    ...toGroupOf(order),
  }
}

/** Who collects an order shows it at the counter. */
export const codeOf = ({ id }: Order) => String((id * 7919) % 1_000_000).padStart(6, '0')

/**
 * The day is judged by the start of the time span. From 18:00 to 18:30 reads "18:00-18:30", or
 * just "18:00" when the order is wanted as soon as possible.
 */
function dueTexts({ due: { from, to, isSoon } }: Order) {
  const clock = (time: Date) => format(time, 'HH:mm')
  // Only the current day gets a word; other days show as month and day, without the year.
  return {
    delivery_day: isSameDay(from, now()) ? '今天' : format(from, 'MM-dd'),
    delivery_time: isSoon ? clock(from) : `${clock(from)}-${clock(to)}`,
  }
}
