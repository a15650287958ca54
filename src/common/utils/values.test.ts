/*
 * Pins down how answers from the server are merged, cleaned and read: what counts as missing, what
 * replaces an older value, and what keeps its place. Versions and times are covered as well.
 */
import { expect, test } from 'vitest'
import { compareVersion, extend, formatDate, num, renew, sentLength, withoutNulls } from './values'

test('extend merges records, replaces lists and keeps what the source lacks', () => {
  const target = { a: { x: 1 }, l: [1, 2], n: 'kept', u: 'kept', z: 5, r: { here: true }, k: {}, e: { here: true } }
  // Null and the text "undefined" count as lacking, but 0 is a value and replaces the 5. Neither a
  // text nor an empty list displaces a record, while a filled list enters one by its indexes.
  const source = { a: { y: 2 }, l: [3], n: null, u: 'undefined', z: 0, r: 'text over a record', k: ['by key'], e: [] }
  const merged = { a: { x: 1, y: 2 }, l: [3], n: 'kept', u: 'kept', z: 0, r: { here: true }, k: { 0: 'by key' } }
  expect(extend(target, source)).toEqual({ ...merged, e: { here: true } })
})

test('an empty text is a text where one belongs, and nothing elsewhere', () => {
  const start = { list: [1], record: { here: true }, figure: 5, text: 'before' }
  const answer = { list: '', record: '', figure: '', text: '' }
  expect(extend(start, answer)).toEqual({ list: [], record: { here: true }, figure: 5, text: '' })
  // The neighbours decide what an empty text means: among records it is dropped, among lists it
  // becomes an empty list, and among texts it stays.
  const { rows, table, texts } = withoutNulls({ rows: ['', { a: '' }], table: ['', [1]], texts: ['', '少辣'] })
  expect([rows, table, texts]).toEqual([[{ a: '' }], [[], [1]], ['', '少辣']])
})

test('extend never reaches what all records share', () => {
  // Parsing makes "__proto__" an ordinary member of the source; in an object literal it would set
  // the prototype instead.
  extend({}, JSON.parse('{"__proto__": {"broken": 1}, "constructor": {"prototype": {"broken": 1}}}') as object)
  expect('broken' in {}).toBe(false)
})

test.each([
  ['2.27', '2.27.1', -1],
  ['2.3.0', '2.27.1', -1],
  ['10.0', '9.9.9', 1],
  ['1.0.0', '1', 0],
])('version %s against %s', (a, b, order) => expect(compareVersion(a, b)).toBe(order))

test('server values are read as they are meant', () => {
  expect([num('19.50'), num(''), num(null), num('abc'), num(Infinity)]).toEqual([19.5, 0, 0, 0, 0])
})

test('times are written as asked for, whatever form they come in', () => {
  // Months count from 0, so 2 is March.
  const time = new Date(2026, 2, 5, 7, 8, 9)
  expect([
    formatDate(time),
    formatDate(time.getTime(), 'date'),
    formatDate(String(time.getTime() / 1000), 'M月d日 HH:mm'),
    formatDate('no date'),
  ]).toEqual(['2026-03-05 07:08:09', '2026-03-05', '3月5日 07:08', ''])
})

test('rows that are missing are no rows, but lists in a list keep their places', () => {
  const { rows, table } = withoutNulls({ rows: [null, { a: null }, 0, null], table: [[null, 1], null, [2]] })
  // sentLength still gives 4, the rows as they were sent, although two were dropped. In the table
  // the missing row becomes an empty list, so [2] remains third.
  expect([rows, sentLength(rows), table]).toEqual([[{ a: undefined }, 0], 4, [[1], [], [2]]])
})

test('a newer answer leaves nothing of the one before', () => {
  const start = () => ({ left: 0, order: { discount: 0, note: '' } })
  const shown = { left: 20, order: { discount: 5, note: '少辣' }, hint: 'old' }
  // The shown record itself is changed and returned. What the answer lacks or sends as null goes
  // back to its start, so left falls from 20 to 0, and hint, unknown to the start, disappears.
  expect(renew<object>(shown, start(), { order: { note: '多加葱', discount: null } })).toBe(shown)
  expect(shown).toEqual({ left: 0, order: { discount: 0, note: '多加葱' } })
})
