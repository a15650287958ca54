import { randomInt } from 'node:crypto'
import type { MemberProfile } from '../../src/records/platform'
import { saveAddress } from '../people/addresses'
import { enrol, type Member } from '../people/members'
import { profileOf } from '../base/session'
import { estates } from '../town/streets'

/** A member for one test alone, signed in, with money and a home: what one test does, no other sees. */
export function enrolTester(wish: Partial<Member> = {}): { member: Member; profile: MemberProfile } {
  const mobile = `199${randomInt(10_000_000, 99_999_999)}`
  const member = enrol({ mobile, nickname: '试用员', balance: 50_000, ...wish })
  const { lat, lng } = estates[0]!
  const home = { place: estates[0]!.title, number: '3 幢 1201', name: '试用员', sex: '先生', tag: '家' } as const
  saveAddress(member.id, { ...home, mobile, lat, lng })
  return { member, profile: profileOf(member) }
}
