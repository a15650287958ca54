import type { Figure, LocationInfo, Loose } from './platform'

/** Places on maps; latitudes and longitudes are GCJ-02 throughout. */
export interface MapPoint {
  latitude: Figure
  longitude: Figure
}

export interface MapMarker extends MapPoint {
  id?: Figure
  /** A pin when left out. */
  iconPath?: string
  /** In px. */
  width?: Figure
  height?: Figure
  /** Which spot of the picture stands on the place, from 0 to 1; the middle of its lower edge when left out. */
  anchor?: { x: number; y: number }
  callout?: { content: string }
}

/** A place that a search or the surroundings of a point bring up. */
export interface PlaceRow {
  address: string
  /** A list when the map service knows no name. */
  name: string | unknown[]
  location_x: Figure
  location_y: Figure
}

export interface PlaceSearch {
  key: string
  /** What the place is wanted for. */
  plugin?: 'takeout' | 'errander'
}

/** Where customers are served whose place nobody knows. */
export interface DefaultAddress {
  /** 1 = the operator has set one. */
  status: Loose
  address?: string
  location_x?: Figure
  location_y?: Figure
}

declare global {
  interface PlatformRoutes {
    'POST system/common/agent': { ask: { agentid: Figure }; reply: { location: LocationInfo } }
    'POST system/common/map/regeo': { ask: MapPoint; reply: LocationInfo }
    'POST system/common/map/regeo_google': { ask: MapPoint; reply: LocationInfo }
    'POST system/common/map/default_address': { ask: { agentid?: Figure }; reply: { address?: DefaultAddress } }
    'GET system/common/map/suggestion': { ask: PlaceSearch; reply: PlaceRow[] }
    'GET system/common/map/suggestion_google': { ask: PlaceSearch; reply: PlaceRow[] }
    'GET system/common/map/suggestion_baidu': { ask: PlaceSearch; reply: PlaceRow[] }
    'GET system/common/map/place_around': { ask: MapPoint & { keywords?: string }; reply: PlaceRow[] }
    'GET system/common/map/place_around_google': {
      ask: { lat: Figure; lng: Figure }
      reply: { place_around?: PlaceRow[] }
    }
  }
}
