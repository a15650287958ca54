import type { Figure, Loose, PageAsk } from './platform'
import type { HotGoods } from './store-list'

/** A store that the operator recommends. */
export interface RecommendedStore {
  id: Figure
  logo?: string
  title?: string
  url?: string
  score?: Figure
  sailed?: Figure
  free_deliveryfee?: Loose
  delivery_price?: Figure
  delivery_time?: Figure
  recommend_reasons?: string[]
  hot_goods?: HotGoods[]
}

/** A store's vouchers in the coupon centre. */
export interface CouponCentreItem {
  sid: Figure
  logo?: string
  store_title: string
  discount: Figure
  /** The terms. */
  couponInfo?: string
  /** How much of them is gone, from 0 to 100. */
  percent?: Figure
  /** The customer has them. */
  get?: Loose
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/channel/brand/index': { reply: { stores?: RecommendedStore[]; selective?: { imgurl?: string } } }
    'GET tovmo/channel/coupon/list': { ask: PageAsk; reply: CouponCentreItem[] }
    'GET cnotify/index': { ask: { id: Figure }; reply: { url?: string } }
  }
}
