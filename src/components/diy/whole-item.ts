import { isRecord } from '@/common/utils/values'
import type { DiyItem } from '@/records/decorated-page'

/** Blocks count on their settings; what has none is sent without, or as an empty list. */
export function wholeItem<Item extends Pick<DiyItem, 'params' | 'style'>>(item: Item): Item {
  const { params, style } = item
  return { ...item, params: isRecord(params) ? params : {}, style: isRecord(style) ? style : {} }
}

/** All blocks of a page, by their keys. */
export const wholeItems = (items: Record<string, DiyItem> | undefined): Record<string, DiyItem> =>
  Object.fromEntries(Object.entries(items ?? {}).map(([key, item]) => [key, wholeItem(item)]))
