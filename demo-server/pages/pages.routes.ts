import type { HomeReply, LocationConfirm } from '../../src/records/decorated-page'
import { refuse, type Ask, type Routes } from '../ask'
import { surroundings } from '../surroundings'
import { areasAt, townCentre } from '../town/areas'
import { cartCount, composePage } from './compose'
import { gallery } from './gallery'
import { chain } from './layouts/chain'
import { cover } from './layouts/cover'
import { home } from './layouts/home'

/** What stands in place of a page that nobody has laid out. */
const missing = { diy: { page_status: 1, data: { page: {}, items: {} } } }

/** Where areas overlap, the customer says once which one to order from. */
function areaQuestion({ data, position = townCentre }: Ask): LocationConfirm {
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

export default {
  'GET tovmo/home/index/index': (ask): HomeReply => ({
    ...composePage(home, ask),
    location_confirm: areaQuestion(ask),
    ...surroundings().desk.home,
  }),
  'GET tovmo/home/index/cart': ({ customer }) => ({ cart_sum: cartCount(customer.id) }),
  'GET tovmo/cover/index/index': (ask) => composePage(cover, ask),
  'GET tovmo/home/cover/index': () => ({ homeUrl: '' }),
  'GET diypage/diy': (ask) => {
    const { id = '' } = ask.data
    return Object.hasOwn(gallery, id) ? composePage(gallery[id]!, ask) : missing
  },
  'GET chain/index': (ask) => {
    const layout = chain(Number(ask.data.chainid))
    return layout ? composePage(layout, ask) : missing
  },
} satisfies Routes
