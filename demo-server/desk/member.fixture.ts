import { beforeEach, vi } from 'vitest'
import { call } from './caller'
import type { Member } from '../people/members'
import { morning } from './morning.fixture'
import { enrolTester } from './tester'

export let member: Member
export let session: { istate: string }

/** Call once in a test's file: each test then has a new member, at ten in the morning. */
export function useMember() {
  beforeEach(() => {
    vi.setSystemTime(morning)
    const tester = enrolTester({ points: 100 })
    member = tester.member
    session = { istate: tester.profile.token }
  })
}

/** Asks the platform as this member, or as somebody else. */
export const ask = async <Payload = string>(route: `${'GET' | 'POST'} ${string}`, data = {}, as = session) =>
  (await call<Payload>(route, data, { session: as })).message

export const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
