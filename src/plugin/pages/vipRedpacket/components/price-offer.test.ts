/*
 * Checks which price, button and condition follow from a customer's standing and from whether the
 * offer holds.
 */
import { expect, test } from 'vitest'
import { priceOffer } from './price-offer'

const plan = { title: '', menufooter: 1, price: '9.9', old_price: 25 }
/**
 * The argument is the member's standing; `more` is spread last, so a case can override the offer's
 * own `status` or `perm`.
 */
const welfare = (status: number | string, more = {}) => ({
  ...plan,
  scrmwelfare: { perm: 1, status: '1', price: 6.9, member: { status }, ...more },
})

test.each([
  ['a platform without WeCom', plan, [25, '9.9', '优惠价开通', undefined]],
  ['a guest', welfare(0), [25, '9.9', '优惠价开通', undefined]],
  ['a friend', welfare('1'), [25, '9.9', '企微福利价', undefined]],
  ['who can join a group', welfare(2), ['9.9', 6.9, '立即加群', 'group']],
  ['who can add a friend', welfare(3), ['9.9', 6.9, '立即加好友', 'friend']],
  ['an offer that is over', welfare(3, { status: 0 }), [25, '9.9', '优惠价开通', undefined]],
  ['an operator without the right to it', welfare(3, { perm: '0' }), [25, '9.9', '优惠价开通', undefined]],
])('%s sees the price that holds', (_, params, [normal, price, button, needs]) => {
  expect(priceOffer(params)).toMatchObject({ normal, price, button })
  // Checked apart because `toMatchObject` does not take a missing key for an expected undefined.
  expect(priceOffer(params)?.needs).toBe(needs)
})

test('an unknown standing has no price', () => expect(priceOffer(welfare(4))).toBeUndefined())
