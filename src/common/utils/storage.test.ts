// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getGlobalData, getStorage, removeStorage, setGlobalData, setStorage } from './storage'

beforeEach(() => {
  // Clears the phone's entries only; what the module holds in memory outlives a test, so tests
  // that fill it must remove it themselves.
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

test('a record is forgotten when its time is over, a text is not', () => {
  vi.setSystemTime(1000_700)
  const notice = { notice: 1 }
  setStorage('storeNotice5', notice, 300)
  setStorage('word', 'kept', 300)
  // The expiry is written into the caller's own record, in whole seconds: 1000.7 is cut to 1000,
  // and 300 more make 1300.
  expect(notice).toEqual({ notice: 1, expire: 1300 })
  // Exactly 1300 seconds is not yet over, because the comparison is strict; 1300.2 is.
  vi.setSystemTime(1300_000)
  expect(getStorage('storeNotice5')).toMatchObject({ notice: 1 })
  vi.setSystemTime(1300_200)
  expect(getStorage('storeNotice5')).toEqual({})
  expect(getStorage('word')).toBe('kept')
})

test('dotted keys address members of an entry', () => {
  setStorage('a.b', 5)
  setStorage('a.c.d', 1)
  expect(getStorage('a')).toEqual({ b: 5, c: { d: 1 } })
  // A missing member reads as an empty text, and so does a key of four names, since split accepts
  // three at most.
  expect([getStorage('a.b'), getStorage('a.c.d'), getStorage('x.b'), getStorage('a.b.c.d')]).toEqual([5, 1, '', ''])
  removeStorage('a.b')
  expect(getStorage('a')).toEqual({ c: { d: 1 } })
  setGlobalData('a.b', 7)
  // Unlike getStorage, the getter for memory passes undefined through.
  expect([getGlobalData('a.b'), getGlobalData('none')]).toEqual([7, undefined])
})

test('no key reaches what all records share', () => {
  setStorage('x.__proto__.toString', 1)
  setGlobalData('x.constructor.prototype', 1)
  expect(typeof {}.toString).toBe('function')
})

test('what a full storage does not take lasts for this run, and nothing older returns with the next', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  // Stands for what an earlier run left on the phone.
  const phone = new Map([['userInfo', '{"member":{"token":"somebody else"}}']])
  vi.stubGlobal('localStorage', {
    getItem: (name: string) => phone.get(name) ?? null,
    removeItem: (name: string) => phone.delete(name),
    setItem() {
      throw new DOMException('full', 'QuotaExceededError')
    },
  })
  setStorage('userInfo', { member: { token: 'mine' } })
  // The new sign-in is read from memory, while the older entry is gone from the phone. Had it
  // stayed, the next start would have signed in somebody else.
  expect([getStorage('userInfo.member.token'), phone.size]).toEqual(['mine', 0])
  // Must also drop the copy in memory, which reading prefers to the phone's.
  removeStorage('userInfo')
  expect(getStorage('userInfo')).toBe('')
  vi.unstubAllGlobals()
})

test('where a browser forbids to keep anything, entries last for this run', () => {
  const deny = () => {
    throw new DOMException('denied', 'SecurityError')
  }
  // Two ways to forbid: touching localStorage throws, or it can be had but its methods throw. The
  // trial read in storage() catches both.
  for (const look of [deny, () => ({ getItem: deny, setItem: deny, removeItem: deny }) as unknown as Storage]) {
    const forbidden = vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(look)
    setStorage('userInfo', { member: { token: 'mine' } })
    expect(getStorage('userInfo.member.token')).toBe('mine')
    removeStorage('userInfo')
    expect(getStorage('userInfo')).toBe('')
    forbidden.mockRestore()
  }
})
