import type { Figure, Loose } from './platform'

/** How the operator dresses the cards of store and goods lists. Sizes are px; what is absent keeps its default. */

/** The small badge over one corner of a logo or a goods picture. */
export interface MarkStyle {
  /** 1 = a text, 2 = a picture, anything else = no mark. */
  markType?: Figure
  /** 0 = the store's own label or the goods' discount, anything else = `markText`. */
  markTextType?: Figure
  markText?: string
  /** Names the picture behind the text. */
  markStyle?: string
  markTextColor?: string
  /** 0 = a store's own label colours win. */
  markDefaultStyle?: Figure
  markImage?: string
  /** "cardTopRight" is the corner of the whole store card. */
  markPosition?: 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight' | 'cardTopRight' | ''
  markTopOrBottom?: Figure
  markLeftOrRight?: Figure
  /** Size of a picture, in percent. */
  markScale?: Figure
}

export interface StoreCardStyle extends MarkStyle {
  titleFontWeight?: Figure
  titleFontStyle?: string

  /** 1 = the store's own labels before its name, 2 = `serviceLabelData`, anything else = none. */
  serviceLabelType?: Figure
  serviceLabelFontSize?: Figure
  serviceLabelFontWeight?: Figure
  serviceLabelBorderRadius?: Figure
  serviceLabelData?: { image: string }[]
  serviceLabelWidth?: Figure
  serviceLabelHeight?: Figure

  /** The label of stores that the platform's riders deliver for: 1 = a text, 2 = `deliveryTitleBgImage` behind it. */
  deliveryTitleType?: Figure
  /** 0 = the store's delivery badge gives the text. */
  deliveryTitleText?: Figure
  /** 0 = the store's delivery badge gives the colours, 2 = the system picture stands behind the text. */
  deliveryTitleTemplate?: Figure
  deliveryTitleBgImage?: string
  deliveryTitleSysBgImage?: string
  deliverytitleFontWeight?: Figure

  /** The same for stores that deliver themselves. */
  storeDeliveryType?: Figure
  storeDeliveryText?: Figure
  storeDeliveryTemplate?: Figure
  storeDeliveryBgImage?: string
  storeDeliverySysBgImage?: string
  storeDeliveryColor?: string
  storeDeliveryBgcolor?: string
  storeDeliveryFontSize?: Figure
  storeDeliveryFontWeight?: Figure

  /** Between hot goods that stand under the whole card. */
  goodsMargin?: Figure

  /** The line about what a member's red packet saves. */
  vrBackground?: string
  vrIconBackground?: string
  vrIconColor?: string
  vrTextColor?: string
  vrDiscountColor?: string
}

export interface StoreCardParams {
  /** 2 = the goods stand under the whole card, anything else = beside the logo. */
  template?: Figure
  /** 1 = tells what a member's red packet saves. */
  showVrLabel?: Loose
  vrIcon?: string
}

export interface BuyButtonStyle {
  /** 0 = no button. */
  buyBtnStatus?: Figure
  /** 1 = a text, 2 = a cart on a disc, 3 = a cart, 4 = a plus in a ring, 5 = a plus on a disc, else nothing. */
  buyBtnStyle?: Figure
  buyBtnText?: string
  buyBtnColor?: string
  buyBtnBackground?: string
  buyBtnBorderColor?: string
  buyBtnIconColor?: string
  buyBtnPaddingTop?: Figure
  buyBtnPaddingLeft?: Figure
  buyBtnBorderRadius?: Figure
  buyBtnFontSize?: Figure
  buyBtnIconSize?: Figure
}

export interface GoodsCardStyle extends MarkStyle, BuyButtonStyle {
  /** Between two cards. */
  goodsItemMargin?: Figure
  goodsItemPadding?: Figure
  goodsItemBorderRadius?: Figure
  goodsListMarginLeft?: Figure
  goodsListMarginRight?: Figure
}
