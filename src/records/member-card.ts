import type { Figure } from './platform'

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

declare global {
  interface PlatformRoutes {
    'POST kabao/index/exchange': { ask: { coupon_id: Figure }; reply: string }
  }
}
