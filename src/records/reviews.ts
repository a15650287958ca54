import type { Figure, Loose, PageAsk } from './platform'
import type { StoreInfo } from './store'

export interface CommentStat {
  score: Figure
  /** Percent of stores that this one beats. */
  more_than: Figure
  goods_quality: Figure
  delivery_service: Figure
  delivery_service_percent: Figure
  all: Figure
  good: Figure
  middle: Figure
  bad: Figure
}

/** What a customer wrote about a store. */
export interface StoreComment {
  id: Figure
  avatar: string
  /** The masked mobile that stands for the reviewer. */
  mobile: string
  addtime: string
  delivery_service_cn: string
  goods_quality_cn: string
  note: string
  /** `good` = names of goods the reviewer recommends. */
  data: { good: string[] }
  thumbs: string[]
  /** Twelfths of the row that each picture takes. */
  thumb_span: Figure
  /** The store's answer. */
  reply: string
}

/** What the member wrote about an order. */
export interface OwnReview {
  id: Figure
  /** The order, and its store. */
  oid: Figure
  sid: Figure
  logo: string
  title: string
  addtime_cn: string
  /** Stars. */
  goods_quality: Figure
  delivery_service: Figure
  note?: string
  thumbs?: string[]
  /** The goods that the member liked. */
  good_cn?: string
  /** Above 0 = the store has answered. */
  replytime?: Figure
  replytime_cn?: string
  reply?: string
  /** 1 = can still be changed. */
  can_update: Loose
}

export interface OwnReviews {
  member?: { nickname?: string; avatar?: string }
  /** How many there are, on all pages. */
  total?: Figure
  records?: OwnReview[]
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/member/comment/list': { ask: PageAsk; reply: OwnReviews }
    'POST tovmo/member/comment/del': { ask: { id: Figure }; reply: string }
    'GET tovmo/store/comment/list': {
      ask: { sid: Figure; goods_mode?: Figure; type: number; note: number } & PageAsk
      reply: { comments: StoreComment[]; store?: StoreInfo; stat?: CommentStat }
    }
  }
}
