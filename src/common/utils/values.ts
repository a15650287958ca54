import type { Entries } from '@/records/decorated-page'
import type { Loose } from '@/records/platform'

export type PlainRecord = Record<string, unknown>

/** Names that would reach what all records share. Whatever comes from outside must not write them. */
const sharedNames = new Set(['__proto__', 'constructor', 'prototype'])
export const isOwnName = (name: string) => !sharedNames.has(name)

export const isRecord = (value: unknown): value is PlainRecord =>
  Object.prototype.toString.call(value) === '[object Object]'

/** For names from outside: "toString" is on every record, and a member of none. */
export const ownMember = <Member>(record: Record<string, Member>, name: string): Member | undefined =>
  Object.prototype.hasOwnProperty.call(record, name) ? record[name] : undefined

/** Servers send numbers as numbers or as text; anything else counts as 0. */
export function num(value: unknown): number {
  const number = typeof value === 'string' ? Number.parseFloat(value) : Number(value ?? 0)
  return Number.isFinite(number) ? number : 0
}

/** A server's yes/no: "0", "false" and "" are off. */
export const isOn = (value: Loose | object): boolean => !!value && value !== '0' && value !== 'false'

/** Ids arrive as 5 or "5". */
export const same = (a: unknown, b: unknown): boolean => String(a ?? '') === String(b ?? '')

/** Where a list or a number belongs, platforms may write an empty text for no rows, or for no number. */
function meant(sent: unknown, present: unknown): unknown {
  if (sent !== '') return sent
  if (Array.isArray(present)) return []
  return typeof present === 'number' ? undefined : sent
}

/**
 * Lays `source` over `target`, records member by member, and returns the changed target.
 * Absent values never overwrite; lists are replaced whole. Platforms write a record whose names count from 0 as a list.
 */
export function extend<T extends object>(target: T, source: object | null | undefined): T {
  const into = target as PlainRecord
  for (const [name, sent] of Object.entries(source ?? {})) {
    if (!isOwnName(name)) continue
    const present = ownMember(into, name)
    const value = meant(sent, present)
    if (isRecord(present) && typeof value === 'object') extend(present, value)
    else if (value !== null && value !== undefined && value !== 'undefined' && !isRecord(present)) into[name] = value
  }
  return target
}

/**
 * Takes a newer answer into what a page shows. What the answer leaves out is as in `start` again, instead of
 * staying as the answer before had it.
 */
export function renew<T extends object>(shown: T, start: T, answer: object | null | undefined): T {
  const now = extend(start, answer) as PlainRecord
  for (const name of Object.keys(shown)) if (!(name in now)) delete (shown as PlainRecord)[name]
  return Object.assign(shown, now)
}

/**
 * Platforms write null for what is missing. Here that is undefined, as the types say, so that the default of a member,
 * a parameter or a component holds. Rows that are missing are no rows.
 */
export function withoutNulls<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return (value ?? undefined) as T
  const members = value as PlainRecord
  for (const name of Object.keys(members)) members[name] = withoutNulls(members[name])
  const hasGaps = Array.isArray(value) && value.some((row) => row === undefined || row === '')
  return hasGaps ? (withoutGaps(value) as T) : value
}

const sentLengths = new WeakMap<unknown[], number>()
/** How many rows the platform has sent, with those that were missing. */
export const sentLength = (rows: unknown[]): number => sentLengths.get(rows) ?? rows.length

function withoutGaps(rows: unknown[]): unknown[] {
  // Lists in a list belong to what stands at the same place in another one.
  if (rows.some(Array.isArray)) return rows.map((row) => row || [])
  // An empty text among texts is one, among records it is none.
  const there = rows.filter((row) => row !== undefined && (row !== '' || !rows.some(isRecord)))
  sentLengths.set(there, rows.length)
  return there
}

/** A sentence around what the platform tells; nothing when a part of it is missing: phrase`有效期至${date}` */
export function phrase(words: TemplateStringsArray, ...parts: (Loose | null)[]): string {
  const isMissing = (part: unknown) => part === undefined || part === null || part === ''
  return parts.some(isMissing) ? '' : String.raw({ raw: words }, ...parts)
}

/** The record without one of its members. */
export const without = (name: string, record: object): PlainRecord =>
  Object.fromEntries(Object.entries(record).filter(([member]) => member !== name))

export const ObjLength = (record: object | null | undefined): number => Object.keys(record ?? {}).length

/** Rows in display order, whichever way they were sent; an empty text is none. */
export const entries = <Entry>(rows: Entries<Entry> | null | undefined): Entry[] =>
  Object.values(rows ?? {}).filter((row) => row !== undefined)

/** Whether a part is there that only some records have: platforms write a missing one as nothing, 0 or an empty list. */
export const isFilled = <Part>(part: Part): part is NonNullable<Part> =>
  typeof part === 'object' ? ObjLength(part) > 0 : isOn(part as Loose)

const datePatterns: Record<string, string> = { date: 'yyyy-MM-dd', datetime: 'yyyy-MM-dd HH:mm:ss' }

/** `kind` is "date", "datetime" or a pattern such as "M月d日 HH:mm"; a time above 1e10 is in milliseconds, else in seconds. */
export function formatDate(time: number | string | Date, kind = 'datetime'): string {
  const date =
    time instanceof Date ? time : typeof time === 'string' && !/^\d+$/.test(time) ? new Date(time) : fromUnix(+time)
  if (Number.isNaN(date.getTime())) return ''
  const parts: Record<string, number> = {
    y: date.getFullYear(),
    M: date.getMonth() + 1,
    d: date.getDate(),
    H: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
  }
  return (datePatterns[kind] ?? kind).replace(/([yMdHms])\1*/g, (places, part: string) =>
    String(parts[part]).padStart(places.length, '0'),
  )
}

const fromUnix = (time: number) => new Date(time > 1e10 ? time : time * 1000)

export function compareVersion(a: string | number, b: string | number): 1 | -1 | 0 {
  const [left, right] = [a, b].map((version) => String(version).split('.'))
  for (let i = 0; i < Math.max(left!.length, right!.length); i++) {
    const [x, y] = [Number.parseInt(left![i] ?? '0'), Number.parseInt(right![i] ?? '0')]
    if (x > y) return 1
    if (x < y) return -1
  }
  return 0
}

/**
 * Lengths of the design are given for a screen 750 wide, drawn here at half of that. Lengths with a unit stay,
 * but "vw" means the phone's column, however wide the window is.
 */
export function rpx(length: number | string): string {
  if (typeof length === 'string' && /[a-z%)]$/.test(length)) {
    return length.endsWith('vw') ? `calc(var(--column) * ${num(length) / 100})` : length
  }
  return `${num(length) / 2}px`
}
