/*
 * Adds posts and shops to a decorated page, but only for the items that page contains, so other
 * pages cost no search.
 */
import type { DiyItem, DiyPage } from '../../src/records/decorated-page'
import type { Ask } from '../ask'
import { goodShopCategories, goodShopPage } from './good-shops'
import { postPage } from './post-replies'

/** Pages that end in the notice board or the directory come with its first rows. */
export function localLifeOf(
  items: Record<string, DiyItem>,
  { customer, position }: Ask,
): Pick<DiyPage, 'tongcheng' | 'haodian'> {
  const has = (id: string) => Object.values(items).some((item) => item.id === id)
  // Empty data asks for the first page, without a category or a chosen sort.
  const ask = { customer, position, data: {} }
  const posts = has('tongcheng') ? postPage(ask).informations : undefined
  // Fewer than ten posts mean there are no more to load: 7 give 1, while 10 give 0.
  return {
    tongcheng: posts && { informationdata: posts, has_get_all: posts.length < 10 ? 1 : 0 },
    haodian: has('haodianList')
      ? { category: goodShopCategories, haodian_child_id: 0, ...goodShopPage(ask) }
      : undefined,
  }
}
