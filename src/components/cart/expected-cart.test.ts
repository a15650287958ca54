/*
 * Checks how a cart is worked out ahead of the platform's answer. One test feeds each result of
 * withUnits into the next call, the other reads counts from a hand-made data1.
 */
import { expect, test } from 'vitest'
import type { CartInfo } from '@/records/cart'
import { unitsInCart, withUnits, type CartUnit } from './expected-cart'

const noodles: CartUnit = { goods_id: 7, optionKey: '0', title: '汤粉', thumb: '', cid: 1, child_id: 0, price: 12.1 }
const large = { ...noodles, optionKey: '3', price: 15 }

test('units come and go in every view of the cart, and it is empty again at the end', () => {
  const pockets: Partial<CartInfo> = { koudai: [{ data: [], box_price_total: 0, box_price_cn: '' }] }
  const one = withUnits(pockets, noodles, 1, 0)
  const three = withUnits(withUnits(one, noodles, 1, 0), large, 1, 0)
  expect(three).toMatchObject({ num: 3, data: { 7: { 0: { num: 2, total_discount_price: 24.2 }, 3: { num: 1 } } } })
  expect(three.price).toBeCloseTo(39.2)
  // The second noodles joins the record that already has its goods and option key; large finds
  // none and gets a record of its own.
  expect(three.koudai![0]!.data.map((lines) => Object.keys(lines))).toEqual([['0'], ['3']])

  const none = withUnits(withUnits(three, noodles, -2, 0), large, -1, 0)
  expect(none).toMatchObject({ num: 0, price: 0, data: { 7: {} } })
  expect(unitsInCart(none, 7)).toBe(0)
  // What the platform told before must not change under its reader.
  expect(pockets.koudai![0]!.data).toEqual([])
})

test('goods without choices count alone, others over all that was picked', () => {
  const count = (num: number) => ({ num, discount_num: 0 })
  const cart = {
    data1: { 7: { 0: count(2), 9: count(5) }, 8: { '1_0s0': count(1), '2_0s0': count('3' as unknown as number) } },
  }
  // Goods 7 has a count under key 0, so its 2 stands without the 5. Goods 8 has none, so 1 and the
  // text "3" add up to 4.
  expect([unitsInCart(cart, 7), unitsInCart(cart, 8), unitsInCart(cart, 8, '2_0s0'), unitsInCart({}, 7)]).toEqual([
    2, 4, 3, 0,
  ])
})
