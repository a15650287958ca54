/*
 * Turns an order of the order book into the record that the order pages show. The status is worked
 * out once, and the wording, the expiry date and the code all follow from it. The tags of the
 * kinds are kept here as well and are shared with the list of favourites through kindTag.
 */
import { format } from 'date-fns'
import type { DealKind, DealOrder as ShownOrder, DealTag } from '../../src/records/deals'
import { priceText, yuan } from '../base/money'
import { picture } from '../base/pictures'
import { titleOf } from '../pay/ways'
import { goodUntil, statusOf, type Status } from './deal-orders'
import type { DealOrder } from './order-book'

const kinds: Record<DealKind, DealTag> = {
  kanjia: { text: '砍价', css1: 'warning' },
  pintuan: { text: '拼团', css1: 'primary' },
  seckill: { text: '抢购', css1: 'error' },
}
export const kindTag = (kind: DealKind): DealTag => kinds[kind]

/**
 * Status has no 4, so there is none here; the Record type demands a text for each status that
 * exists.
 */
const statuses: Record<Status, string> = {
  1: '待付款',
  2: '待成团',
  3: '待使用',
  5: '待评价',
  6: '已完成',
  7: '已取消',
}

const clock = (at: Date | undefined) => (at ? format(at, 'yyyy-MM-dd HH:mm') : '')

export function toShownOrder(order: DealOrder): ShownOrder {
  const { id, deal, payment, placedAt, closed } = order
  const status = statusOf(order)
  // A cancelled order tells its own reason if it was closed with one, such as '已过期，已退款'; otherwise
  // it falls back to the general text.
  const text = (status === 7 && closed?.because) || statuses[status]
  // True for 3, 5 and 6: paid, not waiting for a team and not cancelled.
  const isUsable = status >= 3 && status < 7
  // The order number is the time of placing plus the last four digits of the id, so 12345 adds
  // 2345. goodUntil needs a payment, and statusOf gives 3 only to paid orders.
  return {
    id,
    ordersn: format(placedAt, 'yyyyMMddHHmmss') + String(id).slice(-4),
    sid: deal.store.id,
    store: { title: deal.store.title },
    goods_id: deal.id,
    // Stands beside the sum of the order, so it is that of all pieces, too.
    goods: { id: deal.id, name: deal.title, thumb: picture(deal.picture), oldprice: yuan(deal.oldPrice * order.num) },
    order_type: deal.kind,
    order_type_all: kindTag(deal.kind),
    status,
    status_cn: status === 3 ? `${text} · 有效期至${format(goodUntil(order)!, 'M月d日')}` : text,
    status_all: { text },
    is_pay: payment ? 1 : 0,
    pay_type_cn: payment ? titleOf(payment.way) : '',
    final_fee: priceText(order.fee),
    num: order.num,
    // Nobody redeems what is not to be had yet.
    code: isUsable ? order.code : '',
    qrcode: isUsable ? order.code : '',
    addtime_cn: clock(placedAt),
    paytime_cn: clock(payment?.at),
    buyremark: order.note,
    team_id: order.teamId,
  }
}
