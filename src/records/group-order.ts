import type { CartInfo, CartLine } from './cart'
import type { Figure, Loose } from './platform'
import type { StoreInfo } from './store'

/** A cart that several fill together; who began it checks out and pays. */
export interface GroupOrder {
  /** Also the id of the founder's part. */
  pindan_id: Figure
  /** 1 open, 2 locked while the founder checks out, 3 ordered. */
  pindan_status: Figure
  /** The customer's own part; without a `member` there is none. */
  mine: Partial<GroupCart>
  other: GroupCart[]
  /** Who takes part, the founder included. */
  takepart_num: Figure
  /** Units of all. */
  num: Figure
  total_cart_price: Figure
}

export interface GroupCart {
  id: Figure
  member: GroupMember
  pindan_status: Figure
  data: Record<string, Record<string, GroupLine>>
  box_price: Figure
}

/** Goods that one of them has chosen, by goods and picks as in carts. */
export interface GroupLine extends Pick<CartLine, 'key' | 'title' | 'num' | 'total_discount_price'> {
  goods_id?: Figure
}

export interface GroupMember {
  avatar: string
  nickname: string
}

export interface GroupOrderReply {
  pindan: GroupOrder
  store: Pick<StoreInfo, 'id' | 'logo' | 'title' | 'delivery_price' | 'send_price'> & {
    cn: { box_price: string; pack_fee: string }
    pack_price: Figure
  }
  extra: GroupRole
}

/** What holds where the platform leaves something out. Without its prices nobody knows what is missing to deliver. */
export const newGroupOrderReply = (): GroupOrderReply => ({
  pindan: { pindan_id: 0, pindan_status: 0, mine: {}, other: [], takepart_num: 0, num: 0, total_cart_price: '' },
  store: {
    id: 0,
    logo: '',
    title: '',
    delivery_price: 0,
    send_price: '',
    cn: { box_price: '餐盒费', pack_fee: '打包费' },
    pack_price: 0,
  },
  extra: { is_founder: 0, not_takepart: 0 },
})

export interface GroupRole {
  is_founder: Loose
  not_takepart: Loose
}

/** What each of a group owes for an order that has been placed. */
export interface GroupOrderBill {
  store_logo: string
  store_title: string
  final_fee: Figure
  /** As an order's. */
  order_type: Figure
  data: { pindan: GroupShare[] }
}

export const newGroupOrderBill = (): GroupOrderBill => ({
  store_logo: '',
  store_title: '',
  final_fee: '',
  order_type: 0,
  data: { pindan: [] },
})

/** The shares add up to what was paid. */
export interface GroupShare {
  member: GroupMember
  pindan_fee: Figure
  data: Record<string, Record<string, GroupLine>>
  box_price: Figure
  avg_pack_fee: Figure
  avg_delivery_fee: Figure
  avg_extra_fee: Figure
  avg_serve_fee: Figure
  avg_discount_fee: Figure
}

/** A cart among all those that the customer has. */
export interface StoreCartSummary {
  sid: Figure
  logo: string
  storeName: string
  is_rest: Loose
  cart?: Partial<CartInfo>
  /** The offers that hold, and what they save together. */
  discounts?: { list?: { name: string; text: string }[]; total?: Figure }
  /** What is missing to the least that the store delivers; 0 or below = nothing. */
  send_limit: Figure
  final_fee: Figure
}

declare global {
  interface PlatformRoutes {
    /** `errno` -1000 = there is no such group, -1001 = this customer cannot join it. */
    'GET tovmo/store/goods/pindan': { ask: { sid: Figure; pindan_id?: Figure }; reply: GroupOrderReply }
    'POST tovmo/store/goods/takePartPindan': { ask: { sid: Figure; pindan_id: Figure }; reply: string }
    'POST tovmo/store/goods/giveupPindan': {
      ask: { sid: Figure; cart_id: Figure }
      reply: { pindan: GroupOrder; extra: Pick<GroupRole, 'not_takepart'> }
    }
    'POST tovmo/store/goods/continuePindan': { ask: { sid: Figure }; reply: string }
    'GET tovmo/order/index/pindan_detail': {
      ask: { id: Figure }
      reply: { order: GroupOrderBill; config: { logo: string; title: string } }
    }
    'GET tovmo/order/cart/list': { ask: { page: Figure; psize: Figure }; reply: { cartsInfo: StoreCartSummary[] } }
    'POST tovmo/order/cart/truncate': { ask: { sid: Figure }; reply: string }
  }
}
