/*
 * Checks which reservation times a day offers, how many tables each has left and why one is
 * refused. One fixture with two kinds of table and two days feeds all cases, and `told` flattens
 * each offer into a line of text to compare.
 */
import { expect, test } from 'vitest'
import { newReserveTimes, type ReserveSlot } from '@/records/reservation'
import { offeredOn, timeFault, timesToFilter } from './reserve-times'

const slot = (time: string | number, more: Partial<ReserveSlot> = {}): ReserveSlot => ({
  id: 1,
  title: String(time),
  time,
  total_num: '4',
  timeout: 1,
  ...more,
})
/**
 * Day 0 has one table taken at 11:00. On day 1 all four are taken at 10:00, while 11:00 has an
 * explicit 0.
 */
const times = {
  ...newReserveTimes(),
  year: '2027',
  days: ['01-01', '01-02'].map((day) => ({ day, day_cn: '', week_cn: '' })),
  categorys: [
    { id: 5, title: '双人桌' },
    { id: 6, title: '四人桌' },
  ],
  reserves: {
    5: [slot('10:00', { timeout: '0' }), slot('11:00'), slot(-1)],
    6: [slot('18:00'), slot('19:00', { total_num: 0 })],
  },
  tables_info: { '2027-01-01': { 5: { '11:00': '1' } }, '2027-01-02': { 5: { '10:00': 4, '11:00': 0 } } },
}
const told = (day: number, type = -1, time = -1) =>
  offeredOn(times, day, { type, time }).flatMap(({ times }) =>
    times.map(({ slot, left, percent, isOpen }) => `${slot.time} ${left} ${percent}% ${isOpen ? '✓' : '✗'}`),
  )

test('what is left today counts only until it is too late, on other days as long as there are tables', () => {
  // At 11:00 one of 4 tables is taken, which gives 25% and 3 left. On day 0 only `timeout` decides
  // `isOpen`, so 19:00 is open with a total of 0.
  expect(told(0)).toEqual(['10:00  0% ✗', '11:00 剩3桌 25% ✓', '-1 剩4桌 0% ✓', '18:00 剩4桌 0% ✓', '19:00  0% ✓'])
  expect(told(1)).toEqual([
    '10:00 剩0桌 100% ✓',
    '11:00 剩4桌 0% ✓',
    '-1 剩4桌 0% ✓',
    '18:00 剩4桌 0% ✓',
    '19:00  0% ✗',
  ])
})

test('a time is one of the chosen kind of table, or of the first', () => {
  // A time without a kind falls back to the first kind: type -1 with time 1 gives 11:00.
  expect([told(0, 1), told(0, -1, 1), told(0, 1, 0)]).toEqual([
    ['18:00 剩4桌 0% ✓', '19:00  0% ✓'],
    ['11:00 剩3桌 25% ✓'],
    ['18:00 剩4桌 0% ✓'],
  ])
  expect([-1, 1].map((type) => timesToFilter(times, type).length)).toEqual([3, 2])
  expect(timesToFilter(newReserveTimes(), -1)).toEqual([])
})

test('says why a time cannot be reserved', () => {
  const [early, late, closed] = offeredOn(times, 1, { type: -1, time: -1 })[0]!.times
  expect([early!, late!, closed!].map((time) => timeFault(times, 1, time))).toEqual([
    '该桌台类型下没有可以预订的桌位',
    '',
    '该时间不能预定点餐',
  ])
})
