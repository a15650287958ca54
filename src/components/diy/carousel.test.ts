// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import Carousel from './carousel.vue'

// Restores the clock even when the test that fakes it fails, so that a later test can still wait
// on real timeouts.
afterEach(() => void vi.useRealTimers())

/**
 * Mounts a carousel outside the document; its callbacks fill `changes` and `taps`, which tests
 * read after each swipe.
 */
function show(slides: string[], autoplay = 0) {
  const changes: number[] = []
  const taps: string[] = []
  const root = document.createElement('div')
  const onTap = (slide: string) => taps.push(slide)
  createApp(() =>
    h(
      Carousel<string>,
      { slides, autoplay, onChange: (index: number) => changes.push(index) },
      { default: ({ slide }: { slide: string }) => h('button', { onClick: () => onTap(slide) }, slide) },
    ),
  ).mount(root)
  /** From left to right, as the customer sees them: neighbours included, the rest is out of sight. */
  const inSight = () =>
    [...root.querySelectorAll<HTMLElement>('.slide')]
      .filter(({ style }) => style.visibility !== 'hidden')
      .sort((one, other) => placeOf(one) - placeOf(other))
      .map(({ textContent }) => textContent)
  // Drops what stands ahead of the first digit or minus sign, so that for example
  // `translateX(-100%)` gives -100.
  const placeOf = ({ style }: HTMLElement) => Number.parseFloat(style.transform.replace(/[^-\d]*/, ''))
  // Ends with a click of its own, because dispatched pointer events bring none along. It goes to
  // the first button in the DOM, whichever slide is in view, so a tap can report "a" after a turn
  // to "b".
  async function swipe(by: number) {
    const event = (name: string, clientX: number) =>
      root.firstElementChild!.dispatchEvent(new PointerEvent(name, { clientX, isPrimary: true }))
    event('pointerdown', 200)
    event('pointermove', 200 + by)
    event('pointerup', 200 + by)
    root.querySelector('button')!.click()
    await nextTick()
  }
  return { changes, taps, inSight, swipe }
}

it('turns without end, and each slide has a neighbour on both sides', async () => {
  const { changes, inSight, swipe } = show(['a', 'b'])
  expect(inSight()).toEqual(['b', 'a', 'b'])
  // From slide 0, two swipes to the left give 1 and 0, and three to the right give 1, 0 and 1,
  // passing the end in both directions.
  for (const by of [-90, -90, 90, 90, 90]) await swipe(by)
  expect(changes).toEqual([1, 0, 1, 0, 1])
  expect(inSight()).toEqual(['a', 'b', 'a'])
})

it('takes a swipe for no tap, and a tap for no swipe', async () => {
  const { changes, taps, swipe } = show(['a', 'b', 'c'])
  // Vue passes over events that are as old as their listener.
  await new Promise((resolve) => setTimeout(resolve, 5))
  await swipe(-90)
  expect([changes, taps]).toEqual([[1], []])
  await swipe(2)
  expect([changes, taps]).toEqual([[1], ['a']])
})

it('turns by itself, unless there is nothing to turn to', async () => {
  vi.useFakeTimers()
  const many = show(['a', 'b', 'c'], 3000)
  const one = show(['a'], 3000)
  // Leaves room for turns at 3000, 6000 and 9000 ms; the third goes from the last slide back to 0.
  await vi.advanceTimersByTimeAsync(9100)
  expect(many.changes).toEqual([1, 2, 0])
  expect(one.changes).toEqual([])
})
