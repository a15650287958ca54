/*
 * Checks the countdown with fake timers, which move `Date.now()` along with the timeouts, and the
 * split of seconds into fields.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timeFields, useCountDown } from './count-down'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('counts by the clock, ends once, and starts again', () => {
  const onEnd = vi.fn()
  const { left, start } = useCountDown(onEnd)
  start(60)
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(59)

  // The phone slept for half a minute.
  vi.setSystemTime(Date.now() + 30_000)
  // 60 seconds less 1, 30 and 1 leave 28.
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(28)

  // The first run would have ended within this minute, too; `start` drops its timer, so `onEnd` is
  // called once.
  start(2)
  vi.advanceTimersByTime(60_000)
  expect(left.value).toBe(0)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

// 100000 is 86400 + 3 × 3600 + 46 × 60 + 40. Without hours, 4000 is 66 minutes and 40 seconds.
test.each([
  [3725, {}, ['01', '02', '05']],
  [100_000, {}, ['1天', '03', '46', '40']],
  [4000, { hours: false }, ['66', '40']],
  [9000, { seconds: false }, ['02', '30']],
  [90_000, { days: false }, ['25', '00', '00']],
])('%i seconds with %o', (seconds, shows, fields) => {
  expect(timeFields(seconds, { days: true, hours: true, seconds: true, ...shows })).toEqual(fields)
})
