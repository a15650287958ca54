import type { Figure, Loose, PageAsk } from './platform'

/** A post of the town's notice board. */
export interface ClassifiedPost {
  id: Figure
  nickname: string
  /** Portrait of who wrote it. */
  ft_avatar: string
  addtime_cn: string
  /** 1 = it stays on top. */
  is_stick?: Loose
  /** Empty when nobody is to call. */
  mobile?: string
  keyword?: string[]
  /** As it was typed, emoji as names in brackets. */
  content_vue: string
  content_length: Figure
  /** The whole text is shown. Kept by the page, never sent. */
  showall?: boolean
  thumbs?: string[]
  category?: { title: string }

  likenum?: Figure
  /** 1 = the customer has liked it. */
  is_like?: Loose
  looknum?: Figure
  commentnum?: Figure
  /** The latest ones. */
  comments?: { nickname: string; content: string }[]
}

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

declare global {
  interface PlatformRoutes {
    'GET haodian/index/store': {
      ask: { orderby: string; haodian_cid: Figure; haodian_child_id: Figure } & PageAsk
      reply: { store: GoodShop[] }
    }
    'GET tongcheng/index/information': { ask: PageAsk; reply: { informations: ClassifiedPost[] } }
    'POST tongcheng/index/view': { ask: { id: Figure }; reply: string }
    'POST tongcheng/index/like': { ask: { id: Figure }; reply: string }
    'POST tongcheng/index/comment': { ask: { id: Figure; content: string }; reply: string }
  }
}
