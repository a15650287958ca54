import { vi } from 'vitest'

/** When every test begins. The town dates its offers from the day on which it opens, so it must not open earlier. */
export const morning = new Date('2027-01-01T10:00')

vi.useFakeTimers({ now: morning, toFake: ['Date'] })
