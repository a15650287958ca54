/*
 * Serves the form for rating an order and takes in what is sent from it. Both routes find the
 * order, look for a review already tied to it and pass `checkOpen` before going on. The first
 * returns the goods with earlier verdicts filled in; the second checks the stars, then changes the
 * existing review or creates one through `reviewOrder`. The app knows goods by their position in
 * the order, so both routes must number the lines alike.
 */
import { num, same } from '../../src/common/utils/values'
import type { RatedGoods, RatingPhoto } from '../../src/records/reviews'
import { refuse, type Routes } from '../ask'
import { now, timestamp } from '../base/clock'
import { askedOrder } from '../orders/asked'
import { arrivalOf } from '../orders/guarantee'
import { deliveryTitleOf, orderTypeOf } from '../orders/order-reply'
import type { Order } from '../orders/orders'
import { riderOf } from '../orders/riders'
import { picture } from '../base/pictures'
import { sentList } from '../base/sent'
import { sentPictures, uploadAddress } from '../base/uploads'
import { reviewOrder } from './own-reviews'
import { reviewsBy, type Review } from './reviews'

/**
 * Undefined means that the member has not rated this order yet.
 */
const reviewOf = ({ id, memberId }: Order): Review | undefined =>
  reviewsBy(memberId).find(({ orderId }) => orderId === id)

/** Once it is there, and until the store has answered to what was written. */
function checkOpen(order: Order, review: Review | undefined): void {
  if (!arrivalOf(order)) refuse('订单完成后才能评价')
  if (review?.reply) refuse('商家已回复，评价不能再修改')
}

/**
 * Whole stars from 0 to 5: 4.7 becomes 4, 9 becomes 5 and -2 becomes 0, which the post route
 * refuses for goods.
 */
const stars = (score: string | undefined) => Math.min(5, Math.max(0, Math.trunc(num(score))))

export default {
  'GET tovmo/order/comment/index': (ask) => {
    const order = askedOrder(ask)
    const { store, kind, lines } = order
    const review = reviewOf(order)
    checkOpen(order, review)
    return {
      order: {
        order_type: orderTypeOf(order),
        delivery_title: deliveryTitleOf(order),
        endtime: timestamp(arrivalOf(order)),
      },
      store: { logo: picture(store.picture), title: store.title },
      goods: lines.map(({ dishId, picture: thing, title }, index) => ({
        id: index + 1,
        thumb: picture(thing),
        goods_title: title,
        activity: review?.liked.includes(dishId) ? 1 : review?.disliked.includes(dishId) ? 2 : 0,
      })),
      deliveryer: kind === 'delivery' ? { avatar: picture(riderOf(order).portrait) } : undefined,
      comment: review && {
        id: review.id,
        delivery_service: review.deliveryStars,
        goods_quality: review.goodsStars,
        note: review.note,
        thumbs: review.photos.map((filename) => ({ url: uploadAddress(filename), filename })),
      },
    }
  },

  'POST tovmo/order/comment/post': (ask) => {
    const { data } = ask
    const order = askedOrder(ask)
    const review = reviewOf(order)
    checkOpen(order, review)
    const [goodsStars, deliveryStars] = [stars(data.goods_quality), stars(data.deliverScore)]
    if (!goodsStars) refuse('请您对商家/商品进行评价')
    if (order.kind === 'delivery' && !deliveryStars) refuse('请您对骑手进行评价')

    const goods = sentList<RatedGoods>(data.goods)
    // Position 1 is the first line. With `{ id: 2, activity: 1 }` sent, `judged(1)` yields the
    // second line's dish and `judged(2)` leaves it out.
    const judged = (verdict: 1 | 2) =>
      order.lines
        .filter((_, index) => goods.some(({ id, activity }) => same(id, index + 1) && same(activity, verdict)))
        .map(({ dishId }) => dishId)
    const opinion = {
      goodsStars,
      deliveryStars,
      note: (data.note ?? '').trim().slice(0, 500),
      liked: judged(1),
      disliked: judged(2),
      photos: sentPictures(sentList<RatingPhoto>(data.thumbs)),
    }
    // Changing the stored object in place keeps its id, date and `pictures`. A new review gets the
    // present time instead of the default that `reviewOrder` derives from the order.
    if (review) Object.assign(review, opinion)
    else reviewOrder(order, { ...opinion, at: now() })
    return '评价成功，感谢您的反馈'
  },
} satisfies Routes
