import type { Figure, Loose } from './platform'

/** A delivery address that the customer has saved. */
export interface AddressInfo {
  id: Figure
  /** The place on the map: a street, an estate, a building. */
  address: string
  /** House, floor and room. */
  number?: string
  realname: string
  /** As lists show it, "女士" or "先生"; forms hold 0 or 1. */
  sex: Figure
  mobile: string
  /** 1 home, 2 company, 3 school. */
  tag?: Figure
  tag_cn?: string
  /** The colours of the tag, as style text. */
  tag_css?: string
  is_default?: Loose
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
}
