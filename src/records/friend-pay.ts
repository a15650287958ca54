import type { Order, OrderGoodsLine } from './order'
import type { Figure, Loose } from './platform'

/** An order that friends are asked to pay, as its owner sees it. */
export interface FriendPayOrder extends Pick<
  Order,
  'final_fee' | 'order_type' | 'box_price' | 'pack_fee' | 'delivery_fee' | 'serve_fee'
> {
  /** Seconds that are left to pay; 0 = no hurry. */
  pay_endtime: Figure
  /** Minutes that there were. */
  pay_time_limit: Figure
  store: Pick<Order['store'], 'title' | 'cn'>
  goods: FriendPayGoods[]
  data: { extra_fee: NamedFee[]; store_extra_fee: NamedFee[] }
}

export const newFriendPayOrder = (): FriendPayOrder => ({
  final_fee: 0,
  order_type: 0,
  box_price: 0,
  pack_fee: 0,
  delivery_fee: 0,
  serve_fee: 0,
  pay_endtime: 0,
  pay_time_limit: 0,
  store: { title: '', cn: { box_price: '', pack_fee: '' } },
  goods: [],
  data: { extra_fee: [], store_extra_fee: [] },
})

export type FriendPayGoods = Pick<OrderGoodsLine, 'thumb' | 'goods_title' | 'goods_num' | 'goods_price'>

export interface NamedFee {
  name: string
  fee: Figure
}

interface Requester {
  avatar: string
  nickname: string
}

/** How far friends have come. */
export interface FriendPayProgress {
  peerpay: {
    id: Figure
    /** 1 = nothing more is to be paid. */
    status: Loose
    /** Words to the friends. */
    peerpay_message: string
    /** What friends are asked for, and what is still missing of it. */
    peerpay_price: Figure
    peerpay_realprice: Figure
  }
  member: Requester
  payinfos: FriendPayment[]
  /** Above 0 = somebody has paid. */
  differ: Figure
  /** 0 to 100. */
  percent: Figure
  /** 1 = the customer is the one who asks. */
  is_same_person: Loose
  order: Pick<FriendPayOrder, 'pay_endtime' | 'final_fee' | 'goods'> & { store: { title: string } }
}

export const newFriendPayProgress = (): FriendPayProgress => ({
  peerpay: { id: 0, status: 0, peerpay_message: '', peerpay_price: 0, peerpay_realprice: 0 },
  member: { avatar: '', nickname: '' },
  payinfos: [],
  differ: 0,
  percent: 0,
  is_same_person: 0,
  order: { pay_endtime: 0, final_fee: 0, goods: [], store: { title: '' } },
})

export interface FriendPayment {
  headimg: string
  uname: string
  /** A word to the one who asked. */
  usay?: string
  final_fee: Figure
}

declare global {
  interface PlatformRoutes {
    'GET system/paycenter/peerpay/message': {
      ask: { id: Figure }
      reply: { member: Requester; peerpay: { id: Figure }; order?: Partial<FriendPayOrder> }
    }
    /** Found by its own id, or by that of a payment. */
    'GET system/paycenter/peerpay/paylist': {
      ask: { id: Figure; payinfo_id: Figure; paylog_id: Figure; oAuth?: 1 }
      reply: FriendPayProgress
    }
    /** Begins a friend's payment, which is then paid as an order of the kind "peerpay". */
    'POST system/paycenter/peerpay/payment': {
      ask: { id: Figure; note: string; val: Figure }
      reply: { id?: Figure }
    }
  }
}
