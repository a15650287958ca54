import type { DiyPageReply, StoreCondition } from '../../src/records/decorated-page'
import type { InListAd } from '../../src/records/store-list'
import type { Ask } from '../ask'
import { channels } from '../town/channels'
import { adOf } from './ads'
import { mealOf } from './delivery-slots'
import { queryGoods } from './goods-query'
import { toGoodsListItem } from './goods-row'
import { filterIn, pageOf } from '../base/paging'
import { queryStores } from './store-query'
import { toStoreListItem, type Viewer } from './store-row'

/** A call for a page of a list. Decorated pages ask for the first one themselves, so that the second one fits. */
export type ListAsk = Viewer & Pick<Ask, 'data'>

export function storePage(ask: ListAsk): NonNullable<DiyPageReply['stores']> {
  const { cid, child_id, rank_cid, store_areaid, fixedtime_id, hotgoodsnum, condition, ad_ids } = ask.data
  const rankingId = Number(rank_cid) || 0
  const found = queryStores({
    position: ask.position,
    areaId: Number(store_areaid) || 0,
    channelId: Number(child_id) || Number(cid) || 0,
    rankingId,
    openAt: mealOf(fixedtime_id),
    condition: filterIn<StoreCondition>(condition),
  })
  const { rows, pagetotal } = pageOf(found, ask.data)
  const options = { rankingId, hotGoods: Number(hotgoodsnum ?? 3) || 0 }
  const stores = rows.map((store) => toStoreListItem(store, ask, options))
  return { stores: withAd(stores, ad_ids), pagetotal }
}

/** Where dishes are sold; nobody looks for medicine among them. */
const dishChannelIds = channels
  .filter(({ title }) => ['美食外卖', '奶茶甜品', '新鲜水果', '蛋糕'].includes(title))
  .map(({ id }) => id)

export function hotGoodsPage(ask: ListAsk): NonNullable<DiyPageReply['hotGoods']> {
  const { sailed_month, is_hot, comment_good_percent } = filterIn<Record<string, number>>(ask.data.filter)
  const found = queryGoods({
    position: ask.position,
    channelIds: dishChannelIds,
    perStore: 8,
    isBestSeller: Number(sailed_month) === 1,
    isSignature: Number(is_hot) === 1,
    isLiked: Number(comment_good_percent) === 1,
  })
  const { rows, pagetotal } = pageOf(found, ask.data)
  return { goods: rows.map((dish) => toGoodsListItem(dish, ask)), pagetotal }
}

export function allGoodsPage(ask: ListAsk): NonNullable<DiyPageReply['mallGoods']> {
  const channelId = Number(filterIn<Record<string, number>>(ask.data.filter).mall_goods_cid)
  const found = queryGoods({ position: ask.position, channelIds: channelId ? [channelId] : undefined })
  const { rows, pagetotal } = pageOf(found, ask.data)
  const goods = rows.map((dish) => toGoodsListItem(dish, ask))
  return { goods: withAd(goods, ask.data.ad_ids), pagetotal }
}

/** The ad of a page stands after its sixth row, which also ends a line of two or three, or after the last of fewer. */
function withAd<Row extends { ad?: InListAd }>(rows: Row[], adId: string | undefined): Row[] {
  const place = Math.min(5, rows.length - 1)
  return rows.map((row, index) => (index === place ? { ...row, ad: adOf(Number(adId)) } : row))
}
