/*
 * Lists the ways an order can reach the customer, from the store's own list or else from its
 * `delivery_type`.
 */
import { num } from '@/common/utils/values'
import type { CheckoutStore } from '@/records/checkout'
import type { Figure } from '@/records/platform'

interface WayToReceive {
  order_type: Figure
  text: string
  tag?: string
}

/** Delivered or collected, as far as the store offers it and in its words. */
export function waysToReceive(store: CheckoutStore): WayToReceive[] {
  // A list that is not empty wins over everything below.
  if (store.delivery_types.length) return store.delivery_types
  const { delivery_type_store, delivery_type_plate, delivery_type_ziti } = store.cn
  const delivered = { order_type: 1, text: num(store.delivery_mode) === 1 ? delivery_type_store : delivery_type_plate }
  const collected = { order_type: 2, text: delivery_type_ziti, tag: num(store.selfPickup_status) > 0 ? '有优惠' : '' }
  // Type 3 gives both ways with delivery first, 1 or 2 gives a single one, and any other number
  // gives an empty list.
  return { 1: [delivered], 2: [collected], 3: [delivered, collected] }[num(store.delivery_type)] ?? []
}
