import { getData } from '@/controller/funcCommon'
import type { Host } from '@/page-stack/page'
import type { MapPoint, PlaceRow, PlaceSearch } from '@/records/map'
import { getStorage } from './utils/storage'

/** Operators abroad use other maps, which the platform asks by routes of their own. */
const suggestions = {
  google: 'system/common/map/suggestion_google',
  baidu: 'system/common/map/suggestion_baidu',
} as const
const mapType = () => getStorage<string>('MapType')

/** Places that fit what the customer types. */
export const suggestPlaces = (host: Host, search: PlaceSearch): Promise<PlaceRow[] | undefined> =>
  getData(host, {
    url: suggestions[mapType() as keyof typeof suggestions] ?? 'system/common/map/suggestion',
    data: search,
  })

/** What lies around a point, the nearest first. */
export async function placesAround(host: Host, { latitude, longitude }: MapPoint): Promise<PlaceRow[] | undefined> {
  if (mapType() !== 'google') {
    return getData(host, { url: 'system/common/map/place_around', data: { latitude, longitude, keywords: '' } })
  }
  const data = { lat: latitude, lng: longitude }
  return (await getData(host, { url: 'system/common/map/place_around_google', data }))?.place_around
}

/** Some services know no name of a place, and send a list in its stead. */
export const placeName = ({ name }: Pick<PlaceRow, 'name'>): string => (typeof name === 'string' ? name : '')
