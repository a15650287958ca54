import type { Order, OrderLog, OrderProof } from './order'
import type { Figure, Loose, PageAsk } from './platform'
import type { RechargeOffers } from './recharge'

/**
 * An errand that has been ordered, as both sides read it: the customer, and the shop that booked it.
 *
 * `status`: 1 new, 2 under way, 3 done, 4 cancelled.
 */
interface PlacedErrand extends Pick<Order, 'id' | 'serial_sn' | 'is_pay' | 'refund_status' | 'addtime_cn'> {
  status: Figure
  status_cn: string
  order_type: string
  order_type_cn: string
  /** Where it is fetched or bought, and who is there. */
  buy_address: string
  buy_username: string
  buy_sex: string
  buy_mobile: string
  /** Where it goes, and to whom. */
  accept_address: string
  accept_username: string
  accept_sex: string
  accept_mobile: string
  final_fee: Figure
}

/** What only its own page shows. */
interface ErrandProgress extends Pick<Order, 'logs' | 'logs_maxid' | 'log_current' | 'map' | 'note'> {
  order_sn: string
  /** Latitude of the door. */
  accept_location_x: Figure
  /** Longitude. */
  accept_location_y: Figure
  /** 1 = the map folds away when one reads on. */
  show_location: Loose
  /** Above 0 = a rider has it. */
  deliveryer_id: Figure
  deliveryer: { title: string; mobile: string }
  /** In kilograms. */
  goods_weight: Figure
  delivery_time: string
}

interface ErrandProofs {
  /** What the rider noted and photographed when the goods were fetched, and at the door. */
  instoreReport?: OrderProof
  endReport?: OrderProof
}

export interface PictureGroup {
  title: string
  /** Addresses. */
  value: string[]
}

/** An answer to one of the form's own questions. */
export interface ErrandAnswer {
  title: string
  /** "multipleChoices" and "paotuiMultiChoice" have a list of answers. */
  type: string
  value: Figure | string[]
}

export interface ErrandExtraFee {
  title: string
  value: { name: string; fee: Figure }[]
}

/** A parcel that waits to be collected. */
export interface ErrandParcel {
  /** The pick-up point, and the code for it. */
  addressTitle: string
  address: string
  code: string
  goodscateTitle: string
  goodscateFee: Figure
}

/** What the form asked beyond addresses and time. */
export interface ErrandForm {
  thumbs: PictureGroup[]
  partData: ErrandAnswer[]
  extra_fee: ErrandExtraFee[]
}

/** An errand of a customer. `order_type`: "buy" = bought and brought, "kuaidi" = parcels; else fetched and brought. */
export interface ErrandOrder extends PlacedErrand, ErrandProgress {
  /** Above 0 = a shop has booked it. */
  sid: Figure
  /** The kind of errand. */
  category: { id: Figure; thumb: string; name: string }
  delivery_title: string
  operate: {
    /** 1 = can be cancelled. */
    cancel_type: Loose
  }
  goods_name: string
  goods_price: Figure
  delivery_fee: Figure
  delivery_tips: Figure
  /** What the receiver tells the rider. */
  code: string
  pay_type_cn: string
  data: ErrandProofs & {
    /** 1 = rider and customer don't see each other's number. */
    yinsihao_status: Loose
    package: ErrandParcel[]
    order: ErrandForm
  }
}

/** The same errand as lists show it. */
export interface ErrandCard
  extends PlacedErrand, Pick<ErrandOrder, 'order_sn' | 'sid' | 'delivery_title' | 'operate' | 'deliveryer'> {
  /** The kind of errand, and the page on which another one is ordered. */
  title: string
  thumb: string
  wxapp_url: string
  order_status: string
  data: Pick<ErrandOrder['data'], 'yinsihao_status'>
}

/** `order_type`: "take" = brought to the shop, "send" = taken from there to a customer. */
export interface ErrandStoreCard extends PlacedErrand {
  /** 1 = can still be cancelled while it is under way. */
  delivery_status: Loose
  /** Where the goods were ordered, and how the tag looks that tells it. */
  goods_source_cn: string
  goods_source_css: string
  deliveryer: ErrandOrder['deliveryer']
}

export interface ErrandStoreOrder extends ErrandStoreCard, ErrandProgress {
  /** In kilometres. */
  distance: Figure
  /** Absent before it has arrived. */
  delivery_success_time_cn?: string
  data: ErrandProofs & {
    order: Pick<ErrandForm, 'thumbs'>
    goods_type: string
    goods_source: string
    /** The number that the order has there. */
    serial_sn: string
    fees: { title: string; fee_cn: string }[]
  }
}

/** An errand of either side, in a list or on its page: each tells something else, and anything may be missing. */
export type AnyErrand = Partial<Omit<ErrandCard & ErrandOrder & ErrandStoreOrder, 'data'>> & {
  data?: Partial<Omit<ErrandOrder['data'] & ErrandStoreOrder['data'], 'order'>> & { order?: Partial<ErrandForm> }
}

export interface ErrandRefund extends Pick<ErrandOrder, 'final_fee' | 'order_sn' | 'pay_type_cn'> {
  refund: { title: string }
  /** The last one is where it stands. */
  refund_logs: Pick<OrderLog, 'title' | 'addtime_cn'>[]
  refund_channel_cn: string
  refund_account: string
}

/** A shop that books riders, as its merchant reads it. */
export interface ErrandShop {
  id: Figure
  title: string
  logo: string
  content: string
  telephone: string
  address: string
  location_x: Figure
  location_y: Figure
}

/** What of a shop can be changed, one at a time. */
export type ShopField = 'title' | 'logo' | 'content' | 'telephone' | 'address'

/** A change of a shop's deposit, and what it was after. */
export interface DepositRecord {
  trade_type_cn: string
  /** Above 0 = came in. */
  fee: Figure
  addtime_cn: string
  yucunjin: Figure
}

/** What orders can be searched by, as the platform has it. */
export interface ErrandSearch {
  input: Record<string, { title: string; placeholder?: string; value?: Figure }>
  /** By their names. */
  list: Record<string, ErrandSearchChoice>
}

export interface ErrandSearchChoice {
  name: string
  /** "time" = a range of days. */
  type?: string
  /** The name of the range; "addtime" when left out. */
  key?: string
  options?: ErrandSearchOption[]
  selected?: ErrandSearchOption
}

export interface ErrandSearchOption {
  value: Figure
  /** 1 = the range is typed. */
  iscustom?: Loose
  [range: string]: unknown
}

declare global {
  interface PlatformRoutes {
    /** `status`: 0 all, 10 with refunds. */
    'GET errander/order/vi_list': { ask: PageAsk & { status: Figure }; reply: { orders: ErrandCard[] } }
    'GET errander/order/newDetail': { ask: { id: Figure }; reply: { order: ErrandOrder } }
    'GET errander/order/refund': { ask: { id: Figure }; reply: { order: ErrandRefund } }
    /** `errno` 2 = only under `rules`, which a second call with `force_cancel` accepts. */
    'POST errander/order/cancel': { ask: { id: Figure; force_cancel?: 1 }; reply: string }
    'POST errander/order/end': { ask: { id: Figure }; reply: string }
    'POST errander/order/delete': { ask: { id: Figure; type?: string }; reply: string }

    'GET errander/storeOrder/index': {
      /** Beside the status there may be whatever the search asks for. */
      ask: PageAsk & { status?: Figure; [condition: string]: unknown }
      reply: { records: ErrandStoreCard[] }
    }
    'GET errander/storeOrder/newDetail': { ask: { id: Figure }; reply: { order: ErrandStoreOrder } }
    'GET errander/storeOrder/search': { reply: { filter: ErrandSearch } }
    'POST errander/storeOrder/pay': { ask: { id: Figure; type: string }; reply: string }
    'POST errander/storeOrder/end': { ask: { id: Figure; type: string }; reply: string }
    'POST errander/storeOrder/cancel': { ask: { id: Figure; type: string }; reply: string }

    'GET errander/store/index': { ask: { nosid: 1 }; reply: { stores: Pick<ErrandShop, 'id' | 'title' | 'logo'>[] } }
    'GET errander/store/info': { ask: { type?: ShopField }; reply: { store: ErrandShop } }
    /** `value` is JSON text. */
    'POST errander/store/setting': { ask: { type: ShopField; value: string }; reply: string }
    'POST errander/store/password': {
      ask: { password: string; newpassword: string; repassword: string }
      reply: string
    }

    'GET errander/recharge/index': {
      reply: { agreement?: string; store?: { yucunjin?: Figure }; recharge?: Partial<RechargeOffers> }
    }
    /** Answers the id of what is to be paid. */
    'POST errander/recharge/submit': { ask: { price: Figure }; reply: Figure }
    /** `trade_type`: 0 all, 1 orders, 2 top-ups, 3 others. */
    'GET errander/yucunjin/list': { ask: PageAsk & { trade_type: Figure }; reply: { records: DepositRecord[] } }
  }
}
