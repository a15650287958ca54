import type { Area } from './records'

export interface Point {
  lat: number
  lng: number
}

export const areas: Area[] = [
  { id: 1, title: '江南片区', lat: 30.205, lng: 120.21, radius: 4000 },
  { id: 2, title: '湖滨片区', lat: 30.248, lng: 120.23, radius: 3500 },
]

/** Where customers are who have told no place: "滨江花园", the middle of the first area. */
export const townCentre: Point = { lat: 30.205, lng: 120.21 }

const metresPerDegree = 111_320

/** Exact to a few metres over a town, which is all it is used for. */
export function metresBetween(from: Point, to: Point): number {
  const north = (to.lat - from.lat) * metresPerDegree
  const east = (to.lng - from.lng) * metresPerDegree * Math.cos((from.lat * Math.PI) / 180)
  return Math.hypot(north, east)
}

/** To a hundred metres, as the app tells distances. */
export const kilometresBetween = (from: Point, to: Point): number => Math.round(metresBetween(from, to) / 100) / 10

/** The areas that serve a place, nearest centre first; they overlap, and outside the town there are none. */
export function areasAt(place: Point): Area[] {
  return areas
    .filter((area) => metresBetween(area, place) <= area.radius)
    .sort((one, other) => metresBetween(one, place) - metresBetween(other, place))
}
