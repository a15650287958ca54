/*
 * Exercises the picks of a goods by way of their key, the text a cart line is known by. Taps go
 * through `togglePick` from the default picks, and `buildOptionKey` turns the outcome into
 * something easy to compare. Reading goes the other way, and a key counts only if building it
 * again gives the same text.
 */
import { describe, expect, it } from 'vitest'
import {
  buildOptionKey,
  defaultPicks,
  findChoiceFault,
  readOptionKey,
  specsOf,
  togglePick,
  type PickTap,
} from './goods-options'
import { goodsWith, group, material, option } from './goods.fixture'

/**
 * Ids come as text and as numbers, materials are out of order, and the one with id 0 must be
 * dropped.
 */
const noodles = goodsWith({
  is_options: 1,
  options: [option('12'), option(13)],
  is_attrs: '1',
  attrs: [
    { name: '辣度', label: ['不辣', '微辣'] },
    { name: '香菜', label: ['要'] },
  ],
  is_materials: 1,
  materials: [material(7), material(5), material(0)],
})
/**
 * One group of each behaviour: a base that can only be replaced, sides of which two may be picked,
 * and a drink that a second tap removes.
 */
const rice = goodsWith({
  spec_type: '2',
  specs: [
    group('主食', [option(1, 12, { is_default: '1' }), option(2, 14)], { type: '1', min_choice: 1 }),
    group('配菜', [option(3), option(4), option(10)], { is_multi: 1, min_choice: 1, max_choice: '2' }),
    group('饮料', [option(6), option(7)], { type: '3' }),
  ],
})
const plain = goodsWith({ is_specs: 0 })
/** Groups without anything in them. */
const bare = goodsWith({ is_attrs: 1, attrs: [{ name: '辣度' }] })
/**
 * Stands for a group whose `options` are left out altogether, which must read as an empty list.
 */
const bareParts = goodsWith({ spec_type: '2', specs: [{ ...group('配菜', []), options: undefined }] })

/** The key after these taps; a refused tap leaves its text. */
function keyAfter(goods: typeof rice, ...taps: PickTap[]) {
  // Each tap builds on the picks of the one before, so the order of taps counts.
  let picks = defaultPicks(goods)
  for (const tap of taps) {
    const next = togglePick(goods, picks, tap)
    if (typeof next === 'string') return next
    picks = next
  }
  return buildOptionKey(picks)
}
/**
 * Both numbers are positions, not ids: `spec(2, 1)` is the second drink, id 7.
 */
const spec = (optionId: number, optionValueID: number): PickTap => ({ type: 'spec', optionId, optionValueID })

describe('picking', () => {
  // In `12_0s0v1s0_5m0n7m0` option 12 comes first, then label 0 of attributes 0 and 1, then
  // materials 5 and 7, both unpicked. Ids are sorted as numbers, so 10 follows 7.
  it.each<[string, typeof rice, PickTap[], string]>([
    ['nothing to pick', plain, [], '0'],
    ['an attribute without labels', bare, [], '0_0s0'],
    ['parts without options', bareParts, [spec(0, 0)], '0'],
    ['the first of everything, no materials', noodles, [], '12_0s0v1s0_5m0n7m0'],
    [
      'an option, a label and a material',
      noodles,
      [
        { type: 'option', optionId: 13 },
        { type: 'attr', optionId: 0, optionValueID: 1 },
        { type: 'material', optionId: 7 },
      ],
      '13_0s1v1s0_5m0n7m1',
    ],
    ['a material put back', noodles, Array(2).fill({ type: 'material', optionId: 5 }), '12_0s0v1s0_5m0n7m0'],
    ['the defaults of parts, by id', rice, [], '0_1m1n2m0n3m0n4m0n6m0n7m0n10m0'],
    ['another base replaces the first', rice, [spec(0, 1)], '0_1m0n2m1n3m0n4m0n6m0n7m0n10m0'],
    ['a base stays when tapped again', rice, [spec(0, 0)], '0_1m1n2m0n3m0n4m0n6m0n7m0n10m0'],
    ['a drink goes when tapped again', rice, [spec(2, 1), spec(2, 1)], '0_1m1n2m0n3m0n4m0n6m0n7m0n10m0'],
    ['one side too many', rice, [spec(1, 0), spec(1, 1), spec(1, 2)], '配菜最多可选择2项'],
  ])('%s', (_, goods, taps, key) => {
    expect(keyAfter(goods, ...taps)).toBe(key)
  })

  // The defaults pick a base but no side, so the least of one side is missed. Two bases at once
  // cannot come from taps, only from a key.
  it('says which group lacks a pick', () => {
    expect(findChoiceFault(specsOf(rice), defaultPicks(rice))).toBe('配菜最少选择1项')
    expect(findChoiceFault(specsOf(rice), readOptionKey(rice, '0_1m1n2m0n3m1n4m0n6m0n7m0n10m0')!)).toBe('')
    expect(findChoiceFault(specsOf(rice), readOptionKey(rice, '0_1m1n2m1n3m1n4m0n6m0n7m0n10m0')!)).toBe(
      '主食最多可选择1项',
    )
  })
})

describe('reading a key', () => {
  it.each([
    [plain, '0'],
    [noodles, '13_0s1v1s0_5m1n7m0'],
    [rice, '0_1m0n2m1n3m1n4m0n6m0n7m0n10m1'],
  ])('brings back the picks of %#', (goods, key) => {
    expect(buildOptionKey(readOptionKey(goods, key)!)).toBe(key)
  })

  // Most of these fail on the final comparison: label 2 does not exist, so label 0 stays and the
  // rebuilt key differs. An unknown option is refused before that.
  it.each([
    ['an option of something else', noodles, '99_0s0v1s0_5m0n7m0'],
    ['no option', noodles, '0_0s0v1s0_5m0n7m0'],
    ['a label that does not exist', noodles, '12_0s2v1s0_5m0n7m0'],
    ['a missing attribute', noodles, '12_0s0_5m0n7m0'],
    ['a material of something else', noodles, '12_0s0v1s0_5m0n7m0n8m1'],
    ['a material twice', noodles, '12_0s0v1s0_5m1n5m1n7m0'],
    ['two of one material', noodles, '12_0s0v1s0_5m2n7m0'],
    ['an extra part', plain, '0_5m1'],
    ['a name of all records', plain, '__proto__'],
    ['nothing', plain, ''],
  ])('refuses %s', (_, goods, key) => {
    expect(readOptionKey(goods, key)).toBeUndefined()
  })
})
