/*
 * Builds the parts of the dish page for group meals: the dish at both prices, the store's other
 * offers and a summary of its reviews. Prices go from cents to yuan here.
 */
import { format } from 'date-fns'
import type { GroupMealDish, GroupMealDishReply } from '../../src/records/group-meals'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { reviewsFor, toCommentBlock, toGoodsDetail } from '../store/goods-detail'
import type { Dish, Store } from '../town/records'
import { asGroupMeal, groupMealsOf, priceAlone, sizesAt } from './dishes'

export function toGroupMealDish(dish: Dish, store: Store, customerId: string): GroupMealDish {
  // The price alone must come from the original dish, since the shared copy has lost its
  // promotion. A dish of 1990 on special at 1590 costs 1590 alone and 1190 together: three
  // quarters are 1192.5, cut to whole tens.
  const shared = asGroupMeal(dish)
  const { least, most } = sizesAt(store)
  return {
    ...toGoodsDetail(shared, { customerId }),
    discount_price: yuan(shared.price),
    now_price: yuan(priceAlone(dish)),
    person_min: least,
    person_max: most,
  }
}

/** The other dishes that the store sells to groups. */
export const toOffers = (store: Store): GroupMealDishReply['allgoods'] =>
  groupMealsOf(store).map(({ id, title, picture: thing, price, sailed }) => ({
    id,
    title,
    thumb: picture(thing),
    price: yuan(price),
    discount_price: yuan(price),
    sailed,
  }))

/**
 * Without reviews good_percent stays 0 instead of dividing by zero; 45 good ones of 60 give 75.
 */
export function toOpinions(dish: Dish): GroupMealDishReply['comment'] {
  const { total, total_has_thumb, total_activity_good, total_activity_bad } = toCommentBlock(dish)
  return {
    total_has_thumb,
    total_activity_good,
    total_activity_bad,
    good_percent: Number(total) && Math.round((Number(total_activity_good) / Number(total)) * 100),
    data: reviewsFor(dish)
      .slice(0, 3)
      .map(({ portrait, mobile, at, note, goodsStars }) => ({
        avatar: picture(portrait),
        username: mobile,
        goods_quality: goodsStars,
        addtime_cn: format(at, 'yyyy-MM-dd'),
        note,
      })),
  }
}
