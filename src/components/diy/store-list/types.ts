import type { DeliverySlot, DiyItem, Entries } from '@/records/decorated-page'
import type { Figure, Loose } from '@/records/platform'
import type { StoreCategory } from '@/records/store-list'
import type { StoreListParams, StoreListStyle } from '../store-card/list-settings'
import type { SlotStyle } from './delivery-slots.vue'

/** The endless list of all stores, with everything that narrows it down. */
export interface AllStoresItem extends DiyItem<AllStoresParams, AllStoresStyle> {
  diyConditions?: Entries<QuickCondition>
  times?: Entries<DeliverySlot>
  others?: Entries<OfferChip>
}

interface AllStoresParams extends StoreListParams {
  showcondition?: Loose
  showothercondition?: Loose
  showDiyCondition?: Loose
  showfixedtime?: Loose
  /** The slot that is in view first. */
  itemId?: string
  /** 1 = stores of the chosen categories, whose children can be shown as circles. */
  datafrom?: Figure
  showchildcategory?: Loose
  store_categorys?: Entries<StoreCategory>
  rank_categorys?: Entries<{ id: Figure; title: string }>
}

interface AllStoresStyle extends StoreListStyle {
  childcategoryFontSize?: Figure
  childcategorycolor?: string
  conditionFontSize?: Figure
  conditioncolor?: string
  conditionactivecolor?: string
  fixedtime?: SlotStyle
  diyConditionMarginTop?: Figure
  diyConditionMarginBottom?: Figure
  diyConditionItemMargin?: Figure
  otherConditionHeight?: Figure
  otherConditionPaddingTop?: Figure
  otherConditionPaddingBottom?: Figure
  otherConditionBorderRadius?: Figure
  otherConditionFontSize?: Figure
  otherConditionColor?: string
  otherConditionBackground?: string
  otherConditionActiveColor?: string
  otherConditionActiveBackground?: string
}

/** An offer to filter by, as a text or as a picture. */
interface QuickCondition {
  key: string
  type?: string
  text?: string
  color?: string
  activeColor?: string
  fontSize?: Figure
  img?: string
  imgActive?: string
  imgWidth?: Figure
  imgHeight?: Figure
}

interface OfferChip {
  key: string
  type?: string
  text?: string
  img?: string
}

/** Chips above the list, and the chosen one among them. */
export const chipStyle = (style: AllStoresStyle, isActive: boolean) => ({
  color: isActive ? style.otherConditionActiveColor : style.otherConditionColor,
  background: isActive ? style.otherConditionActiveBackground : style.otherConditionBackground,
})
