import { eachDayOfInterval, endOfMonth, format, isSameDay, startOfMonth } from 'date-fns'
import type { CreditsignDay, SignInCalendar } from '../../../src/records/sign-in'
import type { Routes } from '../../ask'
import { now } from '../../base/clock'
import { pageOf } from '../../base/paging'
import { pagesOf } from '../../pages/compose'
import { red } from '../../pages/look'
import { toFriend } from '../../people/members'
import {
  aboutDay,
  claimReward,
  daysInAll,
  daysInARow,
  isSigned,
  notesOf,
  pointsFor,
  rewardsFor,
  signIn,
} from './sign-ins'

/** The weeks of this month, Monday first; cells without a day fill up the first and the last. */
function weeksFor(memberId: string): CreditsignDay[][] {
  const [first, last] = [startOfMonth(now()), endOfMonth(now())]
  const days = eachDayOfInterval({ start: first, end: last }).map((day): CreditsignDay => {
    const { points, title } = pointsFor(day)
    return {
      day: day.getDate(),
      grant: points,
      title,
      signed: isSigned(memberId, day) ? 1 : 0,
      today: isSameDay(day, now()) ? 1 : 0,
    }
  })
  const before = (first.getDay() + 6) % 7
  const after = (7 - last.getDay()) % 7
  const fill = (cells: number) => Array.from({ length: cells }, (): CreditsignDay => ({}))
  return pagesOf([...fill(before), ...days, ...fill(after)], 7)
}

const toRewards = (memberId: string, type: 1 | 2) =>
  rewardsFor(memberId, type).map(({ days, points, status }) => ({ day: days, credit: points, status }))
const claimedOf = (memberId: string, type: 1 | 2) =>
  Object.fromEntries(
    rewardsFor(memberId, type)
      .filter(({ status }) => status === 2)
      .map(({ days }) => [days, { days }]),
  )

export default {
  'GET creditsign/index': (ask): SignInCalendar => {
    const memberId = ask.memberId()
    signIn(memberId)
    return {
      year: format(now(), 'yyyy'),
      month: format(now(), 'M'),
      calendar: weeksFor(memberId),
      credit_days_amount: { continuous: daysInARow(memberId), sum: daysInAll(memberId) },
      continuous_get: claimedOf(memberId, 1),
      all_get: claimedOf(memberId, 2),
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
  'POST creditsign/index/get': ({ data, memberId }) => {
    claimReward(memberId(), Number(data.type), Number(data.days))
    return '领取成功'
  },
  'GET creditsign/record': ({ data, memberId }) => ({
    records: pageOf(notesOf(memberId()), data).rows.map(({ title, kind, points, at }) => ({
      mark: title,
      text: kind,
      tagColor: kind === '奖励' ? 'danger' : 'success',
      addtime: format(at, 'yyyy-MM-dd HH:mm'),
      grant: points,
    })),
  }),
} satisfies Routes
