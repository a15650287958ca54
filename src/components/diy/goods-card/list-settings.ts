/*
 * Turns the params and style of a block with goods cards into the settings its cards are drawn
 * with. Colours and layout pass through as they are, undefined when unset, while the show switches
 * become plain booleans.
 */
import { num } from '@/common/utils/values'
import type { GoodsCardStyle } from '@/records/card-styles'
import type { DiyItem } from '@/records/decorated-page'
import type { Figure, Loose } from '@/records/platform'
import type { Sides } from '../shapes'

/** What blocks with goods cards have in common. */
export interface GoodsListParams {
  /** 1 = sold as group meals. */
  goodsType?: Figure
  /** 2 = with its store. */
  storeshow?: Figure
  showoldprice?: Loose
  showicon?: Loose
}

export interface GoodsListStyle extends GoodsCardStyle, Sides<'margin' | 'padding'> {
  /** Layout of the cards. */
  liststyle?: Figure
  background?: string
  titlecolor?: string
  pricecolor?: string
  oldpricecolor?: string
}

/**
 * Each switch is on for exactly one value: a storeshow of 2 shows the store, while 1 or nothing
 * hides it.
 */
export const goodsCardSettings = ({ params, style }: DiyItem<GoodsListParams, GoodsListStyle>) => ({
  look: style,
  layout: style.liststyle,
  goodsType: params.goodsType,
  showStore: num(params.storeshow) === 2,
  showOldPrice: num(params.showoldprice) === 1,
  showDiscount: num(params.showicon) === 1,
  titleColor: style.titlecolor,
  priceColor: style.pricecolor,
  oldPriceColor: style.oldpricecolor,
})
