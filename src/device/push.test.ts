/*
 * Checks that payloadOf finds the same path and resource in each wrapping, as record or JSON text.
 */
import { expect, it } from 'vitest'
import { payloadOf } from './push'

const payload = { path: '/pages/order/index', resource: 'https://town.test/ring.mp3' }

it.each([
  ['iOS', { aps: { alert: '骑手已取餐', payload } }],
  ['iOS, as text', { aps: { payload: JSON.stringify(payload) } }],
  ['iOS without a wrapping', { aps: { alert: '骑手已取餐' }, ...payload }],
  ['Android', { extras: JSON.stringify(payload) }],
  ['a browser', JSON.stringify(payload)],
])('reads a message from %s', (_, data) => expect(payloadOf(data)).toEqual(payload))

// toEqual ignores undefined members, so the last case passes although both keys exist in the
// result.
it.each([[undefined], ['not JSON'], [{ path: { toString: 'x' }, resource: 1 }]])('finds nothing in %o', (data) =>
  expect(payloadOf(data)).toEqual({}),
)
