/*
 * Builds what the page of a single dish shows beyond its usual record: more pictures, a video, a
 * description and a block of reviews. The detail extends the result of toGoodsInfo, while the
 * review block is computed separately from the reviews that mention the dish.
 */
import { format } from 'date-fns'
import type { GoodsComment, GoodsCommentBlock, GoodsDetail } from '../../src/records/goods'
import { picture } from '../base/pictures'
import { picturesOf, reviewsOf } from '../reviews/reviews'
import type { Dish } from '../town/records'
import { videoOf } from '../videos/videos'
import { toGoodsInfo, type Reader } from './goods-info'
import { viewsOf } from './goods-pictures'

/**
 * Only a dish with a label gets slides, and one without content is described by its title.
 */
export function toGoodsDetail(dish: Dish, reader: Reader): GoodsDetail {
  return {
    ...toGoodsInfo(dish, reader),
    thumb_: picture(dish.picture),
    slides: dish.label ? viewsOf(dish) : [],
    video: videoOf(dish.picture.thing),
    description: `<p>${dish.content || dish.title}</p><p>下单后现做，图片仅供参考，请以实物为准。</p>`,
    unitname: '份',
  }
}

/**
 * The totals cover all reviews of the dish, though only the first three are sent along. An
 * activity of 0 does not come up here, because reviewsFor keeps only reviews that like or dislike
 * the dish.
 */
export function toCommentBlock(dish: Dish): GoodsCommentBlock {
  const reviews = reviewsFor(dish)
  return {
    total: reviews.length,
    total_has_thumb: reviews.filter((review) => picturesOf(review).length).length,
    total_activity_good: reviews.filter(({ liked }) => liked.includes(dish.id)).length,
    total_activity_bad: reviews.filter(({ disliked }) => disliked.includes(dish.id)).length,
    data: reviews.slice(0, 3).map((review): GoodsComment => ({
      avatar: picture(review.portrait),
      username: review.mobile,
      addtime_cn: format(review.at, 'yyyy-MM-dd'),
      activity: review.liked.includes(dish.id) ? 1 : review.disliked.includes(dish.id) ? 2 : 0,
      note: review.note,
      thumbs: picturesOf(review),
    })),
  }
}

/**
 * Reviews are kept by store, so those of a dish are found by its id among the liked and disliked
 * ones.
 */
export const reviewsFor = ({ id, storeId }: Dish) =>
  reviewsOf(storeId).filter(({ liked, disliked }) => [...liked, ...disliked].includes(id))
