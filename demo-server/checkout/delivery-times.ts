/*
 * Turns the timetable and the chosen slot of a quote into the texts of the time picker. The times
 * are keyed by the title of their day, so titles must differ within a timetable. Each slot repeats
 * the same delivery fee and carries its rush surcharge apart, with -1 where there is none.
 */
import { format } from 'date-fns'
import type { DeliveryTimes } from '../../src/records/checkout'
import { yuanText } from '../base/money'
import type { Quote } from './quote'
import { deliveryText, pickupText, type Slot } from './times'

export function toDeliveryTimes(quote: Quote): DeliveryTimes {
  const { days, time, slot, price } = quote
  // Without a timetable there is no such day, and the title stays empty.
  const day = days[time.day]?.title ?? ''
  const fee = yuanText(price.delivery.fee)
  return {
    days: days.map(({ title }) => title),
    times: Object.fromEntries(
      days.map(({ title, slots }) => [
        title,
        {
          times: slots.map((slot) => ({
            time_cn: deliveryText(slot),
            time: pickupText(slot),
            delivery_fee: fee,
            special_fee: slot.rush ? yuanText(slot.rush.fee) : -1,
            special_name: slot.rush?.title ?? '',
            special_color: slot.rush ? '#f97316' : '',
          })),
        },
      ]),
    ),
    predict_day: day,
    predict_day_cn: day,
    // Without a timetable there is nothing to choose, and "none chosen" would ask for it for ever.
    predict_index: days.length ? time.index : 0,
    predict_time_cn: slot ? deliveryText(slot) : '',
    predict_deliverytime_cn: slot ? inWords(slot, quote) : '请选择时间',
  }
}

function inWords(slot: Slot, { isDelivered, days, time }: Quote): string {
  const from = format(slot.from, 'HH:mm')
  // Has to come first: the line below needs a day, and the timetable may be empty.
  if (slot.isSoon) return isDelivered ? `立即送出 · 约 ${from}` : `尽快自取 · 约 ${from} 备好`
  return `${days[time.day]!.title} ${deliveryText(slot)}`
}
