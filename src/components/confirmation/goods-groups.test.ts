/*
 * Checks how a checkout cart becomes titled lists of lines, with fees and hidden lines left out.
 * The four prices of a sample line differ, so the expected number tells which was used: 16 in a
 * plain list, 24 in pockets and group orders. `told` joins title, count, price and bargain flag of
 * a line into one string to compare.
 */
import { expect, it } from 'vitest'
import type { CartLine } from '@/records/cart'
import type { CheckoutCart } from '@/records/checkout'
import { goodsGroups } from './goods-groups'

const line = (title: string, more: Partial<CartLine> = {}) =>
  ({
    goods_id: 5,
    key: title,
    title,
    num: 3,
    is_show: 1,
    total_price: 30,
    total_discount_price: 24,
    total_price_show: 20,
    total_discount_price_show: 16,
    ...more,
  }) as CartLine
const bags = line('打包费', { goods_id: '88888' })
const addOn = line('纸巾', { bargain_id: 2, bargain_type: 'huangou', discount_num: 1 })
const hidden = line('赠品', { is_show: 0 })

const lists = { 5: { 0: line('面'), 1: hidden }, 6: { 0: addOn }, 88888: { 0: bags } }
const single = { isGroupOrder: false, isGroupMeal: false }
const told = (cart: object, terms = single) =>
  goodsGroups(cart as CheckoutCart, terms).map(({ title, lines }) => [
    title,
    ...lines.map((line) => [line.title, line.count, line.price, line.isBargain].join()),
  ])

it('lists goods as they are shown, without fees', () => {
  // The add-on has num 3 and discount_num 1, so a plain list counts 2 and does not mark it as a
  // bargain. Packed in a pocket it counts 3 and is marked.
  const listed = [[undefined, '面,3,16,false', '纸巾,2,16,false']]
  expect(told({ data: lists, data_type: 'data' })).toEqual(listed)
  expect(told({ data: lists, data_type: 'koudai' }, { ...single, isGroupMeal: true })).toEqual(listed)
})

it('counts pockets as they are packed, and shows no empty ones', () => {
  // The first pocket is empty and left out, but the next keeps its place in the title: 口袋2, not
  // 口袋1.
  const koudai = [{ data: [] }, { data: [{ 0: line('面') }, { 0: addOn }] }]
  expect(told({ data: lists, koudai })).toEqual([['口袋2', '面,3,24,false', '纸巾,3,24,true']])
  expect(told({})).toEqual([])
})

it('lists what each of a group has chosen', () => {
  const data = [{ 5: { 0: line('面') }, 88888: { 0: bags } }, { 5: { 0: line('粉') } }]
  expect(told({ data }, { ...single, isGroupOrder: true })).toEqual([
    ['口袋1', '面,3,24,false'],
    ['口袋2', '粉,3,24,false'],
  ])
})
