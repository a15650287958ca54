import type { PageBackground, SortChoice } from './decorated-page'
import type { VipExchange } from './offers'
import type { Figure, Loose, PageAsk, SeenPrice } from './platform'
import type { StoreCategory, StoreListItem, StoreRows } from './store-list'
import type { MemberRedPacket } from './wallet'

/** The membership that brings red packets, as its customer has it. */
export interface PacketMember {
  /** 1 = runs now. */
  vipRedpacket_status: Loose
  avatar: string
  mobile_secret: string
  nickname: string
  /** Its last day. */
  endtime_day: string
  total_save: Figure
  redpacket_num_avaliable: Figure
  redpackets: MembersPacket[]
}

export const newPacketMember = (): PacketMember => ({
  vipRedpacket_status: 0,
  avatar: '',
  mobile_secret: '',
  nickname: '',
  endtime_day: '',
  total_save: 0,
  redpacket_num_avaliable: 0,
  redpackets: [],
})

/** A red packet of the membership. */
export interface MembersPacket extends MemberRedPacket {
  /** Above 0 = it was exchanged for one of that store, whose logo it wears. */
  sid: Figure
  logo: string
}

/** What the membership costs and brings, as the operator has set it up. */
export interface PacketPlan {
  params: {
    title: string
    /** 1 = members see the bottom bar. */
    menufooter: Loose
    userCrownImg?: string
    /** 1 = red packets can be exchanged for those of stores. */
    exchangeStatus?: Figure
    /** What it saves a month. */
    discount_total?: Figure
    /** What this customer pays. */
    price?: Figure
    old_price?: Figure
    scrmwelfare?: FriendsPrice
  }
  /** What comes each month. */
  redpacket: { discount: Figure; num: Figure; condition: Figure }
  /** What members have … */
  powers?: Privilege[]
  /** … and how that is told to everybody else: the red packets first, then what comes with them. */
  beforePowers: { titleImg?: string; items: Privilege[] }
  beforeOtherPowers: { titleImg?: string; items: Privilege[] }
  agreement: { id: Figure }
  memberRule: { id: Figure }
  style: PlanStyle
}

export const newPacketPlan = (): PacketPlan => ({
  params: { title: '', menufooter: 1 },
  redpacket: { discount: 0, num: 0, condition: 0 },
  beforePowers: { items: [] },
  beforeOtherPowers: { items: [] },
  agreement: { id: 0 },
  memberRule: { id: 0 },
  style: {},
})

/** The membership costs less for those who are in touch with the operator by WeCom. */
export interface FriendsPrice {
  perm: Loose
  status: Loose
  price: Figure
  /** 1 = this customer is, 2 = has to join a group first, 3 = has to add a friend first. */
  member?: { status: Figure }
}

export interface Privilege {
  img: string
  text: string
  desc: string
}

type MembersBackground = {
  [Name in keyof PageBackground as `after${Capitalize<Name>}`]: PageBackground[Name]
}

/** Colours, and sizes in px. */
export interface PlanStyle extends PageBackground, MembersBackground {
  cardBorderRadius?: Figure

  userBackground?: string
  userMobileColor?: string
  userOvertimeColor?: string
  userSaveColor?: string
  headlineColor?: string
  headlineDescColor?: string
  activeTextColor?: string
  powerImgWidth?: Figure
  powerImgHeight?: Figure
  powerTextColor?: string
  powerDescColor?: string
  superdayBackground?: string
  superdayTitleColor?: string
  slideHeight?: Figure

  beforeActiveTextColor?: string
  beforePowerBackground?: string
  beforePowerLabelBackground?: string
  beforePowerLabelColor?: string
  beforePowerTitleColor?: string
  beforePowerDescColor?: string
}

/** More red packets for who has the membership, until it ends. */
export interface PacketPack {
  id: Figure
  title: string
  discount: Figure
  num: Figure
  condition: Figure
  price: Figure
  old_price: Figure
  /** 1 = the member has had it this time. */
  buyed: Loose
}

/** A well-known store, and what it gives for a red packet of the membership. */
export interface SuperBrand {
  id: Figure
  sid: Figure
  title: string
  discount: Figure
  condition: Figure
  score: Figure
  sailed: Figure
  delivery_time: Figure
  distance: Figure
}

export interface PacketSlide {
  thumb: string
  link: string
}

/** What the stores of the membership can be narrowed down by. */
export interface MemberStoreChoices {
  categorys?: StoreCategory[]
  discounts?: { key: string; title: string }[]
  orderbys?: SortChoice[]
  config?: { delivery_title?: string }
}

export interface PacketMembershipPage extends MemberStoreChoices {
  member?: Partial<PacketMember>
  vipRedpacket?: Partial<PacketPlan>
  meals?: PacketPack[]
  slides?: PacketSlide[]
  super_stores?: SuperBrand[]
  stores?: StoreRows
}

/** A time of membership, or a pack, that was paid for. */
export interface PacketPurchase {
  id: Figure
  text: string
  /** What it covers, in two texts and in one. */
  starttime_cn: string
  endtime_cn: string
  usefultime: string
  addtime_cn: string
  /** Above 0 = a pack. */
  mealid: Figure
  meal: { title?: string }
  activity: { name?: string }
  final_fee: Figure
  /** Above 0 = it was bought in this service area. */
  agentid: Figure
  agent: { area?: string }
  ordersn: string
}

export interface MemberStoreQuestion extends PageAsk {
  cid: Figure
  child_id: Figure
  delivery_type: Figure
  /** JSON of how the stores are sorted and narrowed down. */
  condition: string
}

declare global {
  interface PlatformRoutes {
    'GET vipRedpacket/index/home': { ask: MemberStoreQuestion & { order_id: Figure }; reply: PacketMembershipPage }
    'GET vipRedpacket/index/store': { ask: MemberStoreQuestion; reply: { stores?: StoreListItem[] } }
    'GET vipRedpacket/index/redpacket': {
      reply: Pick<PacketMembershipPage, 'member' | 'vipRedpacket'> & { redpackets?: MembersPacket[] }
    }
    'GET vipRedpacket/index/exchange': { ask: { exchange_id: Figure }; reply: VipExchange }
    /** Without a red packet, the platform picks the one that it would have offered. */
    'POST vipRedpacket/index/exchange': { ask: { exchange_id: Figure; redpacket_id?: Figure }; reply: string }

    'GET vipRedpacket/order/create': { reply: Pick<PacketMembershipPage, 'member' | 'vipRedpacket'> }
    /** These two answer what is to be paid. */
    'POST vipRedpacket/order/create': { ask: SeenPrice; reply: { id: Figure } }
    'POST vipRedpacket/index/meal': { ask: { id: Figure } & SeenPrice; reply: { id: Figure } }
    'GET vipRedpacket/index/meals': { reply: Pick<PacketMembershipPage, 'member' | 'meals'> }

    /** 1 = memberships, 2 = packs. */
    'GET vipRedpacket/index/record': { ask: PageAsk & { order_type: 1 | 2 }; reply: { records?: PacketPurchase[] } }
    'GET vipRedpacket/index/detail': { ask: { id: Figure }; reply: { order?: PacketPurchase } }
  }
}
