/*
 * Checks `wayBetween` and `pointAlong` on three pairs of estates: the way must stay under twice
 * the straight distance and begin and end within a metre of them.
 */
import { expect, it } from 'vitest'
import { metresBetween } from './areas'
import { estates } from './streets'
import { pointAlong, wayBetween } from './ways'

const place = (title: string) => estates.find((estate) => estate.title === title)!

it.each([
  ['滨江花园', '文昌小区'],
  ['栗城大学', '云汀湖畔中心'],
  ['望江名邸', '竹林苑'],
])('leads from %s to %s along the streets, without great detours', (from, to) => {
  const way = wayBetween(place(from), place(to))
  // The slice starts at the second point, so `way[index]` is the one before `point`.
  const metres = way.slice(1).map((point, index) => metresBetween(way[index]!, point))
  const total = metres.reduce((sum, length) => sum + length, 0)
  expect(total / metresBetween(place(from), place(to))).toBeLessThan(2)
  expect(way.length).toBeGreaterThan(4)
  expect(metresBetween(pointAlong(way, 0), place(from))).toBeLessThan(1)
  expect(metresBetween(pointAlong(way, 1), place(to))).toBeLessThan(1)
})
