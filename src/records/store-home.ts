import type { DiyPage, DiyPageConfig } from './decorated-page'
import type { Figure, Loose } from './platform'
import type { SuperRedpacketData } from './red-packets'

/** A store's own decorated page. The records below are the contents of its blocks. */
export interface StoreHomeReply {
  diy: DiyPage
  config_mall: DiyPageConfig & { title: string; logo: string }
  /** The platform's red packets on offer; none unless `errno` is 0. */
  superRedpacketData: SuperRedpacketData
}

export interface StoreCard {
  logo: string
  title: string
  consume_per_person: Figure
  is_rest: Loose
  business_hours_cn: string
  address: string
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
  telephone: string
}

export interface StoreVoucherPack {
  /** Set = there is a pack to take. */
  can_collect: Loose
  price: Figure
  num: Figure
  title: string
  endtime_cn: string
  /** How many of the packs are gone, 0 to 100. */
  collect_percent: Figure
  /** Vouchers that the customer has taken. */
  record: { id: Figure; discount: Figure; condition: Figure; title: string; endtime_cn: string }[]
}

export interface OnSaleGoodsRow {
  id: Figure
  goods_id: Figure
  thumb: string
  title: string
  price: Figure
  old_price: Figure
  /** In tenths of the price; for members only where `svip_status` is 1. */
  discount: Figure
  svip_status: Loose
  sailed: Figure
  unitname: string
}

export interface StoreCommentRow {
  id: Figure
  avatar: string
  mobile: string
  addtime_cn: string
  /** Stars. */
  score_original: Figure
  note: string
  thumbs?: string[]
  /** Pictures in a row. */
  thumb_col: Figure
  /** Praised goods, and the same in one text. */
  goods_title?: string[]
  goods_title_str: string
  reply: string
  replytime_cn: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/home/index': { ask: { sid: Figure; pid?: Figure; code?: Figure }; reply: StoreHomeReply }
  }
}
