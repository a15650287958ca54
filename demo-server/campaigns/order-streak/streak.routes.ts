/*
 * Serves the campaign that gives points for ordering day after day: a calendar with the points
 * each day can bring, the days counted so far, and the steps to claim. Type 1 stands for days in a
 * row and type 2 for days in all, as in `./streak`. Claims and records go straight to
 * `streakRewards`.
 */
import { format, isSameDay } from 'date-fns'
import type { OrderGrantDay, OrderStreak } from '../../../src/records/order-streak'
import type { RewardType } from '../../../src/records/sign-in'
import type { Routes } from '../../ask'
import { now } from '../../base/clock'
import { ordersOf } from '../../orders/orders'
import { toFriend } from '../../people/members'
import { weeksOfMonth } from '../day-rewards'
import { hasOrderedOn, orderDays } from '../order-rewards/rewards'
import { aboutDay, pointsOn, streakRewards } from './streak'

const toRewards = (memberId: string, type: RewardType) =>
  streakRewards.stepsFor(memberId, type).map(({ days, points, status }) => ({ days, grant: points, status }))

/**
 * Past days have no points, as `pointsOn` gives 0 for them; what remains to show is whether
 * something was ordered.
 */
const toDay = (memberId: string, day: Date): OrderGrantDay => ({
  day: day.getDate(),
  days: day.getDate(),
  grant: pointsOn(memberId, day),
  signed: hasOrderedOn(ordersOf(memberId), day) ? 1 : 0,
  today: isSameDay(day, now()) ? 1 : 0,
})

/**
 * For `next`, the difference counts days from today and may be negative. Fractions are cut off,
 * and a missing or unreadable number becomes 0, which is today.
 */
export default {
  'GET ordergrant/index': (ask): OrderStreak => {
    const memberId = ask.memberId()
    const { inARow, inAll } = orderDays(memberId)
    return {
      year: format(now(), 'yyyy'),
      month: format(now(), 'M'),
      grantType: '积分',
      calendar: weeksOfMonth((day) => toDay(memberId, day)),
      order_days_amount: { continuous: inARow, sum: inAll },
      member: toFriend(memberId),
      config_ordergrant: {
        continuous: toRewards(memberId, 1),
        all: toRewards(memberId, 2),
        agreement:
          '<p>1. 支付成功且未取消的外卖订单计入下单天数，一天多单按一天计算。</p>' +
          '<p>2. 有一天没有下单，连续天数重新计算，累计天数不变。</p>',
      },
      continuous_get: streakRewards.claimedBy(memberId, 1),
      all_get: streakRewards.claimedBy(memberId, 2),
    }
  },
  'GET ordergrant/index/next': ({ data, memberId }) => aboutDay(memberId(), Math.trunc(Number(data.difference)) || 0),
  'POST ordergrant/index/get': streakRewards.claim,
  'GET ordergrant/record/list': streakRewards.records,
} satisfies Routes
