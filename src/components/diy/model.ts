import { reactive } from 'vue'
import type { DiyPage, DiyPageConfig, StoreCondition } from '@/records/decorated-page'
import type { GoodShop, GoodShopCategory } from '@/records/good-shops'
import type { Figure } from '@/records/platform'
import type { ClassifiedPost } from '@/records/posts'
import type { SuperRedpacketData } from '@/records/red-packets'
import type { ResultMessage } from '@/records/result'
import type { GoodsListItem, StoreListItem } from '@/records/store-list'
import { newHaodianExtra, type HaodianExtra } from '../good-shops/shop-choice'
import type { EndlessList } from './engine/endless-list'

/** What a decorated page holds. Blocks read it, and change it through `act`. */
export interface PageModel {
  diy: DiyPage
  config: DiyPageConfig
  cart_sum: number

  stores: EndlessList<StoreListItem, StoreFilter>
  storeExtra: StoreExtra
  hotGoods: EndlessList<GoodsListItem, HotGoodsFilter>
  mallGoods: EndlessList<GoodsListItem, MallGoodsFilter>
  /** Which of the two endless lists is shown. */
  showStoreOrGoods: 'store' | 'goods'
  tongcheng: EndlessList<ClassifiedPost>
  haodian: EndlessList<GoodShop>
  haodianExtra: HaodianExtra
  haodianCategory: GoodShopCategory[]

  popup: Record<PopupName, boolean>
  /** The way to join a store's card stays at hand: the page is scrolled, and the customer has no card yet. */
  showFixedBtn: boolean
  /** Covers the page while it has a type, such as what became of a form. */
  message: ResultMessage
  superRedpacketData: SuperRedpacketData
}

export type PopupName = 'storeSearch' | 'haodianSearch' | 'guide' | 'redpacket' | 'agreement'

export interface StoreFilter {
  cid: Figure
  child_id: Figure
  /** The highlighted category. */
  categorySelectedId: Figure
  rank_cid: Figure
  /** The delivery slot; empty = any time. */
  fixedtimeSelectId: string
  store_areaid: Figure
  list_ad_num: Figure
  hotgoodsnum: Figure
}

export interface StoreExtra {
  condition: Required<StoreCondition>
  /** What the sort button reads. */
  filter_title: string
  /** The open sheet shows its sort list … */
  multiple: boolean
  /** … or its filter panel. */
  filter: boolean
}

export interface HotGoodsFilter {
  sailed_month: 0 | 1
  is_hot: 0 | 1
  comment_good_percent: 0 | 1
}

export interface MallGoodsFilter {
  mall_goods_cid: Figure
  goods_type: Figure
  list_ad_num: Figure
}

export const newStoreExtra = (): StoreExtra => ({
  condition: { order: '', mode: '', dis: '', speed: '' },
  filter_title: '综合排序',
  multiple: false,
  filter: false,
})

type Lists = Pick<PageModel, 'stores' | 'hotGoods' | 'mallGoods' | 'tongcheng' | 'haodian'>

export const newMessage = (own: ResultMessage = {}): ResultMessage => ({ type: '', message: '', ...own })

export const newModel = (lists: Lists, message: ResultMessage = {}): PageModel =>
  reactive({
    ...lists,
    diy: { data: { page: {}, items: {} } },
    config: {},
    cart_sum: 0,
    storeExtra: newStoreExtra(),
    showStoreOrGoods: 'store',
    haodianExtra: newHaodianExtra(),
    haodianCategory: [],
    popup: { storeSearch: false, haodianSearch: false, guide: false, redpacket: false, agreement: false },
    showFixedBtn: false,
    superRedpacketData: {},
    message: newMessage(message),
  })
