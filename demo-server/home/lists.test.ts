/*
 * Checks the lists of stores and goods by calling their page functions directly with a made-up
 * ask, and `queryStores` where just the filter matters. `storesFor` fetches a whole list in one
 * go, and `recordOf` leads from a row back to the store's record, so that tests can check facts
 * the row does not show. Several tests compare a narrowed or paged list with the plain one.
 */
import { describe, expect, it, test } from 'vitest'
import type { StoreListItem } from '../../src/records/store-list'
import { storeOf } from '../town/town'
import { deliverySlots } from './delivery-slots'
import { allGoodsPage, hotGoodsPage, storePage, type ListAsk } from './lists'
import { queryStores, type StoreFilter } from './store-query'

const customer = { id: 'guest', isMember: false }
/**
 * This point lies in area 1 and `lakeside` in area 2; the test of areas depends on it.
 */
const centre = { lat: 30.205, lng: 120.21 }
const lakeside = { lat: 30.248, lng: 120.23 }

const ask = (data: ListAsk['data'] = {}, position: ListAsk['position'] = centre): ListAsk => ({
  data,
  position,
  customer,
})
/**
 * A page of 100 is meant to hold the full list. `data` is spread in last, so a test can still set
 * its own size.
 */
const storesFor = (data: ListAsk['data'], position = centre) =>
  storePage(ask({ psize: '100', ...data }, position)).stores
const recordOf = ({ id }: StoreListItem) => storeOf(id)!

describe('the list of stores', () => {
  it('goes through its pages without leaving out or repeating a store', () => {
    const { pagetotal } = storePage(ask())
    // Uses the default page size, unlike `storesFor`, so that joining the pages really tests the
    // cuts between them.
    const pages = Array.from(
      { length: Number(pagetotal) },
      (_, index) => storePage(ask({ page: `${index + 1}` })).stores,
    )
    const ids = pages.flat().map(({ id }) => id)
    expect(pages.length).toBeGreaterThan(3)
    // Equal to the list fetched at once, order included, so nothing is lost or moved at the edge
    // of a page.
    expect(ids).toEqual(storesFor({}).map(({ id }) => id))
    expect(new Set(ids).size).toBe(ids.length)
    // One page past the end is empty rather than an error or the last page again.
    expect(storePage(ask({ page: `${pages.length + 1}` })).stores).toEqual([])
  })

  it('begins with the town favourite, and shows each area its own stores', () => {
    expect(storesFor({})[0]?.title).toBe('老巷子牛肉粉·滨江店')
    expect(storesFor({}).every((row) => recordOf(row).areaId === 1)).toBe(true)
    expect(storesFor({}, lakeside).every((row) => recordOf(row).areaId === 2)).toBe(true)
    // Far from both areas, so no store is offered at all.
    expect(storesFor({}, { lat: 31, lng: 121 })).toEqual([])
  })

  it('sorts by distance, closed stores last', () => {
    const rows = storesFor({ condition: '{"order":"distance"}' })
    const open = rows.filter((row) => !row.is_rest).map(({ distance }) => Number(distance))
    // Sorts a copy, because `sort` works in place and would otherwise compare the list with
    // itself.
    expect(open).toEqual([...open].sort((one, other) => one - other))
    expect(rows.at(-1)?.is_rest).toBe(1)
  })

  it('says nothing of distances while nobody knows where the customer is', () => {
    // Built by hand, since passing undefined to `ask` would bring in its default position.
    const [first] = storePage({ data: {}, customer }).stores
    expect(first).toMatchObject({ title: '老巷子牛肉粉·滨江店', distance: '' })
  })

  test.each<[string, ListAsk['data'], (row: StoreListItem) => boolean]>([
    ['a channel', { cid: '1' }, (row) => recordOf(row).categoryIds.includes(1)],
    ['a child channel', { cid: '1', child_id: '101' }, (row) => recordOf(row).categoryIds.includes(101)],
    [
      'an offer',
      { condition: '{"dis":"deliveryFeeDiscount"}' },
      (row) => row.activity!.items.some(({ type }) => type === 'deliveryFeeDiscount'),
    ],
    ['own riders', { condition: '{"mode":1}' }, (row) => row.delivery_mode === 1],
    ['the platform’s riders', { condition: '{"mode":"2"}' }, (row) => row.delivery_mode === 2],
    ['quick ones', { condition: '{"speed":"time_40"}' }, (row) => Number(row.delivery_time) <= 40],
    ['near ones', { condition: '{"speed":"distance_2"}' }, (row) => Number(row.distance) <= 2],
  ])('narrows to %s', (_, data, fits) => {
    const rows = storesFor(data)
    // `every` also holds for an empty list, so there must be rows; and there must be fewer than
    // without the filter, or a filter that does nothing would pass.
    expect(rows.length).toBeGreaterThan(0)
    expect(rows.length).toBeLessThan(storesFor({}).length)
    expect(rows.every(fits)).toBe(true)
  })

  it('finds stores by name, trade or dish, and those that hand over the counter', () => {
    const titles = (filter: StoreFilter) => queryStores(filter).map(({ title }) => title)
    expect(titles({ keyword: '药房' })).toContain('康禾大药房')
    expect(titles({ keyword: '三文鱼刺身' })).toEqual([])
    expect(titles({ keyword: '黄焖排骨' })).toEqual(['阿福黄焖鸡米饭'])
    expect(titles({ hasPickup: true })).not.toContain('打工人便当')
  })

  it('shows a ranking in its order', () => {
    const places = storesFor({ rank_cid: '1' }).map(({ rankLabel }) => rankLabel?.sortNum)
    expect(places.slice(0, 3)).toEqual([1, 2, 3])
  })

  it('leaves out who is closed at the time of delivery', () => {
    // The slots are any time, then lunch and dinner for today and tomorrow, so the second from the
    // end is tomorrow's lunch. Today's meals might be over already, depending on the clock.
    const lunchTomorrow = deliverySlots().at(-2)!
    const titles = storesFor({ fixedtime_id: lunchTomorrow.key }).map(({ title }) => title)
    expect(titles).toContain('晨光包子铺')
    expect(titles).not.toContain('老码头烧烤')
  })

  // Covers broken JSON, JSON that is no plain object, and a sort order named like something that
  // objects inherit.
  it.each(['null', '{"order":', '[]', '5', '{"order":"__proto__"}'])('takes the condition %s for none', (condition) => {
    expect(storesFor({ condition })).toEqual(storesFor({}))
  })

  it('puts the ad into one row', () => {
    // Rows without an ad have no id or 0, and `filter(Boolean)` drops both. What remains must be
    // the one id asked for, a single time.
    const ads = storePage(ask({ ad_ids: '2' })).stores.map(({ ad }) => ad?.id)
    expect(ads.filter(Boolean)).toEqual([2])
  })
})

describe('the lists of goods', () => {
  it('go through their pages without repeating a dish', () => {
    for (const list of [hotGoodsPage, allGoodsPage]) {
      const ids = ['1', '2', '3'].flatMap((page) => list(ask({ page })).goods.map(({ id }) => id))
      // Three pages have to give thirty different ids; a dish that came twice would lower the
      // count.
      expect(new Set(ids).size).toBe(30)
    }
  })

  it('narrow to what a store is known for, and to a channel', () => {
    const { goods } = hotGoodsPage(ask({ filter: '{"is_hot":1}' }))
    expect(goods.every(({ label_cn }) => label_cn === '招牌')).toBe(true)
    // The channel travels inside `filter` as JSON text, with its id as a string, while the records
    // hold numbers.
    const medicine = allGoodsPage(ask({ filter: '{"mall_goods_cid":"5"}' })).goods
    expect(medicine.every(({ sid }) => storeOf(sid)!.categoryIds.includes(5))).toBe(true)
  })
})
