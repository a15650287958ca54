import type { BannerSlide, Figure, Loose, NavTarget, Query } from './platform'

export interface PayQuestion {
  order_type: string
  id: Figure
  /** 1 = only asks for the ways to pay. */
  type?: 1
  pay_type?: string
  /** The sum that the customer has seen. */
  final_fee?: Figure
  repay?: Figure
  p?: string
  studentNumber?: string
  studentPassword?: string
  /** Where the customer comes from, when the ways to pay are asked for. */
  sid?: Figure
  pagefrom?: string
}

/** The ways to pay a bill. */
export interface PayChoices {
  payment: PaymentItem[]
  /** `pay_endtime`: seconds that are left to pay; 0 = no hurry. */
  order: { fee: Figure; pay_endtime?: Figure; logo?: string; store_title?: string }
  member: PayingMember
  slides?: BannerSlide[]
  aliappGuide?: PayGuide
  /** What the customer may be told about the order later. */
  tmplType?: string
}

/** `value` is the way to pay; `desc` is only told of "afterpay". */
export interface PaymentItem {
  value: string
  title: string
  image?: string
  desc?: string
}

/** What is on the account and on the meal card, and the campus cards that the member has paid with. */
export interface PayingMember {
  credit2?: Figure
  credit2_ltf?: Figure
  account?: { school?: CampusCard; ddjd?: CampusCard }
}

interface CampusCard {
  studentNumber?: Figure
}

/** Leads to where paying is cheaper. */
export interface PayGuide {
  /** 1 = is shown. */
  status: Loose
  background?: string
  title?: string
  titleColor?: string
  desc?: string
  descColor?: string
  url?: string
}

/** What the platform hands to the chosen way of paying. */
export interface PayOrder extends Query {
  appid?: string
  noncestr?: string
  package?: string
  partnerid?: Figure
  prepayid?: string
  timestamp?: Figure
  paySign?: string
  orderInfo?: string
  qrcode?: string
  short_url?: string
  wheel_url?: string
  url_detail?: NavTarget
  /** Where it is paid when the phone cannot. */
  url?: string
}

declare global {
  interface PlatformRoutes {
    'POST system/paycenter/pay': { ask: PayQuestion; reply: PayOrder | PayChoices | '' }
  }
}
