// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { GuideSettings } from '@/records/decorated-page'
import { isGuideDue } from './guide'

// The count outlives a call in `localStorage`, and would otherwise leak into the next test.
beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

const guide: GuideSettings = { status: 1, show_setting: 'always', show_num: 0, interval_time: 30 }

/** Whether the pictures pop up on loads that are so many minutes apart. */
function loads(settings: Partial<GuideSettings>, ...minutes: number[]) {
  return minutes.map((minute) => {
    vi.advanceTimersByTime(minute * 60_000)
    return isGuideDue({ ...guide, ...settings })
  })
}

it('pops up again after its interval, and as often as the operator allows', () => {
  // Shown at minute 0, the guide is too early at 29, due at exactly 30, and too early again at 35.
  expect(loads({ show_setting: 'interval' }, 0, 29, 1, 5)).toEqual([true, false, true, false])
  expect(loads({ show_num: 2 }, 0, 0, 0)).toEqual([true, true, false])
  // The two showings allowed above are used up, but another limit starts a new count.
  expect(loads({ show_num: 3 }, 0)).toEqual([true])
  expect(loads({}, 0, 0)).toEqual([true, true])
})
