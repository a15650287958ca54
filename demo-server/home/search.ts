/*
 * Answers the search page before and after a word is typed. A search trims the word, remembers it
 * for the customer, finds stores through queryStores and turns each into a list row with its
 * matching dishes. When nothing is found, the first three stores near the customer are suggested
 * instead.
 */
import type { SearchResult, SearchStart } from '../../src/records/store-search'
import type { Ask } from '../ask'
import { picture } from '../base/pictures'
import { servingAreas } from '../town/serving-areas'
import { toGoodsInfo } from '../store/goods-info'
import type { Store } from '../town/records'
import { dishesOf } from '../town/town'
import { remember, searchedBy } from './search-history'
import { queryStores } from './store-query'
import { toStoreListItem } from './store-row'

const hotWords = ['牛肉粉', '奶茶', '生日蛋糕', '烧烤', '感冒药', '水果']

/** What stands on the search page before anything is typed. */
export function searchStart(ask: Ask): SearchStart {
  servingAreas(ask)
  return {
    hotStores: hotWords.map((word) => ({ title: word, url: `/core/pages/home/searchResult?keyword=${word}` })),
    searchHistorys: searchedBy(ask.customer.id),
    recommendStores: queryStores({ position: ask.position })
      .slice(0, 4)
      .map(({ id, title, picture: logo }) => ({
        title,
        logo: picture(logo),
        url: `/core/pages/store/goods?sid=${id}`,
      })),
  }
}

export function search(ask: Ask<{ key: string }>): SearchResult {
  // Stands before remember, so that a throw here would leave the history untouched.
  servingAreas(ask)
  const { position, customer, data } = ask
  const keyword = data.key?.trim() ?? ''
  remember(customer.id, keyword)
  // queryStores takes an empty keyword as no filter and would return every serving store, so a
  // blank search must not reach it.
  const found = keyword ? queryStores({ position, keyword }) : []
  return {
    stores: found.map((store) => {
      const goods = goodsAbout(store, keyword, customer.id)
      // A store matched only by name or channel shows up to three hot dishes instead. The goods
      // come after the spread because the row brings an empty list of its own.
      return { ...toStoreListItem(store, ask, { hotGoods: goods.length ? 0 : 3 }), goods }
    }),
    recommendStores: found.length
      ? []
      : queryStores({ position })
          .slice(0, 3)
          .map((store) => toStoreListItem(store, ask)),
    config: { showsailed: 1 },
  }
}

const goodsAbout = (store: Store, keyword: string, customerId: string) =>
  dishesOf(store.id)
    .filter(({ title }) => title.includes(keyword))
    .slice(0, 6)
    .map((dish) => {
      const { id, sid, thumb, title, price } = toGoodsInfo(dish, { customerId })
      return { id, sid, thumb, title, price }
    })
