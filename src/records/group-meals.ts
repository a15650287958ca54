import type { Figure, Loose } from './platform'

/** Neighbours who buy a store's subsidised goods together, as lists show them. */
export interface GroupMealOrder {
  id: Figure
  /** 1 = more can join, 2 = enough have joined, above = ended otherwise. */
  status: Figure
  /** Seconds left to join. */
  timestamp: Figure
  members: { avatar: string }[]
  store: {
    logo: string
    title: string
    score: Figure
    /** In minutes. */
    delivery_time: Figure
    /** In kilometres. */
    distance: Figure
  }
  goods: {
    goods_id: Figure
    thumb: string
    title: string
    /** What it costs together. */
    discount_price: Figure
    sailed: Figure
  }[]
}

/** A chat in which neighbours find each other for group meals. */
export interface GroupMealChat {
  id: Figure
  logo: string
  title: string
  /** 1 = the one that suits this customer best. */
  is_match: Loose
  /** Scanned to join. */
  qrcode: string
  /** 1 = shows its code; written by the app. */
  collapse?: Loose
}
