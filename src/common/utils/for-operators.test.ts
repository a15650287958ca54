// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { in_array, trim } from './for-operators'

// The 0 is refused although the list holds it, '1' does not equal the number 1, and a text is no
// list to search.
test('a value is found in lists and records, but never an empty one', () => {
  const found = [in_array(1, { k: 1 }), in_array(0, [0, 1]), in_array('1', [1]), in_array('a', 'abc')]
  expect(found).toEqual([true, false, false, false])
})

test('a character is taken off one end or both', () => {
  expect([trim('//a/b/', '/'), trim('//a/', '/', 'left'), trim(' a ')]).toEqual(['a/b', 'a/', 'a'])
})
