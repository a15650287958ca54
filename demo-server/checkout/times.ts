import { addDays, addMinutes, format, startOfDay } from 'date-fns'
import type { OrderExtra } from '../../src/records/drafts'
import { num } from '../../src/common/utils/values'
import { mealOf } from '../home/delivery-slots'
import type { Store } from '../town/records'
import { isOpen } from '../town/town'

/** When an order can arrive, or be collected. */
export interface Slot {
  from: Date
  to: Date
  /** As soon as possible. */
  isSoon: boolean
  rush?: Rush
}

/** Hours in which riders are scarce. Minutes since midnight, and cents. */
interface Rush {
  title: string
  from: number
  to: number
  fee: number
}

const rushes: Rush[] = [
  { title: '午高峰', from: 11 * 60 + 20, to: 12 * 60 + 20, fee: 100 },
  { title: '晚高峰', from: 17 * 60 + 40, to: 18 * 60 + 40, fee: 100 },
]

export interface Day {
  title: string
  slots: Slot[]
}

const slotMinutes = 20
/** Nobody books for the middle of the night. */
const bookedFrom = 8 * 60
const bookedTo = 22 * 60
const titles = ['今天', '明天', '后天']
export const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

const minuteOf = (time: Date) => time.getHours() * 60 + time.getMinutes()

/** The days with what can be chosen on each; none at stores that only deliver at once. */
export function timetableOf(store: Store, now: Date, minutesNeeded: number): Day[] {
  if (store.terms.delivers === 'now') return []
  const earliest = addMinutes(now, minutesNeeded)
  return titles
    .map((title, index) => {
      const midnight = startOfDay(addDays(now, index))
      const times = Array.from({ length: (24 * 60) / slotMinutes }, (_, place) =>
        addMinutes(midnight, place * slotMinutes),
      )
      const slots = times
        .filter((from) => from >= earliest && isOpen(store, from) && (index === 0 || isBookable(from)))
        .map((from) => slotAt(from))
      const soon = index === 0 ? soonest(store, now, minutesNeeded) : undefined
      return { title: `${title} ${weekdays[midnight.getDay()]}`, slots: soon ? [soon, ...slots] : slots }
    })
    .filter(({ slots }) => slots.length)
}

const isBookable = (time: Date) => minuteOf(time) >= bookedFrom && minuteOf(time) < bookedTo

function slotAt(from: Date): Slot {
  return { from, to: addMinutes(from, slotMinutes), isSoon: false, rush: rushAt(from) }
}

const rushAt = (time: Date) => rushes.find(({ from, to }) => from <= minuteOf(time) && minuteOf(time) < to)

/** At once, where the store is open and needs no booking. */
export function soonest(store: Store, now: Date, minutesNeeded: number): Slot | undefined {
  if (store.terms.delivers === 'booked' || !isOpen(store, now)) return undefined
  const arrival = addMinutes(now, minutesNeeded)
  return { from: arrival, to: arrival, isSoon: true, rush: rushAt(now) }
}

const clock = (time: Date) => format(time, 'HH:mm')
const span = ({ from, to }: Slot) => `${clock(from)}-${clock(to)}`

const soon = '立即送出'
export const deliveryText = (slot: Slot) => (slot.isSoon ? soon : span(slot))
export const pickupText = (slot: Slot) => (slot.isSoon ? '尽快自取' : span(slot))

export interface ChosenTime {
  day: number
  /** Place among the day's slots; -1 = none. */
  index: number
  /** The customer's choice is over by now. */
  isGone: boolean
}

/**
 * The slot that the draft names. Its place in the list moves on with the clock, so its text counts.
 * Without a choice it is the meal for which the customer has looked for stores, else the first there is.
 */
export function chosenTime(days: Day[], store: Store, draft: OrderExtra): ChosenTime {
  const { predict_day_cn, predict_time_cn, predict_index = -1 } = draft
  if (predict_day_cn && predict_time_cn && num(predict_index) >= 0) {
    // "At once" stays a choice past midnight.
    const day = predict_time_cn === soon ? 0 : days.findIndex(({ title }) => title === predict_day_cn)
    const index = days[day]?.slots.findIndex((slot) => deliveryText(slot) === predict_time_cn) ?? -1
    return { day: Math.max(0, day), index, isGone: index < 0 }
  }
  const meal = mealOf(String(draft.fixedtime.key ?? ''))
  const hasMeal = (slot: Slot) => !!meal && !slot.isSoon && slot.from <= meal && meal < slot.to
  const day = days.findIndex(({ slots }) => slots.some(hasMeal))
  if (day >= 0) return { day, index: days[day]!.slots.findIndex(hasMeal), isGone: false }
  return { day: 0, index: days.length && store.terms.delivers !== 'booked' ? 0 : -1, isGone: false }
}
