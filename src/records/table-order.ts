import type { CartInfo } from './cart'
import type { Entries } from './decorated-page'
import type { DiningTable } from './drafts'
import type { GroupMember, GroupOrder, GroupRole } from './group-order'
import type { AppliedOffer, CheckoutStore, CheckoutOrder, PickupKind } from './checkout'
import type { Figure, Loose, SeenPrice } from './platform'
import type { StoreInfo } from './store'
import type { MemberCoupon, MemberRedPacket } from './wallet'

/** What dishes cost that are eaten at the store, and why. Amounts are texts, to be shown as they are. */
export interface MealQuote extends Pick<
  CheckoutOrder,
  'box_price' | 'pack_fee' | 'coupon' | 'redpacket' | 'total_fee' | 'discount_fee' | 'final_fee'
> {
  /** 1 = packed to take away, 2 = eaten here. */
  ziti_type: Figure
  /** Guests. */
  person_num: Figure
  note: string
  invoiceId: Figure
  /** Above 0 = tableware is paid for each guest. */
  box_price_tangshi: Figure
  serve_fee: Figure
  /** All fees of the platform; each is in `data`. */
  extra_fee: Figure
  data: { extra_fee?: Entries<NamedFee>; store_extra_fee?: Entries<NamedFee> }
  activityed: { list: Record<string, AppliedOffer> }
}

interface NamedFee {
  name: string
  fee: Figure
}

export const newMealQuote = (): MealQuote => ({
  ziti_type: 2,
  person_num: 0,
  note: '',
  invoiceId: 0,
  box_price_tangshi: 0,
  serve_fee: 0,
  box_price: 0,
  pack_fee: 0,
  extra_fee: 0,
  data: {},
  activityed: { list: {} },
  coupon: { id: 0, discount: 0 },
  redpacket: { id: 0, discount: 0 },
  total_fee: 0,
  discount_fee: 0,
  final_fee: 0,
})

/** An order at a table as the customer can confirm it now. */
export interface TableOrderReply {
  store: TableOrderStore
  /** Where several order at one table, what each has chosen. */
  cart: Partial<CartInfo> & { mine?: GuestCart; other?: GuestCart[] }
  order: MealQuote
  table: DiningTable
  coupons: MemberCoupon[]
  redPackets: MemberRedPacket[]
  /** How the dishes can be served. */
  ziti_types: PickupKind[]
  /** 1 = can be placed. */
  islegal: Loose
}

export interface GuestCart extends Pick<CartInfo, 'data'> {
  member: Pick<GroupMember, 'nickname'>
}

export const newTableOrderReply = (): TableOrderReply => ({
  store: {
    id: 0,
    title: '',
    invoice_status: 0,
    person_num_status: 0,
    cn: { box_price: '餐盒费', pack_fee: '打包费' },
    data: { order_note_status: 0, order_note_placeholder: '' },
  },
  cart: {},
  order: newMealQuote(),
  table: { category: {} },
  coupons: [],
  redPackets: [],
  ziti_types: [],
  islegal: 0,
})

export interface TableOrderStore extends Pick<CheckoutStore, 'id' | 'title' | 'invoice_status'> {
  /** 1 = wants to know how many guests there are. */
  person_num_status: Loose
  cn: Pick<CheckoutStore['cn'], 'box_price' | 'pack_fee'>
  data: Pick<CheckoutStore['data'], 'order_note_status' | 'order_note_placeholder'>
}

export interface TableOrderQuestion {
  sid: Figure
  table_id: Figure
  /** The draft, an `OrderExtra`, as JSON text. */
  extra: string
  /** 1 = the founder orders for all who have chosen at this table. */
  is_pindan: Loose
  pindan_id: Figure
}

/** What the guests at one table have chosen, for one of them to check out. */
export interface TableGroupReply {
  pindan: TableGroup
  store: Pick<StoreInfo, 'logo' | 'title'>
  extra: GroupRole & { founder: Pick<GroupMember, 'nickname'> }
  table: DiningTable
}

export interface TableGroup extends Omit<GroupOrder, 'total_cart_price'> {
  price: Figure
}

export const newTableGroupReply = (): TableGroupReply => ({
  pindan: { pindan_id: 0, pindan_status: 0, mine: {}, other: [], takepart_num: 0, num: 0, price: 0 },
  store: { logo: '', title: '' },
  extra: { is_founder: 0, not_takepart: 0, founder: { nickname: '' } },
  table: { category: {} },
})

declare global {
  interface PlatformRoutes {
    /** `errno` -1000 = several order at this table; the message is a record with their `pindan_id`. */
    'GET tovmo/store/table/create': { ask: TableOrderQuestion; reply: TableOrderReply }
    'POST tovmo/store/table/create': { ask: TableOrderQuestion; reply: Pick<TableOrderReply, 'order'> }
    /** Answers the id of the new order. `errno` 1000 = the cart has to change, or the table is taken. */
    'POST tovmo/store/table/submit': { ask: TableOrderQuestion & SeenPrice; reply: Figure }
    'GET tovmo/store/table/pindan': {
      ask: { sid: Figure; pindan_id: Figure; table_id: Figure }
      reply: TableGroupReply
    }
    /** Ends the part `cart_id`, and with the founder's the whole group. `errno` -1000 = there is no group any more. */
    'POST tovmo/store/table/giveupPindan': {
      ask: { sid: Figure; cart_id: Figure; table_id: Figure }
      reply: { pindan: TableGroup; extra: Pick<GroupRole, 'not_takepart'> }
    }
    /** Lets everybody choose again. */
    'POST tovmo/store/table/continuePindan': { ask: { sid: Figure; table_id: Figure }; reply: string }
  }
}
