import type { DiyItem } from './decorated-page'
import type { Figure, Loose, PageAsk } from './platform'

/** A store as lists show it. Lists send what they need, so a card draws what is there. */
export interface StoreListItem {
  id?: Figure
  /** The store's id where a list keeps its own `id`, as brand stores and the customer's footprints do. */
  store_id?: Figure
  /** The store's page, with its query. */
  url?: string
  title?: string
  logo?: string
  content?: string
  /** The picture over the shop's door. */
  shopSign?: string

  /** 1 = closed now. */
  is_rest?: Loose
  /** From when a closed store delivers what is ordered now; empty when it takes no pre-orders. */
  rest_reserve_cn?: string
  /** 1 = wears the safety badge. */
  safe_status?: Loose
  score?: Figure
  /** Orders this month. */
  sailed?: Figure
  /** How often this customer ordered here; recent stores only. */
  order_num?: Figure

  send_price?: Figure
  delivery_price?: Figure
  /** The delivery fee as a text, such as "配送 ￥3" or "免配送费". */
  delivery_price_cn?: string
  /** Minutes. */
  delivery_time?: Figure
  /** Kilometres; empty when nobody knows where the customer is. */
  distance?: Figure
  /** 1 = the store delivers itself, anything else = the platform's riders do. */
  delivery_mode?: Loose
  /** What the platform calls its delivery. */
  delivery_title?: string
  /** Replaces the delivery title when its `id` is above 0. */
  delivery_label?: StoreBadge
  /** The on-time guarantee, when the store gives one. */
  zhunshibao_cn?: string

  /** The mark on the corner of the logo. */
  label_cn?: string
  label_color?: string
  label_text_color?: string
  /** The store's place in a ranking; none when `id` is 0. */
  rankLabel?: { id: Figure; sortNum: Figure; background: string; color: string }
  serviceLabels?: ServiceLabel[]
  rank_reasons?: { text: string; rank_cid: Figure }[]
  recommend_reasons?: string[]

  activity?: StoreActivity
  /** What a member's red packet saves here. */
  vr_discount?: Figure
  /** Above 0 = that red packet can be exchanged for a larger one of this store. */
  vr_id?: Figure

  hot_goods_num?: Figure
  hot_goods?: HotGoods[]
  /** The goods that matched a search. */
  goods?: FoundGoods[]
  /** Drawn under the card when its `id` is above 0. */
  ad?: InListAd
}

export interface StoreBadge {
  id: Figure
  title: string
  background: string
  color: string
}

export interface ServiceLabel {
  /** "image" = a picture, anything else = a text. */
  ltype: string
  /** Sizes in px. */
  image?: { src: string; width: number; height: number; borderRadius: number }
  title?: string
  /** The background; the text has `text_color`. */
  color?: string
  text_color?: string
}

export interface StoreActivity {
  /** How many offers run; 0 hides them all. */
  labels_num: Figure
  /** One line each; `type` also names the offer's icon. */
  items: { type: string; title: string }[]
  /** The same in short. `class` holds "tag" and its look: "tag-danger", "tag-success", "tag-svip", "tag-dayredpacket". */
  labels: { title: string; class?: string }[]
}

export interface FoundGoods {
  id: Figure
  sid: Figure
  thumb: string
  title: string
  price: Figure
}

export interface HotGoods extends Omit<FoundGoods, 'sid'> {
  /** 0 when the price was never higher. */
  old_price: Figure
  /** In tenths of the old price: 8.5 reads "8.5折"; 0 and 10 are no discount. */
  discount: Figure
}

/** A small decorated page that stands between the rows of a list. */
export interface InListAd {
  id: Figure
  data?: { items?: Record<string, DiyItem> }
}

/** One goods as lists across stores show it. */
export interface GoodsListItem {
  /** The same as `goods_id`; the hot-goods list goes by this one. */
  id?: Figure
  goods_id?: Figure
  /** The goods' store. */
  sid?: Figure
  title?: string
  thumb?: string

  price?: Figure
  /** 0 when the price was never higher. */
  old_price?: Figure
  /** In tenths of the old price: 8.5 reads "8.5折"; 0 and 10 are no discount. */
  discount?: Figure
  /** What a bargain costs; its rows show this in place of `price`. */
  discount_price?: Figure
  /** 1 = the discount is for super members only. */
  svip_status?: Loose

  sailed?: Figure
  sailed_month?: Figure
  /** Share of good ratings, such as "98%". */
  comment_good_percent?: string
  /** A word or two over the picture. */
  label_cn?: string
  recommend_reason?: string

  store_title?: string
  /** 1 = the store is closed now. */
  is_rest?: Loose
  store?: GoodsStore
  /** Drawn after the card when its `id` is above 0. */
  ad?: InListAd

  /** 1 = sold as a group meal; goods tabs only. */
  goodsType?: Figure
  /** Where the goods stands in its grid, when that is not its place in the list. */
  goodsIndex?: number
}

/** What a goods of a list tells about its store. */
export interface GoodsStore {
  id: Figure
  logo: string
  title: string
  score: Figure
  /** Minutes. */
  delivery_time: Figure
  send_price: Figure
  delivery_price: Figure
  /** 1 = `free_deliveryfee_cn` stands in place of the fee. */
  free_deliveryfee: Loose
  free_deliveryfee_cn: string
  delivery_title: string
}

/** One of the categories that the platform sorts its stores into. */
export interface StoreCategory {
  /** 0 = all stores. */
  id: Figure
  /** 0 = at the top. */
  parentid?: Figure
  title: string
  thumb?: string
}

export interface StoreRows {
  stores: StoreListItem[]
  pagetotal: Figure
}

export interface GoodsRows {
  goods: GoodsListItem[]
  pagetotal: Figure
}

export interface StoreQuestion {
  cid?: Figure
  child_id?: Figure
  rank_cid?: Figure
  /** The delivery slot; empty = any time. */
  fixedtime_id?: string
  store_areaid?: Figure
  list_ad_num?: Figure
  ad_ids?: Figure
  hotgoodsnum?: Figure
  /** A `StoreCondition` as JSON text. */
  condition: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/index/store': { ask: StoreQuestion & PageAsk; reply: StoreRows }
    'GET tovmo/home/index/hotGoods': { ask: { filter: string } & PageAsk; reply: GoodsRows }
    'GET tovmo/home/index/mallGoods': {
      ask: { filter: string; list_ad_num?: Figure; ad_ids?: Figure } & PageAsk
      reply: GoodsRows
    }
  }
}
