import type { DiyPage, DiyPageSettings } from './decorated-page'
import type { BannerSlide, Figure, Loose, PageAsk } from './platform'
import type { StoreCategory, StoreListItem, StoreRows } from './store-list'

/** Stores of a category, and everything that narrows them down. */
export interface CategoryPage extends Partial<NonNullable<DiyPage['stores_list']>> {
  stores: StoreRows
  config?: CategoryConfig
  carousel?: Partial<CategoryHead>
}

export interface CategoryConfig {
  /** 1 = red packets of members filter the list in place of the sort by sales. */
  is_has_svip?: Loose
  /** 1 = stores that pay when they are late can be asked for. */
  is_has_zhunshibao?: Loose
  store_show_sailed?: Loose
  /** What the platform calls its own delivery. */
  delivery_title?: string
}

/** What stands above the stores of a category. */
export interface CategoryHead extends StoreCategory {
  child?: StoreCategory[]
  /** 1 = shown. */
  slide_status: Loose
  slide: BannerSlide[]
  nav_status: Loose
  nav: { thumb: string; title: string; sub_title?: string; wxapp_link?: string }[]
  /** The page's background and bar, as for decorated pages. */
  page: DiyPageSettings
}

export interface CountedCategory extends Pick<StoreCategory, 'id' | 'title' | 'thumb'> {
  store_num: Figure
  /** Absent where the category is not divided. */
  child?: CountedCategory[]
}

export interface SearchStart {
  hotStores?: { title: string; url: string }[]
  searchHistorys?: string[]
  recommendStores?: { logo: string; title: string; url: string }[]
}

/** What the customer searched for; lists that are left out stay as they are. */
export interface SearchResult {
  /** Each with the goods that match. */
  stores?: StoreListItem[]
  recommendStores?: StoreListItem[]
  config?: { showsailed?: Loose }
}

interface CategoryQuestion {
  /** A category's id, or "redpacket_" and the id of a red packet, for the stores that take it. */
  cid: Figure
  child_id: Figure
  delivery_type: Figure
  /** A `StoreCondition` as JSON text. */
  condition: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/search/index': { ask: CategoryQuestion & PageAsk; reply: CategoryPage }
    'GET tovmo/home/search/allcategory': { reply: { allcategory?: CountedCategory[] } }
    'GET tovmo/home/hunt/index': { reply: SearchStart }
    'GET tovmo/home/hunt/search': { ask: { key: string }; reply: SearchResult }
    /** Forgets what the customer has searched for. */
    'POST tovmo/home/hunt/truncate': { reply: string }
  }
}
