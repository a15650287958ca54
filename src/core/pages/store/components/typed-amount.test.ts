/*
 * Feeds keys one by one to `typedAmount`, starting from `undefined`; a third decimal, like a
 * second point, is dropped.
 */
import { expect, test } from 'vitest'
import { typedAmount } from './typed-amount'

test.each([
  [['5', '8', '.', '5', '0', '7'], '58.50'],
  [['0', '5'], '5'],
  [['0', '.', '.', '5'], '0.5'],
  [['.', '5'], '.5'],
])('the keys %j make %s', (keys, amount) => {
  expect(keys.reduce<string | undefined>(typedAmount, undefined)).toBe(amount)
})
