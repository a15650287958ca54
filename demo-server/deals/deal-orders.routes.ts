/*
 * Lets members list, open, cancel and rate their own orders. Each order is looked up among those
 * of the asking member, so somebody else's is refused like one that does not exist. What may be
 * done depends on statusOf, which is checked before anything is changed.
 */
import { isOn, num } from '../../src/common/utils/values'
import type { RatingTags } from '../../src/records/deals'
import type { RatingPhoto } from '../../src/records/reviews'
import { refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { pageOf } from '../base/paging'
import { sentList } from '../base/sent'
import { sentPictures } from '../base/uploads'
import { toShownOrder } from './deal-order-rows'
import { dealOrdersOf, ownDealOrder, statusOf } from './deal-orders'
import { rateDeal, ratingTags } from './opinions'
import type { DealOrder } from './order-book'

/**
 * Both opening the form and sending it pass through here, so a rating needs status 5 each time:
 * redeemed and not yet rated.
 */
function orderToRate({ data, memberId }: Ask): DealOrder {
  const order = ownDealOrder(memberId(), data.order_id)
  if (statusOf(order) !== 5) refuse(order.isRated ? '您已经评价过了' : '到店使用后才能评价')
  return order
}

export default {
  'GET gohome/order/list': ({ data, memberId }) => {
    const wanted = Number(data.status)
    // A missing status becomes NaN, and the negated comparison then lets all orders through, as it
    // does for 0 and -1.
    const orders = dealOrdersOf(memberId()).filter((order) => !(wanted > 0) || statusOf(order) === wanted)
    return { records: pageOf(orders, data).rows.map(toShownOrder) }
  },
  'GET gohome/order/detail': ({ data, memberId }) => {
    const order = ownDealOrder(memberId(), data.id)
    // Showing a usable code starts the two minutes after which statusOf counts it as scanned. Only
    // the first showing sets the time, so opening the page again does not put it off.
    if (statusOf(order) === 3) order.shownAt ??= now()
    return { order: toShownOrder(order) }
  },
  'POST gohome/order/cancel': ({ data, memberId }) => {
    const order = ownDealOrder(memberId(), data.id)
    if (statusOf(order) !== 1) refuse('订单已支付或已取消，不能再取消')
    order.closed = { because: '已取消' }
    return '取消成功'
  },

  'GET gohome/comment/comment': (ask) => ({ order: toShownOrder(orderToRate(ask)), goods_tags: ratingTags() }),
  'POST gohome/comment/comment': (ask) => {
    const { data, memberId } = ask
    const order = orderToRate(ask)
    const stars = Math.trunc(num(data.goods_quality))
    // Written as a negation so that NaN is refused, too.
    if (!(stars >= 1 && stars <= 5)) refuse('请对商品质量进行评分')
    const chosen = sentList<NonNullable<RatingTags['tags']>[number]>(data.tags).filter(({ active }) => isOn(active))
    // Picks from the tags offered for this number of stars, so a title that is not among them is
    // dropped.
    const known = (ratingTags()[stars]?.tags ?? []).filter(({ title }) => chosen.some((tag) => tag.title === title))
    // From here on statusOf answers 6, and orderToRate refuses a second rating.
    order.isRated = true
    rateDeal({
      deal: order.deal,
      memberId: memberId(),
      stars,
      note: [known.map(({ title }) => title).join('、'), (data.note ?? '').trim().slice(0, 500)]
        .filter(Boolean)
        .join('。'),
      photos: sentPictures(sentList<RatingPhoto>(data.thumbs)),
    })
    return '评价成功，感谢您的反馈'
  },
} satisfies Routes
