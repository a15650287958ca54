/*
 * Checks that queries, page options and links survive being written and read again, including text
 * that is encoded twice or not properly at all. The cases also fix which member wins when a name
 * occurs twice, and which names and addresses are turned away.
 */
import { expect, test } from 'vitest'
import { buildUrl, getUrlParam, parseOptions, parseUrl, toQuery, webAddress } from './urls'

test('what goes into a query comes out of it', () => {
  const typed = { keyword: 'A&sid=9 50% #1 12:00?', token: 'a+b=c', zero: 0, empty: '' }
  // The figure 0 returns as the text "0", because a query carries text only.
  expect(parseUrl(`/page?${toQuery(typed)}`)).toEqual({ ...typed, zero: '0' })
})

test.each([
  ['a scene, encoded once', { scene: 'sid%3A12%2Ftable_id%3A3' }, { sid: '12', table_id: '3' }],
  ['a scene, encoded twice', { scene: 'sid%253A12' }, { sid: '12' }],
  ['a scene with a stray "%"', { scene: 'sid:12/off:100%' }, { sid: '12', off: '100%' }],
  ['a scanned link', { q: 'https%3A%2F%2Fx.example%2F%3Fsid%3D5%26path%3Dx' }, { sid: '5' }],
  [
    'a scanned link that names a page of the app',
    { q: 'https%3A%2F%2Fx.example%2F%3Fi%3D2%23%2Fpages%2Fstore%2Fgoods%3Fsid%3D5' },
    { sid: '5' },
  ],
  ['a referral', { spread: 'ab' }, { inviteid: 'ab', code: 'ab' }],
  ['short names', { store: '9', diypage: '3' }, { sid: '9', id: '3' }],
])('options of %s', (_, options: Record<string, string>, expected) => {
  // parseOptions changes the record it is given, hence the copy. The scene or scanned link stays
  // among the options, so only the expected members are compared.
  expect(parseOptions({ ...options })).toMatchObject(expected)
})

test('links are completed without losing their own members', () => {
  // The path's own y=1 beats the given 2, and z is left out because 0 counts as empty.
  expect(buildUrl('/pages/x?y=1', { y: 2, z: 0, w: 3 })).toBe('/pages/x?y=1&w=3')
  expect(getUrlParam('x?istate=a+b%21', 'istate')).toBe('a b!')
  expect(getUrlParam('x?a=1', 'istate')).toBeNull()
  expect(parseUrl('x?__proto__=1&constructor=2')).toEqual({})
})

test('only what leads to a site is a web address', () => {
  const page = 'https://a.example/x?y=%26'
  // The plain address is tried before its decoded form, so its "%26" stays as it is.
  expect([page, encodeURIComponent(page)].map(webAddress)).toEqual([page, page])
  expect(['http://', 'javascript:alert(1)', 'java%73cript:alert(1)', '/x', ''].filter(webAddress)).toEqual([])
})
