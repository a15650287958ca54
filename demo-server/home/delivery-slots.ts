import { addDays, addMinutes, differenceInMinutes, format, isSameDay, setHours, startOfDay, subHours } from 'date-fns'
import type { DeliverySlot } from '../../src/records/decorated-page'
import { now, timestamp } from '../base/clock'

/** Lunch and dinner, today and tomorrow: what customers order ahead for. */
function meals(): Date[] {
  const today = startOfDay(now())
  return [today, addDays(today, 1)].flatMap((day) => [setHours(day, 12), setHours(day, 18)])
}

const keyOf = (meal: Date) => format(meal, 'MMdd-HHmm')

/** The meal that a slot's key stands for; none for any time, or for a meal that is over. */
export const mealOf = (key: string | undefined): Date | undefined => meals().find((meal) => keyOf(meal) === key)

/** The choice above a list of stores. Orders for a meal are taken until an hour before. */
export const deliverySlots = (): DeliverySlot[] => [anyTime, ...meals().map(toSlot)]

const anyTime: DeliverySlot = {
  key: '',
  id: 0,
  day: '',
  day_cn: '',
  delivery_time: '',
  endtime: 0,
  hour: 0,
  minute: 0,
  is_avail: 1,
  overtime_text: '',
}

function toSlot(meal: Date, index: number): DeliverySlot {
  const end = subHours(meal, 1)
  const minutesLeft = Math.max(0, differenceInMinutes(end, now()))
  return {
    key: keyOf(meal),
    id: index + 1,
    day: format(meal, 'yyyy-MM-dd'),
    day_cn: isSameDay(meal, now()) ? '今天' : '明天',
    delivery_time: `${format(meal, 'HH:mm')}~${format(addMinutes(meal, 30), 'HH:mm')}`,
    endtime: timestamp(end),
    hour: Math.floor(minutesLeft / 60),
    minute: minutesLeft % 60,
    is_avail: minutesLeft ? 1 : 0,
    overtime_text: minutesLeft ? '' : '已截单',
  }
}
