/*
 * Checks the menu's geometry on made-up slots: layOutMenu fixes tops and heights, then inSight or
 * slotAt reads them. Expected values are built from the title, child and look heights, so they
 * follow when those change.
 */
import { expect, test } from 'vitest'
import { goodsLooks } from '../goods-looks'
import { childHeight, inSight, layOutMenu, slotAt, titleHeight } from './menu-layout'
import type { MenuSlot } from './menu-slots'

/**
 * One size makes a category without children, hence without a children's row; several sizes make
 * one child each, and their slots share one category.
 */
const slotsOf = (cIndex: number, ...sizes: number[]) => {
  const child = sizes.length > 1 ? sizes.map((_, id) => ({ id, title: `子${id}` })) : []
  const category = { id: cIndex, title: '', thumb: '', min_fee: 0, child }
  return sizes.map((size, childIndex) => {
    const goods = Array.from({ length: size }, (_, id) => ({ id }))
    return { title: `${cIndex}-${childIndex}`, category, cIndex, childIndex, goods } as unknown as MenuSlot
  })
}
const { 2: line, 4: pair } = goodsLooks

test('however long the menu, about a screenful is drawn, and it lies where it belongs', () => {
  const menu = layOutMenu([...slotsOf(0, 3), ...slotsOf(1, 997)], line, 3)
  // Two titles and 500 rows: 3 rows belong to category 0, so goods 497 of category 1 begins
  // exactly here.
  const top = titleHeight * 2 + line.height * 500
  const [section, ...others] = inSight(menu, top, top + 800, line)
  const [block] = section!.blocks
  expect([section!.cIndex, others.length]).toEqual([1, 0])
  expect(block!.goods[0]!.id).toBe(497)
  expect(block!.top + titleHeight + block!.inset).toBe(top)
  expect(block!.goods.length).toBe(Math.ceil(800 / line.height))
})

test('two columns come goods by goods and go row by row', () => {
  const menu = layOutMenu(slotsOf(0, 5), pair, 4)
  expect(menu[0]!.height).toBe(titleHeight + 3 * pair.height)
  const drawn = (rows: number) => {
    // One full row is scrolled past, so drawing starts at goods 2; with 0.6 of a row the end is
    // ceil(1.6 × 2) = 4, which leaves 2 and 3.
    const top = titleHeight + pair.height
    const [section] = inSight(menu, top, top + rows * pair.height, pair)
    return section!.blocks[0]!.goods.map(({ id }) => id)
  }
  expect([drawn(0.1), drawn(0.6), drawn(1.1)]).toEqual([[2], [2, 3], [2, 3, 4]])
})

test('the rail follows what lies below the children that stay on top', () => {
  const menu = layOutMenu([...slotsOf(0, 1, 1, 1, 1), ...slotsOf(1, 1)], line, 3)
  const block = titleHeight + line.height
  const children = 2 * childHeight
  // Four children in 3 columns take 2 rows, 68 px, which slotAt adds to the height. At 4 blocks +
  // 67 that is past the last block but still inside the section, so 0-3 stays.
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
