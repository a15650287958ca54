import type { Figure, Loose, PageAsk } from './platform'
import type { PacketValue } from './red-packets'

/** A store's voucher that the member holds. */
export interface MemberCoupon {
  id: Figure
  /** The store where it is good. Some platforms send it as `id` instead. */
  sid?: Figure
  /** Its name and logo. */
  title: string
  logo: string
  discount: Figure
  /** Least to spend. */
  condition: Figure
  /** Last day of validity. */
  endtime_cn: string
  /** 1 = usable, 2 used, 3 expired. */
  status: Figure
}

/** A red packet of the platform that the member holds. */
export interface MemberRedPacket extends PacketValue {
  id: Figure
  title: string
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  /** First and last day of validity, and both in one text. */
  starttime: string
  endtime: string
  day_cn: string
  /** Where it came from. */
  channel_cn: string
  /** What it is good for, in short and line by line. */
  limit_cn: string
  limits: string[]
  /** 1 = came by an exchange that can be undone. */
  cancel_status: Loose
  /** 1 = usable, 2 used, 3 expired. */
  status: Figure
  /** Why the order at hand cannot use it. */
  disabled_reason?: string
}

interface HeldAsk extends PageAsk {
  /** 1 = what can be used, 2 = what no longer can. */
  status: number
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/member/coupon/index': { ask: HeldAsk; reply: { coupons?: MemberCoupon[] } }
    'GET tovmo/member/redPacket/index': { ask: HeldAsk; reply: { redPackets?: MemberRedPacket[] } }
    /** Makes a store's red packet what it was before the exchange. */
    'POST tovmo/member/redPacket/cancel_exchange': { ask: { id: Figure }; reply: string }
  }
}
