/*
 * Puts one fixed instant through platformTime under different zone settings and compares the clock
 * time it yields as text.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { formatDate } from './utils/values'
import { platformTime } from './platform-time'

/**
 * Hoisted along with vi.mock; the mocked getter reads the object at each call, so a test can still
 * set the zone.
 */
const settings = vi.hoisted(() => ({ time_zone: '' }))
vi.mock('./utils/global-config', () => ({ getGlobalStorage: (name: 'time_zone') => settings[name] }))
afterEach(() => void (settings.time_zone = ''))

test.each([
  ['', '2027-01-02 00:30'],
  ['Europe/Berlin', '2027-01-01 17:30'],
])('what happened at 16:30 in Greenwich is told in the time of the platform: %s', (zone, text) => {
  settings.time_zone = zone
  // Berlin is one hour ahead of UTC in January, so 16:30 becomes 17:30.
  expect(formatDate(platformTime(Date.UTC(2027, 0, 1, 16, 30) / 1000), 'yyyy-MM-dd HH:mm')).toBe(text)
})
