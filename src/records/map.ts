import type { Figure } from './platform'

/** Places on maps; latitudes and longitudes are GCJ-02 throughout. */
export interface MapPoint {
  latitude: Figure
  longitude: Figure
}

export interface MapMarker extends MapPoint {
  id: Figure
  iconPath: string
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
