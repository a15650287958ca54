import type { CartReply } from './cart'
import type { Entries } from './decorated-page'
import type { DiningTable, TableCategory } from './drafts'
import type { GoodsInfo } from './goods'
import type { Figure } from './platform'
import type { StoreInfo } from './store'

export interface MenuCategory {
  id: Figure
  title: string
  thumb: string
  child?: { id: Figure; title: string }[]
  /** Least to spend in this category; 0 = none. */
  min_fee: Figure
}

/** "sailed" or "price", "desc" or "asc"; both empty for the store's own order. */
export interface GoodsOrder {
  type: '' | 'sailed' | 'price'
  value: '' | 'asc' | 'desc'
}

/** The goods of one category or child category; empty until loaded. */
export interface GoodsSlot {
  data?: GoodsInfo[]
  orderby?: GoodsOrder
}

export interface CategoryGoods {
  id: Figure
  title: string
  goods: GoodsInfo[]
}

/** The customer's card at a store; `group_id` 0 = no card. */
export interface MemberCard {
  group_id: Figure
  group_title: string
}

export interface Menu {
  /** Layout 1 to 5. */
  template: Figure
  /** 1 = goods come slot by slot, else all at once. */
  template_page: Figure
  category: MenuCategory[]
  /** The opening slot: its category, child and place in `category`. */
  cid: Figure
  child_id: Figure
  cindex: Figure
  /** Slots by category and child, only the opening one filled; empty when all goods come at once. */
  goodsAll: GoodsSlot[][]
  cate_has_goods: Entries<CategoryGoods>
  member_kabao: Partial<MemberCard>
}

/** A menu as its page loads it. */
export interface MenuReply extends Menu {
  store: StoreInfo
  cart: CartReply
  /** Where the dishes are eaten: at this table, or at one of this kind that is reserved. */
  table?: DiningTable
  table_category?: TableCategory
}

/** A menu as far as its record says nothing else. */
export const newMenu = (): Menu => ({
  template: 2,
  template_page: 1,
  category: [],
  cid: 0,
  child_id: 0,
  cindex: 0,
  goodsAll: [],
  cate_has_goods: [],
  member_kabao: {},
})

export interface MenuQuestion {
  sid: Figure
  cid?: Figure
  /** A past order to fill the cart with. */
  order_id?: Figure
  pindan_id?: Figure
  code?: string
  order_type?: Figure
  ziti_type?: Figure
  table_id?: Figure
  table_cid?: Figure
  psize?: number
}

interface SlotRoute {
  ask: MenuQuestion & { child_id: Figure } & GoodsOrder
  reply: { goods: GoodsInfo[] }
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/goods/index': { ask: MenuQuestion; reply: MenuReply }
    'GET tovmo/store/table/index_vue': { ask: MenuQuestion; reply: MenuReply }
    'GET tovmo/store/reserve/goodsIndex_vue': { ask: MenuQuestion; reply: MenuReply }
    'GET tovmo/store/goods/goods': SlotRoute
    'GET tovmo/store/table/goods': SlotRoute
  }
}
