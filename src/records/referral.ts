import type { CashOutRecord, CommissionEntry } from './commission'
import type { Figure, Loose, PageAsk } from './platform'

/** How a promoter of the platform stands. */
export interface ReferralFigures {
  commission_grandtotal: Figure
  /** Can be cashed out now. */
  spreadcredit2: Figure
  commission_getcash_success: Figure
}

export interface ReferralCentre {
  member: {
    avatar: string
    nickname: string
    /** Empty until the promoter has reached a level. */
    groupname: string
    uid: Figure
    /** Leads friends to the platform, in the promoter's name. */
    spread_url: string
  }
  spread: ReferralFigures
  /** 1 = promoters can see who has earned most. */
  rank: { status: Loose }
  /** How many there are: entries, cash-outs, orders, friends. */
  current: Figure
  commission: Figure
  order: Figure
  down: Figure
}

/** When friends' orders count. */
export interface Settlement {
  /** 1 = once they have arrived, 2 = once they are rated, too. */
  balance_condition: Figure
}

export interface PromoterTerms {
  /** 1 = whoever applies, 2 = after some orders, 3 = after some money spent, 4 = who has bought a certain goods. */
  become: Figure
  become_ordercount: Figure
  become_moneycount: Figure
  goodsTitle: string
  storeId: Figure
  goodsId: Figure
  /** How many of them the customer has bought. */
  buynum: Figure
}

/** An order of somebody whom the promoter, or one of the friends, has brought. */
export interface ReferralOrder {
  id: Figure
  ordersn: string
  level_cn: string
  commission: Figure
  /** What has come of it, once it is settled. */
  real_commission: Figure
  /** 1 = settled. */
  spreadbalance: Figure
  spreadbalance_cn: string
  paytime_cn: string
  status_cn: string
  username: string
}

export interface DownlineMember {
  avatar: string
  nickname: string
  addtime: string
  price: Figure
  frquency: Figure
}

export interface ReferralRanking {
  member: { avatar: string; nickname: string }
  rank: { type: Figure; status: Loose }
  /** The viewer's place. */
  count: Figure
  /** The viewer's commission, in two measures. */
  final_fee: Figure
  count_final_fee: Figure
  list: { i: Figure; avatar: string; nickname: string; final_fee: Figure; commission: Figure }[]
}

declare global {
  interface PlatformRoutes {
    'GET spread/index': { reply: ReferralCentre }
    'GET spread/register/index': {
      reply: {
        configRelate?: Partial<PromoterTerms>
        configTemplate?: { avatar?: string }
        title?: string
        /** Rich text. */
        agreement?: string
        /** What the customer has spent, and ordered. */
        price?: Figure
        frquency?: Figure
      }
    }
    /** For those who have met the condition. */
    'POST spread/register/index': { reply: string }
    'POST spread/register/application': { ask: { name: string; mobile: string }; reply: string }

    'GET spread/commission': {
      reply: {
        settle?: Partial<Settlement> & { withdraw?: Figure }
        data?: Partial<ReferralFigures> & { commission_getcash_apply?: Figure }
        can_set_account?: Loose
      }
    }
    'GET spread/getCash/application': {
      reply: {
        /** Yuan, percent, and where to: "wechat", "credit2", "bank", "alipay". */
        config?: { withdraw?: Figure; withdrawcharge?: Figure; cashcredit?: string[] }
        member?: { spreadcredit2?: Figure }
      }
    }
    'POST spread/getCash/application': { ask: { status: 1; fee: Figure; channel: string }; reply: string }
    'GET spread/getCash/list': { ask: { status: Figure } & PageAsk; reply: { records?: CashOutRecord[] } }
    'GET spread/current/list': { ask: { trade_type: Figure } & PageAsk; reply: { records?: CommissionEntry[] } }
    'GET spread/current/detail': { ask: { id: Figure }; reply: { detail: CommissionEntry & { remark: string } } }

    'GET spread/order/index': {
      ask: { order_type: string } & PageAsk
      reply: {
        records?: ReferralOrder[]
        config?: { spread_types?: { title: string; type: string; count?: Figure }[] }
      }
    }
    'GET spread/order/detail': { ask: { id: Figure; order_type: string }; reply: ReferralOrder }
    'GET spread/down/list': {
      ask: { spreadid: string } & PageAsk
      reply: { members?: DownlineMember[]; tabs?: { name: string; spreadid: string; count: Figure }[] }
    }
    'GET spread/rank': { reply: ReferralRanking }

    /** `respon`: the address of the picture. */
    'GET spread/poster/vue_index': { reply: { respon: string; settle?: Partial<Settlement> } }
    'GET spread/poster/qrcode': { reply: { url: string; settle?: Partial<Settlement> } }
  }
}
