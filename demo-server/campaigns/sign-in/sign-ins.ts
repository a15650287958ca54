import { addDays, differenceInCalendarDays, format, isWeekend, lastDayOfMonth, startOfDay } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { onMerge } from '../../people/members'
import { addPoints } from '../../wallet/points'

/** The days on which a member came by, as "2027-01-31". */
const signIns = new Map<string, Set<string>>()
const dayOf = (time: Date) => format(time, 'yyyy-MM-dd')
const daysOf = (memberId: string) => signIns.get(memberId) ?? new Set<string>()

export const isSigned = (memberId: string, day: Date): boolean => daysOf(memberId).has(dayOf(day))

/** What a day is worth. */
export function pointsFor(day: Date): { points: number; title: string } {
  if (day.getDate() === lastDayOfMonth(day).getDate()) return { points: 20, title: '月末礼' }
  return isWeekend(day) ? { points: 10, title: '双倍' } : { points: 5, title: '' }
}

/** Opening the calendar signs in, once a day. */
export function signIn(memberId: string, day = now()): void {
  if (isSigned(memberId, day)) return
  signIns.set(memberId, daysOf(memberId).add(dayOf(day)))
  addPoints(memberId, pointsFor(day).points, '每日签到')
  note(memberId, { title: `${format(day, 'M月d日')}签到`, kind: '签到', points: pointsFor(day).points })
}

export const daysInAll = (memberId: string): number => daysOf(memberId).size

/** Up to today; a day that was missed begins the row anew. */
export function daysInARow(memberId: string): number {
  let days = 0
  while (isSigned(memberId, addDays(startOfDay(now()), -days))) days++
  return days
}

interface Reward {
  days: number
  points: number
}

/** By the number under which the app claims them: for days in a row, and in all. */
const rewards: Record<number, { title: string; count(memberId: string): number; steps: Reward[] }> = {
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
}

const claimed = new Map<string, Set<string>>()
const isClaimed = (memberId: string, type: number, days: number) => !!claimed.get(memberId)?.has(`${type} ${days}`)

/** 1 = can be claimed, 2 = was claimed, 0 = has yet to be reached. */
export const rewardsFor = (memberId: string, type: 1 | 2): (Reward & { status: 0 | 1 | 2 })[] => {
  const { count, steps } = rewards[type]!
  const reached = count(memberId)
  return steps.map((step) => ({
    ...step,
    status: isClaimed(memberId, type, step.days) ? 2 : step.days <= reached ? 1 : 0,
  }))
}

export function claimReward(memberId: string, type: number, days: number): void {
  const reward = (type === 1 || type === 2) && rewardsFor(memberId, type).find((step) => step.days === days)
  if (!reward || !reward.status) refuse('您还没有达到领取该奖励的条件')
  if (reward.status === 2) return
  claimed.set(memberId, (claimed.get(memberId) ?? new Set()).add(`${type} ${days}`))
  const { title } = rewards[type]!
  addPoints(memberId, reward.points, `${title}${days}天`)
  note(memberId, { title: `${title}${days}天奖励`, kind: '奖励', points: reward.points })
}

interface SignInNote {
  title: string
  kind: '签到' | '奖励'
  points: number
  at: Date
}

const notes = new Map<string, SignInNote[]>()
/** The newest first. */
export const notesOf = (memberId: string): SignInNote[] => notes.get(memberId) ?? []
const note = (memberId: string, entry: Omit<SignInNote, 'at'>) =>
  void notes.set(memberId, [{ ...entry, at: now() }, ...notesOf(memberId)])

/** What a day says when it is tapped. */
export function aboutDay(memberId: string, difference: number): string {
  const day = addDays(startOfDay(now()), difference)
  const { points } = pointsFor(day)
  if (isSigned(memberId, day)) return `${difference ? format(day, 'M月d日') : '今天'}已签到，获得${points}积分`
  return differenceInCalendarDays(day, now()) < 0
    ? `${format(day, 'M月d日')}没有签到`
    : `再过${difference}天来签到，可得${points}积分`
}

onMerge((goneId, memberId) => {
  for (const known of [signIns, claimed]) {
    known.set(memberId, new Set([...(known.get(memberId) ?? []), ...(known.get(goneId) ?? [])]))
  }
  notes.set(memberId, [...notesOf(memberId), ...notesOf(goneId)])
})
