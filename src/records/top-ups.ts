/*
 * Gives the shapes of recharge goods and orders, and ties them to the routes that carry them. A
 * category lists goods with little more than a picture and a title; the `id` of one asks for its
 * detail, whose options hold what can be bought. Submitting sends the goods, the option and the
 * account, and answers a figure, not an order. The list, the detail and the refund of an order all
 * share one record.
 */
import type { Figure, PageAsk } from './platform'

/** Recharges of phones, games and the like, carried out by another platform. */
export interface TopUpCategory {
  title: string
  total: Figure
  goods: { id: Figure; thumb: string; title: string }[]
}

export interface TopUpOption {
  id: Figure
  title: string
  /** What can be bought; `id` names it in the order. */
  child?: { id: Figure; times: string; price: Figure; official_price?: Figure }[]
}

export interface TopUpGoods {
  id: Figure
  title: string
  title_desc: string
  thumb: string
  sailed: Figure
  options: TopUpOption[]
  /** Says what kind of number is recharged. */
  account_placeholder: string
  /** HTML. */
  content: string
}

/**
 * Builds a new record on each call, so two pages never fill the same `options` array.
 */
export const newTopUpGoods = (): TopUpGoods => ({
  id: 0,
  title: '',
  title_desc: '',
  thumb: '',
  sailed: 0,
  options: [],
  account_placeholder: '',
  content: '',
})

export interface TopUpOrder {
  id: Figure
  order_sn: string
  /** The number at the platform that recharges. */
  jn_order_no: string
  goods_id: Figure
  goods: { thumb: string; title: string }
  option: { title: string; times: string }
  account: string
  addtime_cn: string
  total_fee: Figure
  discount_fee: Figure
  final_fee: Figure
  /** 1 = waits, 2 = is being recharged, 3 = done, 4 = failed, 5 = refunded, 6 = cancelled. */
  status: Figure
  status_all: { text: string }
  /** 0 = not paid. */
  is_pay: Figure
  refund_status: Figure
  pay_type_all: { text: string }
  refund: { title: string }
  refund_logs: { title: string; addtime_cn: string }[]
  refund_channel_all: { text: string }
  refund_account: string
}

/**
 * `is_pay` starts at 1, so an order that is still loading does not count as unpaid; `status` 0
 * matches none of the six states.
 */
export const newTopUpOrder = (): TopUpOrder => ({
  id: 0,
  order_sn: '',
  jn_order_no: '',
  goods_id: 0,
  goods: { thumb: '', title: '' },
  option: { title: '', times: '' },
  account: '',
  addtime_cn: '',
  total_fee: 0,
  discount_fee: 0,
  final_fee: 0,
  status: 0,
  status_all: { text: '' },
  is_pay: 1,
  refund_status: 0,
  pay_type_all: { text: '' },
  refund: { title: '' },
  refund_logs: [],
  refund_channel_all: { text: '' },
  refund_account: '',
})

/**
 * Sent as `type` to the status route, which answers only a text: the changed order has to be asked
 * for again.
 */
export type TopUpChange = 'cancel' | 'recharge_query'

declare global {
  interface PlatformRoutes {
    'GET jianniu/goods/index': { reply: { allcategory?: TopUpCategory[] } }
    'GET jianniu/goods/detail': { ask: { id: Figure }; reply: { goods: TopUpGoods } }
    'POST jianniu/order/submit': { ask: { goods_id: Figure; option_id: Figure; account: string }; reply: Figure }
    'GET jianniu/order/index': { ask: { status: Figure } & PageAsk; reply: { orders?: TopUpOrder[] } }
    'GET jianniu/order/detail': { ask: { id: Figure }; reply: { order: TopUpOrder } }
    'GET jianniu/order/refund': { ask: { id: Figure }; reply: { order: TopUpOrder } }
    'POST jianniu/order/status': { ask: { id: Figure; type: TopUpChange }; reply: string }
  }
}
