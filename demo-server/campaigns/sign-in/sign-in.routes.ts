/*
 * Shows the sign-in calendar of a month with its points, runs of days and rewards. Opening it is
 * also what signs the member in; there is no separate request for that. Claiming rewards and
 * listing them go directly to signInRewards, which both kinds of reward share: 1 for days in a
 * row, 2 for days in all.
 */
import { format, isSameDay } from 'date-fns'
import type { CreditsignDay, RewardType, SignInCalendar } from '../../../src/records/sign-in'
import type { Routes } from '../../ask'
import { now } from '../../base/clock'
import { red } from '../../pages/look'
import { toFriend } from '../../people/members'
import { weeksOfMonth } from '../day-rewards'
import { aboutDay, daysInAll, daysInARow, isSigned, pointsFor, signIn, signInRewards } from './sign-ins'

const toRewards = (memberId: string, type: RewardType) =>
  signInRewards.stepsFor(memberId, type).map(({ days, points, status }) => ({ day: days, credit: points, status }))

function toDay(memberId: string, day: Date): CreditsignDay {
  const { points, title } = pointsFor(day)
  return {
    day: day.getDate(),
    grant: points,
    title,
    signed: isSigned(memberId, day) ? 1 : 0,
    today: isSameDay(day, now()) ? 1 : 0,
  }
}

/**
 * For index/next, a difference that is missing or no number becomes 0, meaning today, and a
 * fraction loses its decimals: 1.9 asks about tomorrow.
 */
export default {
  'GET creditsign/index': (ask): SignInCalendar => {
    const memberId = ask.memberId()
    // Has to run before the reply is built, so that today's cell, both counts and the rewards
    // already include this visit.
    signIn(memberId)
    return {
      year: format(now(), 'yyyy'),
      month: format(now(), 'M'),
      calendar: weeksOfMonth((day) => toDay(memberId, day)),
      credit_days_amount: { continuous: daysInARow(memberId), sum: daysInAll(memberId) },
      continuous_get: signInRewards.claimedBy(memberId, 1),
      all_get: signInRewards.claimedBy(memberId, 2),
      member: toFriend(memberId),
      grantType: '积分',
      config: {
        text: { sign: '签到' },
        style: { maincolor: red },
        reward: { continue: toRewards(memberId, 1), total: toRewards(memberId, 2) },
        agreement: '<p>每天打开本页即签到一次。漏签一天，连续天数重新计算，累计天数不变。</p>',
      },
    }
  },
  'GET creditsign/index/next': ({ data, memberId }) => aboutDay(memberId(), Math.trunc(Number(data.difference)) || 0),
  'POST creditsign/index/get': signInRewards.claim,
  'GET creditsign/record': signInRewards.records,
} satisfies Routes
