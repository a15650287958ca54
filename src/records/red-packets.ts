import type { Figure, Loose } from './platform'

/** What a red packet takes off. */
export interface PacketValue {
  /** 2 = `discount` is a rate, such as 8.5 of 10; else an amount. */
  rtype?: Figure
  discount: Figure
}

/** A set of red packets that pops up over a page: either the customer has just got it, or can take it there. */
export interface SuperRedpacketData {
  /** 0 = there is a set to show. */
  errno?: Figure
  message?: MixedSet | VoucherSet | GiftSet
}

/** Red packets of the platform among vouchers of stores. */
export interface MixedSet {
  type: 'all'
  redpackets: MixedSetRow[]
  page: {
    params: { image?: string }
    style: SetShape & { homeBtnColor?: string; homeBtnBackground?: string } & RowColors
  }
}

export interface MixedSetRow extends PacketValue {
  r_type: 'redpacket' | 'coupon'
  title: string
  condition_cn: string
  use_days_limit_text: string
  /** Of the store that the voucher is for. */
  logo?: string
  /** Where it can be spent. */
  url: string
}

/** Vouchers of stores. */
export interface VoucherSet {
  type: 'coupon'
  redpackets: VoucherSetRow[]
  page: { params: { image?: string }; style: SetShape & VoucherSetColors }
}

export interface VoucherSetRow {
  sid: Figure
  store_logo: string
  store_title: string
  use_days_limit: Figure
  discount: Figure
  condition: Figure
}

/** Red packets of the platform that are taken all at once. The platform gives this kind any other name. */
export interface GiftSet {
  type: 'redpacket'
  redpackets: GiftSetRow[]
  page: {
    image?: string
    text: { color?: string; backgroundColor?: string }
    button: { color?: string; backgroundColor?: string }
    borderRadius?: Figure
    redpacketBorderRadius?: Figure
    buttonBorderRadius?: Figure
    /** 1 = still to be taken. */
    redpacket_status: Loose
    /** The service area that gives the set. */
    agentid: Figure
  }
}

export interface GiftSetRow extends PacketValue {
  title: string
  use_days_limit_text: string
  condition: Figure
}

export interface SetShape {
  backgroundColor?: string
  borderRadius?: Figure
  redpacketBorderRadius?: Figure
  buttonBorderRadius?: Figure
}

type RowColors = {
  [
    Name in `${'redpacket' | 'coupon'}${
      'Background' | 'TitleColor' | 'DescColor' | 'DiscountColor' | 'BtnColor' | 'BtnBackground'}`
  ]?: string
}

interface VoucherSetColors {
  storeTitleColor?: string
  usefulDayColor?: string
  moneyColor?: string
  useLimitColor?: string
  toUseColor?: string
  toUseBackgroundColor?: string
  buttonColor?: string
  buttonBackgroundColor?: string
}

/** A red packet that the platform gives away while there are some left. */
export interface CollectRedpacketRow extends PacketValue {
  id: Figure
  logo: string
  title: string
  /** The campaign that it belongs to. */
  desc: string
  /** How much of it is gone, 0 to 100. */
  percent: Figure
  num_cn: string
  condition_cn: string
  /** 0 = only a word on it, 1 = to be taken, 2 = leads to `url`. */
  handle?: { status: Figure; text: string }
  url?: string
}

/** One of the customer's red packets of the day. */
export interface DailyCouponRow {
  id: Figure
  discount: Figure
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  title: string
  overtime: string
  /** 1 = can be spent. */
  status: Figure
  /** 1 = can still be made larger, 2 = has been. */
  expandStatus: Figure
}

/** One day of signing in again and again. */
export interface DailySignDay {
  day: Figure
  signed?: Loose
  /** "redpacket", or something else. */
  rewardType: string
  redpackets?: { discount: Figure }[]
  /** Set while the reward waits to be collected. */
  signReward?: Loose
}

/** A daily coupon on the campaign's own page. */
export interface DayRedpacket extends DailyCouponRow {
  name?: string
  use_days_limit?: Figure
  /** The most that it can grow to. */
  expandDiscountMax?: Figure
  /** What it is after growing. */
  data?: { dayredpacket?: { expandDiscount: Figure } }
}

declare global {
  interface PlatformRoutes {
    'POST dayredpacket/index/expand': {
      ask: { redpacketId: Figure; expand?: 1 }
      reply: { redpacket?: DayRedpacket }
    }
    'POST dayredpacket/index/signReward': { reply: { redpacket?: DayRedpacket } }
  }
}
