/*
 * Remembers the days on which members signed in, credits the points for them and words the answer
 * for a tapped day. Days are kept as text in a Set per member, and both counts are worked out from
 * it whenever they are asked for. signIn writes to it and passes the points to signInRewards,
 * which in turn counts through daysInARow and daysInAll.
 */
import { addDays, differenceInCalendarDays, format, isWeekend, lastDayOfMonth, startOfDay } from 'date-fns'
import { now } from '../../base/clock'
import { onMerge } from '../../people/members'
import { dayRewards } from '../day-rewards'

/** The days on which a member came by, as "2027-01-31". */
const signIns = new Map<string, Set<string>>()
const dayOf = (time: Date) => format(time, 'yyyy-MM-dd')
/**
 * The empty Set for a new member is not stored here, which is why signIn puts its result back into
 * the map.
 */
const daysOf = (memberId: string) => signIns.get(memberId) ?? new Set<string>()

export const isSigned = (memberId: string, day: Date): boolean => daysOf(memberId).has(dayOf(day))

/** What a day is worth. */
export function pointsFor(day: Date): { points: number; title: string } {
  // Tested before the weekend, so a month that ends on one gives 20 and not 10, as on Sunday
  // 2027-01-31.
  if (day.getDate() === lastDayOfMonth(day).getDate()) return { points: 20, title: '月末礼' }
  return isWeekend(day) ? { points: 10, title: '双倍' } : { points: 5, title: '' }
}

/** Opening the calendar signs in, once a day. */
export function signIn(memberId: string, day = now()): void {
  // Without this, opening the calendar again on the same day would credit the points again.
  if (isSigned(memberId, day)) return
  signIns.set(memberId, daysOf(memberId).add(dayOf(day)))
  const title = `${format(day, 'M月d日')}签到`
  signInRewards.give(memberId, { title, kind: '签到', points: pointsFor(day).points })
}

export const daysInAll = (memberId: string): number => daysOf(memberId).size

/** Up to today; a day that was missed begins the row anew. */
export function daysInARow(memberId: string): number {
  let days = 0
  // Starts at today and walks back to the first gap: with the 29th, 30th and 31st signed and the
  // 28th not, the 31st gives 3. Until today is signed the result is 0, whatever came before.
  while (isSigned(memberId, addDays(startOfDay(now()), -days))) days++
  return days
}

export const signInRewards = dayRewards({
  1: {
    title: '连续签到',
    count: daysInARow,
    steps: [
      { days: 3, points: 10 },
      { days: 5, points: 20 },
      { days: 7, points: 30 },
      { days: 15, points: 80 },
    ],
  },
  2: {
    title: '累计签到',
    count: daysInAll,
    steps: [
      { days: 1, points: 5 },
      { days: 20, points: 50 },
      { days: 60, points: 120 },
      { days: 100, points: 200 },
    ],
  },
})

/** What a day says when it is tapped. */
export function aboutDay(memberId: string, difference: number): string {
  const day = addDays(startOfDay(now()), difference)
  const { points } = pointsFor(day)
  // The points are worked out anew from the date, not read from what was credited, so a change to
  // pointsFor also changes what past days say.
  if (isSigned(memberId, day)) return `${difference ? format(day, 'M月d日') : '今天'}已签到，获得${points}积分`
  return differenceInCalendarDays(day, now()) < 0
    ? `${format(day, 'M月d日')}没有签到`
    : `再过${difference}天来签到，可得${points}积分`
}

// Joining the Sets counts a day signed under both ids once: three days and two days with one in
// common make four.
onMerge((goneId, memberId) => void signIns.set(memberId, new Set([...daysOf(memberId), ...daysOf(goneId)])))
