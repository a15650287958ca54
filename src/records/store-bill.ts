import type { NamedFee } from './friend-pay'
import type { BannerSlide, Figure, Loose, PageAsk, SeenPrice } from './platform'
import type { MemberCoupon } from './wallet'

/** What a bill in the store comes to. */
export interface StoreBillPrice {
  final_fee: Figure
  discount_fee: Figure
  /** Vouchers that the bill can use. */
  coupons: MemberCoupon[]
  /** What comes on top: the platform's fees, and the store's. */
  extra_fee_note: NamedFee[]
  store_extra_fee_note: NamedFee[]
}

export const newStoreBillPrice = (): StoreBillPrice => ({
  final_fee: 0,
  discount_fee: 0,
  coupons: [],
  extra_fee_note: [],
  store_extra_fee_note: [],
})

export interface StoreBillQuestion {
  sid: Figure
  price?: Figure
  /** The part that no offer reduces. */
  price_discount_part?: Figure
  coupon_id?: Figure
}

export interface StoreBillReply {
  store: { title: string; logo: string }
  tables?: StoreTable[]
  /** Set = the customer can tell the table and leave a note. */
  paybill_extra?: Loose
  order?: Partial<StoreBillPrice>
}

export interface StoreTable {
  id: Figure
  title: string
}

/** A paid bill in the list of all. */
export interface StoreBillRow {
  id: Figure
  logo: string
  title: string
  discounts?: { title: string }[]
  total_fee: Figure
  no_discount_part: Figure
  discount_fee: Figure
  final_fee: Figure
}

export interface StoreBill {
  is_pay: Loose
  store: { title: string }
  final_fee: Figure
  pay_type_cn: string
  addtime_cn: string
  cost: Figure
  no_discount_part: Figure
  discount_fee: Figure
  data: { extra_fee_note: NamedFee[]; store_extra_fee_note: NamedFee[] }
  slides: BannerSlide[]
}

export const newStoreBill = (): StoreBill => ({
  is_pay: 0,
  store: { title: '' },
  final_fee: 0,
  pay_type_cn: '',
  addtime_cn: '',
  cost: 0,
  no_discount_part: 0,
  discount_fee: 0,
  data: { extra_fee_note: [], store_extra_fee_note: [] },
  slides: [],
})

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/paybill/home': { ask: StoreBillQuestion; reply: StoreBillReply }
    /** Answers the new bill's id. */
    'POST tovmo/store/paybill/home': {
      ask: StoreBillQuestion & SeenPrice & { table_id?: Figure; note?: string }
      reply: Figure
    }
    'GET tovmo/order/paybill/list': { ask: PageAsk; reply: { records: StoreBillRow[] } }
    'GET tovmo/order/paybill/detail': { ask: { id: Figure }; reply: { order: StoreBill } }
  }
}
