import { figure } from '../town/figure'
import type { Dish, Store } from '../town/records'
import { dishesOf } from '../town/town'

/** A quarter less, in whole tenths of a yuan. */
const sharedPrice = (price: number) => Math.floor((price * 0.75) / 10) * 10

/** What it costs who buys it alone. */
export const priceAlone = ({ price, promotion }: Dish): number =>
  promotion?.kind === 'special' ? promotion.price : price

/**
 * A dish as it is sold to neighbours who buy together: larger sizes save as much as the first one, and no other offer
 * makes it cheaper still. Who buys it alone pays the price of the first size, whatever is picked.
 */
export function asGroupMeal(dish: Dish, isAlone = false): Dish {
  const price = isAlone ? priceAlone(dish) : sharedPrice(priceAlone(dish))
  const priced = (larger: number) => (isAlone ? price : larger - dish.price + price)
  const added = (price: number) => (isAlone ? 0 : price)
  return {
    ...dish,
    price,
    oldPrice: 0,
    dineInPrice: 0,
    memberPrice: 0,
    cardPrice: 0,
    sailed: Math.floor(dish.sailed / 4),
    promotion: undefined,
    leastUnits: 1,
    options: dish.options.map((option) => ({ ...option, price: priced(option.price), memberPrice: 0, dineInPrice: 0 })),
    extras: dish.extras.map((extra) => ({ ...extra, price: added(extra.price) })),
    parts: dish.parts.map((part) => ({
      ...part,
      options: part.options.map((option) => ({
        ...option,
        price: part.kind === 'base' ? priced(option.price) : added(option.price),
      })),
    })),
  }
}

/** The channel of stores that cook. */
export const food = 1

/** Neighbours eat together what a store cooks and brings at once. */
export const sellsToGroups = ({ categoryIds, offersDelivery, terms }: Store): boolean =>
  categoryIds.includes(food) && offersDelivery && terms.delivers !== 'booked'

/** What a store sells to groups, at their price, best sellers first. */
export const groupMealsOf = (store: Store): Dish[] =>
  sellsToGroups(store)
    ? dishesOf(store.id)
        .filter(({ notDeliveredAlone }) => !notDeliveredAlone)
        .sort((one, other) => other.sailed - one.sailed)
        .slice(0, 8)
        .map((dish) => asGroupMeal(dish))
    : []

/** How many it takes to buy together at a store, and how many can. */
export function sizesAt({ title }: Store): { least: number; most: number } {
  const least = figure(title, 2, 3)
  return { least, most: figure(title, least, 5) }
}
