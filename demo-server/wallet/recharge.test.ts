/*
 * Tests recharges and recharge cards through the same routes that the app calls. Each test starts
 * with a fresh member who has 200 yuan and no points, and compares the balance afterwards.
 */
import { beforeEach, expect, it } from 'vitest'
import type { PayChoices } from '../../src/records/payment'
import type { RechargeCard } from '../../src/records/recharge'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import type { Member } from '../people/members'
import { settleWhole } from '../pay/payables'
import { issueRechargeCard } from './recharge-cards'

let member: Member
let session: { istate: string }
beforeEach(() => {
  const tester = enrolTester({ balance: 20_000, points: 0 })
  member = tester.member
  session = { istate: tester.profile.token }
})

/**
 * Unwraps the outer answer, so that tests see `errno` and `message`; `as` lets another member ask.
 */
const ask = async <Payload = string>(route: `${'GET' | 'POST'} ${string}`, data = {}, as = session) =>
  (await call<Payload>(route, data, { session: as })).message
const submit = (price: string) => ask<number>('POST tovmo/member/recharge/submit', { price })
const pay = (id: number, more: object) =>
  ask<PayChoices>('POST system/paycenter/pay', { id, order_type: 'recharge', ...more })

// 100 yuan bring 10 more: 20,000 + 10,000 + 1,000 = 31,000 cents. 50 yuan bring 50 points instead,
// and 88.8 matches no offer, so only its 8,880 cents are added.
it.each([
  ['100', 31_000, 0],
  ['50', 25_000, 50],
  ['88.8', 28_880, 0],
])('%s yuan are added once, with what is given on top', async (price, balance, points) => {
  const { message: id } = await submit(price)
  const paid = () => settleWhole('recharge', String(id), { way: 'wechat', memberId: member.id })
  expect(member.balance).toBe(20_000)
  paid()
  // The second settlement must throw and leave balance and points as the first one made them.
  expect(paid).toThrow()
  expect([member.balance, member.points]).toEqual([balance, points])
})

it('is never paid from the account that it fills', async () => {
  const { message: id } = await submit('100')
  const { payment } = (await pay(id, { type: 1 })).message
  expect(payment.map(({ value }) => value)).toEqual(['wechat', 'alipay'])
  // Asking for the balance outright is refused too, not just left out of the list.
  expect(await pay(id, { pay_type: 'credit' })).toMatchObject({ errno: -1 })
  expect(member.balance).toBe(20_000)
})

// "9.99" is a cent below the least amount and "99999999" above the most; "0" comes to nothing, and
// the others don't have the form of a price.
it.each(['', '0', '-5', '9.99', '12.345', '1e3', 'abc', '99999999'])('refuses to add "%s"', async (price) => {
  expect(await submit(price)).toMatchObject({ errno: -1 })
})

it('a card is worth its money once, and only to who has its code', async () => {
  const { id, code } = issueRechargeCard('1234123412341234', 5000)
  const redeem = (as = session) => ask('POST tovmo/member/rechargeCard', { id }, as)
  // The id is right, but this member hasn't shown the code yet.
  expect(await redeem()).toMatchObject({ errno: -1 })

  const verify = (typed: string) =>
    ask<{ card: RechargeCard }>('POST tovmo/member/rechargeCard/verify', { code: typed })
  expect(await verify('1234')).toMatchObject({ errno: -1 })
  expect((await verify(code)).message.card).toMatchObject({ id, amount: 50, status: 1 })
  // That one member has shown the code doesn't open the card to another.
  expect(await redeem({ istate: enrolTester().profile.token })).toMatchObject({ errno: -1 })
  // The calls run one after the other, so the first redeems and the second finds the card used.
  expect([(await redeem()).errno, (await redeem()).errno]).toEqual([0, -1])
  expect(member.balance).toBe(25_000)
  // A used card can still be looked up, but with status 2.
  expect((await verify(code)).message.card).toMatchObject({ status: 2 })
})
