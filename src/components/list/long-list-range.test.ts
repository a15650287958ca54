/*
 * Checks the arithmetic of a list drawn in groups: where groups begin, which ones touch a stretch,
 * and how the drawn range moves towards the wanted one.
 */
import { expect, it, test } from 'vitest'
import { groupsIn, topsOf, towards, type Range } from './long-list-range'

/**
 * Unknown heights become the mean of 100 and 200, so from 300 on each group adds 150.
 */
const tops = topsOf(6, [100, 200])

it('takes groups that were never drawn to be as high as the others', () => {
  expect(tops).toEqual([0, 100, 300, 450, 600, 750, 900])
})

test.each([
  ['some', 120, 460, { first: 1, end: 4 }],
  ['none above the list', -900, -10, { first: 0, end: 0 }],
  ['none below it', 900, 1800, { first: 6, end: 6 }],
])('finds the groups near the screen: %s', (_, from, to, expected) => {
  expect(groupsIn(tops, from, to)).toEqual(expected)
})

// Ranges that still touch grow by one group at most and drop what is no longer wanted; after a
// leap, drawing restarts with group 80 alone.
test.each<[string, now: Range, wanted: Range, next: Range]>([
  ['on the way down', { first: 2, end: 6 }, { first: 4, end: 9 }, { first: 4, end: 7 }],
  ['on the way up', { first: 4, end: 9 }, { first: 1, end: 6 }, { first: 3, end: 6 }],
  ['after a leap', { first: 2, end: 6 }, { first: 80, end: 86 }, { first: 80, end: 81 }],
  ['when nothing is left', { first: 2, end: 6 }, { first: 0, end: 0 }, { first: 0, end: 0 }],
])('draws one more group at a time: %s', (_, now, wanted, next) => {
  expect(towards(wanted, now)).toEqual(next)
})
