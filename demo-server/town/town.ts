import type { Category, Dish, Store } from './records'
import { openShop } from './shop'
import { shops } from './shops'

const chains = [...new Set(shops.flatMap(({ chain }) => chain ?? []))]
const openShops = shops.map((shop, index) => openShop(shop, index + 1, shop.chain ? chains.indexOf(shop.chain) + 1 : 0))

const shopById = new Map(openShops.map((shop) => [shop.store.id, shop]))
const dishById = new Map(openShops.flatMap(({ dishes }) => dishes.map((dish) => [dish.id, dish])))

/** Ids come from the app as text as well. */
type Id = number | string | undefined

export const stores: Store[] = openShops.map(({ store }) => store)

export function storeOf(id: Id): Store | undefined {
  return shopById.get(Number(id))?.store
}

/** In the order of the menu; a child category follows its parent. */
export function categoriesOf(storeId: Id): Category[] {
  return shopById.get(Number(storeId))?.categories ?? []
}

/** In the order of the menu. */
export function dishesOf(storeId: Id): Dish[] {
  return shopById.get(Number(storeId))?.dishes ?? []
}

export function dishOf(id: Id): Dish | undefined {
  return dishById.get(Number(id))
}

export function isOpen(store: Store, at: Date): boolean {
  const minute = at.getHours() * 60 + at.getMinutes()
  const yesterdays = minute + 24 * 60
  return (
    !store.isResting && store.hours.some(([from, to]) => [minute, yesterdays].some((time) => from <= time && time < to))
  )
}
