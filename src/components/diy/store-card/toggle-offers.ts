import { reactive } from 'vue'
import type { StoreListItem } from '@/records/store-list'

/** The stores whose offers are unfolded. Rows come and go with each answer; this stays. */
const unfolded = reactive(new Set<string>())

const idOf = ({ id, store_id }: StoreListItem) => String(id ?? store_id)
export const showsAllOffers = (store: StoreListItem) => unfolded.has(idOf(store))

/** Unfolds the offers of a store, or folds them. */
export function toggleOffers(store: StoreListItem | undefined) {
  if (store && !unfolded.delete(idOf(store))) unfolded.add(idOf(store))
}
