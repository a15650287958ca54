// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { onEdgeSwipe } from './edge-swipe'

/**
 * The listeners stay on the window for all cases, so each case clears the count instead of
 * registering again.
 */
const goBack = vi.fn()
onEdgeSwipe(goBack)

function draw(from: [x: number, y: number], to: [x: number, y: number]) {
  const finger = ([clientX, clientY]: [number, number]) => [{ clientX, clientY }]
  dispatchEvent(Object.assign(new Event('touchstart'), { touches: finger(from) }))
  dispatchEvent(Object.assign(new Event('touchend'), { changedTouches: finger(to) }))
}

// The first swipe goes 195 across and 20 down: over 80, and over twice 20. The third goes 95
// across but 400 down, and 95 is less than 800.
test.each([
  ['from the edge', [5, 400], [200, 420], 1],
  ['from the middle, as in a carousel', [120, 400], [300, 400], 0],
  ['down along the edge', [5, 100], [100, 500], 0],
  ['a tap at the edge', [5, 400], [8, 400], 0],
] as const)('a finger drawn %s', (_, from, to, times) => {
  goBack.mockClear()
  draw([...from], [...to])
  expect(goBack).toHaveBeenCalledTimes(times)
})
