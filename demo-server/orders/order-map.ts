import type { MapMarker, MapPoint } from '../../src/records/map'
import type { Order as OrderRecord } from '../../src/records/order'
import { icon } from '../base/pictures'
import type { Point } from '../town/areas'
import { pointAlong, wayBetween } from '../town/ways'
import type { Order } from './orders'
import { partRidden } from './progress'

type OrderMap = Pick<OrderRecord, 'show_location' | 'location_x' | 'location_y' | 'map'>

const ways = new WeakMap<Order, Point[]>()

function wayOf(order: Order, home: Point): Point[] {
  const way = ways.get(order) ?? wayBetween(order.store, home)
  ways.set(order, way)
  return way
}

const toMapPoint = ({ lat, lng }: Point): MapPoint => ({ latitude: lat, longitude: lng })

/** The rider on the streets between the store and the door; no map before there is one, or after. */
export function toOrderMap(order: Order): OrderMap {
  const part = partRidden(order)
  const home = order.receiver.point
  if (part === undefined || !home) {
    return { show_location: 0, location_x: 0, location_y: 0, map: { markers: [], points: [], line: [] } }
  }
  const way = wayOf(order, home)
  const rider = pointAlong(way, part)
  const marker = (id: number, place: Point, thing: string, size: number): MapMarker => ({
    id,
    ...toMapPoint(place),
    iconPath: icon(thing),
    width: size,
    height: size,
  })
  return {
    show_location: 1,
    location_x: rider.lat,
    location_y: rider.lng,
    map: {
      markers: [marker(1, order.store, '🏪', 36), marker(2, home, '🏠', 36), marker(3, rider, '🛵', 44)],
      points: [order.store, home].map(toMapPoint),
      line: way.map(toMapPoint),
    },
  }
}
