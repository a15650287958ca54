import type { AddressInfo } from './address'
import type { Figure } from './platform'

/** Something that can be taken as the place to deliver to. */
export interface PlaceChoice {
  address: string
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
  city?: string
}

/** A city, or an area of one. */
export interface CityRow extends PlaceChoice {
  city: string
}

export interface CityList {
  hots: CityRow[]
  /** All cities by the letter with which they begin. */
  list: { index: string; data: CityRow[] }[]
}

export interface DeliveryPlaces extends Partial<CityList> {
  /** 2 = cities to choose from, 3 = saved addresses and a search for areas, 4 = no city; otherwise everything. */
  locationType: Figure
  addresses?: AddressInfo[]
  /** Service areas nearby, and how many there are in all. */
  agents?: PlaceChoice[]
  agent_num?: Figure
  /** The current city, and the page that chooses another. */
  city?: { title: string; url: string }
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/newLocation/index': { reply: DeliveryPlaces }
    'GET tovmo/home/newLocation/city': { reply: CityList }
    'GET tovmo/home/newLocation/citySearch': { ask: { key: string }; reply: { citys: CityRow[] } }
  }
}
