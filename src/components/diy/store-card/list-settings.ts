/*
 * Turns the settings of a decorated block into what a store card takes. Sizes and colours with
 * matching names are copied in bulk, then the params and the block's own lower-case names are
 * written over them. Style values that are empty strings become undefined on the way.
 */
import type { StoreCardParams, StoreCardStyle } from '@/records/card-styles'
import type { DiyItem } from '@/records/decorated-page'
import type { Figure, Loose } from '@/records/platform'
import { num } from '@/common/utils/values'
import { storeCardDefaults, type StoreCardSettings } from './settings'

/** What blocks with store cards have in common. */
export interface StoreListParams extends StoreCardParams {
  scorestyle?: Figure
  discountstyle?: Figure
  showhotgoods?: Figure
  hotgoodsnum?: Figure
  showsailed?: Loose
  showdiscount?: Loose
  conditionType?: Figure
}

/** Most sizes and colours have the card's own names. */
type CardLook = Omit<StoreCardSettings, 'params' | 'istyle' | `show${string}`>

export interface StoreListStyle extends StoreCardStyle, CardLook {
  titlecolor?: string
  scorecolor?: string
  deliverytitlecolor?: string
  deliverytitlebgcolor?: string
  deliverytitleFontSize?: Figure
  recommendreasoncolor?: string
  recommendreasonbgcolor?: string
  recommendreasonFontSize?: Figure
}

/** How a block shows its stores, as the store card wants to be told. */
export function storeCardSettings({ params, style }: DiyItem<StoreListParams, StoreListStyle>): StoreCardSettings {
  // Holds only names that have a default, so style settings without one, such as
  // activityLabelColor, have to be named one by one below.
  const sameNames = Object.keys(storeCardDefaults) as (keyof StoreListStyle)[]
  // Later keys win, so the bulk copy must stay first. With titlecolor '' and storeTitleColor
  // '#000' the title gets '#000'; with both empty it gets undefined. showSailed and showDiscount
  // always come out true or false, so their default of true never applies here.
  return {
    ...Object.fromEntries(sameNames.map((name) => [name, set(style[name])])),
    params,
    istyle: style,
    scoreStyle: params.scorestyle,
    discountStyle: params.discountstyle,
    showHotGoods: params.showhotgoods,
    showHotGoodsStoreNum: params.hotgoodsnum,
    showSailed: num(params.showsailed) === 1,
    showDiscount: num(params.showdiscount) === 1,
    conditionType: params.conditionType,

    storeTitleColor: set(style.titlecolor) ?? set(style.storeTitleColor),
    scoreColor: set(style.scorecolor) ?? set(style.scoreColor),
    deliveryTitleColor: set(style.deliverytitlecolor) ?? set(style.deliveryTitleColor),
    deliveryTitleBgcolor: set(style.deliverytitlebgcolor) ?? set(style.deliveryTitleBgcolor),
    deliveryTitleFontSize: set(style.deliverytitleFontSize),
    recommendColor: set(style.recommendreasoncolor),
    recommendBgcolor: set(style.recommendreasonbgcolor),
    recommendReasonFontSize: set(style.recommendreasonFontSize),
    activityLabelColor: set(style.activityLabelColor),
    activityLabelBorderColor: set(style.activityLabelBorderColor),
  }
}

/** What operators leave empty keeps the card's default. */
const set = <Value>(value: Value) => (value === '' ? undefined : value)
