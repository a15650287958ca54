/*
 * Checks that a discount is only shown strictly between 0 and 10.
 */
import { expect, it } from 'vitest'
import { discountText } from './discount'

it.each([
  [0, ''],
  ['', ''],
  [undefined, ''],
  [10, ''],
  ['9.5', '9.5折'],
])('a discount of %s reads "%s"', (tenths, text) => expect(discountText(tenths)).toBe(text))
