/*
 * Maps the addresses of decorated pages to their layouts and lets composePage turn a layout and
 * the request into the reply. The menu footer is imported only for what it registers while
 * loading.
 */
import type { HomeReply } from '../../src/records/decorated-page'
import type { Routes } from '../ask'
import { surroundings } from '../base/surroundings'
import { areaQuestion } from './area-question'
import { cartCount, composePage } from './compose'
import { gallery } from './gallery'
import { hub } from './hub'
import { chain } from './layouts/chain'
import { cover } from './layouts/cover'
import { home } from './layouts/home'
import { memberCentre } from './layouts/member-centre'
import { ranking } from './layouts/ranking'
import './menu-footer'

/** What stands in place of a page that nobody has laid out. */
const missing = { diy: { page_status: 1, data: { page: {}, items: {} } } }

/**
 * The spread of the surroundings comes last, so its values win over those of the composed page.
 */
export default {
  'GET tovmo/home/index/index': (ask): HomeReply => ({
    ...composePage(home, ask),
    location_confirm: areaQuestion(ask),
    ...surroundings().desk.home,
  }),
  'GET tovmo/home/index/cart': ({ customer }) => ({ cart_sum: cartCount(customer.id) }),
  'GET tovmo/cover/index/index': (ask) => composePage(cover, ask),
  'GET tovmo/home/rank/index': (ask) => composePage(ranking(Number(ask.data.rank_cid)), ask),
  'GET tovmo/member/mine/newIndex': (ask) => composePage(memberCentre, ask),
  'GET tovmo/home/cover/index': () => ({ homeUrl: '' }),
  'GET diypage/diy': (ask) => {
    const { id = '' } = ask.data
    if (id === 'hub') return composePage(hub, ask)
    // Looks at own keys only; an id such as 'constructor' would otherwise find something inherited
    // from Object that is no layout.
    return Object.hasOwn(gallery, id) ? composePage(gallery[id]!, ask) : missing
  },
  'GET chain/index': (ask) => {
    // Without a chainid this is NaN, for which chain() gives undefined.
    const layout = chain(Number(ask.data.chainid))
    return layout ? composePage(layout, ask) : missing
  },
} satisfies Routes
