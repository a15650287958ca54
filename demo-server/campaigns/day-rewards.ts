import { eachDayOfInterval, endOfMonth, format, startOfMonth } from 'date-fns'
import type { CreditsignRecord, RewardType } from '../../src/records/sign-in'
import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { pageOf } from '../base/paging'
import { pagesOf } from '../pages/compose'
import { onMerge } from '../people/members'
import { addPoints } from '../wallet/points'

interface Step {
  days: number
  points: number
}

interface Ladder {
  title: string
  /** How many days the member had at that time; by now, when none is told. */
  count(memberId: string, at?: Date): number
  steps: Step[]
}

interface Note {
  title: string
  kind: string
  points: number
  at: Date
  /** The days that it was claimed for. */
  claim?: { type: RewardType; days: number }
}

/** Points for the days on which members did something: 1 = for days in a row, 2 = in all. Members claim them. */
export function dayRewards(ladders: Record<RewardType, Ladder>) {
  const notes = new Map<string, Note[]>()
  const notesOf = (memberId: string) => notes.get(memberId) ?? []

  /** 1 = can be claimed, 2 = was claimed, 0 = has yet to be reached. */
  function stepsFor(memberId: string, type: RewardType): (Step & { status: 0 | 1 | 2 })[] {
    const { count, steps } = ladders[type]
    const reached = count(memberId)
    const isClaimed = ({ days }: Step) =>
      notesOf(memberId).some(({ claim }) => claim?.type === type && claim.days === days)
    return steps.map((step) => ({ ...step, status: isClaimed(step) ? 2 : step.days <= reached ? 1 : 0 }))
  }

  function give(memberId: string, note: Omit<Note, 'at'>): void {
    addPoints(memberId, note.points)
    notes.set(memberId, [{ ...note, at: now() }, ...notesOf(memberId)])
  }

  onMerge((goneId, memberId) => {
    notes.set(memberId, [...notesOf(memberId), ...notesOf(goneId)])
  })

  return {
    stepsFor,
    give,
    /** What was claimed, by its days. */
    claimedBy: (memberId: string, type: RewardType) =>
      Object.fromEntries(
        stepsFor(memberId, type)
          .filter(({ status }) => status === 2)
          .map(({ days }) => [days, { days }]),
      ),
    claim({ data, memberId }: Ask<{ days: number; type: number }>): string {
      const [id, type] = [memberId(), Number(data.type)]
      const step = (type === 1 || type === 2) && stepsFor(id, type).find(({ days }) => days === Number(data.days))
      if (!step || !step.status) refuse('您还没有达到领取该奖励的条件')
      if (step.status === 1) {
        const { days, points } = step
        give(id, { title: `${ladders[type].title}${days}天奖励`, kind: '奖励', points, claim: { type, days } })
      }
      return '领取成功'
    },
    /** Some days count no longer: takes back what was claimed for them. */
    recount(memberId: string): void {
      const isDue = ({ claim, at }: Note) => !claim || ladders[claim.type].count(memberId, at) >= claim.days
      for (const note of notesOf(memberId)) if (!isDue(note)) addPoints(memberId, -note.points)
      notes.set(memberId, notesOf(memberId).filter(isDue))
    },
    /** The newest first. */
    records: ({ data, memberId }: Ask<{ page: number; psize: number }>): { records: CreditsignRecord[] } => ({
      records: pageOf(notesOf(memberId()), data).rows.map(({ title, kind, points, at }) => ({
        mark: title,
        text: kind,
        tagColor: kind === '奖励' ? 'error' : 'success',
        addtime: format(at, 'yyyy-MM-dd HH:mm'),
        grant: points,
      })),
    }),
  }
}

/** The weeks of this month, Monday first; empty cells fill up the first and the last. */
export function weeksOfMonth<Cell extends object>(toCell: (day: Date) => Cell): (Cell | Record<string, never>)[][] {
  const [first, last] = [startOfMonth(now()), endOfMonth(now())]
  const fill = (cells: number) => Array.from({ length: cells }, (): Record<string, never> => ({}))
  const [before, after] = [(first.getDay() + 6) % 7, (7 - last.getDay()) % 7]
  return pagesOf([...fill(before), ...eachDayOfInterval({ start: first, end: last }).map(toCell), ...fill(after)], 7)
}
