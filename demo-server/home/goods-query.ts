import { now } from '../base/clock'
import type { Point } from '../town/areas'
import type { Dish } from '../town/records'
import { dishesOf } from '../town/town'
import { queryStores } from './store-query'

export interface GoodsFilter {
  position?: Point
  /** Only stores of these channels. */
  channelIds?: number[]
  /** At most so many of each store, so that one large shop does not fill the list. */
  perStore?: number
  isBestSeller?: boolean
  /** What a store is known for. */
  isSignature?: boolean
  isLiked?: boolean
}

/** What can be ordered around a customer, always in the same order: best sellers first, closed stores left out. */
export function queryGoods({ position, channelIds, perStore = Infinity, ...wanted }: GoodsFilter = {}): Dish[] {
  return queryStores({ position, openAt: now() })
    .filter(({ categoryIds }) => !channelIds || channelIds.some((id) => categoryIds.includes(id)))
    .flatMap((store) =>
      dishesOf(store.id)
        .filter((dish) => matches(dish, wanted))
        .sort(bySales)
        .slice(0, perStore),
    )
    .sort(bySales)
}

const bySales = (one: Dish, other: Dish) => other.sailed - one.sailed || one.id - other.id

const matches = (
  { stock, notDeliveredAlone, sailed, likes, label }: Dish,
  { isBestSeller, isSignature, isLiked }: Pick<GoodsFilter, 'isBestSeller' | 'isSignature' | 'isLiked'>,
) =>
  stock !== 0 &&
  !notDeliveredAlone &&
  (!isBestSeller || sailed >= 600) &&
  (!isSignature || label === '招牌') &&
  (!isLiked || likes >= 150)
