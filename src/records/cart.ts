import type { DiningTable } from './drafts'
import type { BargainType } from './goods'
import type { Figure, Loose, ReplyMessage } from './platform'
import type { WelfareOffer } from './store'

/**
 * Names what was picked of a goods, such as "12_0s1v1s0_5m0n7m1": the option, the label of each attribute,
 * and whether each material is in. "0" when there is nothing to pick.
 */
export type GoodsOptionKey = string

/** What the customer has chosen at one store. The platform keeps and prices it. */
export interface CartInfo {
  num: Figure
  price: Figure
  box_price: Figure
  /** Lines by goods id and option key, the packing fee among them. */
  data: Record<string, Record<GoodsOptionKey, CartLine>>
  /** Counts by goods id and option key. */
  data1: Record<string, Record<GoodsOptionKey, CartCount>>
  /** The cart packed into pockets, the last one free for more. */
  koudai: CartPocket[]
  /** "data" = shown as one list, without pockets. */
  data_type: 'data' | 'koudai'
  /** 1 = holds goods at the member price, so all that follows is priced for members. */
  is_buysvip: Loose
  /** 1 or more = the customer may be asked to buy at the member price. */
  svip_buy_show: Loose
  /** Set = this is the customer's part of a group order. */
  pindan_id: Figure
  /** 1 = goods of a required category are missing: the question to ask, and where they are. */
  is_category_limit: Loose
  category_limit_cn: string
  category_limit_id: Figure
  delivery_price: Figure
  /** The delivery fee before its discount. */
  delivery_price_origin: Figure
  discount_notice: { note: string }
  /** 1 = nothing in the cart is delivered on its own. */
  is_single: Loose
  /** Above 0 = a promotion price is used; 2 = which rules out the store's other offers. */
  bargain_use_limit: Figure
}

export interface CartCount {
  num: Figure
  /** Units at the promotion price. */
  discount_num: Figure
  title?: string
}

export interface CartPocket {
  data: Record<GoodsOptionKey, CartLine>[]
  box_price_total: Figure
  box_price_cn: string
}

/** `goods_id` of the line that carries the packing fee. */
export const PACKING_FEE_ID = 88888

export interface CartLine {
  goods_id: Figure
  /** Tells it from the cart's other lines. Steps name it by its place in `data` instead. */
  key: string
  title: string
  thumb: string
  num: Figure
  cid: Figure
  child_id: Figure
  /** 1 = listed at checkout. */
  is_show: Loose
  bargain_id: Figure
  bargain_type: BargainType
  bargain_max_buy_limit: Figure
  /** Units at the promotion price. */
  discount_num: Figure
  total_price: Figure
  total_discount_price: Figure
  /** The same two amounts as checkout shows them. */
  total_price_show: Figure
  total_discount_price_show: Figure
  /** Names the line when it moves to another pocket. */
  koudai_key: string
}

/** Page loads and refreshes bring the cart as a reply of its own; a cart step brings it bare. */
export type CartReply = ReplyMessage<{ cart: CartInfo }>

/** One unit more or less. */
export interface CartStep {
  sid: Figure
  goods_id: Figure
  option_id: GoodsOptionKey | 0
  num: 1
  sign: '+' | '-'
  /** 1 = at the member price. */
  is_buysvip: 0 | 1
  /** Above 0 = collected at the store. */
  ziti_type: Figure
  /** 1 = the customer declined the price for the store's group or friends. */
  ignoreScrmwelfare: 0 | 1
  /** 1 = delivery, 2 = pick-up. */
  order_type?: Figure
  koudaiIndex: number
  /** The open table order that dishes are added to. */
  order_id?: Figure
}

export interface CartQuestion {
  sid: Figure
  ignoreScrmwelfare?: Loose
  order_type?: Figure
  table_id?: Figure
}

export interface CartRefresh {
  cart?: CartReply
  scrmwelfare?: WelfareOffer
  table?: DiningTable
}

declare global {
  interface PlatformRoutes {
    'POST tovmo/store/goods/cart': { ask: CartStep; reply: { cart: CartInfo } }
    'POST tovmo/store/table/cart': { ask: CartStep; reply: { cart: CartInfo } }
    'POST tovmo/store/reserve/cart': { ask: CartStep; reply: { cart: CartInfo } }
    'GET tovmo/store/goods/updateCart': { ask: CartQuestion; reply: CartRefresh }
    'GET tovmo/store/table/updateCart': { ask: CartQuestion; reply: CartRefresh }
    'POST tovmo/store/goods/koudaiMove': {
      ask: { sid: Figure; goodsKoudaiKeys: string[]; toKoudaiIndex: number }
      reply: { message: string; cart: CartReply }
    }
    /** Opens a table order again for further dishes. */
    'POST tovmo/store/table/jiacai': { ask: { sid: Figure; order_id: Figure }; reply: string }
    'POST tovmo/store/goods/truncate': { ask: { sid: Figure }; reply: string }
    /** Goods in all carts of the customer. */
    'GET tovmo/home/index/cart': { reply: { cart_sum: Figure } }
  }
}
