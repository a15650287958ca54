import type { CartReply } from './cart'
import type { Entries } from './decorated-page'
import type { DiningTable } from './drafts'
import type { Figure, Loose, PageAsk } from './platform'
import type { StoreInfo } from './store'

/** One goods as menus and searches list it and the option picker offers it. */
export interface GoodsInfo extends GoodsPrices, GoodsChoices {
  id: Figure
  sid: Figure
  cid: Figure
  child_id: Figure
  title: string
  thumb: string
  content: string
  /** Tag text on the picture. */
  label: string
  recommend_reason: string
  /** Opens the goods' own page. */
  wxapp_link: string

  /** In tenths of the price, as in "8.5折"; 0 = none. */
  discount: Figure
  /** Units sold at the promotion price. */
  max_buy_limit: Figure
  /** Price for those who join the store's group or add it as a friend. */
  discount_price: Figure
  bargain_type: BargainType
  bargain_id: Figure

  /** Least units an order may hold, and the text that says so. */
  unitnum: Figure
  unitnum_multi_cn: string
  /** 1 = not delivered on its own. */
  single_status: Loose
  /** Stock; -1 = unlimited. */
  total: Figure
  /** 1 = on sale at this time; when it is, as texts. */
  is_sail_now: Loose
  week_cn: string
  time_cn: string
  is_in_business_hours: Loose

  sailed: Figure
  comment_good: Figure
  comment_good_percent: string
  comment_good_percent_value: Figure
  comment_total: Figure
  is_favorite: Loose
  favor_total: Figure
}

/** What one unit costs, and for whom it costs less. */
export interface GoodsPrices {
  price: Figure
  old_price: Figure
  unitname_cn: string
  /** Dine-in price; 0 means the same as `price`. */
  ts_price: Figure
  /** Added to a picked option's price where the store's `goods_balance_type` is 2. */
  up_price: Figure

  /** 1 = a member price applies. */
  svip_status: Loose
  svip_price: Figure
  /** 1 = the customer may be asked to buy at the member price. */
  svip_buy_show: Loose

  /** 1 = the price of the store's own card applies. */
  kabao_status: Loose
  kabao_price: Figure
  unit_name_cn: string
  kabao_group_title: string
  kabao_price_all?: CardPrices
  /** The customer's card group at this store; 0 = no card. */
  group_id: Figure
}

/** What there is to choose before the goods goes into the cart. */
export interface GoodsChoices {
  /** Set = there is something to choose. */
  is_specs: Loose
  /** 1 = the option picker is a bottom sheet. */
  spec_position: Loose
  /** "2" = built from `specs`, which replace options, attributes and materials. */
  spec_type: Figure
  specs?: SpecGroup[]
  is_options: Loose
  option_title: string
  options?: GoodsOption[]
  is_attrs: Loose
  attrs?: GoodsAttribute[]
  is_materials: Loose
  material_title: string
  materials?: GoodsMaterial[]
}

/** "halfhd" = second unit at half price, "scrmwelfare" = cheaper for the store's group or friends. */
export type BargainType = '' | 'bargain' | 'halfhd' | 'scrmwelfare' | 'huangou'

/** Card prices by card group. */
export type CardPrices = Record<string, { kabao_price: Figure }>

export interface GoodsOption {
  id: Figure
  name: string
  price: Figure
  ts_price: Figure
  svip_price: Figure
  kabao_price_all?: CardPrices
  origin_price?: Figure
  thumb?: string
}

/** A free choice, such as how spicy: one of its labels. */
export interface GoodsAttribute {
  name: string
  label?: string[]
}

export interface GoodsMaterial {
  id: Figure
  name: string
  price: Figure
  svip_price: Figure
  kabao_price_all?: CardPrices
}

export interface SpecGroup {
  name: string
  /** "1" sets the price, any other adds to it; a single choice of type "3" can be cleared again. */
  type: Figure
  /** Several picks: 1 with a `max_choice` above 1, or 2. */
  is_multi: Loose
  min_choice: Figure
  max_choice: Figure
  options?: SpecOption[]
}

export interface SpecOption extends GoodsOption {
  is_default: Loose
}

/** What only the goods' own page reads. */
export interface GoodsDetail extends GoodsInfo {
  /** The large picture, alone or as the video's poster. */
  thumb_: string
  slides: string[]
  video: string
  /** HTML written by the store. */
  description: string
  unitname: string
}

export interface GoodsCommentBlock {
  total: Figure
  total_has_thumb: Figure
  total_activity_good: Figure
  total_activity_bad: Figure
  data: GoodsComment[]
}

export interface GoodsComment {
  avatar: string
  username: string
  addtime_cn: string
  /** 1 = liked the goods, 2 = disliked it. */
  activity: Figure
  note: string
  thumbs?: string[]
}

/** One entry of the video feed. */
export interface GoodsVideoItem {
  id: Figure
  showType: 'video' | 'slides' | 'thumb'
  url: string
  objectFit: 'contain' | 'cover'
  slides: string[]
  thumb: string
}

/** What every page loads on which a store's goods are sold. */
export interface StoreReply {
  store: StoreInfo
  /** Where the page is about a single one. */
  goodsDetail?: GoodsInfo
  cart?: CartReply
}

export interface GoodsQuestion {
  sid: Figure
  id: Figure
  order_type?: Figure
  table_id?: Figure
  table_cid?: Figure
}

export interface GoodsDetailReply extends StoreReply {
  goodsDetail: GoodsDetail
  comment: GoodsCommentBlock
}

export interface GoodsSearchReply extends StoreReply {
  goods: Entries<GoodsInfo>
  /** Words to search for, before the customer has typed any. */
  hotGoods?: { title: string }[]
  table?: DiningTable
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/goods/detail': { ask: GoodsQuestion; reply: GoodsDetailReply }
    'GET tovmo/store/table/detail': { ask: GoodsQuestion; reply: GoodsDetailReply }
    'GET tovmo/store/reserve/detail': { ask: GoodsQuestion; reply: GoodsDetailReply }
    /** `is_search` 0 only asks for words to search for. */
    'GET tovmo/store/goods/search': {
      ask: {
        sid: Figure
        is_search: 0 | 1
        keyword?: string
        table_id?: Figure
        table_cid?: Figure
        order_type?: Figure
      } & Partial<PageAsk>
      reply: GoodsSearchReply
    }
    'GET tovmo/store/goods/shopPage': {
      ask: { sid: Figure; shopPageKey: string; table_id?: Figure; table_cid?: Figure }
      reply: StoreReply & { goods: Entries<GoodsInfo> }
    }
    'GET goodsVideo/index': {
      ask: { sid: Figure; goods_id: Figure; is_first?: 1 }
      reply: StoreReply & { goodsDetail: GoodsInfo; videoList?: GoodsVideoItem[]; goodsIndex?: Figure }
    }
    'POST tovmo/common/favorite/index': {
      ask: { type_id: Figure; type: 'goods' }
      reply: Pick<GoodsInfo, 'is_favorite' | 'favor_total'>
    }
  }
}
