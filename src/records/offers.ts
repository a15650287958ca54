import type { SvipPacket } from './checkout'
import type { Figure, Loose } from './platform'

/** Everything a store offers, as its offers sheet lists it. */
export interface StoreOffers {
  id: Figure
  title: string
  coupons: VoucherPack
  svip: SvipOffer
  vipRedpacket: VipRedpacketOffer
  mealExchange: MealExchange
  mealRedpackets: MealRedpacket[]
  /** Running offers in groups, each a list of texts. */
  activity: { title: string; label: string; activity: string[] }[]
  service: { label: string; desc: string }[]
  notice: string
}

/** A store's offers as far as its record says nothing else. */
export const newStoreOffers = (): StoreOffers => ({
  id: 0,
  title: '',
  coupons: { status: 0, title: '', price: 0, coupons: [] },
  svip: {
    status: 0,
    member_status: 0,
    store_redpacket: { discount: 0, condition: 0, use_days_limit: 0, title: '' },
    svip_redpacket: { id: 0, take_status: '', exchange_id: 0, discount: 0, store_redpacket: { id: 0 } },
  },
  vipRedpacket: { status: 0, member_status: 0 },
  mealExchange: { id: 0, discount: 0, meal_status: 0, redpacketid: 0 },
  mealRedpackets: [],
  activity: [],
  service: [],
  notice: '',
})

export interface VoucherPack {
  /** 1 = the store has one. */
  status: Loose
  title: string
  /** What all vouchers are worth together. */
  price: Figure
  coupons: PackedVoucher[]
}

export interface PackedVoucher {
  discount: Figure
  title: string
  condition: Figure
  use_days_limit: Figure
  isget: Loose
}

/** A red packet of this store for super members: taken outright, or exchanged for one of their own. */
export interface SvipOffer {
  status: Loose
  /** 1 = the customer is a super member. */
  member_status: Loose
  store_redpacket: { discount: Figure; condition: Figure; use_days_limit: Figure; title: string }
  svip_redpacket: {
    id: Figure
    take_status: '' | 'take' | 'exchange'
    exchange_id: Figure
    discount: Figure
    store_redpacket: { id: Figure }
  }
}

/** The membership that brings red packets, and the larger one that this store turns them into. */
export interface VipRedpacketOffer {
  status: Loose
  member_status: Loose
  /** `id` 0 = this store has no larger one. */
  storeVipRedpacket?: { id: Figure; discount: Figure; condition: Figure; logo: string; title: string }
  /** What the member holds; no `discount` when that is nothing. */
  vipRedpacket?: { discount: Figure; condition: Figure }
  /** Shown to everybody else. */
  showRedpacket?: { discount: Figure; title: string; condition: Figure }
}

/** Turns a red packet of the customer's bundle into a larger one of this store; `id` 0 = not offered. */
export interface MealExchange {
  id: Figure
  discount: Figure
  /** 1 = the customer has the bundle. */
  meal_status: Loose
  redpacketid: Figure
}

export interface MealRedpacket {
  id: Figure
  name: string
  discount: Figure
  condition: Figure
  use_days_limit: Figure
  /** 1 = valid. */
  status: Figure
  /** Above 0 = already turned into one of that store. */
  sid: Figure
  /** "paotui" = for errands. */
  scene: string
  endtime_cn: string
}

export interface SvipExchange {
  svip_redpacket: SvipPacket
  redpacket_id: Figure
}

/** The larger red packet of a store, and what is given for it. */
export interface VipExchange {
  exchange: PacketAmounts & { id: Figure; logo: string }
  /** What the customer gives up; without it, the platform picks one. */
  redpacket?: PacketAmounts & { id: Figure }
}

interface PacketAmounts {
  title: string
  discount: Figure
  condition: Figure
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/goods/activity': { ask: { sid: Figure; table_id: 0 | 1 }; reply: { store: StoreOffers } }
    'POST tovmo/channel/coupon/get': { ask: { sid: Figure }; reply: string }
    'POST tovmo/channel/redpacket/get': { ask: { id: Figure }; reply: string }
    'POST tovmo/channel/redpacket/gift': { ask: { agentid: Figure }; reply: string }
    /** Takes a store's red packet for super members, for `oldid` if one is given. */
    'POST tovmo/order/create/exchange': {
      ask: { sid: Figure; id: Figure; oldid?: Figure; discount?: Figure }
      reply: SvipExchange
    }
    'POST mealRedpacket/meal/do_exchange': {
      ask: { sid: Figure; redpacket_id: Figure; mealRedpacket_id: Figure }
      reply: string
    }
  }
}
