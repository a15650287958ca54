import type { AddressInfo } from './address'
import type { Order } from './order'
import type { Figure, Loose } from './platform'

/** Where else an order can go. */
export interface AddressChange {
  order: Pick<Order, 'id' | 'sid' | 'address' | 'username' | 'sex' | 'mobile'>
  addresses?: { available?: AddressInfo[]; dis_available?: AddressInfo[] }
  /** How many changes there are, and how many kilometres away from the first address. */
  config?: { address_update_num: Figure; newaddress_distance: Figure }
}

/** What can be corrected before an order is paid. */
export type OrderInfo = Pick<Order, 'note' | 'mobile' | 'person_num'>

export interface OrderInfoReply {
  order: Pick<Order, 'id'> & Partial<OrderInfo>
  /** Notes to choose from. */
  store?: { order_note?: string[] }
}

/** What a customer gets when the order comes late. */
export interface GuaranteedOrder extends Pick<Order, 'ordersn'> {
  zhunshibao_price: Figure
  /** When it came, in Unix time; 0 = still on its way. */
  endtime?: Figure
  zhunshibao: {
    /** The name of how it stands, and what that means. */
    status: { text: string; note: string }
    predict_compensate: { rules?: string[]; predict_time_cn: string; endtime_cn?: string }
    /** HTML. */
    agreement: string
  }
}

/** Whom a tip is for, and what is usual. */
export interface TipSheet {
  deliveryer?: {
    avatar?: string
    title?: string
    /** Whose rider it is. */
    delivery_title?: string
    mobile?: string
    /** Per cent that came in time, and minutes on the way. */
    percent_normal?: Figure
    score?: Figure
    avg_delivery_time?: Figure
  }
  award?: {
    items?: Tip[]
    /** 1 = an amount of the customer's own has to lie between the two. */
    diy_status?: Loose
    diy_min?: Figure
    diy_max?: Figure
    /** What such an amount says. */
    diy_tip?: string
  }
}

export interface Tip {
  fee: Figure
  imgurl: string
  /** What it says to the rider. */
  tip?: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/order/index/update_address': { ask: { id: Figure }; reply: AddressChange }
    'POST tovmo/order/index/update_address': { ask: { id: Figure; address_id: Figure }; reply: string }
    'GET tovmo/order/index/order_info_update': { ask: { id: Figure }; reply: OrderInfoReply }
    /** The member named by `type` comes along. */
    'POST tovmo/order/index/order_info_update': {
      ask: { id: Figure; type: keyof OrderInfo } & Partial<OrderInfo>
      reply: string
    }
    'GET tovmo/order/index/zhunshibao': { ask: { id: Figure }; reply: { order: GuaranteedOrder } }
    'GET tovmo/order/index/award': { ask: { id: Figure }; reply: TipSheet }
    /** Answers the id of the tip, which is still to be paid. */
    'POST tovmo/order/index/award': { ask: { id: Figure; fee: number }; reply: Figure }
  }
}
