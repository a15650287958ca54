/*
 * Drives the folding with hand-made scroll events, whose targets carry just the three measures
 * that it reads.
 */
import { expect, it } from 'vitest'
import { ref } from 'vue'
import { useFolding } from './folding'

const above = ref({ offsetHeight: 200 } as HTMLElement)

/** Scrolls a list through some places, and tells at each whether what stands above it is folded. */
function scroll(scrollHeight: number, places: number[]) {
  const { isFolded, onScroll } = useFolding(above, 65)
  // One object for all places, as the place before is remembered by target.
  const target = { scrollTop: 0, scrollHeight, clientHeight: 400 }
  return places.map((scrollTop) => {
    onScroll({ target: Object.assign(target, { scrollTop }) } as unknown as Event)
    return isFolded.value
  })
}

it('folds when one reads on, and comes back at the beginning', () =>
  expect(scroll(2000, [60, 70, 300, 100, 65, 0])).toEqual([false, true, true, true, false, false]))

// 660 - 400 - 200 leaves 60 px to scroll, less than the limit of 65.
it('stays where the rest would fit on the screen without it: nobody could scroll it back', () =>
  expect(scroll(660, [70, 260])).toEqual([false, false]))

it('does not care for what scrolls sideways', () => {
  const { isFolded, onScroll } = useFolding(above, 65)
  isFolded.value = true
  // The first event of a target is compared with 0, so this is a move neither down nor up, and
  // what was folded stays so.
  onScroll({ target: { scrollTop: 0, scrollHeight: 80, clientHeight: 80 } } as unknown as Event)
  expect(isFolded.value).toBe(true)
})
