import { entries, num, same } from '@/common/utils/values'
import type { TableCategory } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import type { ReserveSlot, ReserveTimes } from '@/records/reservation'

/** Which times the customer wants to see. */
export interface TimeFilter {
  /** A kind of table by its place; -1 = all. */
  type: number
  /** A time by its place among those of the kind; -1 = all. */
  time: number
}

/** A time at which tables of one kind can be reserved, or could have been. */
export interface OfferedTime {
  slot: ReserveSlot
  type: TableCategory
  /** How many of the tables are taken, in percent. */
  percent: number
  /** Tables that are left, in words. */
  left: string
  isOpen: boolean
}

export interface OfferedTable {
  type: TableCategory
  times: OfferedTime[]
}

export const dateOf = ({ year, days }: ReserveTimes, dayIndex: number): string => `${year}-${days[dayIndex]?.day ?? ''}`

/** The times to choose from: those of the kind that was chosen, else of the first. */
export const timesToFilter = ({ categorys, reserves }: ReserveTimes, type: number): ReserveSlot[] =>
  entries(reserves[String(categorys[Math.max(0, type)]?.id)])

/** What is offered on a day, by kind of table. */
export function offeredOn(times: ReserveTimes, dayIndex: number, filter: TimeFilter): OfferedTable[] {
  const { categorys, reserves } = times
  const wanted = filter.time < 0 ? filter.type : Math.max(0, filter.type)
  return categorys
    .filter((_, index) => wanted < 0 || index === wanted)
    .map((type) => ({
      type,
      times: entries(reserves[String(type.id)])
        .filter((_, index) => filter.time < 0 || index === filter.time)
        .map((slot) => toOfferedTime(times, dayIndex, type, slot)),
    }))
    .filter(({ times }) => times.length)
}

function toOfferedTime(times: ReserveTimes, dayIndex: number, type: TableCategory, slot: ReserveSlot): OfferedTime {
  const total = num(slot.total_num)
  const taken = num(takenOf(times, dayIndex, type.id, slot))
  // Only today can it be too late.
  const isOver = dayIndex === 0 && num(slot.timeout) !== 1
  return {
    slot,
    type,
    percent: total > 0 ? (taken / total) * 100 : 0,
    left: total && !isOver ? `剩${total - taken}桌` : '',
    isOpen: dayIndex === 0 ? !isOver : total > 0,
  }
}

const takenOf = (times: ReserveTimes, dayIndex: number, typeId: Figure | undefined, { time }: ReserveSlot) =>
  times.tables_info[dateOf(times, dayIndex)]?.[String(typeId)]?.[time]

/** Why this time cannot be reserved after all. */
export function timeFault(times: ReserveTimes, dayIndex: number, { type, slot }: OfferedTime): string {
  if (same(slot.time, -1)) return '该时间不能预定点餐'
  const taken = takenOf(times, dayIndex, type.id, slot)
  return taken !== undefined && num(taken) >= num(slot.total_num) ? '该桌台类型下没有可以预订的桌位' : ''
}
