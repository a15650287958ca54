import type { Figure, Loose, PageAsk, SeenPrice } from './platform'

/** The service area of the customer's place. */
export interface AgentInfo {
  /** Above 0 = one serves the customer there. */
  id?: Figure
  area?: string
}

/** The customer's super membership. Each page is sent the members that it shows. */
export interface SvipMembership {
  /** 1 = a super member now. */
  svip_status: Loose
  svip_endtime_cn: string
  /** Reward credits. */
  svip_credit1: Figure
  /** Red packets free each month, and how many of them were taken. */
  exchange_max: Figure
  num_taked: Figure
  /** Saved through the membership so far. */
  total_discount: Figure
  /** Asked before a member renews. */
  rebuy_tips?: string
  avatar: string
  nickname: string
  mobile?: string
}

export const newSvipMembership = (): SvipMembership => ({
  svip_status: 0,
  svip_endtime_cn: '',
  svip_credit1: 0,
  exchange_max: 0,
  num_taked: 0,
  total_discount: 0,
  avatar: '',
  nickname: '',
})

/** Which of a member's red packets are meant: -1 = this month's free ones, 1 = those for reward credits. */
export type ExchangeCost = -1 | 1

/** A red packet that members can take. */
export interface SvipRedpacket {
  id: Figure
  /** Above 0 = good at that store only. */
  sid: Figure
  title: string
  discount: Figure
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  /** Reward credits that it costs; 0 or nothing = it is not sold for them. */
  exchange_cost?: Figure
}

/** On the sales page. */
export interface OfferedSvipRedpacket extends SvipRedpacket {
  store?: { title?: string }
  /** 1 = can be had for reward credits. */
  can_exchange?: Loose
}

/** In the lists from which members take them. */
export interface ListedSvipRedpacket extends SvipRedpacket {
  store_title?: string
  logo?: string
  score?: Figure
  sailed?: Figure
  limit_cn?: string
}

/** As it is shown before it is taken. */
export interface SvipRedpacketDetail extends SvipRedpacket {
  use_days_limit: Figure
  /** The store's offer that adds to it. */
  activity?: { items?: { discount?: { title?: string } } }
  hot_goods?: { id: Figure; thumb: string; title: string; price: Figure }[]
}

/** A mission that members can take. */
export interface SvipTask {
  id: Figure
  thumb: string
  title: string
  content?: string
  award_cn: string
  /** `link_type` 1 = it leads to `link` instead. */
  button?: { text?: string; link_type?: Figure; link?: string }
}

/** A mission that the member took. */
export interface SvipTaskEntry {
  id: Figure
  /** 1 = in progress, 2 completed, 3 failed. */
  status: Figure
  /** "oneChargeFee" is done by a recharge, "oneOrderFee" by an order. */
  task_type: string
  avatar: string
  data: { title: string }
  takepart_status_all: { text: string }
  addtime_cn: string
  overtime_cn: string
  endtime_cn?: string
  award_cn: string
}

/** Goods with a price for members. */
export interface SvipGoods {
  id: Figure
  sid: Figure
  thumb: string
  title: string
  store_title: string
  store_score?: Figure
  sailed?: Figure
  /** Tenths of the price that are left. */
  svip_discount: Figure
  svip_price: Figure
  price: Figure
}

/** A membership for sale. */
export interface SvipMeal {
  id: Figure
  title: string
  price: Figure
  oldprice: Figure
  /** 1 = the price is for who buys for the first time. */
  is_first_buy?: Loose
  description?: string
}

/** What a member was given: a red packet, or reward credits. */
export interface SvipRecord {
  id: Figure
  title: string
  discount?: Figure
  granttime_cn?: string
  /** Credits; 0 or less = spent. */
  num?: Figure
  remark?: string
  createtime_cn?: string
}

export interface SvipCentre {
  member: Partial<SvipMembership>
  redpackets?: SvipRedpacket[]
  goods?: SvipGoods[]
  tasks?: SvipTask[]
  /** Rich text. */
  agreement?: string
  agent?: AgentInfo
}

export interface SvipOffer {
  redpackets?: OfferedSvipRedpacket[]
  tasks?: SvipTask[]
  config?: { agent?: AgentInfo; exchange_max?: Figure }
  agreement?: string
}

/** The first page of a list also says how things stand for the member. */
export interface SvipRedpacketPage {
  redpackets?: ListedSvipRedpacket[]
  /** Free ones that can still be taken this month, and how many there are a month. */
  can_exchange?: Figure
  exchange_max?: Figure
  member?: { svip_credit1?: Figure }
  agent?: AgentInfo
  month?: { endday?: string }
  /** Taken this month. */
  member_redpackets?: TakenSvipRedpacket[]
}

export type TakenSvipRedpacket = Pick<SvipRedpacket, 'id' | 'discount' | 'title' | 'condition'>

declare global {
  interface PlatformRoutes {
    'GET svip/mine': { reply: SvipCentre }
    'POST svip/mine/exchange': {
      ask: { id: Figure; exchange_cost: -1 }
      reply: { num_taked?: Figure; total_discount?: Figure }
    }
    'GET svip/goods/index': { ask: PageAsk; reply: { goods?: SvipGoods[] } }

    'GET svip/index/index': { reply: SvipOffer }
    'GET svip/index/meal': {
      reply: { meals?: SvipMeal[]; member?: Partial<SvipMembership>; agreement?: string; agent?: AgentInfo }
    }
    /** Answers the id of what is to be paid. */
    'POST svip/index/buy': { ask: { id: Figure } & SeenPrice; reply: { id: Figure } }
    'GET svip/svipExchange/index': { reply: { nickname?: string } }
    'POST svip/svipExchange/exchange': { ask: { code: string }; reply: unknown }

    'GET svip/redpacket/list': { ask: PageAsk & { exchange_cost: ExchangeCost }; reply: SvipRedpacketPage }
    'GET svip/redpacket/redpacket': { ask: { id: Figure }; reply: { redpacket: SvipRedpacketDetail } }
    'POST svip/redpacket/exchange': {
      ask: { id: Figure; exchange_cost: ExchangeCost }
      reply: { can_exchange?: Figure; member_redpackets?: TakenSvipRedpacket[]; svip_credit1?: Figure }
    }
    'GET svip/records/list': {
      ask: PageAsk & { type: 'redpacket' | 'credit' }
      reply: { records?: SvipRecord[]; next?: string; exchange_max?: Figure }
    }

    'GET svip/task/index': {
      ask: PageAsk
      reply: { tasks?: SvipTask[]; stat?: { total_finish?: Figure }; agreementMission?: string; agent?: AgentInfo }
    }
    'POST svip/task/takepart': { ask: { id: Figure }; reply: string }
    'GET svip/task/takepartlist': { ask: PageAsk & { status: number }; reply: { records?: SvipTaskEntry[] } }
  }
}
