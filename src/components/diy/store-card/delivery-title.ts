/*
 * Works out the text and inline style of the label that says who delivers. The settings for either
 * kind of delivery are first brought into one shape, so the styling steps need not know which it
 * is. A picture then makes up the whole style; otherwise plain colours come first and a template
 * is laid over them.
 */
import { asset } from '@/common/utils/site'
import { num, same } from '@/common/utils/values'
import type { StoreCardStyle } from '@/records/card-styles'
import type { Figure } from '@/records/platform'
import type { StoreListItem } from '@/records/store-list'
import { cssUrl, px } from '../styles'

/** What a card is told apart from its style record; for the platform's own delivery only. */
export interface TitleColors {
  color?: string
  background?: string
  fontSize?: Figure
}

/** Who brings the order: the platform, under the name it gives its riders, or the store itself. */
export function deliveryTitle(store: StoreListItem, look: StoreCardStyle, platform: TitleColors) {
  const isOwn = num(store.delivery_mode) === 1
  const badge = store.delivery_label
  const title = isOwn ? storeTitle(look) : platformTitle(look, platform)

  // The badge speaks only when type is 1, text is 0 and its title isn't empty; else the usual name
  // stays. How the label is painted doesn't depend on this.
  const hasBadgeText = same(title.type, 1) && same(title.text, 0) && badge?.title
  return {
    text: hasBadgeText ? badge.title : isOwn ? '商家自送' : store.delivery_title,
    style: same(title.type, 2) ? picture(title.picture) : { ...colors(title), ...template(title, badge) },
  }
}

type Title = ReturnType<typeof storeTitle>

const storeTitle = (look: StoreCardStyle) => ({
  type: look.storeDeliveryType,
  text: look.storeDeliveryText,
  template: look.storeDeliveryTemplate,
  picture: look.storeDeliveryBgImage,
  systemPicture: look.storeDeliverySysBgImage,
  color: look.storeDeliveryColor,
  background: look.storeDeliveryBgcolor,
  fontSize: look.storeDeliveryFontSize,
  fontWeight: look.storeDeliveryFontWeight,
})

/**
 * Colours and font size come from the caller here, the rest from the look. The return type holds
 * both mappings to the same keys.
 */
const platformTitle = (look: StoreCardStyle, colors: TitleColors): Title => ({
  type: look.deliveryTitleType,
  text: look.deliveryTitleText,
  template: look.deliveryTitleTemplate,
  picture: look.deliveryTitleBgImage,
  systemPicture: look.deliveryTitleSysBgImage,
  color: colors.color,
  background: colors.background,
  fontSize: colors.fontSize,
  fontWeight: look.deliverytitleFontWeight,
})

const covering = (address: string) => `${cssUrl(address)} center / cover`

const picture = (address = '') => ({ background: covering(address), height: '20px' })

const colors = ({ color, background, fontSize, fontWeight }: Title) => ({
  color: color || undefined,
  background: background || undefined,
  fontSize: px(fontSize),
  fontWeight: fontWeight || undefined,
})

function template({ template, systemPicture }: Title, badge: StoreListItem['delivery_label']) {
  if (same(template, 2)) return { background: covering(asset(`kix_tovmo/wxapp/mark-${systemPicture}.png`)) }
  if (!same(template, 0) || num(badge?.id) <= 0) return {}
  // Empty badge colours are left out because the result is spread over the plain ones: a badge
  // with only a gold background keeps the text colour set there.
  return {
    ...(badge?.background && { background: badge.background }),
    ...(badge?.color && { color: badge.color }),
  }
}
