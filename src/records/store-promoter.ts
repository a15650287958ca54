import type { CashOutRecord, CommissionEntry } from './commission'
import type { Figure, PageAsk } from './platform'

/** A member who looks after stores for the platform, and gets a share of what they sell. */
export interface StorePromoter {
  avatar: string
  realname: string
  nickname: string
  /** Commission that can be cashed out: no money of the member's own account. */
  credit2: Figure
}

export interface StorePromoterFigures {
  total: Figure
  getcash_apply: Figure
  getcash_success: Figure
}

export interface PromotedStore {
  logo: string
  title: string
  /** "paotui" = a merchant who sends riders. */
  store_type: string
  /** `color` is a kind of tag, such as "success". */
  store_type_all: { text: string; color: string }
  addtime_cn: string
  /** What is earned by each kind of sale, in words. */
  fee_takeout_cn: string
  fee_instore_cn: string
  fee_paybill_cn: string
  fee_paotui_cn: string
}

declare global {
  interface PlatformRoutes {
    'GET storebd/index/index': {
      reply: {
        storebd_user: StorePromoter
        commission?: Partial<StorePromoterFigures>
        /** How many there are. */
        current?: Figure
        getcash?: Figure
        stores?: Figure
        config?: { setting_meta_title?: string }
      }
    }
    'GET storebd/index/commission': {
      reply: { storebd_user?: Partial<StorePromoter>; commission?: Partial<StorePromoterFigures> }
    }
    'GET storebd/getcash/application': {
      reply: {
        storebd_user?: Partial<StorePromoter>
        /** Yuan, and percent. */
        config?: { fee_getcash?: { get_cash_fee_limit?: Figure; get_cash_fee_rate?: Figure } }
      }
    }
    'POST storebd/getcash/application': { ask: { fee: Figure }; reply: string }
    'GET storebd/getcash/index': { ask: { status: Figure } & PageAsk; reply: { records?: CashOutRecord[] } }
    'GET storebd/current': { ask: { trade_type: Figure } & PageAsk; reply: { current?: CommissionEntry[] } }
    'GET storebd/store': { ask: PageAsk; reply: { stores?: PromotedStore[] } }
  }
}
