/*
 * Pins down percentCut and isLowest for amounts given as numbers or as texts.
 */
import { expect, it } from 'vitest'
import { isLowest, percentCut } from './progress'

// From 100 to 60 is 40 of the 80 towards 20, hence 50.
it.each([
  [100, 20, 60, 50],
  ['100.00', '20', '20.00', 100],
  [100, 20, 120, 0],
  [20, 20, 20, 100],
])('from %s towards %s, %s is %s percent of the way', (old, lowest, now, percent) => {
  expect(percentCut(old, lowest, now)).toBe(percent)
})

it('knows the lowest price to the cent, however it is written', () => {
  expect(isLowest('20.00', 20)).toBe(true)
  expect(isLowest(20.01, '20')).toBe(false)
})
