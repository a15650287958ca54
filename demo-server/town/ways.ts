/*
 * Finds ways through the town's streets and points along them. The streets are cut into corners at
 * most 40 metres apart, which are linked along each street and wherever two streets come close.
 * `wayBetween` picks the corners nearest to both ends, searches the links for the shortest
 * connection and drops the points that don't bend. `pointAlong` then turns a share of such a way
 * into a position.
 */
import { metresBetween, type Point } from './areas'
import { streets } from './streets'

/** A corner every so many metres, which is also how far streets may miss each other and still meet. */
const step = 40

interface Corner extends Point {
  next: { corner: Corner; metres: number }[]
}

/**
 * Built by the first search and kept for later ones. It holds nothing about a search, so one
 * leaves no trace for the next.
 */
let corners: Corner[] | undefined

function allCorners(): Corner[] {
  const rows = streets.map(({ line }) =>
    line.flatMap(([lat, lng], index): Corner[] => {
      // The last point of a line has no successor and is paired with itself: the distance is 0,
      // and `Math.max` still yields one corner for it.
      const [toLat, toLng] = line[index + 1] ?? [lat, lng]
      // A stretch of 100 metres gives ceil(2.5) = 3 parts, with corners at 0, 33 and 67 metres;
      // its far end comes from the next point.
      const parts = Math.max(1, Math.ceil(metresBetween({ lat, lng }, { lat: toLat, lng: toLng }) / step))
      return Array.from({ length: parts }, (_, part) => ({
        lat: lat + ((toLat - lat) * part) / parts,
        lng: lng + ((toLng - lng) * part) / parts,
        next: [],
      }))
    }),
  )
  for (const [index, row] of rows.entries()) {
    row.slice(1).forEach((corner, place) => join(row[place]!, corner))
    const later = rows.slice(index + 1).flat()
    // Looks only at later rows, so each pair of streets is compared once; `join` links both
    // directions.
    for (const corner of row) for (const other of later) if (isNear(corner, other)) join(corner, other)
  }
  return rows.flat()
}

/** Looks at the latitude first, which rules out nearly all of a million pairs. */
const isNear = (one: Point, other: Point) => Math.abs(one.lat - other.lat) < 0.0004 && metresBetween(one, other) <= step

function join(one: Corner, other: Corner) {
  const metres = metresBetween(one, other)
  one.next.push({ corner: other, metres })
  other.next.push({ corner: one, metres })
}

const nearestTo = (point: Point, places: Corner[]) =>
  places.reduce((best, place) => (metresBetween(place, point) < metresBetween(best, point) ? place : best))

/** The shortest way along the streets, from door to door. */
export function wayBetween(from: Point, to: Point): Point[] {
  corners ??= allCorners()
  const [start, end] = [nearestTo(from, corners), nearestTo(to, corners)]
  const known = new Map<Corner, { metres: number; before?: Corner }>([[start, { metres: 0 }]])
  const open = new Set([start])
  while (open.size) {
    // The open corner with the least metres is final, since no link has a negative length. That is
    // why the search may stop once this is the end.
    const here = [...open].reduce((best, corner) =>
      known.get(corner)!.metres < known.get(best)!.metres ? corner : best,
    )
    if (here === end) break
    open.delete(here)
    for (const { corner, metres } of here.next) {
      const total = known.get(here)!.metres + metres
      if (total >= (known.get(corner)?.metres ?? Infinity)) continue
      known.set(corner, { metres: total, before: here })
      open.add(corner)
    }
  }
  // Collected backwards, from the door over the end corner to the start, the only corner without a
  // `before`; hence the reversal.
  const way: Point[] = [to]
  for (let corner: Corner | undefined = end; corner; corner = known.get(corner)?.before) way.push(toPoint(corner))
  return straightened([...way, from].reverse())
}

const toPoint = ({ lat, lng }: Point): Point => ({ lat: sixDigits(lat), lng: sixDigits(lng) })
const sixDigits = (degrees: number) => Math.round(degrees * 1e6) / 1e6

/** Without the points at which it goes straight on. */
const straightened = (way: Point[]): Point[] =>
  way.filter((point, index) => {
    // The first and last points have a neighbour missing and stay.
    const [before, after] = [way[index - 1], way[index + 1]]
    if (!before || !after) return true
    const detour = metresBetween(before, point) + metresBetween(point, after) - metresBetween(before, after)
    return detour > 0.05
  })

/** The point of a way that has so much of it behind, from 0 to 1. */
export function pointAlong(way: Point[], part: number): Point {
  const lengths = way.slice(1).map((point, index) => metresBetween(way[index]!, point))
  let left = part * lengths.reduce((sum, length) => sum + length, 0)
  for (const [index, length] of lengths.entries()) {
    const [start, end] = [way[index]!, way[index + 1]!]
    // Two equal points give a length of 0 and a share of 0 rather than 0 / 0. With lengths 30 and
    // 70 and part 0.5, 50 metres are left: 50 / 30 is too much, so 20 go into the second stretch.
    const share = length && left / length
    if (share <= 1)
      return toPoint({ lat: start.lat + (end.lat - start.lat) * share, lng: start.lng + (end.lng - start.lng) * share })
    left -= length
  }
  // Reached when rounding leaves a trifle over after the last stretch.
  return way.at(-1)!
}
