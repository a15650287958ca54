import type { CartInfo, CartReply, CartStep } from './cart'
import type { GoodsComment, GoodsCommentBlock, GoodsInfo } from './goods'
import type { Figure, Loose, PageAsk } from './platform'
import type { StoreInfo } from './store'
import type { GoodsListItem, StoreListItem } from './store-list'
import type { SearchStart } from './store-search'

/** Neighbours who buy a store's subsidised goods together. Each pays an order; it is cooked once enough have paid. */
export interface GroupMealOrder {
  id: Figure
  /** 1 = more can join, 2 = enough have joined, above = ended otherwise. */
  status: Figure
  /** What a status above 1 is called. */
  status_all: { text: string }
  /** Seconds left to join. */
  timestamp: Figure
  /** How many it takes, and how many it holds. */
  person_min: Figure
  person_max: Figure
  /** Members still missing. */
  person_diff: Figure
  members: GroupMealMember[]
  /** The empty places: 1 = needed, 2 = beyond that. */
  memberEmpty: Figure[]
  /** 1 = who began it receives the food of all, 2 = everybody receives their own. */
  phf_type: Figure
  /** The order that began it, as far as others may know it. */
  firstOrder: {
    id: Figure
    username_secret: string
    mobile_secret: string
    address_secret: string
    delivery_day: string
    delivery_time: string
  }
  /** 1 = asks who receives the food. */
  together_accept_info_status: Loose
  /** The customer's own. */
  selfOrder: { id: Figure; sid: Figure; goods_id: Figure }
  /** Set = the customer takes part already. */
  is_takepart: Loose
  store: GroupMealStore & { sailed: Figure }
  /** With what one can join. */
  bargainGoods: (GroupMealGoods & {
    /** What is saved by buying together. */
    discount_fee: Figure
  })[]
  danmu: GroupMealNews[]
}

export interface GroupMealMember {
  uid: Figure
  avatar: string
  nickname: string
  /** 1 = has begun it. */
  is_first: Loose
}

export interface GroupMealStore {
  logo: string
  title: string
  score: Figure
  /** In minutes. */
  delivery_time: Figure
  /** In kilometres. */
  distance: Figure
  sailed: Figure
}

export interface GroupMealGoods {
  sid: Figure
  goods_id: Figure
  thumb: string
  title: string
  /** What it costs together. */
  discount_price: Figure
  sailed: Figure
}

/** What somebody nearby has just done. */
export interface GroupMealNews {
  avatar: string
  text: string
}

/** A group meal as lists show it. */
export interface GroupMealRow extends Pick<GroupMealOrder, 'id' | 'status' | 'timestamp'> {
  /** Members still missing. */
  diff: Figure
  members?: Pick<GroupMealMember, 'uid' | 'avatar' | 'nickname'>[]
  store?: GroupMealStore
  goods?: GroupMealGoods[]
}

/** A goods that is sold to groups. `price` is what its options are priced from. */
export interface GroupMealDish extends GoodsInfo {
  /** What it costs who buys alone. */
  now_price: Figure
  person_min: Figure
  person_max: Figure
  /** HTML written by the store. */
  description: string
}

export interface GroupMealDishReply {
  store: StoreInfo & { distance?: Figure }
  goods: GroupMealDish
  /** All that the store sells to groups. */
  allgoods?: Pick<GroupMealDish, 'id' | 'title' | 'thumb' | 'discount_price' | 'price' | 'sailed'>[]
  comment?: Pick<GoodsCommentBlock, 'total_has_thumb' | 'total_activity_good' | 'total_activity_bad'> & {
    good_percent: Figure
    data: (Pick<GoodsComment, 'avatar' | 'username' | 'addtime_cn' | 'note'> & {
      /** Stars. */
      goods_quality: Figure
    })[]
  }
  cart?: CartReply
  phfOrder?: Partial<GroupMealOrder>
  /** Groups that can be joined with it. */
  records?: GroupMealRow[]
}

/** What the platform calls its features. */
export interface FeatureNames {
  pinhaofan?: string
}

/** A chat in which neighbours find each other for group meals. */
export interface GroupMealChat {
  id: Figure
  logo: string
  title: string
  /** 1 = the one that suits this customer best. */
  is_match: Loose
  /** Scanned to join. */
  qrcode: string
  /** 1 = shows its code; written by the app. */
  collapse?: Loose
}

/** A store that was found, with some of what it sells to groups. */
export interface GroupMealFoundStore extends GroupMealStore {
  id: Figure
  url: string
  hot_goods?: Pick<GroupMealDish, 'id' | 'thumb' | 'title' | 'discount_price' | 'sailed'>[]
}

export interface GroupMealSearchReply {
  records?: (GoodsListItem | GroupMealFoundStore)[]
  /** Told when nothing was found. */
  recommend_stores?: StoreListItem[]
}

declare global {
  interface PlatformRoutes {
    'GET pinhaofan/goods/detail': { ask: { sid: Figure; id: Figure; phf_id: Figure }; reply: GroupMealDishReply }
    'POST pinhaofan/goods/cart': {
      ask: Pick<CartStep, 'goods_id' | 'option_id' | 'num' | 'sign' | 'is_buysvip'> & { sid: Figure }
      reply: { cart: CartInfo }
    }
    /** A group that can be joined. */
    'GET pinhaofan/order/detail': {
      ask: { phf_id: Figure }
      reply: {
        phfOrder: GroupMealOrder
        diytext?: FeatureNames
        /** Where customers are who have told no place. */
        defaultAddress?: { address: string; location_x: Figure; location_y: Figure }
      }
    }
    /** A group in which the customer takes part. */
    'GET pinhaofan/order/orderDetail': { ask: { phf_id: Figure }; reply: { phfOrder: GroupMealOrder } }
    'GET pinhaofan/order/nearby': {
      ask: PageAsk
      reply: { orders: GroupMealRow[]; danmu?: GroupMealNews[]; diytext?: FeatureNames }
    }
    'GET pinhaofan/search/index': { reply: SearchStart & { diytext?: FeatureNames } }
    'POST pinhaofan/search/truncate': { reply: string }
    'GET pinhaofan/search/searchResult': {
      /** `condition` is a record with the sort as `order`, as JSON text. */
      ask: { keyword: string; mode: 'goods' | 'store'; condition: string } & PageAsk
      reply: GroupMealSearchReply
    }
  }
}
