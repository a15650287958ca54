import { addDays, addMinutes, format, startOfDay } from 'date-fns'
import type { ErrandQuote } from '../../src/records/errand-forms'
import { now } from '../base/clock'
import type { ErrandTime } from './errands'

/** Riders ride day and night. */
const titles = ['今天', '明天', '后天']
const slotMinutes = 30
const minutesToRider = 15

interface Chosen {
  delivery_day?: string
  delivery_time?: string
  delivery_nowtime?: string
}

interface PickupTime {
  day: string
  time: string
  /** Absent = as soon as possible. */
  at?: Date
  /** What was chosen is over by now. */
  isGone: boolean
}

const clock = (time: Date) => format(time, 'HH:mm')

/** Never a time that can also be booked: by its text the app knows what is as soon as possible. */
function soonest(): Date {
  const time = addMinutes(now(), minutesToRider)
  return time.getMinutes() % slotMinutes ? time : addMinutes(time, 1)
}

function slots() {
  const soon = soonest()
  return titles.map((day, index) => {
    const midnight = startOfDay(addDays(now(), index))
    const times = Array.from({ length: (24 * 60) / slotMinutes }, (_, place) =>
      addMinutes(midnight, place * slotMinutes),
    )
    return { day, times: times.filter((time) => time > soon) }
  })
}

/** "As soon as possible" moves on with the clock; anything else stays what it was, as long as it is to come. */
export function chosenTime({ delivery_day, delivery_time, delivery_nowtime }: Chosen): PickupTime {
  const soon = { day: titles[0]!, time: clock(soonest()) }
  if (!delivery_time || delivery_time === delivery_nowtime) return { ...soon, isGone: false }
  const at = slots()
    .find(({ day }) => day === delivery_day)
    ?.times.find((time) => clock(time) === delivery_time)
  return at ? { day: delivery_day!, time: delivery_time, at, isGone: false } : { ...soon, isGone: true }
}

export const toTimes = ({ day, time }: PickupTime) => {
  const soon = clock(soonest())
  const delivery_info: ErrandQuote['delivery_info'] = Object.fromEntries(
    slots().map(({ day, times }, index) => [day, { times: [...(index ? [] : [soon]), ...times.map(clock)] }]),
  )
  return { delivery_day: day, delivery_time: time, delivery_nowtime: soon, delivery_info }
}

export const dueOf = ({ day, time, at }: PickupTime): ErrandTime => ({ at, text: `${day} ${at ? time : '立即取件'}` })
