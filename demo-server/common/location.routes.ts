/*
 * Answers the app's questions about places: the address at a point, places by keyword, and the
 * addresses behind scanned codes. Coordinates come in as text under `latitude` and `longitude` and
 * leave as `location_x` and `location_y`. In search results the names are crossed: `name` carries
 * the address and `address` the title.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { areas, townCentre, type Point } from '../town/areas'
import { addressAt, searchPlaces } from '../town/places'

/**
 * Missing text and text that is no number both become 0, so callers can't tell them from a real 0.
 */
const number = (text = '') => Number(text) || 0

/** An address as the app stores it: latitude in `location_x`, longitude in `location_y`. */
function location(point: Point) {
  const { lat, lng, ...address } = addressAt(point)
  return { location_x: lat, location_y: lng, ...address }
}

const reverseGeocode = ({ data }: Ask) => {
  const [lat, lng] = [number(data.latitude), number(data.longitude)]
  // A 0 in either coordinate counts as not sent, because that is what `number` makes of a missing
  // one.
  return lat && lng ? location({ lat, lng }) : refuse('没有收到您的位置')
}

const places = (keyword = '', near?: Point) =>
  searchPlaces(keyword, near)
    .slice(0, 20)
    .map(({ title, address, lat, lng }) => ({ name: address, address: title, location_x: lat, location_y: lng }))

/** Operators print codes that name a room or a table, so that whoever scans one need not type the address. */
const sceneAddresses = [
  {
    id: 1,
    status: 1,
    title: '栗城人民医院住院部',
    address: '栗城人民医院',
    number: '3 号楼 8 层',
    lat: 30.2302,
    lng: 120.212,
  },
  { id: 2, status: 1, title: '老码头创意园访客', address: '老码头创意园', number: '', lat: 30.2018, lng: 120.1775 },
]

export default {
  'POST system/common/agent': ({ data }) => {
    const area = areas.find(({ id }) => id === number(data.agentid)) ?? refuse('服务区域不存在')
    // `address` comes after the spread, so the area's title wins over the address found at its
    // point.
    return { location: { ...location(area), address: area.title } }
  },
  'POST system/common/map/regeo': reverseGeocode,
  'POST system/common/map/regeo_google': reverseGeocode,
  'POST system/common/map/default_address': () => ({ address: { status: 1, ...location(townCentre) } }),
  'GET system/common/map/suggestion': ({ data, position }) => places(data.key, position),
  'GET system/common/map/place_around': ({ data }) =>
    places(data.keywords, { lat: number(data.latitude), lng: number(data.longitude) }),
  'GET toolkit/sceneAddress/index': ({ data }) => {
    const scene = sceneAddresses.find(({ id }) => id === number(data.id))
    // An unknown code is no error: the app gets id 0 and status 0 instead of a refusal.
    if (!scene) return { sceneAddress: { id: 0, status: 0 } }
    const { lat, lng, ...sceneAddress } = scene
    return { sceneAddress: { ...sceneAddress, mobile: '', location_x: lat, location_y: lng } }
  },
} satisfies Routes
