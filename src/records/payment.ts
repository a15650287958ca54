import type { Figure, NavTarget, Query } from './platform'

export interface PayQuestion {
  order_type: string
  id: Figure
  /** 1 = only asks for the ways to pay. */
  type?: 1
  pay_type?: string
  repay?: Figure
  p?: string
  studentNumber?: string
  studentPassword?: string
}

/** The ways to pay a bill. */
export interface PayChoices {
  payment: { value: string; title: string; image?: string; desc?: string }[]
  /** `pay_endtime`: seconds that are left to pay; 0 = no hurry. */
  order: { fee: Figure; pay_endtime?: Figure; logo?: string; store_title?: string }
  /** `credit2`: what is on the account. */
  member: { credit2?: Figure; credit2_ltf?: Figure; account?: Query }
}

/** What the platform hands to the chosen way of paying. */
export interface PayOrder extends Query {
  appid?: string
  noncestr?: string
  package?: string
  partnerid?: string
  prepayid?: string
  timestamp?: string
  paySign?: string
  orderInfo?: string
  qrcode?: string
  short_url?: string
  wheel_url?: string
  url_detail?: NavTarget
}

declare global {
  interface PlatformRoutes {
    'POST system/paycenter/pay': { ask: PayQuestion; reply: PayOrder | PayChoices | '' }
  }
}
