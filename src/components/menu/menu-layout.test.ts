/*
 * Lays out made-up menus and checks what lies at given heights. The expected heights are summed up
 * from `titleHeight`, `childHeight` and `line`, the height of one goods without a title, so they
 * follow these sizes.
 */
import { expect, test } from 'vitest'
import type { GoodsInfo } from '@/records/goods'
import { heightOf } from '../goods/goods-height'
import { goodsLooks } from '../goods/goods-looks'
import { childHeight, inSight, layOutMenu, slotAt, titleHeight, type MenuRow } from './menu-layout'
import type { MenuSlot } from './menu-slots'

const slotsOf = (cIndex: number, ...sizes: number[]) => {
  const child = sizes.length > 1 ? sizes.map((_, id) => ({ id, title: `子${id}` })) : []
  const category = { id: cIndex, title: '', thumb: '', min_fee: 0, child }
  return sizes.map((size, childIndex) => {
    // Ids start at 1, because the layout drops goods whose id is not above 0.
    const goods = Array.from({ length: size }, (_, index) => ({ id: index + 1, title: '' }))
    return { title: `${cIndex}-${childIndex}`, category, cIndex, childIndex, goods } as unknown as MenuSlot
  })
}
const listOf = (layout: 2 | 4) => ({ look: goodsLooks[layout], width: 276, childColumns: 3 })
const line = heightOf({ title: '' } as GoodsInfo, goodsLooks[2], 276)

test('however long the menu, about a screenful is drawn, and it lies where it belongs', () => {
  const menu = layOutMenu([...slotsOf(0, 3), ...slotsOf(1, 997)], listOf(2))
  // Above goods 498 of the second category lie both titles, the first category's 3 goods and 497
  // of its own, which makes 500 lines.
  const top = titleHeight * 2 + line * 500
  const [section, ...others] = inSight(menu, top, top + 800)
  const { rows } = section!.blocks[0]!
  expect([section!.cIndex, others.length]).toEqual([1, 0])
  expect([rows[0]!.goods[0]!.id, rows[0]!.top]).toEqual([498, top])
  expect(rows.length).toBe(Math.ceil(800 / line))
})

test('two columns come goods by goods and go row by row', () => {
  const [section] = layOutMenu(slotsOf(0, 5), listOf(4))
  const [, { top, height }] = section!.blocks[0]!.rows as [MenuRow, MenuRow]
  const drawn = (rows: number) =>
    inSight([section!], top, top + rows * height)[0]!.blocks[0]!.rows.flatMap(({ goods }) => goods.map(({ id }) => id))
  // Goods 3 and 4 share the second row. The right one counts as reached past half the row's
  // height, so at 0.6 but not at 0.1; at 1.1 the third row begins with 5.
  expect([drawn(0.1), drawn(0.6), drawn(1.1)]).toEqual([[3], [3, 4], [3, 4, 5]])
})

test('the rail follows what lies below the children that stay on top', () => {
  const menu = layOutMenu([...slotsOf(0, 1, 1, 1, 1), ...slotsOf(1, 1)], listOf(2))
  const block = titleHeight + line
  const children = 2 * childHeight
  // Sticking children cover `children` px, so the slot is looked up that much further down. In the
  // last stretch of a category this passes all its blocks, and its last slot stays.
  const heights = [-50, 0, block - 1, block, 4 * block + children - 1, 4 * block + children, 9999]
  expect(heights.map((height) => slotAt(menu, height)?.title)).toEqual([
    '0-0',
    '0-0',
    '0-0',
    '0-1',
    '0-3',
    '1-0',
    '1-0',
  ])
})
