/*
 * Answers the requests for the order list, the search and the order page, and passes the
 * customer's actions on to the functions that carry them out. Loading the module also has effects:
 * it adds the newest order under way to the global answer, offers an order's lines for ordering
 * again, and loads the payment module. Showing an order is not pure reading, since it notes which
 * status the customer has been told and may ring the phone.
 */
import { addDays } from 'date-fns'
import type { OrderListReply, OrderShare } from '../../src/records/order'
import { refuse, type Routes } from '../ask'
import { now } from '../base/clock'
import { onReorder } from '../cart/reorder'
import { addToGlobal, serviceNumber } from '../base/global'
import { pageOf } from '../base/paging'
import { banner, picture } from '../base/pictures'
import { ownErrand } from '../errands/errand-actions'
import { toErrandCard } from '../errands/errand-reply'
import { errandsOf } from '../errands/errands'
import { figure } from '../town/figure'
import { cancel, receive, remind, remove } from './actions'
import { askedOrder } from './asked'
import { tellNews } from './news'
import { toOrderCard } from './order-card'
import { codeOf, toOrder } from './order-reply'
import { findOrder, shownOrdersOf, type Order } from './orders'
import { currentStep, isRunning, statusOf, stepsOf } from './progress'
import { usualStoresOf } from './usual-stores'
import { errandMentions, mentions, orderCategories } from './search'
import { bringsPackets, packetsToShare } from './sharing'
import './payment'

/** By the `status` with which the tabs of the list ask. */
const filters: Record<string, (order: Order) => boolean> = {
  5: (order) => statusOf(order) === 5 && !order.isReviewed,
  // Not an order status: 6 asks for orders with a refund in whatever state. A status without a
  // filter here, or none, lists all.
  6: ({ refunds }) => refunds.length > 0,
}

export default {
  'GET tovmo/order/index/index': ({ data, memberId }): OrderListReply => {
    const orders = shownOrdersOf(memberId())
    // Filtered before it is cut into pages, so a page is filled with matching orders only.
    return {
      orders: pageOf(orders.filter(filters[data.status ?? ''] ?? (() => true)), data).rows.map(toOrderCard),
      errander_status: 1,
      stores: usualStoresOf(memberId())
        .slice(0, 10)
        .map(({ store, times }) => ({
          sid: store.id,
          logo: picture(store.picture),
          title: store.title,
          order_num: times,
        })),
    }
  },
  'GET tovmo/order/search/index': ({ memberId }) => ({
    categorys: orderCategories(shownOrdersOf(memberId()), errandsOf(memberId())),
  }),
  'GET tovmo/order/search/searchResult': ({ data, memberId }) => {
    const { order_type, keyword = '' } = data
    // Errands are kept apart from orders and have a search and a card of their own, so one answer
    // holds either the one or the other.
    if (order_type === 'paotui') {
      return { orders: pageOf(errandsOf(memberId()).filter(errandMentions(keyword)), data).rows.map(toErrandCard) }
    }
    return { orders: pageOf(shownOrdersOf(memberId()).filter(mentions(keyword)), data).rows.map(toOrderCard) }
  },
  'GET tovmo/order/index/order': (ask) => {
    const order = askedOrder(ask)
    // Remembers the status shown here, so the next request for the bubble does not ring for the
    // same step again.
    tellNews(order)
    return {
      order: toOrder(order),
      share: toShare(order),
      config_mall: { mobile: serviceNumber },
      slides:
        statusOf(order) === 5
          ? [
              {
                thumb: banner({ title: '好评有礼', subtitle: '写评价，攒积分', thing: '🎁', tint: 'honey' }),
                wxapp_link: '/pages/diy/index?id=offers',
              },
            ]
          : [],
    }
  },
  'POST tovmo/order/index/cancel': (ask) => cancel(askedOrder(ask)),
  'POST tovmo/order/index/end': (ask) => receive(askedOrder(ask)),
  'POST tovmo/order/index/remind': (ask) => remind(askedOrder(ask)),
  'POST tovmo/order/index/delete': (ask) => remove(askedOrder(ask)),
  'POST tovmo/order/index/fan2_qrcode': (ask) => {
    const { foreignCode } = askedOrder(ask).extras
    if (!foreignCode) refuse('该订单不需要取餐码')
    // The code is not in this answer. The flag makes toExtraMembers include it the next time the
    // order is fetched.
    foreignCode.isAsked = true
    return '取餐码已更新'
  },
  'POST yinsihao/yinsihao': (ask) => {
    const { order_id, type, orderType } = ask.data
    // This request calls the id order_id. Both lookups below get it as id, with nothing else of
    // the data.
    const question = { ...ask, data: { id: order_id } }
    // The prefix keeps errand 12 apart from order 12 when the extension is worked out.
    if (orderType === 'errander') return privacyNumber(`errand${ownErrand(question).id}`)
    const order = askedOrder(question)
    const end = stepsOf(order).at(-1)!.at
    // A finished order can still be called about for one day after its last step: ended on the 1st
    // at 14:00, it is refused after 14:00 on the 2nd. A running order has no such limit.
    if (!isRunning(order) && addDays(end, 1) < now()) refuse('订单已不能使用隐私号联系', -2)
    return privacyNumber(`${order.id}${type}`)
  },
} satisfies Routes

/** One number for all: the extension says who is meant. */
function privacyNumber(who: string) {
  const extension = String(figure(who, 1000, 9999))
  const secret_mobile = '05009501888'
  // The comma is a pause in a dialling string, so the phone sends the extension after the number.
  return { data: { secret_mobile, extension, secret_all: `${secret_mobile},${extension}` } }
}

/** Who has reviewed an order can tell others about it. */
const toShare = (order: Order): OrderShare => ({
  info: {
    share_button: statusOf(order) === 5 ? (order.isReviewed ? 2 : 1) : 0,
    superRedpacket_share_status: bringsPackets(order) ? 1 : 0,
    superRedpacket: { packet_total: packetsToShare },
  },
  share_grant_days_limit: 7,
  share_grant: 10,
  grantType_cn: '积分',
  share_grant_max: 100,
})

/** The bubble over the app shows the newest order under way. */
addToGlobal(({ data, customer }) => {
  // Adds nothing unless the request asks for the bubble; an id of 0 further down means that it
  // asked and no order is under way.
  if (!data.order_remind) return {}
  const orders = shownOrdersOf(customer.id)
  // Goes over all shown orders, before one is picked, because the phone should ring for an order
  // that the bubble doesn't show too.
  orders.forEach(tellNews)
  // Takes the first match, so the newest is found only while shownOrdersOf lists newest first.
  // Unpaid orders are passed over.
  const order = orders.find((order) => order.payment && isRunning(order))
  if (!order) return { order: { id: 0 } }
  // A pickup order at status 4 waits at the counter, so the bubble carries the same code as the
  // order page.
  const waitsForCustomer = order.kind === 'pickup' && statusOf(order) === 4
  return {
    order: {
      id: order.id,
      logo: picture(order.store.picture),
      log: { title: currentStep(order).title },
      hint: waitsForCustomer ? `核销码 ${codeOf(order)}` : undefined,
    },
  }
})

onReorder((orderId, memberId) => {
  const order = findOrder(orderId)
  // Lines are given only to the member who placed the order; for anybody else it is as if the
  // order did not exist.
  return order?.memberId === memberId ? order.lines : undefined
})
