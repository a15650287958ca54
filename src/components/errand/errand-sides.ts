import { jsPhone, jsUrl, phrase } from '@/common/utils/util'
import type { AnyErrand } from '@/records/errand-orders'
import { callErrandRider, changeOwnErrand, changeShopErrand, type ChangeWish } from './change-errand'
import {
  cardActions,
  pageActions,
  shopCardActions,
  shopPageActions,
  type ErrandAction,
  type ErrandChange,
} from './errand-actions'

/** One end of an errand's way. */
export interface ErrandEnd {
  /** A character that says what happens there. */
  badge: string
  title?: string
  /** Who and what is there besides. */
  contact: (string | undefined)[]
}

/** What a card tells above the way. */
export interface ErrandFace {
  thumb?: string
  title?: string
  /** Where another errand of its kind is ordered. */
  link?: string
  tags: { text: string; kind: string }[]
  status?: string
  time?: string
}

/** What differs between those who order errands: customers, and shops from their desk. */
export interface ErrandSide {
  listPage: string
  detailPage: string
  face(errand: AnyErrand): ErrandFace
  ends(errand: AnyErrand): ErrandEnd[]
  cardActions(errand: AnyErrand): ErrandAction[]
  pageActions(errand: AnyErrand): ErrandAction[]
  change(wish: ChangeWish): void
  callRider(errand: AnyErrand): void
}

const tags = (...all: [text?: string, kind?: string][]) =>
  all.flatMap(([text, kind = 'error']) => (text ? { text, kind } : []))

export const ownErrands: ErrandSide = {
  listPage: '/plugin/pages/paotui/order',
  detailPage: '/plugin/pages/paotui/detail',
  face: ({ thumb, title, wxapp_url, delivery_title, order_status }) => ({
    thumb,
    title,
    link: wxapp_url,
    tags: tags([delivery_title]),
    status: order_status,
  }),
  ends: (errand) => [
    {
      badge: errand.order_type === 'buy' ? '买' : '取',
      title: errand.buy_address,
      contact: errand.buy_username ? [errand.buy_username, errand.buy_sex, errand.buy_mobile] : [],
    },
    {
      badge: '送',
      title: errand.accept_address,
      contact: [errand.accept_username, errand.accept_sex, errand.accept_mobile],
    },
  ],
  cardActions,
  pageActions,
  change: changeOwnErrand,
  callRider: callErrandRider,
}

/** The shop is known by its name, everybody else by where they are. */
export const shopErrands: ErrandSide = {
  listPage: '/plugin/pages/paotui/store/order/index',
  detailPage: '/plugin/pages/paotui/store/order/detail',
  face: (errand) => ({
    title: phrase`#${errand.serial_sn}`,
    tags: tags([errand.goods_source_cn, errand.goods_source_css], [errand.order_type_cn]),
    status: errand.status_cn,
    time: errand.addtime_cn,
  }),
  ends(errand) {
    const { buy_address, buy_username, buy_sex, buy_mobile } = errand
    const { accept_address, accept_username, accept_sex, accept_mobile } = errand
    return errand.order_type === 'take'
      ? [
          { badge: '发', title: buy_address, contact: [buy_username, buy_sex, buy_mobile] },
          { badge: '收', title: accept_username, contact: [accept_address, accept_mobile] },
        ]
      : [
          { badge: '发', title: buy_username, contact: [buy_address, buy_mobile] },
          { badge: '收', title: accept_address, contact: [accept_username, accept_sex, accept_mobile] },
        ]
  },
  cardActions: shopCardActions,
  pageActions: shopPageActions,
  change: changeShopErrand,
  callRider: ({ deliveryer }) => jsPhone(deliveryer?.mobile),
}

/** What a tap on one of an errand's buttons does. `success` hears of a change that the platform has made. */
export function runErrandAction(
  side: ErrandSide,
  errand: AnyErrand,
  { page, query, change: type, callsRider }: ErrandAction,
  success: (change: ErrandChange) => void,
) {
  if (callsRider) side.callRider(errand)
  else if (page) jsUrl(page, query)
  else if (type) side.change({ order: errand, type, success: () => success(type) })
}
