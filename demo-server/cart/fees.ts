import { sum } from '../sum'
import { metresBetween, type Point } from '../town/areas'
import type { Store } from '../town/records'
import type { Cart } from './carts'
import type { PricedEntry } from './prices'

/** The store's fee reaches this far; every kilometre beyond costs one yuan more. */
const includedMetres = 3000

/** What bringing an order costs, and what it would without the store's offer. In cents. */
export function deliveryFee(store: Store, spent: number, position?: Point): { fee: number; before: number } {
  const metres = position ? metresBetween(store, position) : 0
  const before = store.deliveryPrice + Math.max(0, Math.ceil((metres - includedMetres) / 1000)) * 100
  const offer = store.offers.find(({ type, from = 0 }) => type === 'deliveryFeeDiscount' && spent >= from)
  return { fee: Math.max(0, before - (offer?.off ?? 0)), before }
}

/** Boxes for the dishes and a bag for each pocket. What is eaten at the store needs neither. */
export function packingFee({ scene, store }: Cart, entries: PricedEntry[]): number {
  if (scene !== 'takeaway') return 0
  const bags = new Set(entries.map(({ pocket }) => pocket)).size
  return bags * store.packingFee + sum(entries, ({ dish, num }) => dish.packingFee * num)
}
