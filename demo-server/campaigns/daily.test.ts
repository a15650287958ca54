/*
 * Drives the sign-in, order reward and daily coupon routes for one member and checks the counts,
 * points and red packets that result. Requests go through `ask`, and `wait` moves the clock on, so
 * the order of calls within a test matters. The loops of two taps check that a repeated claim
 * succeeds but gives nothing more.
 */
import { expect, it, vi } from 'vitest'
import type { OrderRewards } from '../../src/records/order-rewards'
import type { DiyPage } from '../../src/records/decorated-page'
import type { DayRedpacket } from '../../src/records/red-packets'
import type { SignInCalendar } from '../../src/records/sign-in'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { orderFor } from '../orders/ready-made'
import { redPacketsOf } from '../wallet/red-packets'

useMember()

/**
 * In seconds, as `wait` takes them.
 */
const day = 24 * 3600

it('signs in once a day; a missed day begins the row anew, a reward is claimed once', async () => {
  const open = async () => (await ask<SignInCalendar>('GET creditsign/index')).message
  const claim = (type: number, days: number) => ask('POST creditsign/index/get', { type, days })
  const before = member.points
  // The first look signs in and brings 5 points; the second on the same day must leave both counts
  // at 1.
  await open()
  expect((await open()).credit_days_amount).toEqual({ continuous: 1, sum: 1 })
  expect(member.points).toBe(before + 5)

  // Two more days make three in a row: too few for 5, enough for 3.
  for (let days = 0; days < 2; days++) {
    wait(day)
    await open()
  }
  expect(await claim(1, 5)).toMatchObject({ errno: -1 })
  const points = member.points
  for (let tap = 0; tap < 2; tap++) expect(await claim(1, 3)).toMatchObject({ errno: 0 })
  expect(member.points).toBe(points + 10)

  // Leaves one whole day out, so the row restarts at 1 while the total goes from 3 to 4.
  wait(2 * day)
  expect((await open()).credit_days_amount).toEqual({ continuous: 1, sum: 4 })
})

it('fills the weeks of a month, and knows what a day brings over its end', async () => {
  // The last minute of the month, so that a difference of 1 leads into February. January 2027
  // starts on a Friday: 4 empty cells and 31 days make 35, which is five full weeks.
  vi.setSystemTime(new Date('2027-01-31T23:59'))
  const { calendar } = (await ask<SignInCalendar>('GET creditsign/index')).message
  expect(calendar.map((week) => week.length)).toEqual([7, 7, 7, 7, 7])
  expect(calendar.flat().filter(({ day }) => day)).toHaveLength(31)
  expect((await ask('GET creditsign/index/next', { difference: 1, grant: 5 })).message).toContain('可得5积分')
})

it('counts days with a paid order, and gives each reward once', async () => {
  const load = async () => (await ask<OrderRewards>('GET orderreward/index')).message
  const states = (rewards: OrderRewards['config']['all']) => rewards.map(({ status }) => status)
  orderFor({ memberId: member.id, way: '' })
  expect((await load()).order_days_amount).toEqual({ continuous: 0, sum: 0 })
  orderFor({ memberId: member.id })
  wait(day)
  orderFor({ memberId: member.id })
  const { config, order_days_amount } = await load()
  expect(order_days_amount).toEqual({ continuous: 2, sum: 2 })
  // After two days the first automatic reward is already given (2), the first for a row can be
  // claimed (1), and those for days in all are not reached (0).
  expect([states(config.autoRewards), states(config.continuous), states(config.all)]).toEqual([
    [2, 0],
    [1, 0],
    [0, 0],
  ])
  const packets = redPacketsOf(member.id).length
  for (let tap = 0; tap < 2; tap++) {
    expect(await ask('POST orderreward/index/get', { type: 1, days: 2 })).toMatchObject({ errno: 0 })
  }
  expect(redPacketsOf(member.id)).toHaveLength(packets + 1)
})

it('grows a daily coupon to what was shown, once, for stores that take part', async () => {
  const { diy } = (await ask<{ diy: DiyPage }>('GET dayredpacket/index')).message
  const coupon = diy.dayredpackets!.find(({ expandStatus }) => Number(expandStatus) === 1)!
  const expand = async (data = {}) =>
    (await ask<{ redpacket: DayRedpacket }>('POST dayredpacket/index/expand', { redpacketId: coupon.id, ...data }))
      .message.redpacket
  // Without `expand: 1` this only shows an offer. Asked again it must name the same amount, which
  // the coupon then grows to.
  const offered = (await expand()).data!.dayredpacket!.expandDiscount
  expect((await expand()).data!.dayredpacket!.expandDiscount).toBe(offered)
  for (let tap = 0; tap < 2; tap++) expect((await expand({ expand: 1 })).discount).toBe(offered)
  const grown = redPacketsOf(member.id).find(({ id }) => id === coupon.id)!
  expect(grown.storeIds!.length).toBeGreaterThan(0)
})
