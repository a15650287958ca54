import type { LocationConfirm } from '../../src/records/decorated-page'
import { refuse, type Ask } from '../ask'
import { areasAt, townCentre } from '../town/areas'

/** Where areas overlap, the customer says once which one to order from. */
export function areaQuestion({ data, position = townCentre }: Ask): LocationConfirm {
  const serving = areasAt(position)
  const [nearest] = serving
  if (!nearest) refuse('您所在的位置暂未开通服务', -3001)
  return {
    status: serving.length > 1 && Number(data.location_handle) !== 1 ? 1 : 0,
    agents: serving.map(({ id, title, lat, lng }) => ({ id, area: title, location_x: lat, location_y: lng })),
    agentid: nearest.id,
    agentid_origin: nearest.id,
  }
}
