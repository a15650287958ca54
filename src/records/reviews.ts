import type { Order, OrderGoodsLine } from './order'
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

/** What an order is rated with: the order, and what was written before. */
export interface RatingSheet {
  /** `endtime`: when it came, in Unix time. */
  order: Pick<Order, 'order_type' | 'delivery_title'> & { endtime?: Figure }
  store?: { logo: string; title: string }
  goods?: RatedGoods[]
  deliveryer?: { avatar?: string }
  /** `id` above 0 = the order was rated before. */
  comment?: {
    id: Figure
    delivery_service: Figure
    goods_quality: Figure
    note?: string
    thumbs?: RatingPhoto[]
  }
}

export interface RatedGoods extends Pick<OrderGoodsLine, 'id' | 'thumb' | 'goods_title'> {
  /** 0 no verdict, 1 liked, 2 disliked. */
  activity?: Figure
}

export interface RatingPhoto {
  url: string
  filename: string
}

/** `thumbs` and `goods` as JSON text. */
export interface Rating {
  /** The order's. */
  id: Figure
  goods_quality: number
  deliverScore: number
  note: string
  thumbs: string
  goods: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/order/comment/index': { ask: { id: Figure }; reply: RatingSheet }
    'POST tovmo/order/comment/post': { ask: Rating; reply: string }
    'GET tovmo/member/comment/list': { ask: PageAsk; reply: OwnReviews }
    'POST tovmo/member/comment/del': { ask: { id: Figure }; reply: string }
    'GET tovmo/store/comment/list': {
      ask: { sid: Figure; goods_mode?: Figure; type: number; note: number } & PageAsk
      reply: { comments: StoreComment[]; store?: StoreInfo; stat?: CommentStat }
    }
  }
}
