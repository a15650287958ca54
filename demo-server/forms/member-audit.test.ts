/*
 * Takes one member through verification: a wrong number is refused, the refusal is cleared, and a
 * right number opens the high level. Sending goes through the general form route with the type
 * memberAudit, while reading and reopening have routes of their own.
 */
import { expect, it } from 'vitest'
import type { MemberAudit } from '../../src/records/decorated-page'
import { call } from '../desk/caller'
import { deskOf } from '../base/desk'
import { enrol } from '../people/members'
import { profileOf } from '../people/session'

it('verifies a member whose number is right, and lets a refused one try again', async () => {
  const session = { istate: profileOf(enrol()).token }
  const desk = 'member-audit'
  const open = async (level: string) =>
    (await call<MemberAudit>(`GET tovmo/member/audit/${level}`, {}, { session, desk })).message
  const stateOf = async (level: string) => (await open(level)).message.message

  async function apply(number: string) {
    const { diy } = (await open('basic')).message
    const answers: Record<string, string> = { 真实姓名: '李强', 身份证号: number }
    for (const { params } of Object.values(diy.data.items)) params.value = answers[String(params.label)]
    await call('POST diyform/form/submit', { page: JSON.stringify(diy), type: 'memberAudit' }, { session, desk })
    expect(await stateOf('basic')).toMatchObject({ type: 'primary' })
    // An application is decided after 15 seconds, so 20 are enough to see the outcome without
    // waiting.
    deskOf(desk).clockAhead += 20_000
  }

  expect((await open('high')).errno).toBe(-6000)
  // Both numbers share their first 17 digits, whose weighted sum is 167. As 167 % 11 is 2, the
  // last character has to be X, so the 1 here is refused.
  await apply('110105194912310021')
  expect(await stateOf('basic')).toMatchObject({ type: 'error', redirect: 'reAudit' })
  await call('POST tovmo/member/audit/reaudit', {}, { session, desk })
  expect(await stateOf('basic')).toBeUndefined()
  await apply('11010519491231002X')
  expect(await stateOf('basic')).toMatchObject({ type: 'success' })
  expect((await open('high')).errno).toBe(0)
})
