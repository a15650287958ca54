/*
 * Answers the app's questions about places: the address at a point, places matching a word or near
 * a point, and the location of a service area. Coordinates arrive as text and leave in the field
 * names the app expects.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { areas, townCentre, type Point } from '../town/areas'
import { sceneAddressOf } from '../map/scene-addresses'
import { addressAt, searchPlaces } from '../town/places'

/**
 * Missing or unreadable text becomes 0, so 0 stands for "not given" here.
 */
const number = (text = '') => Number(text) || 0

/** An address as the app stores it: latitude in `location_x`, longitude in `location_y`. */
function location(point: Point) {
  const { lat, lng, ...address } = addressAt(point)
  return { location_x: lat, location_y: lng, ...address }
}

const reverseGeocode = ({ data }: Ask) => {
  const [lat, lng] = [number(data.latitude), number(data.longitude)]
  // A 0 in either coordinate counts as missing and is refused.
  return lat && lng ? location({ lat, lng }) : refuse('没有收到您的位置')
}

/**
 * At most twenty places. The names cross over: the place's title goes out as address, and its
 * address as name.
 */
const places = (keyword = '', near?: Point) =>
  searchPlaces(keyword, near)
    .slice(0, 20)
    .map(({ title, address, lat, lng }) => ({ name: address, address: title, location_x: lat, location_y: lng }))

export default {
  'POST system/common/agent': ({ data }) => {
    const area = areas.find(({ id }) => id === number(data.agentid)) ?? refuse('服务区域不存在')
    // The area's title comes after the spread to replace the address found at its centre point.
    return { location: { ...location(area), address: area.title } }
  },
  'POST system/common/map/regeo': reverseGeocode,
  'POST system/common/map/regeo_google': reverseGeocode,
  'POST system/common/map/default_address': () => ({ address: { status: 1, ...location(townCentre) } }),
  'GET system/common/map/suggestion': ({ data, position }) => places(data.key, position),
  'GET system/common/map/suggestion_google': ({ data, position }) => places(data.key, position),
  'GET system/common/map/place_around': ({ data }) =>
    places(data.keywords, { lat: number(data.latitude), lng: number(data.longitude) }),
  'GET system/common/map/place_around_google': ({ data }) => ({
    place_around: places('', { lat: number(data.lat), lng: number(data.lng) }),
  }),
  'GET toolkit/sceneAddress/index': ({ data }) => ({
    sceneAddress: sceneAddressOf(data.id) ?? { id: 0, status: 0 },
  }),
} satisfies Routes
