import { beforeEach, vi } from 'vitest'
import { call } from './caller'
import type { Member } from '../people/members'
import { enrolTester } from './tester'

/** A new one for each test, at ten in the morning. */
export let member: Member
export let session: { istate: string }

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-01-01T10:00'), toFake: ['Date'] })
  const tester = enrolTester({ points: 100 })
  member = tester.member
  session = { istate: tester.profile.token }
})

/** Asks the platform as this member, or as somebody else. */
export const ask = async <Payload = string>(route: `${'GET' | 'POST'} ${string}`, data = {}, as = session) =>
  (await call<Payload>(route, data, { session: as })).message

export const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
