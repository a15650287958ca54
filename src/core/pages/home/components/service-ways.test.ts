/*
 * Checks which ways serviceWays gives, and in what order, for numbers and numeric strings alike.
 */
import { expect, it } from 'vitest'
import { serviceWays, type ServiceWay } from './service-ways'

// 5 is an unknown way: the call takes its place, so it comes twice or not at all.
it.each<[onlinekefu: number | string, mobilekefu: number | string, ways: ServiceWay[]]>([
  [0, 1, ['call']],
  [0, 0, []],
  [1, 0, ['chat']],
  ['1', '1', ['chat', 'call']],
  [2, 1, ['link', 'call']],
  [5, 1, ['call', 'call']],
  [5, 0, []],
])('service online %s, by telephone %s', (onlinekefu, mobilekefu, ways) => {
  expect(serviceWays({ onlinekefu, mobilekefu })).toEqual(ways)
})
