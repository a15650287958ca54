import type { Figure, PageAsk } from './platform'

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

declare global {
  interface PlatformRoutes {
    'GET haodian/index/store': { ask: GoodShopQuestion & PageAsk; reply: { store: GoodShop[] } }
  }
}
