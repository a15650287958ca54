import { expect, it } from 'vitest'
import { positionOf, stepOf, weightAt } from './weight'

it.each([
  [{ base: 5, max: 50 }, 20, 33, 20],
  [{ base: 5, max: 50 }, 50, 100, 50],
  [{ base: 5, max: 50 }, 1, 0, 5],
  // Nothing heavier is carried: the slider stays where it is.
  [{ base: 5, max: 5 }, 5, 0, 5],
])('with %j, %d kg stand at %d and come back as %d', (range, weight, position, back) => {
  expect(positionOf(weight, range)).toBe(position)
  expect(weightAt(position, range)).toBe(back)
  expect(stepOf({ ...range, base: 100 })).toBe(1)
})
