/*
 * Holds the looks that several pages share for lists of stores and goods, so that a change here
 * reaches all of them at once. Pages spread these objects and add their own settings after them,
 * where the later key wins. The block for rankings is put together here as well, from the look of
 * stores and the choice of all rankings. Except for the hot goods, `satisfies` checks the keys
 * against what the list components accept, while the narrow types of the values are kept.
 */
import type { StoreListParams, StoreListStyle } from '../../src/components/diy/store-card/list-settings'
import type { GoodsListStyle } from '../../src/components/diy/goods-card/list-settings'
import { rankings } from '../home/rankings'
import type { Block } from './layout'
import { grey, ink, red } from './look'

/** The store's own label on the corner of its logo. */
const storeMark = {
  markType: 1,
  markTextType: 0,
  markDefaultStyle: 0,
  markStyle: 'red',
  markPosition: 'topLeft',
} as const

/** How lists of stores look on this platform. */
export const storeParams = {
  scorestyle: 1,
  discountstyle: 2,
  showhotgoods: 1,
  hotgoodsnum: 3,
  showsailed: 1,
  showdiscount: 1,
} satisfies StoreListParams

/**
 * Starts with the label for the logo, whose `as const` keeps values such as 'topLeft' from
 * widening to plain strings, which a type that lists the allowed words would refuse.
 */
export const storeStyle = {
  ...storeMark,
  borderRadius: 10,
  logoWidth: 84,
  logoHeight: 84,
  logoBorderRadius: 8,
  titlecolor: ink,
  scorecolor: red,
  descColor: '#646a73',
  deliverytitleFontSize: 10,
  storeDeliveryFontSize: 10,
  storeDeliveryColor: '#16a34a',
  storeDeliveryBgcolor: '#e6f7ea',
  recommendreasonFontSize: 10,
  rankReasonFontSize: 10,
  activityLabelBorderColor: '#ffc9c1',
  goodsHeight: 56,
  goodsBorderRadius: 8,
  goodsTitleColor: ink,
  goodsDiscountFontSize: 10,
  goodsDiscountBackground: red,
} satisfies StoreListStyle

/** The stores of a ranking, under the choice of all rankings. */
export const rankingList = (rankingId: number): Block => ({
  id: 'waimai_allstores',
  params: {
    ...storeParams,
    conditionType: 1,
    rank_cid: rankingId,
    showothercondition: 1,
    rank_categorys: rankings.map(({ id, title }) => ({ id, title })),
  },
  style: {
    ...storeStyle,
    childcategorycolor: ink,
    childcategoryFontSize: 12,
    otherConditionPaddingTop: 8,
    otherConditionPaddingBottom: 10,
    otherConditionBorderRadius: 14,
    otherConditionFontSize: 12,
    otherConditionColor: '#646a73',
    otherConditionBackground: '#ffffff',
    otherConditionActiveColor: '#ffffff',
    otherConditionActiveBackground: red,
  },
})

/** How lists of goods look on this platform. */
export const goodsStyle = {
  markType: 1,
  markTextType: 0,
  markStyle: 'red',
  markTextColor: '#ffffff',
  markPosition: 'topLeft' as const,
  marginleft: 12,
  marginright: 12,
  goodsItemMargin: 10,
  goodsItemPadding: 8,
  goodsItemBorderRadius: 10,
  titlecolor: ink,
  pricecolor: red,
  oldpricecolor: grey,
  buyBtnStyle: 5,
  buyBtnIconColor: red,
  buyBtnIconSize: 24,
} satisfies GoodsListStyle

/**
 * Uses names of its own, such as goodstitlecolor where goodsStyle has titlecolor, so the two
 * cannot be swapped. No type checks the keys here; a misspelled one would compile.
 */
export const hotGoodsStyle = {
  background: '#ffffff',
  searchlabelcolor: '#646a73',
  searchlabelbackground: '#ffffff',
  searchlabelactivecolor: red,
  searchlabelactivebackground: '#fef0f0',
  labelcolor: '#ffffff',
  labelbackground: red,
  goodstitlecolor: ink,
  sailedcolor: grey,
  pricecolor: red,
  oldpricecolor: grey,
  storetitlecolor: ink,
  storedeliverycolor: grey,
}
