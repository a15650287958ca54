import type { GroupMealOrder } from '../../src/records/group-meals'
import { now } from '../base/clock'
import { queryStores } from '../home/store-query'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { portraits } from '../reviews/reviews'
import { kilometresBetween, townCentre, type Point } from '../town/areas'
import { figure } from '../town/figure'
import type { Dish, Store } from '../town/records'
import { dishesOf } from '../town/town'

/** The channel of stores that cook. */
const food = 1

/** The group meals of the stores around a customer, nearest first; or those that ended before them. */
export function mealsAround(position: Point = townCentre, hasEnded = false): GroupMealOrder[] {
  return queryStores({ position, channelId: food, openAt: now(), condition: { order: 'distance' } }).map((store) => ({
    ...gather(store, hasEnded),
    store: {
      logo: picture(store.picture),
      title: store.title,
      score: store.score,
      delivery_time: store.deliveryMinutes,
      distance: kilometresBetween(position, store),
    },
    goods: setMealsOf(store).map((dish) => ({
      goods_id: dish.id,
      thumb: picture(dish.picture),
      title: dish.title,
      discount_price: yuan(sharedPrice(dish)),
      sailed: Math.floor(dish.sailed / 4),
    })),
  }))
}

/** Neighbours gather at a store by the clock: when their time is up, the next ones begin. */
function gather({ id, title }: Store, hasEnded: boolean): Omit<GroupMealOrder, 'store' | 'goods'> {
  const seconds = figure(title, 15, 50) * 60
  const rounds = now().getTime() / 1000 / seconds
  const round = Math.floor(rounds) - Number(hasEnded)
  const personMin = figure(title, 2, 4)
  const joined = hasEnded ? personMin : 1 + Math.floor((rounds - round) * (personMin - 1))
  const first = figure(`${title}${round}`, 0, portraits.length - 1)
  return {
    id: `${id}-${round}`,
    status: hasEnded ? 2 : 1,
    timestamp: hasEnded ? 0 : Math.ceil((round + 1 - rounds) * seconds),
    members: [...portraits.slice(first), ...portraits].slice(0, joined).map((face) => ({ avatar: picture(face) })),
  }
}

/** Some stores have one dish for groups, most have two. */
const setMealsOf = ({ id, title }: Store): Dish[] =>
  dishesOf(id)
    .filter(({ stock, notDeliveredAlone }) => stock !== 0 && !notDeliveredAlone)
    .sort((one, other) => other.sailed - one.sailed)
    .slice(0, Math.min(2, figure(title, 1, 4)))

/** A quarter less, in whole tenths of a yuan. */
const sharedPrice = ({ price }: Dish) => Math.floor((price * 0.75) / 10) * 10
