import { randomInt } from 'node:crypto'
import type { MemberProfile } from '../../src/records/platform'
import { giveHome } from '../people/first-home'
import { enrol, type Member } from '../people/members'
import { profileOf } from '../people/session'

/** A phone that nobody in the town has. */
export const newNumber = () => `199${randomInt(10_000_000, 99_999_999)}`

/** A member for one test alone, signed in, with money and a home: what one test does, no other sees. */
export function enrolTester(wish: Partial<Member> = {}): { member: Member; profile: MemberProfile } {
  const member = enrol({ mobile: newNumber(), nickname: '试用员', balance: 50_000, ...wish })
  giveHome(member)
  return { member, profile: profileOf(member) }
}
