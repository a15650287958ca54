import { num } from '@/common/utils/values'
import type { GoodShopCategory, GoodShopSubcategory } from '@/records/good-shops'
import type { Figure } from '@/records/platform'

/** How the customer has sorted the directory, and which categories are marked. */
export interface HaodianExtra {
  orderby: 'distance' | 'new' | 'score'
  haodian_cid: Figure
  haodian_child_id: Figure
  /** Place of the highlighted parent category. */
  cIndexActive: number
}

export const newHaodianExtra = (): HaodianExtra => ({
  orderby: 'distance',
  haodian_cid: 0,
  haodian_child_id: 0,
  cIndexActive: 0,
})

export function chooseParent(extra: HaodianExtra, categories: GoodShopCategory[], index: number) {
  const category = categories[index]
  const firstChild = category?.children?.[0]
  extra.cIndexActive = index
  if (category) extra.haodian_cid = category.id
  if (firstChild) extra.haodian_child_id = firstChild.id
}

export function chooseChild(
  extra: HaodianExtra,
  categories: GoodShopCategory[],
  child: Pick<GoodShopSubcategory, 'id'>,
) {
  extra.haodian_child_id = child.id
  completeChoice(extra, categories)
}

/** A sub-category belongs to the first category until another one was chosen. */
function completeChoice(extra: HaodianExtra, [first]: GoodShopCategory[]) {
  if (first && !num(extra.haodian_cid)) extra.haodian_cid = first.id
}

/** The list is about to be narrowed down to what is marked. */
export function confirmChoice(extra: HaodianExtra, categories: GoodShopCategory[]) {
  if (num(extra.haodian_child_id) > 0) completeChoice(extra, categories)
}
