import type { Figure } from './platform'

/** An address that the operator attached to a code for the customers who scan it. */
export interface SceneAddress {
  /** Above 0 when there is one. */
  id: Figure
  /** 1 = in use. */
  status: Figure
  title?: string
  address?: string
  /** House number or room. */
  number?: string
  mobile?: string
  location_x?: Figure
  location_y?: Figure
  area_id?: Figure
  area_childid?: Figure
  area_parentid?: Figure
}

declare global {
  interface PlatformRoutes {
    'GET toolkit/sceneAddress/index': { ask: { id: Figure }; reply: { sceneAddress?: SceneAddress } }
  }
}
