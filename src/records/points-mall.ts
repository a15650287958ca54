import type { BannerSlide, Figure, Loose, PageAsk } from './platform'

/** What is paid: points, and money on top when `use_credit2` is above 0. */
export interface PointsPrice {
  use_credit1: Figure
  /** In yuan. */
  use_credit2: Figure
}

/** Something that is handed over, money for the account, or red packets. */
export type PointsGoodsType = 'goods' | 'credit2' | 'redpacket'

/** What the platform gives for points. */
export interface PointsGoods extends PointsPrice {
  id: Figure
  title: string
  thumb: string
  type: PointsGoodsType | ''
  type_cn: string
  old_price: Figure
  /** How many times one customer may have it, and how many times all have had it. */
  chance: Figure
  records_num: Figure
  /** HTML. */
  description: string
  /** 1 = on offer. */
  status: Loose
  /** This customer may have it now; if not, `btn_text` says why. */
  can: Loose
  btn_text: string
  mall_title?: string
}

export const newPointsGoods = (): PointsGoods => ({
  id: 0,
  title: '',
  thumb: '',
  type: '',
  type_cn: '',
  use_credit1: 0,
  use_credit2: 0,
  old_price: 0,
  chance: 0,
  records_num: 0,
  description: '',
  status: 0,
  can: 0,
  btn_text: '',
})

/** Who has exchanged points for a goods, and when. */
export interface ExchangeRecord {
  avatar: string
  nickname: string
  addtime: string
}

export interface PointsMall {
  goods?: PointsGoods[]
  /** Only with the first page, like what follows. */
  adv?: BannerSlide[]
  category?: { id: Figure; thumb: string; name: string }[]
  member?: { credit1: Figure }
}

export interface PointsOrder extends PointsPrice {
  id: Figure
  order_sn: string
  title: string
  thumb: string
  goods_type: PointsGoodsType | ''
  goods_type_cn: string
  /** As it was ordered. */
  goods_info: PointsPrice & Pick<PointsGoods, 'thumb' | 'title' | 'old_price'>
  /** 1 = the points are taken. */
  use_credit1_status: Loose
  /** 0 = the money is still due. */
  is_pay: Loose
  /** 1 = waits, 2 = handled, 3 = cancelled. */
  status: Figure
  status_cn: string
  /** Hands the goods over, typed in or scanned. */
  code: string
  qrcode: string
  username: string
  mobile: string
  address: string
  addtime: string
}

export const newPointsOrder = (): PointsOrder => ({
  id: 0,
  order_sn: '',
  title: '',
  thumb: '',
  goods_type: '',
  goods_type_cn: '',
  goods_info: { thumb: '', title: '', use_credit1: 0, use_credit2: 0, old_price: 0 },
  use_credit1: 0,
  use_credit2: 0,
  use_credit1_status: 0,
  is_pay: 1,
  status: 0,
  status_cn: '',
  code: '',
  qrcode: '',
  username: '',
  mobile: '',
  address: '',
  addtime: '',
})

interface PlacedPointsOrder {
  order_id: Figure
  /** "pay" when money is due. */
  redirect?: string
}

declare global {
  interface PlatformRoutes {
    'GET creditshop/index': { ask: { category_id?: Figure; title?: string } & PageAsk; reply: PointsMall }
    'GET creditshop/index/detail': {
      ask: { id: Figure } & PageAsk
      reply: { good: PointsGoods; recommends?: PointsGoods[]; records?: ExchangeRecord[] }
    }
    'GET creditshop/order/create': { ask: { goods_id: Figure }; reply: PointsGoods }
    'POST creditshop/order/submit': {
      /** With the price that the customer was shown: for another, nothing is exchanged. */
      ask: { goods_id: Figure; username: string; mobile: string; address: string } & Partial<PointsPrice>
      reply: PlacedPointsOrder
    }
    'GET creditshop/order/list': { ask: { status: Figure } & PageAsk; reply: PointsOrder[] }
    'GET creditshop/order/detail': { ask: { order_id: Figure }; reply: PointsOrder }
    'POST creditshop/order/cancel': { ask: { order_id: Figure }; reply: string }
  }
}
