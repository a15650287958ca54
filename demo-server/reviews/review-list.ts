/*
 * Filters a store's reviews for the list, sums them up in figures and shapes single reviews for
 * the app. The tests in `kinds` decide both what a tab lists and what its count says, so the two
 * agree as long as both go through them. Reviews come from `reviewsOf` and keep its order.
 */
import { format } from 'date-fns'
import type { CommentStat, StoreComment } from '../../src/records/reviews'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import type { Store } from '../town/records'
import { stores } from '../town/town'
import { likedIn, picturesOf, reviewsOf, type Review } from './reviews'

/**
 * The three star ranges leave no gap and do not overlap, so good, middle and bad add up to all.
 */
const kinds = {
  all: () => true,
  good: ({ goodsStars }: Review) => goodsStars > 3,
  middle: ({ goodsStars }: Review) => goodsStars === 3,
  bad: ({ goodsStars }: Review) => goodsStars < 3,
}
/** In the order of the tabs. */
export const kindNames = ['all', 'good', 'middle', 'bad'] as const
export type ReviewKind = (typeof kindNames)[number]

export const findReviews = (store: Store, kind: ReviewKind, mustHaveText: boolean): Review[] =>
  reviewsOf(store.id).filter((review) => kinds[kind](review) && (!mustHaveText || review.note))

export function toCommentStat(store: Store): CommentStat {
  const reviews = reviewsOf(store.id)
  const count = (kind: ReviewKind) => reviews.filter(kinds[kind]).length
  // One decimal: 5, 4 and 4 stars give 13 / 3, times 10 rounded to 43, so 4.3. An empty list
  // divides by 1 and yields 0.
  const average = (stars: (review: Review) => number, of = reviews) =>
    Math.round((sum(of, stars) / (of.length || 1)) * 10) / 10
  const percent = (part: number, whole: number) => Math.round((part / (whole || 1)) * 100)
  // Reviews with 0 delivery stars had no delivery to judge and would pull the average down.
  const delivered = reviews.filter(({ deliveryStars }) => deliveryStars)
  return {
    score: store.score,
    more_than: percent(stores.filter(({ score }) => score < store.score).length, stores.length),
    goods_quality: average(({ goodsStars }) => goodsStars),
    delivery_service: average(({ deliveryStars }) => deliveryStars, delivered),
    delivery_service_percent: percent(
      delivered.filter(({ deliveryStars }) => deliveryStars > 3).length,
      delivered.length,
    ),
    all: count('all'),
    good: count('good'),
    middle: count('middle'),
    bad: count('bad'),
  }
}

/**
 * The index is the number of stars; 0 gives an empty word.
 */
const words = ['', '很差', '较差', '一般', '满意', '非常满意']

export const toStoreComment = (review: Review): StoreComment => ({
  id: review.id,
  avatar: picture(review.portrait),
  mobile: review.mobile,
  addtime: format(review.at, 'yyyy-MM-dd HH:mm'),
  delivery_service_cn: words[review.deliveryStars] ?? '',
  goods_quality_cn: words[review.goodsStars] ?? '',
  note: review.note,
  data: { good: likedIn(review) },
  thumbs: picturesOf(review),
  thumb_span: 4,
  reply: review.reply,
})
