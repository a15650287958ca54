/*
 * Plays the common draw through its routes, from a period with one place left to the end of the
 * next one. Orders are made with `ask` and paid with `pay`, and only paying takes a place, so the
 * two steps are kept apart on purpose. The outcome of a draw is random; the checks therefore hold
 * whoever wins.
 */
import { expect, it } from 'vitest'
import type { FreeLunchDetail, FreeLunchHome } from '../../../src/records/free-lunch'
import { profileOf } from '../../people/session'
import { ask, member, useMember } from '../../desk/member.fixture'
import { enrolTester } from '../../desk/tester'
import { settleWhole } from '../../pay/payables'
import { redPacketsOf } from '../../wallet/red-packets'

useMember()

const home = async () => (await ask<FreeLunchHome>('GET freeLunch/freeLunch/home', { type: 'common' })).message
const pay = (id: number, memberId: string) => settleWhole('freelunch', String(id), { way: 'wechat', memberId })

it('draws with the last place, gives the prize, and opens the next period, in which late payments count', async () => {
  const { record } = await home()
  // `draw` plays 99 common tickets on loading: four full periods of 20, and 19 in the fifth.
  expect(record.partaker_dosage).toBe(1)
  const order = async () => (await ask<number>('POST freeLunch/freeLunch/partake', { record_id: record.id })).message
  // Both can be ordered for a single free place, because an order reserves nothing.
  const [early, late] = [await order(), await order()]
  pay(early, member.id)
  const { message: drawn } = await ask<FreeLunchDetail>('GET freeLunch/freeLunch/newDetail', { record_id: record.id })
  expect(drawn.record).toMatchObject({ status: 2, partaker_dosage: 0 })
  // A winner may hold several tickets, so the drawn number has to be one of them.
  const winning = drawn.winner_partaker!.data.map(({ number }) => number)
  expect(winning).toContain(drawn.record.reward_number)

  // Ordered in the old period but paid after its draw, so the ticket counts in the new one: 20 - 1
  // = 19.
  pay(late, member.id)
  const next = await home()
  expect(next.record).toMatchObject({ serial_sn: Number(record.serial_sn) + 1, partaker_dosage: 19 })
  expect(next.member_partaker!.nums).toBe(1)

  // Four fill the rest, with as many tickets as one may have: one of them wins.
  const players = [{ member, profile: profileOf(member) }, ...Array.from({ length: 3 }, () => enrolTester())]
  const prizes = () => players.flatMap(({ member }) => redPacketsOf(member.id)).filter(({ off }) => off === 2000).length
  // Taken as a baseline because the member may already have won the first draw.
  const before = prizes()
  for (const { member, profile } of players) {
    const takePart = () =>
      ask<number>('POST freeLunch/freeLunch/partake', { record_id: next.record.id }, { istate: profile.token })
    // The member starts with the one late ticket and the three others with none: 4 + 3 × 5 = 19
    // payments fill the period.
    for (let held = ticketsIn(next, member.id); held < 5; held++) pay((await takePart()).message, member.id)
    // While no prize has been given, a sixth order is refused. The last payment draws and opens a
    // new period, where the last player could order again, so the check is left out then.
    if (prizes() === before) expect(await takePart()).toMatchObject({ errno: -1 })
  }
  expect(prizes()).toBe(before + 1)
  expect((await home()).record.partaker_dosage).toBe(20)
})

/**
 * The home reply tells only the member's own tickets; the others have just been enrolled and hold
 * none.
 */
const ticketsIn = ({ member_partaker }: FreeLunchHome, id: string) =>
  id === member.id ? Number(member_partaker!.nums) : 0
