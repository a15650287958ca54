/*
 * Checks searching, the search history, category counts and red packet lists. Most calls go
 * through the desk as the app's would, while category pages are also built directly with a
 * handmade customer. Both ways use the same point in town, so their stores can be compared.
 */
import { expect, it } from 'vitest'
import type { CountedCategory, SearchResult, SearchStart } from '../../src/records/store-search'
import { call } from '../desk/caller'
import { now } from '../base/clock'
import { enrol, handOver } from '../people/members'
import { profileOf } from '../people/session'
import { giveRedPacket } from '../wallet/red-packets'
import { categoryPage } from './category'

const here = { lat: 30.205, lng: 120.21 }
const find = async (key: string, session = {}) =>
  (await call<SearchResult>('GET tovmo/home/hunt/search', { key, ...here }, { session })).message.message

it('finds stores with the dishes that were meant, and suggests others when there are none', async () => {
  // The blanks around the word show that the search trims it.
  const { stores = [] } = await find(' 牛肉粉 ')
  expect(stores.length).toBeGreaterThan(1)
  // A store found by its name or channel alone may bring no dishes and adds nothing to this check.
  expect(stores.flatMap(({ goods = [] }) => goods).every(({ title }) => title.includes('牛肉粉'))).toBe(true)

  const nothing = await find('望远镜')
  expect(nothing.stores).toEqual([])
  expect(nothing.recommendStores?.length).toBeGreaterThan(0)
})

it('remembers what a customer searched for, from before signing in, too', async () => {
  const guest = { state: 'kixsid-seeker' }
  // The second 奶茶 moves that word back to the front, hence the order expected below.
  for (const key of ['奶茶', '烧烤', '奶茶']) await find(key, guest)
  const member = enrol()
  // The searches made with the guest session have to be kept under this id, or nothing would reach
  // the member.
  handOver('guest-seeker', member)
  const session = { istate: profileOf(member).token }
  const searched = async () =>
    (await call<SearchStart>('GET tovmo/home/hunt/index', here, { session })).message.message.searchHistorys

  expect(await searched()).toEqual(['奶茶', '烧烤'])
  await call('POST tovmo/home/hunt/truncate', {}, { session })
  expect(await searched()).toEqual([])
})

it('counts as many stores in a category as its channel lists', async () => {
  const { allcategory } = (await call<{ allcategory: CountedCategory[] }>('GET tovmo/home/search/allcategory', here))
    .message.message
  // The extra part with id 0 stands for the whole category, so its own count is checked along with
  // those of its children.
  for (const { id, child = [], store_num } of allcategory)
    for (const part of [{ id: 0, store_num }, ...child]) {
      const data = { cid: `${id}`, child_id: `${part.id}`, psize: '100' }
      const { stores } = categoryPage({
        data,
        position: here,
        customer: { id: '', isMember: false },
        memberId: () => '',
      })
      expect(stores.stores).toHaveLength(Number(part.store_num))
    }
})

it('lists the stores where a red packet can be spent', () => {
  const give = (storeId: number) =>
    giveRedPacket({
      memberId: 'saver',
      kind: 'vip',
      title: '',
      off: 700,
      from: 0,
      until: now(),
      scene: 'takeaway',
      storeId,
    })
  // The category id carries the packet's id behind a prefix, as in "redpacket_12".
  const idsFor = ({ id }: { id: number }, customerId: string) =>
    categoryPage({
      data: { cid: `redpacket_${id}` },
      position: here,
      customer: { id: customerId, isMember: true },
      memberId: () => customerId,
    }).stores.stores.map((store) => store.id)

  const ofOneStore = give(1)
  expect(idsFor(ofOneStore, 'saver')).toEqual([1])
  expect(idsFor(give(0), 'saver')).toHaveLength(10)
  // The packet belongs to someone else, so it does not narrow the list to store 1.
  expect(idsFor(ofOneStore, 'somebody else')).toHaveLength(10)
})
