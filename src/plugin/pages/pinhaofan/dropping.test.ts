/*
 * Checks when a picked option may be taken back, with two of three options picked from the start
 * and only the group's limits changing.
 */
import { expect, it } from 'vitest'
import { defaultPicks, type PickTap } from '@/components/goods/goods-options'
import type { GoodsChoices, SpecGroup } from '@/records/goods'
import { findDropFault } from './dropping'

const option = (id: number, is_default: 0 | 1) => ({
  id,
  name: `${id}`,
  price: 1,
  ts_price: 0,
  svip_price: 0,
  is_default,
})
const goodsWith = (min_choice: number, max_choice: number) => {
  const greens: SpecGroup = {
    name: '素菜',
    type: '2',
    is_multi: 2,
    min_choice,
    max_choice,
    options: [option(1, 1), option(2, 1), option(3, 0)],
  }
  return { spec_type: '2', specs: [greens] } as unknown as GoodsChoices
}
/**
 * Both numbers are positions, not ids: group 0, and the option at index 1, whose id is 2.
 */
const drop: PickTap = { type: 'spec', optionId: 0, optionValueID: 1 }

// Dropping one of two picks leaves one, which is below a least of 2.
it.each([
  ['at its least, with room for another', 2, 3, '素菜最少选择2项'],
  ['without an upper end', 2, 0, '素菜最少选择2项'],
  ['above its least', 1, 3, ''],
  ['exactly so many: one has to go first', 2, 2, ''],
])('a pick is taken back, or not: %s', (_, least, most, text) => {
  const goods = goodsWith(least, most)
  expect(findDropFault(goods, defaultPicks(goods), drop)).toBe(text)
  // Index 2 is the option that is not picked, so this tap would add and never faults.
  expect(findDropFault(goods, defaultPicks(goods), { ...drop, optionValueID: 2 })).toBe('')
})
