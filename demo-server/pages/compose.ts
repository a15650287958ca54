/*
 * Builds the reply for a decorated page. The layout's blocks are made once and put under keys, and
 * the flags and settings that go beside them are derived from those keyed items. The flags then
 * decide which lists get their first rows: a page without a store list does not query stores. The
 * order matters, since the question for those rows is read from the finished page data.
 */
import type { DiyItem, DiyPage, DiyPageReply } from '../../src/records/decorated-page'
import type { Figure } from '../../src/records/platform'
import type { Ask } from '../ask'
import { cartsOf } from '../cart/carts'
import { adIds } from '../home/ads'
import { allGoodsPage, hotGoodsPage, storePage } from '../home/lists'
import { offerChoices, sortChoices } from '../home/store-query'
import { localLifeOf } from '../local-life/first-rows'
import { superSetOf } from '../offers/super-sets'
import type { Block, Layout } from './layout'

/** Puts a page together for the customer who asks: its blocks, and whatever the app must know of them. */
export function composePage({ settings, blocks }: Layout, ask: Ask): DiyPageReply {
  const items = itemsOf(blocks(ask))
  // Later spreads win, so a field from the local-life part replaces a trait of the same name.
  const diy: DiyPage = { data: { page: settings, items }, ...traitsOf(items), ...localLifeOf(items, ask) }
  // The request's own data is replaced, not merged, so the first rows follow the block's
  // parameters alone. The local-life and super-set steps still get the original ask.
  const listAsk = { ...ask, data: firstPageOf(diy) }
  return {
    diy,
    config: { version: 1, delivery_title: '平台专送' },
    cart_sum: cartCount(ask.customer.id),
    stores: diy.is_has_allstore ? storePage(listAsk) : undefined,
    hotGoods: diy.is_has_hotGoods ? hotGoodsPage(listAsk) : undefined,
    mallGoods: diy.is_has_allgoods ? allGoodsPage(listAsk) : undefined,
    superRedpacketData: superSetOf(items, ask),
  }
}

/**
 * Counts units, not lines. Each cart's inner sum starts from the total so far, so carts holding 2
 * + 1 and 3 units give 6. Group meal carts are left out.
 */
export const cartCount = (customerId: string) =>
  cartsOf(customerId)
    .filter(({ isGroupMeal }) => !isGroupMeal)
    .reduce((sum, { entries }) => entries.reduce((units, { num }) => units + num, sum), 0)

/** Keys that look like numbers would lose their order on the way. */
const itemsOf = (blocks: Block[]): Record<string, DiyItem> =>
  Object.fromEntries(blocks.map((block, index) => [`b${index + 1}`, toItem(block)]))

/**
 * Rows are cut only if showtype is a number other than 0 and there are more rows than pagenum.
 * Otherwise data passes through unchanged, which also covers a missing pagenum and data that is
 * not a list. The count is taken before cutting, so it tells of rows and not of pages; it is 0
 * when data is no list.
 */
function toItem({ params = {}, style = {}, componentStyle = {}, data, ...block }: Block): DiyItem {
  const pageSize = Number(params.showtype) ? Number(params.pagenum) : 0
  const rows = Array.isArray(data) ? data : []
  return {
    ...block,
    params,
    style,
    componentStyle,
    data: pageSize && rows.length > pageSize ? pagesOf(rows, pageSize) : data,
    data_num: rows.length,
  }
}

/**
 * Takes one page off the front and calls itself with the rest, so [1, 2, 3] by 2 gives [[1, 2],
 * [3]]. The size must be at least 1: with 0 the rest would never get shorter.
 */
export const pagesOf = <Row>(rows: Row[], size: number): Row[][] =>
  rows.length ? [rows.slice(0, size), ...pagesOf(rows.slice(size), size)] : []

/** What the app goes by beside the blocks. Read off them, so that it always fits. */
export function traitsOf(items: Record<string, DiyItem>): Omit<DiyPage, 'data'> {
  // When a block id occurs more than once on a page, the first one is found and the later ones
  // have no say in the traits.
  const keyOf = (id: string) => Object.keys(items).find((key) => items[key]!.id === id)
  const find = (id: string) => items[keyOf(id) ?? '']
  const has = (id: string) => (keyOf(id) ? 1 : 0)

  const stores = find('waimai_allstores')
  const allGoods = find('waimaiAllGoods')
  // With both lists on a page, the store list's parameters are used and those of the goods list
  // are not consulted, not even for a missing name.
  const seeds = (stores ?? allGoods)?.params ?? {}
  // A parameter that is not set counts as 0. The cast converts nothing, so text stays text.
  const figure = (name: string) => (seeds[name] ?? 0) as Figure
  return {
    is_has_location: has('fixedsearch'),
    fixedsearch: find('fixedsearch'),
    is_show_cart: has('cart'),
    is_has_backTop: has('backTop'),
    guide: find('guide') as DiyPage['guide'],
    danmu: find('danmu')?.data as DiyPage['danmu'],
    diyPictureLinkedId: Object.keys(items).find((key) => isBackdrop(items[key]!)) ?? '',

    is_has_allstore: has('waimai_allstores'),
    is_has_svip: 1,
    stores_list: stores && { orderbys: sortChoices, discounts: offerChoices },
    storeOrGoods: stores && has('hot_goods') ? storeOrGoods : undefined,
    cid: figure('cid'),
    store_areaid: figure('store_areaid'),
    rank_cid: figure('rank_cid'),
    hotgoodsnum: figure('hotgoodsnum'),
    list_ad_num: figure('list_ad_num'),
    ad_ids: adIds,

    is_has_hotGoods: has('hot_goods'),
    is_has_allgoods: has('waimaiAllGoods'),
    mall_goods_cid: figure('mall_goods_cid'),
    goods_type: figure('goods_type'),

    is_has_storesTab: has('storesTab'),
    storesTabId: keyOf('storesTab'),
    is_has_goodsTab: has('goodsTab'),
    goodsTabId: keyOf('goodsTab'),
    diy_store_tag_key: keyOf('tags'),
  }
}

/**
 * The id is tested first because only picture blocks are expected to hold a list of slides here.
 * One slide with a background is enough.
 */
const isBackdrop = ({ id, data }: DiyItem) =>
  id === 'picture' && (data as { pageBgImg?: string }[]).some(({ pageBgImg }) => pageBgImg)

const storeOrGoods: DiyPage['storeOrGoods'] = [
  { key: 'store', text: '附近商家', color: '#1f2329', fontSize: 17 },
  { key: 'goods', text: '精选好物', color: '#1f2329', fontSize: 17 },
]

/** The first rows answer the same question as the app will ask for further ones. */
function firstPageOf({ cid, rank_cid, store_areaid, hotgoodsnum, mall_goods_cid, list_ad_num, ad_ids }: DiyPage) {
  // An advert id goes along only when list_ad_num is above 0, and then just the first. The goods
  // category travels inside a JSON text, as {"mall_goods_cid":0} when none is set.
  const question = {
    cid,
    rank_cid,
    store_areaid,
    hotgoodsnum,
    ad_ids: Number(list_ad_num) > 0 ? ad_ids?.[0] : undefined,
    filter: JSON.stringify({ mall_goods_cid }),
  }
  // Values become text as in a real request: 1 turns into "1", and a missing value into an empty
  // text instead of the word "undefined".
  return Object.fromEntries(Object.entries(question).map(([name, value]) => [name, String(value ?? '')]))
}
