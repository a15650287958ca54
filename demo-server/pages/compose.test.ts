/*
 * Checks how a list of blocks becomes a page reply: the flags read off the blocks, the first rows
 * of a list, and the cutting of rows into pages. The helper wraps loose blocks in a bare layout
 * and composes it for a guest. The last test runs the real layouts and looks up their block ids in
 * the app's registry.
 */
import { expect, it } from 'vitest'
import { blockFor } from '../../src/components/diy/registry'
import type { DiyItem } from '../../src/records/decorated-page'
import type { Ask } from '../ask'
import { storePage } from '../home/lists'
import { composePage, traitsOf } from './compose'
import { gallery } from './gallery'
import type { Block } from './layout'
import { cover } from './layouts/cover'
import { home } from './layouts/home'

const ask: Ask = { data: {}, customer: { id: 'guest', isMember: false }, memberId: () => 'guest' }
/**
 * Composing numbers the blocks from b1, so a single block is found under b1.
 */
const compose = (...blocks: Block[]) => composePage({ settings: {}, blocks: () => blocks }, ask)

it('tells of a page what its blocks need, and nothing else', () => {
  // Keys start at b0 here, which puts storesTab at b1. The flags are found by block id, so they do
  // not depend on where the numbering starts.
  const items = Object.fromEntries(
    ['fixedsearch', 'storesTab', 'cart'].map((id, index) => [`b${index}`, { id, params: {}, style: {} }]),
  )
  expect(traitsOf(items)).toMatchObject({
    is_has_location: 1,
    fixedsearch: { id: 'fixedsearch' },
    is_has_storesTab: 1,
    storesTabId: 'b1',
    is_show_cart: 1,
    is_has_allstore: 0,
    is_has_hotGoods: 0,
    is_has_goodsTab: 0,
    diyPictureLinkedId: '',
    guide: undefined,
  })
})

it('lets the first rows of a page go on with the second page of the list', () => {
  const { stores, diy } = compose({ id: 'waimai_allstores', params: { cid: 1, hotgoodsnum: 2 } })
  expect(diy).toMatchObject({ is_has_allstore: 1, cid: 1, hotgoodsnum: 2 })
  // List parameters arrive as text in a request, so the numbers of the block are written as
  // strings here.
  const idsOf = (page: string) =>
    storePage({ ...ask, data: { cid: '1', hotgoodsnum: '2', page } }).stores.map(({ id }) => id)
  expect(stores!.stores.map(({ id }) => id)).toEqual(idsOf('1'))
  // Without this, a list that ignores the page number would pass the comparison above.
  expect(idsOf('2')).not.toEqual(idsOf('1'))
})

it('cuts rows into pages only when they do not fit on one', () => {
  const rowsOf = (pagenum: number, showtype: number) => {
    const { diy } = compose({ id: 'navs', params: { showtype, pagenum }, data: [1, 2, 3, 4, 5] })
    const { data, data_num }: DiyItem = diy.data.items.b1!
    return [data, data_num]
  }
  // Five rows at two a page give three pages, the last one short, while the count still tells of
  // five rows.
  expect(rowsOf(2, 1)).toEqual([[[1, 2], [3, 4], [5]], 5])
  expect(rowsOf(5, 1)).toEqual([[1, 2, 3, 4, 5], 5])
  // A showtype of 0 turns paging off, whatever pagenum says.
  expect(rowsOf(2, 0)).toEqual([[1, 2, 3, 4, 5], 5])
})

it('lays pages out of blocks that the app can draw', () => {
  const used = [home, cover, ...Object.values(gallery)].flatMap((layout) => layout.blocks(ask).map(({ id }) => id))
  // Comparing the leftover ids with an empty list makes a failure name the blocks that cannot be
  // drawn.
  expect(used.filter((id) => !blockFor(id))).toEqual([])
})
