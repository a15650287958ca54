import { metresBetween, townCentre, type Point } from './areas'
import { estates, river, streets, type Street } from './streets'

/** A spot of the town, as pickers and searches list it. */
export interface Place extends Point {
  title: string
  address: string
}

/** An address as reverse geocoding tells it. */
export interface Address extends Point {
  address: string
  city: string
  citycode: string
  province: string
  district: string
  township: string
}

const nearEnoughToBeThere = 160
const outOfTown = 12_000
/** A degree eastwards is this much shorter here than one northwards. */
const eastwards = Math.cos((townCentre.lat * Math.PI) / 180)

/** The estate one stands in, else the nearest house of a street. */
export function addressAt(point: Point): Address {
  const estate = nearest(estates, (estate) => metresBetween(estate, point))
  const isHere = estate.metres <= nearEnoughToBeThere
  const street = nearest(streets, (street) => spotOn(street, point).metres)
  if (street.metres > outOfTown) {
    return { ...point, address: '栗城以外', city: '', citycode: '', province: '', district: '', township: '' }
  }
  const isSouth = point.lat < spotOn(river, point).lat
  return {
    ...point,
    address: isHere ? estate.one.title : houseOn(street.one, point),
    city: '栗城',
    citycode: '0500',
    province: '江南省',
    district: isSouth ? '江南区' : '湖滨区',
    township: isSouth ? '滨江街道' : '镜湖街道',
  }
}

/** Estates and streets whose name or address holds the keyword, or that are named in a longer text; nearest first. */
export function searchPlaces(keyword: string, near: Point = townCentre): Place[] {
  const wanted = keyword.trim().toLowerCase()
  return [...estates, ...streets.map((street) => middleOf(street, near))]
    .filter(({ title, address }) => `${title}${address}`.toLowerCase().includes(wanted) || wanted.includes(title))
    .sort((one, other) => metresBetween(one, near) - metresBetween(other, near))
}

function middleOf(street: Street, near: Point): Place {
  const { lat, lng } = spotOn(street, near)
  return { title: street.title, address: houseOn(street, { lat, lng }), lat, lng }
}

/** Numbers grow by two every ten metres or so; odd ones stand on the left. */
function houseOn(street: Street, point: Point): string {
  const { metresAlong, isLeft } = spotOn(street, point)
  return `${street.title} ${2 * Math.round(metresAlong / 20) + (isLeft ? 1 : 2)} 号`
}

/** The point of a line that is nearest to another point, and how far along the line it is. */
function spotOn({ line }: Pick<Street, 'line'>, point: Point) {
  const points = line.map(([lat, lng]) => ({ lat, lng }))
  let metresBefore = 0
  const spots = points.slice(1).map((end, index) => {
    const start = points[index]!
    const [north, east] = [end.lat - start.lat, (end.lng - start.lng) * eastwards]
    const [up, right] = [point.lat - start.lat, (point.lng - start.lng) * eastwards]
    const part = Math.min(1, Math.max(0, (up * north + right * east) / (north ** 2 + east ** 2)))
    const spot = {
      lat: sixDigits(start.lat + part * (end.lat - start.lat)),
      lng: sixDigits(start.lng + part * (end.lng - start.lng)),
    }
    const metresAlong = metresBefore + metresBetween(start, spot)
    metresBefore += metresBetween(start, end)
    return { ...spot, metresAlong, isLeft: up * east > right * north, metres: metresBetween(spot, point) }
  })
  return nearest(spots, (spot) => spot.metres).one
}

/** As exact as map services are. */
const sixDigits = (degrees: number) => Math.round(degrees * 1e6) / 1e6

function nearest<Thing>(things: Thing[], metresTo: (thing: Thing) => number): { one: Thing; metres: number } {
  return things
    .map((one) => ({ one, metres: metresTo(one) }))
    .reduce((best, next) => (next.metres < best.metres ? next : best))
}
