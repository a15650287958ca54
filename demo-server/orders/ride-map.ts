import type { MapMarker, MapPoint } from '../../src/records/map'
import type { Order } from '../../src/records/order'
import { icon } from '../base/pictures'
import type { Point } from '../town/areas'
import { pointAlong, wayBetween } from '../town/ways'

/** Something that is brought from a place to a door. */
export interface Ride {
  from: Point
  /** What stands there, such as a store. */
  fromThing: string
  home: Point
  /** How much of the way the rider has behind, from 0 to 1; nothing while there is no rider. */
  part?: number
}

const ways = new Map<string, Point[]>()

/** The streets stay where they are, and every look at the map asks for them. */
function wayOf({ from, home }: Ride): Point[] {
  const ends = [from.lat, from.lng, home.lat, home.lng].join()
  const way = ways.get(ends) ?? wayBetween(from, home)
  ways.set(ends, way)
  return way
}

const toMapPoint = ({ lat, lng }: Point): MapPoint => ({ latitude: lat, longitude: lng })

const marker = (id: number, place: Point, thing: string, size: number): MapMarker => ({
  id,
  ...toMapPoint(place),
  iconPath: icon(thing),
  width: size,
  height: size,
})

/** The rider on the streets, once there is one. */
export function toRideMap(ride: Ride): { rider?: Point; map: Order['map'] } {
  const { from, fromThing, home, part } = ride
  const way = wayOf(ride)
  const rider = part === undefined ? undefined : pointAlong(way, part)
  const markers = [marker(1, from, fromThing, 36), marker(2, home, '🏠', 36)]
  if (rider) markers.push(marker(3, rider, '🛵', 44))
  return { rider, map: { markers, points: [from, home].map(toMapPoint), line: way.map(toMapPoint) } }
}
