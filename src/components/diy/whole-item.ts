import { isRecord } from '@/common/utils/values'
import type { DiyItem } from '@/records/decorated-page'

/** Blocks count on their settings; what has none is sent without, or as an empty list. */
export function wholeItem<Item extends Pick<DiyItem, 'params' | 'style'>>(item: Item): Item {
  const { params, style } = item
  return { ...item, params: isRecord(params) ? params : {}, style: isRecord(style) ? style : {} }
}

/** All blocks of a page, by their keys; what is left of one that was taken away is none. */
export const wholeItems = (items: Record<string, DiyItem> | undefined): Record<string, DiyItem> =>
  Object.fromEntries(
    Object.entries(items ?? {}).flatMap(([key, item]) => (isRecord(item) ? [[key, wholeItem(item)]] : [])),
  )
