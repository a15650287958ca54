import type { Store } from '../town/records'
import { isKept, shownOrdersOf } from './orders'

/** Where a member orders, and how often: the usual ones first. */
export function usualStoresOf(memberId: string): { store: Store; times: number }[] {
  const orders = shownOrdersOf(memberId).filter(isKept)
  return [...new Set(orders.map(({ store }) => store))]
    .map((store) => ({ store, times: orders.filter((order) => order.store === store).length }))
    .sort((one, other) => other.times - one.times)
}
