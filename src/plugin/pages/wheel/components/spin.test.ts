/*
 * Checks the cells and waits of a spin with fixed settings, then the total time of random ones.
 */
import { expect, test } from 'vitest'
import { newSpin, spin } from './spin'

const sum = (waits: number[]) => waits.reduce((total, wait) => total + wait, 0)

test.each([
  [7, [300, 500, 700, 900]],
  [5, [300, 500, 700, 900]],
  [4, [300, 500, 700]],
  [1, [300, 500, 700]],
])('the light begins slowly, runs its rounds and brakes before cell %i', (stop, brakes) => {
  const steps = spin(stop, { rounds: 3, slowStart: 5 })
  expect(steps).toHaveLength(24 + stop)
  expect(steps.at(-1)!.cell).toBe(stop)
  // The last step's wait is left out, as the light stays there.
  const waits = steps.slice(0, -1).map(({ wait }) => wait)
  // Stop 7 has 31 steps and 30 waits: 5 slow, 4 braking, 21 quick.
  const middle = waits.length - 5 - brakes.length
  expect(waits).toEqual([...Array(5).fill(300), ...Array(middle).fill(100), ...brakes])
})

test('a spin takes some seconds, whatever the lot', () => {
  const { length } = spin(7, { rounds: 3, slowStart: 5 })
  expect(length).toBe(31)
  for (let stop = 1; stop <= 8; stop++) {
    const time = sum(
      newSpin(stop)
        .slice(0, -1)
        .map(({ wait }) => wait),
    )
    // The shortest spin takes 4600 ms (stop 1, 3 rounds), the longest 7900 ms (stop 8, 5 rounds).
    expect(time).toBeGreaterThan(4000)
    expect(time).toBeLessThan(9000)
  }
})
