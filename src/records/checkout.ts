import type { AddressInfo } from './address'
import type { CartInfo } from './cart'
import type { DiyItem } from './decorated-page'
import type { ExtraFee, MemberChoice, ServiceChoice } from './drafts'
import type { GroupMealOrder } from './group-meals'
import type { Figure, Loose } from './platform'
import type { StoreInfo } from './store'
import type { MemberCoupon, MemberRedPacket } from './wallet'

/** What the order confirmation sends with every price question. */
export interface CheckoutQuestion {
  sid: Figure
  /** The draft, an `OrderExtra`, as JSON text. */
  extra: string
  /** 1 = the super membership is bought along. */
  is_buysvip: Loose
  /** 1 = the cart is that of the group order `pindan_id`. */
  is_pindan: Loose
  pindan_id: Figure
  /** Group meals: the one to join, and 1 = bought together, 2 = bought alone. */
  phf_id: Figure
  phf_buytype: Figure
  /** One unit more or less of an add-on goods. */
  goods_id?: Figure
  sign?: '' | '+' | '-'
  sceneAddressId?: Figure
  oauth?: 1
  /** 1 = the page is shown again. */
  force?: 1
}

export interface OrderSubmission extends Pick<
  CheckoutQuestion,
  'sid' | 'extra' | 'is_buysvip' | 'is_pindan' | 'pindan_id' | 'phf_id' | 'phf_buytype'
> {
  template_type?: string
  /** The sum that the customer has seen. */
  final_fee?: Figure
}

/** The order as the customer can confirm it now. */
export interface CheckoutReply {
  store: CheckoutStore
  cart: CheckoutCart
  /** Where it is delivered to; empty while no address is chosen. */
  address: Partial<AddressInfo>
  order: CheckoutOrder
  svip_redpacket?: SvipPacket
  allRedpackets: { enabled: MemberRedPacket[]; disabled: MemberRedPacket[] }
  /** The store's vouchers that this order can use. */
  coupons: MemberCoupon[]
  huangou: AddOnOffer
  config_takeout: { audit_accept_address: Loose }
  /** 1 = can be placed. */
  islegal: Loose
  /** The customer's own number, for who collects the order. */
  mobile: string
  /** How it can be collected. */
  ziti_types: PickupKind[]
  /** How long a new group meal can look for members, in minutes. */
  intervals?: { value: Figure; label: string }[]
  scrmwelfare: { data: { items?: DiyItem[] | Record<string, DiyItem> } }
  /** `errno` "noReachSendPrice" = less than the store delivers. */
  message?: CheckoutMessage
  /** A problem to show. */
  error?: CheckoutMessage
}

/** What holds where the platform leaves something out. */
export const newCheckoutReply = (): CheckoutReply => ({
  store: {
    id: 0,
    title: '',
    logo: '',
    address: '',
    distance: 0,
    delivery_type: 0,
    delivery_types: [],
    delivery_mode: 0,
    delivery_title: '',
    delivery_time: 0,
    selfPickup_status: 0,
    rest_reserve_cn: '',
    invoice_status: 0,
    phf_types: [],
    zhunshibao_agreement: '',
    safeBuy_agreement: '',
    cn: {
      delivery_type_plate: '骑手配送',
      delivery_type_store: '商家自送',
      delivery_type_ziti: '到店自取',
      phf_type_1: '帮拼友收餐',
      phf_type_2: '各自收餐',
      box_price: '餐盒费',
      pack_fee: '打包费',
    },
    data: {
      orderCreateNotice: { text: '', background: '', icon: '', iconColor: '', textColor: '' },
      order_time_placeholder: '',
      order_note_status: 0,
      order_note_placeholder: '',
      order_form: { person_num: 0 },
      zhunshibao: { status: 0, rule_cn: '' },
      safeBuy: { status: 0, price_cn: '', rule_cn: '' },
    },
  },
  cart: {},
  address: {},
  order: newCheckoutOrder(),
  svip_redpacket: undefined,
  allRedpackets: { enabled: [], disabled: [] },
  coupons: [],
  huangou: {
    activity: {},
    goods: [],
    can_buy_huangou_goods: 0,
    price_limit: 0,
    message: nothingToTell(),
    cart_message: '',
  },
  config_takeout: { audit_accept_address: 0 },
  islegal: 0,
  mobile: '',
  ziti_types: [],
  intervals: [],
  scrmwelfare: { data: {} },
})

const nothingToTell = (): CheckoutMessage => ({ errno: 0, message: '' })

export interface CheckoutMessage {
  errno: Figure
  message: string
}

/** The goods of a group order come as a list of pockets, one for each who takes part. */
export type CheckoutCart = Partial<Omit<CartInfo, 'data'>> & { data?: CartInfo['data'] | CartInfo['data'][] }

/** What checkout tells of the store. */
export interface CheckoutStore extends Pick<
  StoreInfo,
  | 'id'
  | 'title'
  | 'logo'
  | 'address'
  | 'delivery_type'
  | 'delivery_types'
  | 'delivery_title'
  | 'delivery_time'
  | 'rest_reserve_cn'
  | 'invoice_status'
> {
  /** Kilometres from the customer. */
  distance: Figure
  /** 1 = the store delivers itself, 2 = the platform's riders do. */
  delivery_mode: Figure
  /** Above 0 = cheaper when collected. */
  selfPickup_status: Loose
  phf_types: { phf_type: Figure; text: string; tag: string; desc: string }[]
  zhunshibao_agreement: string
  safeBuy_agreement: string
  /** What the store calls its fees and ways to deliver. */
  cn: CheckoutLabels
  data: CheckoutTerms
}

export type CheckoutLabels = Record<
  'delivery_type_plate' | 'delivery_type_store' | 'delivery_type_ziti' | 'phf_type_1' | 'phf_type_2' | FeeLabel,
  string
>
type FeeLabel = 'box_price' | 'pack_fee'

/** What the store asks of an order, and offers with it. */
export interface CheckoutTerms {
  /** A notice above everything; none without a `text`. */
  orderCreateNotice: { text: string; background: string; icon: string; iconColor: string; textColor: string }
  order_time_placeholder: string
  /** 1 = takes no order without a note. */
  order_note_status: Loose
  order_note_placeholder: string
  /** `person_num` 1 = asks how many sets of tableware. */
  order_form: { person_num: Loose }
  /** The on-time guarantee and safe-buy; 1 = offered. */
  zhunshibao: { status: Loose; rule_cn: string }
  safeBuy: { status: Loose; price_cn: string; rule_cn: string }
}

export interface PickupKind {
  key: Figure
  icon: string
  text: string
}

/** What an order costs, and why. Amounts are texts, to be shown as they are. */
export interface CheckoutOrder {
  order_type: Figure
  /** 0 = not collected. */
  ziti_type: Figure
  person_num: Figure
  deliveryTimes: DeliveryTimes
  /** 1 = a group meal bought together may choose its time. */
  delivery_time_perm: Loose
  plate_tag: Loose

  box_price: Figure
  pack_fee: Figure
  delivery_fee: Figure
  /** The fee before the store's offer, and what that takes off. */
  delivery_fee_old: Figure
  delivery_fee_discount: Figure
  delivery_fee_note: { notes: string[] }
  extra_fee_detail: ExtraFee[]
  store_extra_fee_detail: { name: string; fee: Figure }[]

  activityed: {
    /** The offers that hold, by type. */
    list: Record<string, AppliedOffer>
    credit1pay: PointsOffer
  }
  /** What the order earns in points; `status` 1 = shown. */
  grant_credit1: { status: Loose; title: string; value: string }
  /** What is used; `id` 0 or empty = nothing. */
  coupon: { id: Figure; discount: Figure }
  redpacket: { id: Figure; discount: Figure }

  total_fee: Figure
  total_fee_show: Figure
  discount_fee: Figure
  final_fee: Figure
  final_fee_show: Figure

  services: OrderService[]
  /** One entry for each service. */
  services_order: Record<string, ServiceChoice>
  member_choice: MemberChoice[]
  /** The privacy number; `status` 1 = offered. */
  yinsihao: { status: Loose; agreement: string }
  zhunshibao_price: Figure
  /** Price and choice of safe-buy, by the names that the platform gives them. */
  meituanOrderId: Figure
  elemeOrderId: Loose
  instore_agreement: string

  vipRedpackets: VipPacketOffer
  /** Red packets for the month, sold with the order. */
  meal_redpackets?: { title: string; price: Figure; placeholder: string; total_discount: Figure }
  /** 1 = the super membership is offered with the order. */
  show_buy_svip: Loose
  svip_meal: { price: Figure }
  svip_agreement: string
  /** What the store gives to its friends: 2 = to who joins its group, 3 = to who adds it, with the code to scan. */
  scrmActivity: { member: { status: Figure; url: string } }

  /** The group meal that is joined; 0 = a new one. */
  phf_id: Figure
  phf_type: Figure
  phf_sync: Loose
  phf_interval: Figure
  phf_order?: JoinedGroupMeal
  data: { phf_accept_info?: { realname: string; mobile: string } }
}

const newCheckoutOrder = (): CheckoutOrder => ({
  order_type: 0,
  ziti_type: 0,
  person_num: 0,
  deliveryTimes: {
    days: [],
    times: {},
    predict_day: '',
    predict_day_cn: '',
    predict_index: 0,
    predict_time_cn: '',
    predict_deliverytime_cn: '',
  },
  delivery_time_perm: 0,
  plate_tag: 0,
  box_price: 0,
  pack_fee: 0,
  delivery_fee: 0,
  delivery_fee_old: 0,
  delivery_fee_discount: 0,
  delivery_fee_note: { notes: [] },
  extra_fee_detail: [],
  store_extra_fee_detail: [],
  activityed: { list: {}, credit1pay: { status: 0, msg: '', member_credit1: 0, rules: [] } },
  grant_credit1: { status: 0, title: '', value: '' },
  coupon: { id: 0, discount: 0 },
  redpacket: { id: 0, discount: 0 },
  total_fee: 0,
  total_fee_show: 0,
  discount_fee: 0,
  final_fee: 0,
  final_fee_show: 0,
  services: [],
  services_order: {},
  member_choice: [],
  yinsihao: { status: 0, agreement: '' },
  zhunshibao_price: 0,
  meituanOrderId: 0,
  elemeOrderId: 0,
  instore_agreement: '',
  vipRedpackets: {
    member_status: 0,
    show_buy: 0,
    data: { params: { title: '', price: 0, old_price: 0, placeholder: '' }, redpacket: { condition: 0 } },
  },
  show_buy_svip: 0,
  svip_meal: { price: 0 },
  svip_agreement: '',
  scrmActivity: { member: { status: 0, url: '' } },
  phf_id: 0,
  phf_type: 0,
  phf_sync: 0,
  phf_interval: 0,
  data: {},
})

export interface DeliveryTimes {
  /** In the order of display. */
  days: string[]
  /** By day. None = delivered at once or not at all. */
  times: Record<string, { times: DeliveryTime[] }>
  /** The day in force, a key of `times`. */
  predict_day: string
  predict_day_cn: string
  /** The slot in force by its place in the day; -1 = none chosen. */
  predict_index: Figure
  predict_time_cn: string
  /** Day and time in one text. */
  predict_deliverytime_cn: string
}

export interface DeliveryTime {
  /** When it is delivered, and when it can be collected. */
  time_cn: string
  time: string
  delivery_fee: Figure
  /** What this time costs on top, and why; below 0 = nothing to tell. */
  special_fee: Figure
  special_name: string
  special_color: string
}

export interface AppliedOffer {
  /** Also names the icon. */
  type: string
  name: string
  text: string
}

/** Money off for points. */
export interface PointsOffer {
  /** 1 = offered. */
  status: Loose
  /** Shown until points are spent. */
  msg: string
  member_credit1: Figure
  rules: { fee: Figure; credit1: Figure }[]
}

/** Something that can be ordered along, in one of several ways. */
export interface OrderService {
  id: Figure
  title: string
  /** Asked before an order without it is placed, when `is_remind` is 1. */
  desc: string
  is_remind: Loose
  /** 1 = the store takes no order without it. */
  is_required: Loose
  /** 1 = can be chosen at this time. */
  in_time: Loose
  options: { id: Figure; title: string; description: string; fee: Figure; in_time: Loose }[]
}

/** The red packet that super members get at this store. */
export interface SvipPacket {
  id: Figure
  /** Above 0 = the store's own. */
  sid: Figure
  logo: string
  title: string
  discount: Figure
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  desc: string
  /** "take" = as it is, "exchange" = for the member's red packet `exchange_id`. */
  take_status: '' | 'take' | 'exchange'
  exchange_id: Figure
  /** What the store makes of it, if anything. */
  store_redpacket?: { id: Figure; discount: Figure; title: string }
}

/** The membership that brings red packets: what this store makes of one, and what it costs with the order. */
export interface VipPacketOffer {
  /** 1 = the customer has it. */
  member_status: Loose
  /** 1 = offered with the order. */
  show_buy: Loose
  storeVipRedpacket?: { id: Figure; title: string; discount: Figure; logo: string }
  data: {
    params: { title: string; price: Figure; old_price: Figure; placeholder: string }
    redpacket: { condition: Figure }
  }
}

/** Goods that are cheaper for who spends enough on others. */
export interface AddOnOffer {
  activity: { title?: string; content?: string }
  goods: { id: Figure; thumb: string; title: string; price: Figure; old_price?: Figure }[]
  /** 1 = enough is spent. */
  can_buy_huangou_goods: Loose
  price_limit: Figure
  /** What became of the last step; `errno` 0 = nothing to tell. */
  message: CheckoutMessage
  cart_message: string
}

/** The group meal that the customer joins, as far as others may know it. */
export type JoinedGroupMeal = Pick<GroupMealOrder, 'phf_type' | 'together_accept_info_status' | 'firstOrder'>

/** Where notes and invoice titles are chosen. */
export interface NoteReply {
  /** The store's ready notes; `invoice_status` 1 = gives invoices. */
  store?: { order_note?: string[]; invoice_status: Loose }
  invoices: { id: Figure; title: string }[]
}

declare global {
  interface PlatformRoutes {
    /** Both answer alike: when the page opens, and after every choice. */
    'GET tovmo/order/create/index': { ask: CheckoutQuestion; reply: CheckoutReply }
    'POST tovmo/order/create/index': { ask: CheckoutQuestion; reply: CheckoutReply }
    /** Answers the id of the new order. */
    'POST tovmo/order/create/submit': { ask: OrderSubmission; reply: Figure }
    'GET tovmo/order/create/note': { ask: { sid: Figure; type?: string }; reply: NoteReply }
    'POST tovmo/member/invoice': { ask: { title: string; recognition: string }; reply: string }
  }
}
