import type { DiyPageReply } from './decorated-page'
import type { Figure, PageAsk } from './platform'

/** The store that a membership card is of. */
export interface CardStore {
  id: Figure
  logo: string
  title: string
  /** The store's page. */
  url: string
}

/** A customer who holds the card. */
export interface CardHolder {
  /** The card's number, a few digits at a time. */
  vip_number_format: Figure[]
  /** The level. */
  group_title: string
  /** Points of this card, which only its store takes. */
  credit1_remain: Figure
}

export interface CardPower {
  icon: string
  iconcolor: string
  /** Of the ring around the icon. */
  bordercolor: string
  title: string
  titlecolor: string
}

/** A voucher that the card brings: for joining, or for points. */
export interface CardCouponRow {
  id: Figure
  discount: Figure
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  title: string
  /** Days that it stays good. */
  use_days_limit: Figure
  /** Price in points. */
  credit1?: Figure
}

/** A card that the customer holds. */
export interface HeldCard {
  sid: Figure
  /** The card's face. */
  thumb: string
  store_logo: string
  store_title: string
  group_title: string
}

/** A store that gives out a card. */
export interface CardOffer {
  id: Figure
  sid: Figure
  logo: string
  title: string
  powers?: string[]
  address: string
  location_x: Figure
  location_y: Figure
  /** In kilometres. */
  distance: Figure
}

export interface CardSignUp {
  store: { id: Figure; title: string; logo: string; vip_thumb: string; powers?: Pick<CardPower, 'icon' | 'title'>[] }
  member?: {
    /** The member's mobile, parts of which may be hidden. */
    mobile_secret?: string
  }
  /** HTML. */
  agreement?: string
}

/** A movement of the card's points. */
export interface CardPointsEntry {
  trade_type_cn: string
  /** Below 0 when they were spent. */
  fee: Figure
  addtime_cn: string
  /** What was left then. */
  amount: Figure
}

declare global {
  interface PlatformRoutes {
    'GET kabao/index/index': { ask: PageAsk; reply: { cards_mine?: HeldCard[]; cards_store?: CardOffer[] } }
    'GET kabao/index/detail': { ask: { sid: Figure }; reply: DiyPageReply }
    'GET kabao/index/join': { ask: { sid: Figure }; reply: CardSignUp }
    'POST kabao/index/bind': {
      ask: { sid: Figure; mobile: string; code: string }
      /** A voucher may come with the card. */
      reply: { coupon?: Pick<CardCouponRow, 'discount' | 'condition' | 'use_days_limit'> }
    }
    'GET kabao/index/record': {
      ask: { sid: Figure; trade_type: string } & PageAsk
      reply: { records?: CardPointsEntry[] }
    }
    'POST kabao/index/exchange': { ask: { coupon_id: Figure }; reply: string }
  }
}
