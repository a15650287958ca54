import { sum } from '../base/sum'
import type { DeliveryFee } from '../checkout/price'
import { metresBetween, type Point } from '../town/areas'
import type { Store } from '../town/records'
import type { Cart } from './carts'
import type { PricedEntry } from './prices'

/** The store's fee reaches this far; every kilometre beyond costs one yuan more. */
const includedMetres = 3000

/** What bringing an order costs. In cents. */
export function deliveryFee(store: Store, spent: number, position?: Point): DeliveryFee {
  const metres = position ? metresBetween(store, position) : 0
  const distance = Math.max(0, Math.ceil((metres - includedMetres) / 1000)) * 100
  const before = store.deliveryPrice + distance
  const offer = store.offers.find(({ type, from = 0 }) => type === 'deliveryFeeDiscount' && spent >= from)
  return { fee: Math.max(0, before - (offer?.off ?? 0)), before, distance }
}

/** Boxes for the dishes and a bag for each pocket. */
export function packingFees({ store }: Cart, entries: PricedEntry[]): { boxes: number; bags: number } {
  const pockets = new Set(entries.map(({ pocket }) => pocket))
  return { boxes: sum(entries, ({ dish, num }) => dish.packingFee * num), bags: pockets.size * store.packingFee }
}

/** What is eaten at the store needs none. */
export function packingFee(cart: Cart, entries: PricedEntry[]): number {
  if (cart.scene !== 'takeaway') return 0
  const { boxes, bags } = packingFees(cart, entries)
  return boxes + bags
}

/** What sitting at a table costs: the service for the whole order, and tableware for each guest. */
export const servingFee = 200
export const tablewareFee = 100
