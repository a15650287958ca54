/*
 * Searches group meals by store or by dish, and fills the page that a customer sees before
 * searching. Both ways start from `storesAbout`, which keeps the stores that sell to groups; the
 * rows are then sorted, cut to the page asked for and put into the app's form. `memory` is shared
 * state: `search` writes to it, `searchStart` reads it, and a route elsewhere clears it for one
 * customer.
 */
import type { FeatureNames, GroupMealFoundStore, GroupMealSearchReply } from '../../src/records/group-meals'
import type { GoodsListItem } from '../../src/records/store-list'
import type { SearchStart } from '../../src/records/store-search'
import { toQuery } from '../../src/common/utils/urls'
import type { Ask } from '../ask'
import { yuan } from '../base/money'
import { filterIn, pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { toGoodsListItem } from '../home/goods-row'
import { searchMemory } from '../home/search-history'
import { queryStores } from '../home/store-query'
import { toStoreListItem, type Viewer } from '../home/store-row'
import type { Point } from '../town/areas'
import type { Dish, Store } from '../town/records'
import { dishOf } from '../town/town'
import { food, groupMealsOf, priceAlone, sellsToGroups } from './dishes'
import { toGroupMealStore } from './group-reply'

/** What customers have searched for among group meals. */
export const memory = searchMemory()

export const names: FeatureNames = { pinhaofan: '拼好饭' }

const storesAbout = (keyword?: string, position?: Point): Store[] =>
  queryStores({ position, channelId: food, keyword }).filter(sellsToGroups)

/**
 * Needs a store with at least one group meal, as reading `id` of a missing first dish would throw.
 * Pass only stores that `storesAbout` has let through.
 */
const linkTo = (store: Store) =>
  `/plugin/pages/pinhaofan/goodsDetail?${toQuery({ sid: store.id, id: groupMealsOf(store)[0]!.id })}`

export function searchStart({ position, customer }: Ask): SearchStart & { diytext: FeatureNames } {
  const stores = storesAbout('', position).map((store) => ({
    title: store.title,
    logo: picture(store.picture),
    url: linkTo(store),
  }))
  // Both lists are cut from one result, so they do not overlap; with six stores or fewer the
  // second is empty.
  return {
    hotStores: stores.slice(0, 6),
    recommendStores: stores.slice(6, 10),
    searchHistorys: memory.searchedBy(customer.id),
    diytext: names,
  }
}

export function search(
  ask: Ask<{ keyword: string; mode: string; condition: string; page: number; psize: number }>,
): GroupMealSearchReply {
  const { data, customer, position } = ask
  const keyword = data.keyword?.trim() ?? ''
  // Only the first page counts as a search, so that turning to further pages does not record the
  // keyword again.
  if (Number(data.page) === 1) memory.remember(customer.id, keyword)
  // Each mode has its own orders: `price` sorts dishes, but has no measure for stores. Without a
  // measure the rows stay as they were found.
  const { order = '' } = filterIn<{ order: string }>(data.condition)
  const records =
    data.mode === 'store'
      ? pageOf(sorted(storesAbout(keyword, position), storeOrders[order]), data).rows.map(toFoundStore(position))
      : pageOf(sorted(goodsAbout(keyword, position), goodsOrders[order]), data).rows.map(toGoodsRow(ask))
  // Goes by the page, not by the whole result: whenever `records` is empty, up to three stores are
  // suggested instead.
  const others = records.length ? [] : storesAbout('', position).slice(0, 3)
  return {
    records,
    recommend_stores: others.map((store) => ({ ...toStoreListItem(store, ask), url: linkTo(store) })),
  }
}

/** The least comes first. */
type Measure<Row> = (row: Row) => number
const storeOrders: Record<string, Measure<Store>> = {
  // Negative, so that the most sold come first: 300 and 20 become -300 and -20.
  sailed: ({ sailed }) => -sailed,
  delivery_time: ({ deliveryMinutes }) => deliveryMinutes,
}
const goodsOrders: Record<string, Measure<Dish>> = {
  sailed: ({ sailed }) => -sailed,
  price: ({ price }) => price,
}
/**
 * Sorts a copy, because `sort` would change the caller's list. Rows with equal measures keep their
 * order, so what the query put first stays first among them.
 */
const sorted = <Row>(rows: Row[], measure?: Measure<Row>): Row[] =>
  measure ? [...rows].sort((one, other) => measure(one) - measure(other)) : rows

/**
 * The stores are fetched without the keyword, since a dish may match where its store does not. A
 * store whose title matches brings in all its group meals, and an empty keyword matches
 * everything.
 */
const goodsAbout = (keyword: string, position?: Point): Dish[] =>
  storesAbout('', position)
    .flatMap((store) => groupMealsOf(store).map((dish) => ({ store, dish })))
    .filter(({ store, dish }) => dish.title.includes(keyword) || store.title.includes(keyword))
    .map(({ dish }) => dish)

/**
 * Takes the viewer first, so that the result can be handed to `map`. `old_price` must stay below
 * the spread to win over a value from the common row.
 */
export const toGoodsRow =
  (viewer: Viewer) =>
  (dish: Dish): GoodsListItem => ({
    ...toGoodsListItem(dish, viewer),
    old_price: yuan(priceAlone(dishOf(dish.id)!)),
    goodsType: 1,
  })

/**
 * Shows at most four dishes, in the order in which `groupMealsOf` gives them.
 */
const toFoundStore =
  (position?: Point) =>
  (store: Store): GroupMealFoundStore => ({
    id: store.id,
    url: linkTo(store),
    ...toGroupMealStore(store, position),
    hot_goods: groupMealsOf(store)
      .slice(0, 4)
      .map(({ id, title, picture: thing, price, sailed }) => ({
        id,
        title,
        thumb: picture(thing),
        discount_price: yuan(price),
        sailed,
      })),
  })
