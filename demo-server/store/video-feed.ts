import type { GoodsVideoItem } from '../../src/records/goods'
import { picture } from '../base/pictures'
import type { Dish } from '../town/records'
import { dishesOf } from '../town/town'
import { videoOf } from '../videos/videos'
import { viewsOf } from './goods-pictures'

/** The goods that the feed was opened for, and after it what the store sells most; none of them twice. */
export function videoFeed(first: Dish): { videoList: GoodsVideoItem[]; goodsIndex: number } {
  const others = dishesOf(first.storeId)
    .filter((dish) => dish !== first)
    .sort((one, other) => other.sailed - one.sailed)
  return { videoList: [first, ...others.slice(0, 11)].map(toVideoItem), goodsIndex: 0 }
}

/** Moving pictures where there are some, several still ones for dishes with a story, else one. */
function toVideoItem(dish: Dish): GoodsVideoItem {
  const url = videoOf(dish.picture.thing)
  return {
    id: dish.id,
    showType: url ? 'video' : dish.recommendReason ? 'slides' : 'thumb',
    url,
    objectFit: 'cover',
    slides: viewsOf(dish),
    thumb: picture(dish.picture),
  }
}
