import { isOwnName, isRecord, ownMember, type PlainRecord } from './values'

/** Where entries live: on the phone for good, or in memory for this run. */
interface Shelf {
  read(name: string): unknown
  write(name: string, value: unknown): void
  remove(name: string): void
}

/** What a full or forbidden storage did not take; it lasts for this run. */
const unstored = new Map<string, string>()

/** The phone's storage. Some browsers are told to keep nothing, and forbid to read it or even to look at it. */
function storage(): Storage | undefined {
  try {
    localStorage.getItem('')
    return localStorage
  } catch {
    return undefined
  }
}

const onPhone: Shelf = {
  read(name) {
    const text = unstored.get(name) ?? storage()?.getItem(name)
    if (text === undefined || text === null) return undefined
    try {
      return JSON.parse(text) as unknown
    } catch {
      return text
    }
  },
  write(name, value) {
    const text = JSON.stringify(value)
    const kept = storage()
    if (!kept) return void unstored.set(name, text)
    if (kept.getItem(name) === text) return
    try {
      kept.setItem(name, text)
      unstored.delete(name)
    } catch (fault) {
      console.warn(`"${name}" could not be stored`, fault)
      unstored.set(name, text)
      // What stood there before must not come back with the next start, such as the sign-in of somebody else.
      kept.removeItem(name)
    }
  },
  remove(name) {
    unstored.delete(name)
    storage()?.removeItem(name)
  },
}

const memory = new Map<string, unknown>()
const inMemory: Shelf = {
  read: (name) => memory.get(name),
  write: (name, value) => void memory.set(name, value),
  remove: (name) => void memory.delete(name),
}

/** "a.b.c" addresses member c of member b of the entry a. */
function split(key: string) {
  const names = key.split('.')
  return names.length <= 3 && names.every(isOwnName) ? names : []
}

const memberOf = (record: unknown, name: string): unknown =>
  record !== null && typeof record === 'object' ? ownMember(record as PlainRecord, name) : undefined

export const isExpired = (value: unknown): boolean => {
  const expire = memberOf(value, 'expire')
  return typeof expire === 'number' && expire > 0 && expire < Date.now() / 1000
}

function set(shelf: Shelf, key: string, value: unknown, seconds: number): true | undefined {
  if (!key) return
  if (isRecord(value) && seconds > 0) value.expire = Math.trunc(Date.now() / 1000) + seconds
  const [entry, ...members] = split(key)
  if (!entry) return true
  const last = members.pop()
  if (last === undefined) {
    shelf.write(entry, value)
    return true
  }
  const stored = shelf.read(entry)
  const whole: PlainRecord = isRecord(stored) ? stored : {}
  const [middle] = members
  if (middle === undefined) whole[last] = value
  else {
    const inner = memberOf(whole, middle)
    whole[middle] = { ...(isRecord(inner) ? inner : {}), [last]: value }
  }
  shelf.write(entry, whole)
  return true
}

function get(shelf: Shelf, key: string): unknown {
  const [entry, ...members] = split(key)
  if (!entry) return ''
  let value = shelf.read(entry)
  if (members.length) value = memberOf(value, members[0]!) || ''
  if (members.length === 2 && value) value = memberOf(value, members[1]!)
  return isExpired(value) ? {} : value
}

function remove(shelf: Shelf, key: string): true {
  const [entry, ...members] = split(key)
  if (!entry) return true
  if (!members.length) {
    shelf.remove(entry)
    return true
  }
  const whole = shelf.read(entry)
  const holder = members.length === 1 ? whole : memberOf(whole, members[0]!)
  if (isRecord(holder)) {
    delete holder[members[members.length - 1]!]
    shelf.write(entry, whole)
  }
  return true
}

/** Kept on the phone. With `seconds`, a record reads back as {} once they have passed; a text never expires. */
export const setStorage = (key: string, value: unknown, seconds = 0) => set(onPhone, key, value, seconds)
export const getStorage = <T = unknown>(key: string): T | '' => (get(onPhone, key) ?? '') as T | ''
export const removeStorage = (key: string) => remove(onPhone, key)

/** The same for this run of the app only. */
export const setGlobalData = (key: string, value: unknown, seconds = 0) => set(inMemory, key, value, seconds)
export const getGlobalData = <T = unknown>(key: string): T | undefined => get(inMemory, key) as T | undefined
export const removeGlobalData = (key: string) => remove(inMemory, key)
