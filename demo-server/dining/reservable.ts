import { addDays, addYears, format, isSameDay, parse, startOfDay } from 'date-fns'
import { now } from '../base/clock'
import { runningOrdersAt } from '../orders/orders'
import { figure } from '../town/figure'
import type { Store } from '../town/records'
import { isOpen } from '../town/town'
import { tablesOf, type Table, type TableType } from './tables'

/** Today and the next days. */
export const reservableDays = (): Date[] => [0, 1, 2, 3].map((days) => addDays(startOfDay(now()), days))

/** When guests come to eat, in minutes since midnight. */
const meals = [10 * 60, 11.5 * 60, 12.5 * 60, 17.5 * 60, 18.5 * 60]
const at = (day: Date, minutes: number) => new Date(new Date(day).setHours(0, minutes))

export const mealsOn = (day: Date, store: Store): Date[] =>
  meals.map((minutes) => at(day, minutes)).filter((time) => isOpen(store, time))

/**
 * When the guests come; nothing for what is over, or too far ahead. The app writes this year before every day, also
 * before the first ones of the next.
 */
export function timeOf(day: string, time: string): Date | undefined {
  const meant = parse(`${day} ${time}`, 'yyyy-MM-dd HH:mm', now())
  return [meant, addYears(meant, 1)].find(
    (time) => time > now() && reservableDays().some((day) => isSameDay(day, time)),
  )
}

/** Tables that others have reserved for that time; townspeople come most in the evening. */
export function takenAt(time: Date, store: Store): Table[] {
  const ordered = runningOrdersAt(store)
    .filter(({ kind, due }) => kind === 'reservation' && due.from.getTime() === time.getTime())
    .map(({ table }) => table)
  const share = time.getHours() < 17 ? 30 : 55
  const isTaken = (table: Table) => figure(`${table.id} ${format(time, 'MMddHHmm')}`, 0, 99) < share
  return tablesOf(store).filter((table) => ordered.includes(table) || isTaken(table))
}

export const ofType = (tables: Table[], type: TableType): Table[] => tables.filter((table) => table.type === type)
