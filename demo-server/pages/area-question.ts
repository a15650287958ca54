import type { LocationConfirm } from '../../src/records/decorated-page'
import type { Ask } from '../ask'
import { servingAreas } from '../town/serving-areas'

/** Where areas overlap, the customer says once which one to order from. */
export function areaQuestion(ask: Ask): LocationConfirm {
  const serving = servingAreas(ask)
  const [nearest] = serving
  return {
    status: serving.length > 1 && Number(ask.data.location_handle) !== 1 ? 1 : 0,
    agents: serving.map(({ id, title, lat, lng }) => ({ id, area: title, location_x: lat, location_y: lng })),
    agentid: nearest.id,
    agentid_origin: nearest.id,
  }
}
