/*
 * Checks which delivery time a draft leads to, given the clock, the store's hours and how it
 * delivers. Each row sets the clock, builds the timetable, lets chosenTime pick from it and
 * compares the result as one text. The clock has to be set before the timetable is built, because
 * that starts from the current time.
 */
import { expect, it, vi } from 'vitest'
import { newOrderExtra, type OrderExtra } from '../../src/records/drafts'
import type { OrderTerms } from '../town/order-terms'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { chosenTime, deliveryText, timetableOf } from './times'

/**
 * Hours are minutes since midnight: the default is open all day, and [660, 840] is 11:00 to 14:00.
 */
const store = (delivers: OrderTerms['delivers'], hours: Store['hours'] = [[0, 1440]]): Store => ({
  ...storeOf(1)!,
  hours,
  terms: { ...storeOf(1)!.terms, delivers },
})
/**
 * The index is 5 whatever the time, so it cannot be what finds the slot: 11:00 today and 9:00
 * tomorrow are both expected with it. The texts of day and time have to decide.
 */
const chosen = (day: string, time: string): Partial<OrderExtra> => ({
  predict_day_cn: day,
  predict_time_cn: time,
  predict_index: 5,
})

// With 30 minutes needed, 11:00 can still be had at 10:05 but not at 10:55. Just after midnight
// the draft still calls Thursday today, yet an order for at once moves on to Friday; a set time of
// yesterday is gone instead. An index of -1 drops the choice, though its texts are still there.
it.each<[string, Store, at: string, Partial<OrderExtra>, expected: string]>([
  ['at once', store('anytime'), '10:05', {}, '今天 周五 立即送出'],
  [
    'as chosen, although the list has moved on',
    store('anytime'),
    '10:05',
    chosen('今天 周五', '11:00-11:20'),
    '今天 周五 11:00-11:20',
  ],
  [
    'at the same time of another day',
    store('anytime'),
    '10:05',
    chosen('明天 周六', '09:00-09:20'),
    '明天 周六 09:00-09:20',
  ],
  ['never at a time that is over', store('anytime'), '10:55', chosen('今天 周五', '11:00-11:20'), '今天 周五 gone'],
  [
    'at once, as chosen before midnight',
    store('anytime'),
    '00:05',
    chosen('今天 周四', '立即送出'),
    '今天 周五 立即送出',
  ],
  ['never yesterday', store('anytime'), '10:55', chosen('昨天 周四', '11:00-11:20'), '今天 周五 gone'],
  [
    'afresh after another way to get it',
    store('anytime'),
    '10:05',
    { ...chosen('今天 周五', '11:00-11:20'), predict_index: -1 },
    '今天 周五 立即送出',
  ],
  [
    'for the meal that was looked for',
    store('anytime'),
    '10:05',
    { fixedtime: { key: '0102-1200' } },
    '明天 周六 12:00-12:20',
  ],
  ['when a closed store opens', store('anytime', [[660, 840]]), '10:05', {}, '今天 周五 11:00-11:20'],
  ['tomorrow, after the store has closed', store('anytime', [[660, 840]]), '21:00', {}, '明天 周六 11:00-11:20'],
  ['only when a time was chosen', store('booked'), '10:05', {}, '今天 周五 open'],
  ['without a choice', store('now'), '10:05', {}, 'none'],
])('delivers %s', (_, store, at, draft, expected) => {
  // Without fake timers this changes only what Date tells, and each row sets it anew.
  vi.setSystemTime(new Date(`2027-01-01T${at}`))
  const days = timetableOf(store, new Date(), 30)
  const { day, index, isGone } = chosenTime(days, store, { ...newOrderExtra(), ...draft })
  const slot = days[day]?.slots[index]
  // A missing slot has two meanings kept apart here: gone when the chosen time is over, open when
  // none was chosen yet. A store that lists no days at all gives none.
  const text = days.length ? `${days[day]!.title} ${slot ? deliveryText(slot) : isGone ? 'gone' : 'open'}` : 'none'
  expect(text).toBe(expected)
})
