import type { StoreCardParams, StoreCardStyle } from '@/records/card-styles'
import type { Figure, Loose } from '@/records/platform'

/** How a list shows its stores. Each list sets what it needs; sizes are px. */
export interface StoreCardSettings {
  params?: StoreCardParams
  istyle?: StoreCardStyle
  /** 1 = the score as a number, anything else as stars. */
  scoreStyle?: Figure
  showSailed?: boolean
  showDiscount?: boolean
  /** 1 = a line for each offer, 2 = short labels. */
  discountStyle?: Figure
  /** 0 = never, 1 = always, 2 = under the first `showHotGoodsStoreNum` stores. */
  showHotGoods?: Figure
  showHotGoodsStoreNum?: Figure
  /** 1 = the goods that matched a search. */
  showSearchGoods?: Loose
  /** 1 = a ranking, where no other reasons than ranks are given. */
  conditionType?: Figure
  /** How often the customer ordered here, in place of time and distance. */
  showOrderNum?: boolean

  storeMargin?: Figure
  storePadding?: Figure
  borderRadius?: Figure
  cardMargin?: Figure
  logoWidth?: Figure
  logoHeight?: Figure
  logoBorderRadius?: Figure
  titleFontSize?: Figure
  scoreFontSize?: Figure
  deliveryTitleFontSize?: Figure
  recommendReasonFontSize?: Figure
  rankReasonFontSize?: Figure
  descFontSize?: Figure
  goodsWidth?: Figure
  goodsHeight?: Figure
  goodsBorderRadius?: Figure
  goodsTitleFontSize?: Figure
  goodsDiscountFontSize?: Figure

  storeTitleColor?: string
  scoreColor?: string
  deliveryTitleColor?: string
  deliveryTitleBgcolor?: string
  recommendColor?: string
  recommendBgcolor?: string
  rankReasonColor?: string
  rankReasonBackground?: string
  descColor?: string
  goodsTitleColor?: string
  goodsPriceColor?: string
  goodsOldPriceColor?: string
  goodsDiscountColor?: string
  goodsDiscountBackground?: string
  activityTextColor?: string
  activityLabelColor?: string
  activityLabelBorderColor?: string
}

export const storeCardDefaults = {
  params: () => ({}),
  istyle: () => ({}),
  showSailed: true,
  showDiscount: true,
  discountStyle: 1,
  showHotGoods: 1,
  showHotGoodsStoreNum: 3,

  storeMargin: 10,
  storePadding: 12,
  borderRadius: 5,
  cardMargin: 0,
  logoWidth: 80,
  logoHeight: 60,
  logoBorderRadius: 5,
  titleFontSize: 16,
  scoreFontSize: 12,
  deliveryTitleFontSize: 12,
  recommendReasonFontSize: 12,
  rankReasonFontSize: 12,
  descFontSize: 12,
  goodsWidth: 70,
  goodsHeight: 50,
  goodsBorderRadius: 5,
  goodsTitleFontSize: 12,
  goodsDiscountFontSize: 12,

  storeTitleColor: '#333',
  scoreColor: '#ff2d4b',
  recommendColor: '#f56105',
  recommendBgcolor: '#fef0e5',
  rankReasonColor: '#f56105',
  rankReasonBackground: '#fef0e5',
  descColor: '#7A7A7A',
  goodsTitleColor: '#333333',
  goodsPriceColor: '#FF2D4B',
  goodsOldPriceColor: '#999999',
  goodsDiscountColor: '#FFFFFF',
  goodsDiscountBackground: '#F28683',
  activityTextColor: '#999999',
}
