import type { Order, OrderGoodsLine } from './order'
import type { Figure, PageAsk } from './platform'

/** Money that a customer wants back, or has got. */
export interface Refund {
  id: Figure
  /** 7 = can be withdrawn, 8 = refused: the customer can write to the store, or have the platform decide. */
  status: Figure
  status_cn: string
  fee: Figure
  /** Where the money goes. */
  account?: string
  /** Seconds until it is agreed to by itself. */
  auto_agreetime?: Figure
  /** The latest last. */
  logs?: RefundLog[]
  order_sn: string
  reason: string
  data?: {
    refund_goods?: (Pick<OrderGoodsLine, 'thumb' | 'goods_title'> & { total_num: Figure; fee: Figure })[]
    /** What the customer wrote and photographed. */
    refund_info?: { reason: string; thumbs?: string[] }
  }
}

export interface RefundLog {
  title: string
  /** "consult" = store and customer write to each other. */
  type?: string
  /** Who wrote it. */
  role_cn?: string
  note?: string
  addtime_cn: string
}

/** What can be wrong, by the keys that are sent back. */
export type Reasons = Record<string, string>

/** What complaining about an order starts from. */
export interface AfterSaleSheet {
  reasons?: Reasons
  store?: { title: string; telephone?: string; logo?: string; delivery_title?: string }
  order: AfterSaleOrder
  config_mall?: { mobile?: string }
}

export interface AfterSaleOrder extends Pick<Order, 'id' | 'ordersn' | 'order_type' | 'final_fee' | 'delivery_fee'> {
  goods?: RefundableLine[]
  /** Units of all goods. */
  num: Figure
  extra_fee?: Figure
  operate?: Partial<Order['operate']>
  data?: Pick<Order['data'], 'yinsihao_status'>
}

export interface RefundableLine extends Pick<OrderGoodsLine, 'id' | 'thumb' | 'goods_title'> {
  /** Units that nobody has asked back yet. */
  can_refund_num: Figure
  /** Units that are chosen from the start. */
  refund_num_original: Figure
}

/** What the platform has worked out so far. It comes back with every step, and with the application. */
export interface RefundChoice {
  refund_total_fee: Figure
  [name: string]: unknown
}

/** A rider's word about an order, and what came of it. */
export interface OrderReport {
  id: Figure
  status_all: { text: string; color: string }
  data: { category: { title: string; refund?: { fee: Figure; text: string } } }
  note: string
  addtime_cn: string
}

export const newOrderReport = (): OrderReport => ({
  id: 0,
  status_all: { text: '', color: '' },
  data: { category: { title: '', refund: { fee: '', text: '' } } },
  note: '',
  addtime_cn: '',
})

export interface OrderReportDetail extends OrderReport {
  order: { ordersn: string }
  thumbs?: string[]
  /** 0 = nobody has looked at it yet. */
  audittime?: Figure
  audittime_cn?: string
  /** Why it was refused. */
  audit_reason?: string
  /** "refund" = the customer got money back. */
  handle?: string
}

export interface RefundAction {
  /** The order's. */
  id: Figure
  refund_id: Figure
  type: 'consult' | 'arbitrat' | 'cancel'
  content?: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/order/index/refund_apply': { ask: { id: Figure; page?: 'service' }; reply: AfterSaleSheet }
    /** One unit more or less of a line. */
    'POST tovmo/order/index/refund_calculate': {
      ask: { id: Figure; stat_id: Figure; sign: '+' | '-'; refund_data: string }
      reply: { refund_data: RefundChoice }
    }
    'POST tovmo/order/index/refund_apply': { ask: { id: Figure; reason: string; refund_data: string }; reply: string }
    'GET tovmo/order/index/refund': { ask: { id: Figure }; reply: { refunds?: Refund[] } }
    'POST tovmo/order/index/refund_status': { ask: RefundAction; reply: string }
    'POST system/common/report/list': {
      ask: { order_id: Figure; perm: 'customer_perm' } & PageAsk
      reply: { records?: OrderReport[] }
    }
    'GET system/common/report/detail': { ask: { id: Figure }; reply: { record: OrderReportDetail } }
  }
}
