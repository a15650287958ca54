/*
 * Types the two requests behind orders that customers share: a paged list, and the detail of one
 * order asked for by `id`. List rows carry a short summary, while the detail splits into store,
 * fees, comment and lists. The factory builds a blank detail with the same shape, which can stand
 * in until a reply is there.
 */
import type { Entries } from './decorated-page'
import type { OrderGoodsLine } from './order'
import type { Figure, PageAsk } from './platform'

/** An order that a customer has told others about. */
export interface SharedOrder {
  id: Figure
  avatar: string
  username: string
  addtime: string
  score: Figure
  note: string
  sid: Figure
  logo: string
  store?: { title: string; delivery_time: Figure }
  activity?: { items?: Entries<{ title: string; int_num?: Figure }> }
  /**
   * Without `goods_price`, which only the detail's goods carry; there `thumb` is missing instead.
   */
  goods: Pick<OrderGoodsLine, 'thumb' | 'goods_title' | 'goods_num'>[]
  final_fee: Figure
  /** By which others order the same. */
  oid: Figure
}

/**
 * The four lists at the end may be absent from a reply, so code that reads one directly has to
 * allow for undefined.
 */
export interface SharedOrderPage {
  store: {
    id: Figure
    logo: string
    title: string
    score: Figure
    send_price: Figure
    delivery_price: Figure
    delivery_time: Figure
    /** Delivery is free from here on; 0 = never. */
    delivery_free_price: Figure
    /** What the store calls its fees. */
    cn: { box_price?: string; pack_fee?: string }
  }
  order: {
    box_price: Figure
    pack_fee: Figure
    delivery_fee: Figure
    serve_fee: Figure
    /** 3 = at a table. */
    order_type: Figure
    total_fee: Figure
    discount_fee: Figure
    final_fee: Figure
  }
  comment: {
    score: Figure
    note: string
    /** What was praised. */
    data: { good: string[] }
  }
  /** The store's offers; `type` names the picture. */
  activity?: { type: string; title: string }[]
  discounts?: { type: string; name: string; note: string }[]
  goods?: Pick<OrderGoodsLine, 'goods_title' | 'goods_num' | 'goods_price'>[]
  hot_goods?: { id: Figure; thumb: string; title: string; sailed: Figure; price: Figure }[]
}

/**
 * `Required` reaches the top level only: the lists start as empty arrays, but `store.cn.box_price`
 * and `store.cn.pack_fee` stay undefined. Each call builds new nested objects, so changing one
 * record leaves the others alone.
 */
export const newSharedOrderPage = (): Required<SharedOrderPage> => ({
  store: {
    id: 0,
    logo: '',
    title: '',
    score: 0,
    send_price: 0,
    delivery_price: 0,
    delivery_time: '',
    delivery_free_price: 0,
    cn: {},
  },
  order: {
    box_price: 0,
    pack_fee: 0,
    delivery_fee: 0,
    serve_fee: 0,
    order_type: 0,
    total_fee: 0,
    discount_fee: 0,
    final_fee: 0,
  },
  comment: { score: 0, note: '', data: { good: [] } },
  activity: [],
  discounts: [],
  goods: [],
  hot_goods: [],
})

declare global {
  // Merges with the `PlatformRoutes` declared elsewhere, so a route key repeated with another type
  // fails to compile.
  interface PlatformRoutes {
    'GET ordergrant/share/index': { ask: PageAsk; reply: { records?: SharedOrder[] } }
    'GET ordergrant/share/detail': { ask: { id: Figure }; reply: SharedOrderPage }
  }
}
