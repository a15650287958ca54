import type { StoreListItem } from '@/records/store-list'

/** Unfolds the offers of a store, or folds them. */
export function toggleOffers(store: StoreListItem | undefined) {
  if (store?.activity) store.activity = { ...store.activity, is_show_all: !store.activity.is_show_all }
}
