/*
 * Stores a member's opinion of an order as a review, and shapes stored reviews for the member's
 * own list. Writing marks the order as reviewed and hands values with defaults to `addReview`;
 * reading looks up the store again for its title and logo and works out the reply time from the
 * review's own time.
 */
import { addHours, format } from 'date-fns'
import type { OwnReview } from '../../src/records/reviews'
import { timestamp } from '../base/clock'
import { findMember, masked } from '../people/members'
import type { Order } from '../orders/orders'
import { picture } from '../base/pictures'
import { storeOf } from '../town/town'
import { addReview, likedIn, picturesOf, repliedAt, type Review } from './reviews'

/**
 * Leaves out store, member and order, which come from the order itself.
 */
type Opinion = Pick<
  Review,
  'at' | 'goodsStars' | 'deliveryStars' | 'note' | 'liked' | 'disliked' | 'pictures' | 'photos'
>

/** What a member thinks of an order. Who says nothing else is content, an hour after it was placed. */
export function reviewOrder(order: Order, opinion: Partial<Opinion>): Review {
  const { mobile, portrait } = findMember(order.memberId)!
  order.isReviewed = true
  // `opinion` is spread last, so a given field replaces its default: with only `goodsStars: 4`,
  // the delivery keeps 5 stars and the ordered dishes count as liked.
  return addReview({
    storeId: order.store.id,
    memberId: order.memberId,
    orderId: order.id,
    mobile: masked(mobile) || '匿名用户',
    portrait,
    at: addHours(order.placedAt, 1),
    goodsStars: 5,
    deliveryStars: 5,
    note: '',
    liked: order.lines.map(({ dishId }) => dishId),
    disliked: [],
    pictures: [],
    ...opinion,
  })
}

export function toOwnReview(review: Review): OwnReview {
  const { id, orderId, storeId, goodsStars, deliveryStars, note, reply } = review
  const store = storeOf(storeId)!
  return {
    id,
    oid: orderId,
    sid: storeId,
    logo: picture(store.picture),
    title: store.title,
    addtime_cn: format(review.at, 'yyyy-MM-dd HH:mm'),
    goods_quality: goodsStars,
    delivery_service: deliveryStars,
    note,
    thumbs: picturesOf(review),
    good_cn: likedIn(review).join('、'),
    replytime: reply ? timestamp(repliedAt(review)) : 0,
    replytime_cn: reply && format(repliedAt(review), 'yyyy-MM-dd HH:mm'),
    reply,
    // What the store has answered to stays as it is.
    can_update: reply ? 0 : 1,
  }
}
