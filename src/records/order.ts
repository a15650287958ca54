import type { ErrandCard } from './errand-orders'
import type { GroupMealOrder } from './group-meals'
import type { MapMarker, MapPoint } from './map'
import type { Figure, Loose, PageAsk } from './platform'

/**
 * An order that has been placed, as its own page reads it.
 *
 * `order_type`: 1 delivery, 2 pick-up, 3 at a table, 4 reservation.
 * `status`: 1 new, 2 to 4 in progress (4 = on the way), 5 done, 6 closed, 8 after-sale only.
 */
export interface Order {
  id: Figure
  sid: Figure
  /** The platform's number of the order, and the store's. */
  ordersn: string
  serial_sn: string
  order_type: Figure
  order_type_cn: string
  addtime_cn: string

  status: Figure
  status_cn: string
  /** 7 = the newest note of the log is not shown. */
  delivery_status: Figure
  log_current: { note: string }
  /** The newest in front. */
  logs: OrderLog[]
  logs_maxid: Figure

  is_pay: Loose
  /** "finishMeal" = paid at the store's till after the meal. */
  pay_type: string
  pay_type_cn: string
  /** 1 = can be paid once more. */
  repay: Loose

  store: {
    title: string
    logo: string
    telephone: string
    address: string
    /** What the store calls its fees. */
    cn: { box_price: string; pack_fee: string }
  }
  goods: OrderGoodsLine[]
  /** Replaces `goods` when it has pockets. */
  koudai: OrderGoodsLine[][]

  box_price: Figure
  pack_fee: Figure
  delivery_fee: Figure
  /** At tables. */
  serve_fee: Figure
  extraFeeList: { name: string; fee: Figure }[]
  /** Sets of tableware; guests at a table. */
  person_num: Figure
  /** `type` names the icon. */
  discount: { type: string; name: string; note: string }[]
  total_fee: Figure
  discount_fee: Figure
  final_fee: Figure

  /** Who receives it, and where. */
  username: string
  sex: string
  mobile: string
  address: string
  delivery_day: string
  delivery_time: string
  /** How it is collected, or eaten. */
  ziti_type_cn: string
  delivery_title: string
  /** Above 0 = a rider has it. */
  deliveryer_id: Figure
  deliveryer: {
    title: string
    mobile: string
    /** For when no privacy number can be had. */
    omobile: string
    /** The rider's chat. */
    token: string
    /** 3 = takes no chat. */
    kefu_status: Figure
  }
  /** 1 = can be chatted with. */
  kefu: { store_status: Loose; deliveryer_status: Loose }

  /** 1 = a map shows the way. */
  show_location: Loose
  /** Latitude of its middle. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
  /** `points` stay in view, `line` is the rider's way. */
  map: { markers: MapMarker[]; points: MapPoint[]; line: MapPoint[] }

  /** What the store scans, and the same to read out. */
  qrcode: string
  code: string
  /** `id` above 0 = it waits in this cabinet. */
  cupboard: { id: Figure; title: string; address: string }

  table_id: Figure
  table: { title: string; category: { title: string } }
  table_category: { title: string }
  reserve_time: string
  reserve_type_cn: string

  /** Above 0 = has a refund. */
  refund_status: Figure
  /** Seconds until a refund is agreed to by itself. */
  refund: { auto_agreetime: Figure }

  service: { id: Figure; service_title: string; option_title: string; fee: Figure }[]
  /** Above 0 = the on-time guarantee was bought. */
  zhunshibao_status: Figure
  /** Safe-buy, by the name that the platform gives it: 1 = bought, above = a claim is under way. */
  elemeOrderId: Figure
  invoice: { title: string; recognition: string }
  note: string
  data: OrderExtras

  /** 1 = note, number and tableware can still be corrected. */
  update_order_info_status: Loose
  operate: {
    /** 1 = can be sent to another address. */
    update_address_type: Loose
    /** 1 = can be deleted. */
    delete_type: Loose
    /** 1 = can be cancelled, 2 = goods can be given back, 0 = neither. */
    cancel_type: Figure
  }
  /** Set = the rider can be tipped. */
  show_deliveryer_award: Loose
  is_comment: Loose
  comment_cn: string
  /** 1 = the rider has reported something. */
  report_perm: Loose

  /** Above 0 = bought together with neighbours. */
  phf_id: Figure
  phf_order: Partial<GroupMealOrder>
}

/** An order as its page reads it: anything may be missing but the records and lists that others lie in. */
export type ShownOrder = Partial<Order> & ReturnType<typeof newOrder>

export const newOrder = () => ({
  log_current: {} as Partial<Order['log_current']>,
  logs: [] as OrderLog[],
  store: { cn: {} } as Partial<Omit<Order['store'], 'cn'>> & { cn: Partial<Order['store']['cn']> },
  goods: [] as OrderGoodsLine[],
  discount: [] as Order['discount'],
  deliveryer: {} as Partial<Order['deliveryer']>,
  kefu: {} as Partial<Order['kefu']>,
  map: { markers: [], points: [], line: [] } as Order['map'],
  cupboard: {} as Partial<Order['cupboard']>,
  table: { category: {} } as { title?: string; category: { title?: string } },
  table_category: {} as Partial<Order['table_category']>,
  refund: {} as Partial<Order['refund']>,
  invoice: {} as Partial<Order['invoice']>,
  data: {} as OrderExtras,
  operate: {} as Partial<Order['operate']>,
  phf_order: {} as Order['phf_order'],
})

export interface OrderLog {
  id: Figure
  title: string
  addtime_cn: string
  /** HTML. */
  note: string
}

export interface OrderGoodsLine {
  /** The line's own, as refunds name it. */
  id: Figure
  thumb: string
  goods_title: string
  goods_num: Figure
  goods_price: Figure
  /** Before offers. */
  goods_original_price: Figure
  /** How much of it was given back. */
  refund_cn: string
}

/** What only some orders have. */
export interface OrderExtras {
  /** 1 = store and rider don't see the customer's number. */
  yinsihao_status?: Loose
  /** Set = several have ordered together. */
  pindan?: unknown
  /** Red packets that were bought along. */
  meal_redpacket?: { fee: Figure }
  vipRedpacket?: { fee: Figure }
  /** The code for collecting comes from another system, when asked for. */
  fan2?: { order: { takeinfo?: string } }
  /** Where in the cabinet, and the code for it. */
  cupboard?: { cellId: Figure; code: string }
  yifei?: MealCabinet
  takegoodsReport?: OrderProof
  endReport?: OrderProof
}

/** A cabinet that keeps meals warm. */
export interface MealCabinet {
  cupboard: Figure
  password: string
}

/** What a rider noted and photographed. */
export interface OrderProof {
  note: string
  pictures: string[]
}

/** An order as lists show it. */
export interface OrderCard extends Pick<
  Order,
  | 'id'
  | 'sid'
  | 'order_type'
  | 'status'
  | 'is_pay'
  | 'pay_type'
  | 'table_id'
  | 'final_fee'
  | 'is_comment'
  | 'comment_cn'
> {
  status_text: string
  /** The store. */
  title: string
  logo: string
  is_rest: Loose
  /** 1 = closed, but takes orders for later. */
  is_rest_reserve: Loose
  rest_reserve_cn: string
  discounts: { title: string }[]
  goodsArr: Pick<OrderGoodsLine, 'thumb' | 'goods_title'>[]
  /** Units of all goods. */
  num: Figure
  /** 1 = can be cancelled although in progress. */
  customer_cancel_status: Loose
  is_refund: Loose
  yifei?: MealCabinet
}

/** One page of a list of orders. */
export interface OrderListReply {
  orders: OrderCard[]
  /** Set = there are errands as well. */
  errander_status: Loose
  /** Where the customer orders most. */
  stores: { sid: Figure; logo: string; title: string; order_num: Figure }[]
}

export interface OrderReply {
  order: Order
  share: OrderShare
  config_mall: { mobile: string }
  slides: { thumb: string; wxapp_link: string }[]
}

/** What a customer gets for telling others about the order. */
export interface OrderShare {
  info: {
    /** 0 = nothing, 1 = after a review, above = now. */
    share_button: Figure
    /** 1 = there are red packets to hand out. */
    superRedpacket_share_status: Loose
    superRedpacket: { packet_total?: Figure }
  }
  share_grant_days_limit: Figure
  share_grant: Figure
  grantType_cn: string
  share_grant_max: Figure
}

/** A number that leads to the store or the rider without telling the customer's own. */
export interface PrivacyNumber {
  secret_mobile: string
  extension: string
  /** Both, as they are dialled. */
  secret_all: string
}

/** Who is called about an order. */
export interface PrivacyCall {
  order_id: Figure
  ordersn: string
  type: 'store' | 'deliveryer'
  /** "errander" = an errand; absent = an order of a store. */
  orderType?: string
}

export interface OrderListQuestion extends PageAsk {
  /** 0 all, 5 to be reviewed, 6 with refunds. */
  status: Figure
  /** 1 = wants to know of the order under way. */
  order_remind?: 1
}

/** "waimai" = orders of stores, "paotui" = errands. */
export type OrderKind = 'waimai' | 'paotui'

/** A kind of order that can be searched by itself, and how many the customer has. */
export interface OrderCategory {
  key: string
  image: string
  text: string
  order_num: Figure
}

export interface OrderSearch extends PageAsk {
  keyword: string
  order_type: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/order/search/index': { ask: object; reply: { categorys: OrderCategory[] } }
    'GET tovmo/order/search/searchResult': { ask: OrderSearch; reply: { orders: OrderCard[] | ErrandCard[] } }
    'GET tovmo/order/index/index': { ask: OrderListQuestion; reply: OrderListReply }
    'GET tovmo/order/index/order': { ask: { id: Figure }; reply: OrderReply }
    'POST tovmo/order/index/cancel': { ask: { id: Figure }; reply: string }
    'POST tovmo/order/index/end': { ask: { id: Figure }; reply: string }
    'POST tovmo/order/index/remind': { ask: { id: Figure }; reply: string }
    'POST tovmo/order/index/fan2_qrcode': { ask: { id: Figure }; reply: string }
    'POST tovmo/order/index/delete': { ask: { id: Figure }; reply: string }
    /** `errno` -2 = the order is too old for it. */
    'POST yinsihao/yinsihao': { ask: PrivacyCall; reply: { data: PrivacyNumber } }
  }
}
