import type { DealListRow } from './deals'
import type { MerchantAccount, AccountQuestions, MerchantCategory } from './merchant-sign-up'
import type { PictureCode } from './account'
import type { Figure, Loose, PageAsk } from './platform'

/** A shop of the town's directory. */
export interface GoodShop {
  id: Figure
  title: string
  logo: string
  haodian_score: Figure
  /** In km; 0 when nobody knows. */
  distance?: Figure
  business_hours_cn: string
  haodian_tags?: string[]
  activity?: { thumb_wxapp: string; text: string }[]
}

/** What a shop's own page shows besides. */
export interface GoodShopDetail extends GoodShop {
  images?: string[]
  recommend_reason?: string
  /** How many have looked at it. */
  click?: Figure
  haodian_data?: { tags?: string[] }
  address?: string
  location_x?: Figure
  location_y?: Figure
  telephone?: string
  /** HTML. */
  description?: string
  is_favorite?: Loose
}

export interface GoodShopReview {
  avatar: string
  username: string
  addtime_cn: string
  /** 1 to 5 stars. */
  store_service: Figure
  note?: string
  thumbs?: string[]
}

export interface GoodShopCategory {
  id: Figure
  text: string
  children?: GoodShopSubcategory[]
}

export interface GoodShopSubcategory {
  id: Figure
  text: string
}

/** How a list of shops is sorted and narrowed down. */
export interface GoodShopQuestion {
  orderby: string
  haodian_cid: Figure
  haodian_child_id: Figure
}

/** What the directory wants to know of a shop that signs up. */
export interface GoodShopQuestions {
  agreement: { value: string }
  config: {
    /** 1 = wants to see the licence. */
    qualification_verify_status: Loose
    /** For how long a shop can be listed, in days, and what that costs. */
    meal: ListingPackage[]
  }
  categorys: MerchantCategory[]
}

export const newGoodShopQuestions = (): GoodShopQuestions => ({
  agreement: { value: '' },
  config: { qualification_verify_status: 0, meal: [] },
  categorys: [],
})

export interface ListingPackage {
  title: string
  time: Figure
  price: Figure
}

declare global {
  interface PlatformRoutes {
    'GET haodian/index/store': { ask: GoodShopQuestion & PageAsk; reply: { store: GoodShop[] } }
    'GET haodian/index/category': {
      ask: GoodShopQuestion & PageAsk
      reply: { store: GoodShop[]; category?: { title?: string }; categorys?: GoodShopCategory[] }
    }
    'GET haodian/index/favorite': { ask: PageAsk; reply: GoodShop[] }
    'GET haodian/hunt/index': {
      reply: { hotStores?: { store?: Pick<GoodShop, 'id' | 'title'>[] }; searchHistorys?: string[] }
    }
    'GET haodian/hunt/search': { ask: { key: string } & PageAsk; reply: { stores?: { store?: GoodShop[] } } }
    /** Forgets what the customer has searched for. */
    'POST haodian/hunt/truncate': { reply: string }

    'GET haodian/index/detail': {
      ask: { sid: Figure; _navc: 1 } & PageAsk
      reply: {
        store: GoodShopDetail
        kanjia?: DealListRow[]
        pintuan?: DealListRow[]
        seckill?: DealListRow[]
        can_comment?: Loose
        /** The first ones. */
        comment?: GoodShopReview[]
      }
    }
    'GET haodian/index/comment': { ask: { sid: Figure } & PageAsk; reply: { comment: GoodShopReview[] } }
    'GET haodian/comment/index': { ask: { sid: Figure }; reply: { store: Pick<GoodShop, 'logo' | 'title'> } }
    'POST haodian/comment/post': {
      /** `thumbs` as JSON text. */
      ask: { sid: Figure; note: string; haodianStar: number; thumbs: string }
      reply: string
    }

    'GET haodian/settle/account': { reply: AccountQuestions }
    'GET haodian/settle/captcha': { reply: PictureCode }
    'POST haodian/settle/account': { ask: MerchantAccount; reply: string }
    'GET haodian/settle/store': { reply: { message: string } }
    'POST haodian/settle/store': {
      /** Each a record or list as JSON text. */
      ask: { store: string; thumbs: string; qualification: string; meal: string }
      reply: string
    }
  }
}
