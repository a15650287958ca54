/*
 * Pairs each kind of decorated page with the route it loads from and a function that builds the
 * data to send. pageQuestion picks the pair and runs that function over the values the page was
 * opened with and the current store filter. The satisfies clause checks the table while keeping
 * its literal types, and PageKind and ReplyOfKind are derived from those.
 */
import type { DiyPageReply } from '@/records/decorated-page'
import type { Query } from '@/records/platform'
import type { ReplyOf, UrlOf } from '@/records/routes'
import type { StoreFilter } from '../model'
import { homeQuestion } from './home-question'

/** What a page was opened with. Only what is named here reaches the server. */
type Opened = Readonly<Record<string, string>>

const bar = { menufooter: 1 }
const member = { oauth: 1, oauth_type: 2 }

/**
 * A default steps in only when a key is absent: a diy page opened without an id asks for '0', but
 * one opened with an empty id sends the empty text.
 */
const kinds = {
  home: ['tovmo/home/index/index', homeQuestion],
  cover: ['tovmo/cover/index/index', ({ code = '0' }: Opened) => ({ ...bar, oAuth: 1, code, ipreload: 1 })],
  mine: ['tovmo/member/mine/newIndex', () => bar],
  diy: ['diypage/diy', ({ id = '0' }: Opened) => ({ ...bar, ...member, id })],
  chain: ['chain/index', ({ chainid = '0' }: Opened) => ({ ...bar, chainid })],
  store: [
    'tovmo/store/home/index',
    ({ sid = '0', pid = '0', code = '0' }: Opened) => ({ ...bar, gconfig: 1, ipreload: 1, sid, pid, code }),
  ],
  rank: ['tovmo/home/rank/index', (_: Opened, { rank_cid }: StoreFilter) => ({ ...bar, rank_cid })],
  gohome: ['gohome/home/index', () => bar],
  haodian: [
    'haodian/index/index',
    () => ({ ...bar, psize: 15, orderby: 'distance', haodian_cid: 0, haodian_child_id: 0 }),
  ],
  tongcheng: ['tongcheng/index/index', () => ({ ...bar, oauth: 1 })],
  pinhaofan: ['pinhaofan/index', () => bar],
  pinhaofangroup: ['pinhaofan/group/index', () => ({})],
  redpacket: ['tovmo/channel/redpacket', () => ({ ...bar, ...member })],
  dayredpacket: ['dayredpacket/index', () => ({})],
  payMarket: ['payMarket/index', ({ order_id = '', order_type = '' }: Opened) => ({ order_id, order_type })],
  diyform: ['diyform/form', ({ id = '0' }: Opened) => ({ ...bar, id })],
  memberBasicAudit: ['tovmo/member/audit/basic', () => ({})],
  memberHighAudit: ['tovmo/member/audit/high', () => ({})],
  storeAssignScreen: ['tovmo/store/assign/screen', ({ sid = '0' }: Opened) => ({ sid })],
  storeCashierScreen: ['tovmo/store/cashier/screen', ({ sid = '0' }: Opened) => ({ sid })],
} satisfies Record<string, [url: UrlOf<'GET', DiyPageReply>, data: (opened: Opened, filter: StoreFilter) => Query]>

/**
 * The keys of the table, so a new entry becomes a valid kind without a second list to keep up.
 */
export type PageKind = keyof typeof kinds
/** What a kind of page is loaded with. */
export type ReplyOfKind<Kind extends PageKind> = ReplyOf<'GET', (typeof kinds)[Kind][0]>

/** The route that a kind of page is loaded from, and what it is asked with. */
export function pageQuestion(kind: PageKind, opened: Opened, filter: StoreFilter) {
  // Both arguments are passed whatever the kind; builders that declare fewer ignore the rest. The
  // filter is read at each call, so a reload of the rank page sends the rank_cid chosen by then.
  const [url, data] = kinds[kind]
  return { url, data: data(opened, filter) }
}
