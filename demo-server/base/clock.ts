import { surroundings } from './surroundings'

/** The town's time. Read it anew in every call: a test may have moved the clock for its own calls. */
export function now(): Date {
  return new Date(Date.now() + surroundings().desk.clockAhead)
}

/** Unix time in whole seconds, as replies carry it. */
export function timestamp(at: Date = now()): number {
  return Math.floor(at.getTime() / 1000)
}

/** When the town opened: what is told from the time before keeps its own time, however often it is asked for. */
export const openedAt = new Date()
