/*
 * Gives the order page its map while a rider is on the way from store to receiver, and an empty
 * one of the same shape otherwise.
 */
import type { Order as OrderRecord } from '../../src/records/order'
import type { Order } from './orders'
import { partRidden } from './progress'
import { toRideMap } from './ride-map'

type OrderMap = Pick<OrderRecord, 'show_location' | 'location_x' | 'location_y' | 'map'>

/** No map before somebody rides, or after. */
export function toOrderMap(order: Order): OrderMap {
  const part = partRidden(order)
  const home = order.receiver.point
  // Compared with undefined because a part of 0 is still a ride.
  if (part === undefined || !home) {
    return { show_location: 0, location_x: 0, location_y: 0, map: { markers: [], points: [], line: [] } }
  }
  // Without a rider's position the location falls back to the receiver's.
  const { rider = home, map } = toRideMap({ from: order.store, fromThing: '🏪', home, part })
  return { show_location: 1, location_x: rider.lat, location_y: rider.lng, map }
}
