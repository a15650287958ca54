/*
 * Finds the stores that enlarge the packets of the vip membership, and makes the row of categories
 * and the paged list from them. Both start from memberStores, which narrows the general store
 * query to stores with a vip packet of their own. toRow depends on that: it reads this packet
 * without checking that there is one.
 */
import type { StoreCondition } from '../../src/records/decorated-page'
import type { MemberStoreQuestion } from '../../src/records/packet-membership'
import type { StoreCategory, StoreListItem, StoreRows } from '../../src/records/store-list'
import type { Ask } from '../ask'
import { yuan } from '../base/money'
import { filterIn, pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { toCategory } from '../home/category'
import { queryStores, type StoreFilter } from '../home/store-query'
import { toStoreListItem } from '../home/store-row'
import { channels } from '../town/channels'
import type { Store } from '../town/records'
import { isMember } from '../wallet/memberships'
import { storePacketOf } from '../wallet/red-packets'

/** Those that make red packets of the membership larger. */
export const memberStores = (filter: StoreFilter): Store[] =>
  queryStores(filter).filter((store) => storePacketOf(store, 'vip'))

/** Stands for all categories: who has chosen one finds back to the others only by a choice with an id. */
const everythingId = 9000

export function memberCategories({ position }: Pick<Ask, 'position'>): StoreCategory[] {
  const nearby = memberStores({ position })
  // Only top categories with at least one such store nearby are shown. A store counts for a
  // category when its categoryIds name the top category itself.
  const found = channels.filter(
    ({ id, parentId }) => !parentId && nearby.some(({ categoryIds }) => categoryIds.includes(id)),
  )
  const everything = { id: everythingId, parentid: 0, title: '全部', thumb: picture({ thing: '🏪', tint: 'sky' }) }
  return [everything, ...found.map(toCategory)]
}

export function memberStorePage(ask: Ask<MemberStoreQuestion>): StoreRows {
  const { cid, child_id, condition, delivery_type } = ask.data
  // The finer choice wins: a child_id of 12 beats any cid, while a child_id that is missing, 0 or
  // not a number falls back to cid, and then to 0 for no choice.
  const channelId = Number(child_id) || Number(cid) || 0
  // The id that stands for all categories is turned into 0 here, as the query knows nothing of it.
  const found = memberStores({
    position: ask.position,
    channelId: channelId === everythingId ? 0 : channelId,
    hasPickup: Number(delivery_type) === 2,
    condition: filterIn<StoreCondition>(condition),
  })
  // Paging comes after the filter, so pagetotal counts only stores of the membership.
  const { rows, pagetotal } = pageOf(found, ask.data)
  return { stores: rows.map((store) => toRow(store, ask)), pagetotal }
}

/** Who is no member yet sees what that would save. */
function toRow(store: Store, ask: Pick<Ask, 'customer' | 'position'>): StoreListItem {
  const row = toStoreListItem(store, ask, { hotGoods: 0 })
  return isMember(ask.customer.id, 'vip') ? row : { ...row, vr_discount: yuan(storePacketOf(store, 'vip')!.off) }
}
