/*
 * Answers the app's requests for top-ups: browsing goods, placing an order, listing and reading
 * orders, and changing their state. Handlers look up goods or the member's own order, leave the
 * rules to the orders module, and pass results through `toOrder`, which turns cents and dates into
 * display text. Status is worked out by `statusOf` on each read, so the list filter and the order
 * shown follow the same rule. Payment has no route here.
 */
import { format } from 'date-fns'
import type { TopUpOrder as SentOrder } from '../../src/records/top-ups'
import { refuse, type Routes } from '../ask'
import { priceText } from '../base/money'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { findTopUpGoods, topUpGoods, type TopUpGoods } from './goods'
import {
  orderTopUp,
  ownTopUp,
  payTextOf,
  statusOf,
  topUpChanges,
  topUpNumber,
  topUpsOf,
  type TopUpOrder,
} from './orders'

const thumbOf = ({ thing }: TopUpGoods) => picture({ thing, tint: 'sky' })
const clock = (time: Date) => format(time, 'yyyy-MM-dd HH:mm')

const statusTexts = { 1: '待处理', 2: '充值中', 3: '充值成功', 4: '充值失败', 5: '已退款', 6: '已取消' }

function toOrder(order: TopUpOrder): SentOrder {
  const { id, goods, option, size, account, placedAt, payment, closedAt } = order
  const status = statusOf(order)
  // A paid order that has been closed counts as refunded; one closed without payment does not.
  // This one flag drives all the refund fields below, and both log entries carry the closing time.
  const isRefunded = !!payment && !!closedAt
  // The supplier's number stays empty until the order is paid and past status 1; order 3 then gets
  // JN23757 (3 × 7919). An order neither paid nor closed reads 待支付, whatever its status number.
  return {
    id,
    order_sn: topUpNumber(order),
    jn_order_no: payment && status > 1 ? `JN${id * 7919}` : '',
    goods_id: goods.id,
    goods: { thumb: thumbOf(goods), title: goods.title },
    option: { title: option, times: size.title },
    account,
    addtime_cn: clock(placedAt),
    total_fee: priceText(size.officialPrice),
    discount_fee: priceText(size.officialPrice - size.price),
    final_fee: priceText(size.price),
    status,
    status_all: { text: payment || closedAt ? statusTexts[status] : '待支付' },
    is_pay: payment ? 1 : 0,
    refund_status: isRefunded ? 1 : 0,
    pay_type_all: { text: payTextOf(order) },
    refund: { title: isRefunded ? '退款成功' : '' },
    refund_logs: isRefunded
      ? ['提交退款申请', '退款成功'].map((title) => ({ title, addtime_cn: clock(closedAt) }))
      : [],
    refund_channel_all: { text: isRefunded ? '退回账户余额' : '' },
    refund_account: '',
  }
}

export default {
  'GET jianniu/goods/index': () => ({
    allcategory: [...new Set(topUpGoods.map(({ category }) => category))].map((title) => {
      // Categories keep the order in which they first appear in the goods, since a Set remembers
      // insertion order.
      const goods = topUpGoods.filter(({ category }) => category === title)
      const rows = goods.map((one) => ({ id: one.id, thumb: thumbOf(one), title: one.title }))
      return { title, total: goods.length, goods: rows }
    }),
  }),

  'GET jianniu/goods/detail': ({ data }) => {
    const goods = findTopUpGoods(data.id) ?? refuse('商品已下架')
    return {
      goods: {
        id: goods.id,
        title: goods.title,
        title_desc: goods.about,
        thumb: thumbOf(goods),
        sailed: goods.sold,
        options: goods.options.map(({ id, title, sizes }) => ({
          id,
          title,
          child: sizes.map((size) => ({
            id: size.id,
            times: size.title,
            price: priceText(size.price),
            official_price: priceText(size.officialPrice),
          })),
        })),
        account_placeholder: goods.account,
        content: '<p>1. 请仔细核对充值号码，充值成功后无法退款。</p><p>2. 充值失败可以取消订单，金额退回余额。</p>',
      },
    }
  },

  'POST jianniu/order/submit': ({ data, memberId }) => {
    const goods = findTopUpGoods(data.goods_id) ?? refuse('商品已下架')
    return orderTopUp(memberId(), goods, Number(data.option_id), (data.account ?? '').trim()).id
  },

  'GET jianniu/order/index': ({ data, memberId }) => {
    // A missing or non-numeric status becomes NaN and 0 stays 0; both are falsy, so the whole list
    // is returned. Filtering comes before paging, so that pages are cut from matching orders only.
    const status = Number(data.status)
    const rows = topUpsOf(memberId()).filter((order) => !status || statusOf(order) === status)
    return { orders: pageOf(rows, data).rows.map(toOrder) }
  },
  'GET jianniu/order/detail': ({ data, memberId }) => ({ order: toOrder(ownTopUp(memberId(), data.id)) }),
  'GET jianniu/order/refund': ({ data, memberId }) => {
    const order = toOrder(ownTopUp(memberId(), data.id))
    return order.refund_status ? { order } : refuse('该订单没有退款')
  },
  'POST jianniu/order/status': ({ data, memberId }) => {
    const order = ownTopUp(memberId(), data.id)
    const { type = '' } = data
    // Only own keys of `topUpChanges` count; an inherited name such as "toString" is refused
    // instead of being called.
    return Object.hasOwn(topUpChanges, type) ? topUpChanges[type]!(order) : refuse('暂不支持该操作')
  },
} satisfies Routes
