/*
 * Answers taps inside blocks by changing the page model in place. Pop-ups are flags of the model
 * itself; the other actions start from the key under which a block stands in
 * `model.diy.data.items`, and reach its rows or tags from there.
 */
import { entries, isOn, same } from '@/common/utils/values'
import type { DiyItem, Entries } from '@/records/decorated-page'
import type { Figure } from '@/records/platform'
import type { StoreListItem } from '@/records/store-list'
import type { HostActions } from '../context'
import type { PageModel } from '../model'
import { toggleOffers } from '../store-card/toggle-offers'

/** What customers unfold, fold and close within the blocks of a page. */
export function blockActions(
  model: PageModel,
): Pick<HostActions, 'onTogglePopup' | 'onToggleDiscount' | 'onTogglePhfGroup' | 'onCloseTag'> {
  const rowsOf = <Row>(block: DiyItem | undefined) => entries(block?.data as Entries<Row> | undefined)

  return {
    onTogglePopup: ({ key }) => void (model.popup[key] = !model.popup[key]),
    onToggleDiscount({ key, diyindex = '', tabindex = 0 }) {
      const block = model.diy.data.items[diyindex]
      // The key is used as a position among the stores, not as a store's id.
      toggleOffers(storesOf(block, tabindex)[Number(key)])
    },
    onTogglePhfGroup({ group, diyindex }) {
      // Every row is rewritten, so turning one group on turns the others off. With groups 1 and 2,
      // and 1 on, tapping 2 leaves only 2 on, while tapping 1 leaves none.
      for (const row of rowsOf<{ id: Figure; collapse?: Figure }>(model.diy.data.items[diyindex]))
        row.collapse = same(row.id, group.id) && !isOn(row.collapse) ? 1 : 0
    },
    onCloseTag({ index, tagIndex }) {
      const data = model.diy.data.items[index]?.data
      // In an array the later tags move up by one, so their indexes change; in a record the other
      // keys stay.
      if (Array.isArray(data)) data.splice(Number(tagIndex), 1)
      else if (data) delete (data as Record<string, unknown>)[tagIndex]
    },
  }

  /** The stores that a block shows; most show the endless list of the page. */
  function storesOf(block: DiyItem | undefined, tabindex: number): StoreListItem[] {
    if (block?.id === 'waimai_stores') return rowsOf<StoreListItem>(block)
    if (block?.id === 'vipstore') return [block.params.store as StoreListItem]
    if (block?.id === 'storesTab') return rowsOf<{ stores: StoreListItem[] }>(block)[tabindex]?.stores ?? []
    return model.stores.rows
  }
}
