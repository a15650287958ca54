/*
 * Serves single dishes, search results, the pages behind menu banners and dish videos. Each reply
 * includes the store and the cart, so that the customer can order right there. The three detail
 * routes differ only in their scene, which showGoods uses for the cart as well as for the prices.
 */
import type { GoodsInfo } from '../../src/records/goods'
import type { Ask, Routes } from '../ask'
import type { Scene } from '../cart/carts'
import { platformLogo, platformTitle } from '../base/global'
import { pageOf } from '../base/paging'
import type { Dish } from '../town/records'
import { dishesOf } from '../town/town'
import { askedDish, askedStore, readerOf, storeAndCart } from './asked'
import { bannersOf } from './banners'
import { toCommentBlock, toGoodsDetail } from './goods-detail'
import { toGoodsInfo } from './goods-info'
import { videoFeed } from './video-feed'

export default {
  'GET tovmo/store/goods/detail': (ask) => showGoods(ask, 'takeaway'),
  'GET tovmo/store/table/detail': (ask) => showGoods(ask, 'table'),
  'GET tovmo/store/reserve/detail': (ask) => showGoods(ask, 'reserve'),

  'GET tovmo/store/goods/search': (ask) => {
    const { is_search, keyword = '' } = ask.data
    const dishes = dishesOf(askedStore(ask).id)
    // Without is_search the page is merely being opened: it gets no goods, only the titles of the
    // eight dishes sold most.
    if (!Number(is_search)) {
      // Sorting works in place, so it is done on a copy to leave the array from dishesOf as it
      // was.
      const famous = [...dishes].sort((one, other) => other.sailed - one.sailed).slice(0, 8)
      return { ...storeAndCart(ask), goods: [], hotGoods: famous.map(({ title }) => ({ title })) }
    }
    // A keyword of nothing but spaces is trimmed away and then matches every dish.
    const wanted = keyword.trim().toLowerCase()
    const found = dishes.filter(({ title, content }) => `${title}${content}`.toLowerCase().includes(wanted))
    return { ...storeAndCart(ask), goods: goodsById(ask, pageOf(found, ask.data).rows) }
  },

  'GET tovmo/store/goods/shopPage': (ask) => {
    // An unknown key finds no banner, and neither does one that bannersOf dropped for having fewer
    // than two dishes; the page then has no goods.
    const banner = bannersOf(askedStore(ask))[ask.data.shopPageKey ?? '']
    return { ...storeAndCart(ask), goods: goodsById(ask, banner?.dishes ?? []) }
  },

  'GET goodsVideo/index': (ask) => {
    const dish = askedDish(ask, ask.data.goods_id)
    return {
      ...storeAndCart(ask, 'takeaway'),
      goodsDetail: toGoodsInfo(dish, readerOf(ask)),
      mall: { title: platformTitle, logo: platformLogo() },
      ...(Number(ask.data.is_first) ? videoFeed(dish) : {}),
    }
  },
} satisfies Routes

/**
 * The dish is looked up first, so that one that is missing or belongs to another store is refused
 * before storeAndCart gets to open a table's cart.
 */
function showGoods(ask: Ask, scene: Scene) {
  const dish = askedDish(ask)
  return {
    ...storeAndCart(ask, scene),
    goodsDetail: toGoodsDetail(dish, readerOf(ask, scene)),
    comment: toCommentBlock(dish),
  }
}

/** Pages of results are laid over one another by goods id. */
const goodsById = (ask: Ask, dishes: Dish[]): Record<string, GoodsInfo> =>
  Object.fromEntries(dishes.map((dish) => [dish.id, toGoodsInfo(dish, readerOf(ask))]))
