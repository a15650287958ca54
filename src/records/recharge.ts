import type { Entries } from './decorated-page'
import type { Figure, Loose } from './platform'

/** Money that can be added to the account, and what the platform gives on top. */
export interface RechargeItem {
  charge: Figure
  back: Figure
  /** "credit2" = the gift is money, anything else points. */
  type: string
}

export interface RechargeOffers {
  status?: Loose
  /** 1 = an amount of one's own can be had, too. */
  diy_status: Loose
  /** The least to add; 0 = no limit. */
  diy_min: Figure
  items: Entries<RechargeItem>
}

/** A prepaid card. */
export interface RechargeCard {
  id: Figure
  code: string
  amount: Figure
  /** 1 = can be used. */
  status: Loose
  status_cn: string
  /** What the status means. */
  desc: string
  /** Last day. */
  endtime_cn: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/member/recharge/index': {
      reply: {
        recharge?: Partial<RechargeOffers>
        /** `credit2`: money on the account. */
        member?: { credit2?: Figure; nickname?: string }
        /** Rich text. */
        agreement?: string
      }
    }
    /** Answers the id of what is to be paid. */
    'POST tovmo/member/recharge/submit': { ask: { price: Figure }; reply: Figure }
    'POST tovmo/member/rechargeCard/verify': { ask: { code: string }; reply: { card: RechargeCard } }
    'GET tovmo/member/rechargeCard': { ask: { id: Figure }; reply: { card: RechargeCard } }
    /** Puts the money on the card into the account. */
    'POST tovmo/member/rechargeCard': { ask: { id: Figure }; reply: string }
  }
}
