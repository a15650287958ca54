/*
 * Sets the points for ordering on days in a row or in all, and tells what a single day would
 * bring. The days are counted by `orderDays` from the orders themselves, so undoing an order can
 * lower them and calls for a recount.
 */
import { addDays, differenceInCalendarDays, format, startOfDay } from 'date-fns'
import { now } from '../../base/clock'
import { onUndone } from '../../orders/events'
import { ordersOf } from '../../orders/orders'
import { dayRewards } from '../day-rewards'
import { hasOrderedOn, orderDays } from '../order-rewards/rewards'

export const streakRewards = dayRewards({
  1: {
    title: '连续下单',
    count: (memberId, at) => orderDays(memberId, at).inARow,
    steps: [
      { days: 2, points: 20 },
      { days: 4, points: 50 },
      { days: 7, points: 120 },
      { days: 15, points: 300 },
    ],
  },
  2: {
    title: '累计下单',
    count: (memberId, at) => orderDays(memberId, at).inAll,
    steps: [
      { days: 1, points: 10 },
      { days: 10, points: 80 },
      { days: 30, points: 260 },
      { days: 100, points: 1000 },
    ],
  },
})

onUndone(({ memberId }) => streakRewards.recount(memberId))

/** The points that a day brings to who orders every day until then. */
export function pointsOn(memberId: string, day: Date): number {
  const ahead = differenceInCalendarDays(day, now())
  if (ahead < 0) return 0
  const { inARow } = orderDays(memberId)
  // After 3 days up to yesterday and no order today, tomorrow is 3 + 1 + 1 = 5. Once today's order
  // is in, it is 4 + 1 + 0 = 5. Only a day that lands exactly on a step brings points.
  const days = inARow + ahead + (hasOrderedOn(ordersOf(memberId), now()) ? 0 : 1)
  return streakRewards.stepsFor(memberId, 1).find((step) => step.days === days && step.status < 2)?.points ?? 0
}

/** What a day says when it is tapped. HTML. */
export function aboutDay(memberId: string, difference: number): string {
  const day = addDays(startOfDay(now()), difference)
  const name = difference ? format(day, 'M月d日') : '今天'
  const points = pointsOn(memberId, day)
  // Must come before the check for past days, or a past day with an order would be told it had
  // none.
  if (hasOrderedOn(ordersOf(memberId), day)) return `<p>${name}已下单${points ? `，可领取${points}积分` : ''}</p>`
  if (difference < 0) return `<p>${name}没有下单</p>`
  return points ? `<p>每天下单到${name}，可得<b>${points}积分</b></p>` : `<p>${name}下单，连续天数加一天</p>`
}
