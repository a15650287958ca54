// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { askAhead, send } from './line'
import { setStorage } from './storage'

const url = 'tovmo/home/index/index'
const fetched = vi.fn(() => Promise.resolve(new Response(JSON.stringify({ message: { errno: 0, message: '' } }))))

beforeEach(() => {
  localStorage.clear()
  fetched.mockClear()
  vi.stubGlobal('fetch', fetched)
})

// The two calls name their members in different orders, yet share one answer, since `nameOf` sorts
// them. `send` takes the answer out of the map, so the second one fetches again.
test('an answer that was asked for ahead serves the same question once, and nobody else', async () => {
  void askAhead({ url, method: 'get', data: { lat: 30, code: '0' } })
  await send({ url, method: 'get', data: { code: '0', lat: 30 } })
  expect(fetched).toHaveBeenCalledTimes(1)
  await send({ url, method: 'get', data: { code: '0', lat: 30 } })
  expect(fetched).toHaveBeenCalledTimes(2)

  void askAhead({ url, method: 'get', data: {} })
  // The token is part of the name, so the answer fetched under the old one is not found: two
  // fetches more, four in all.
  setStorage('userInfo', { member: { token: 'another' } })
  await send({ url, method: 'get', data: {} })
  expect(fetched).toHaveBeenCalledTimes(4)
})

test('a call that nothing ends is given up', async () => {
  vi.useFakeTimers()
  // As phones do it: the signal is not heard.
  vi.stubGlobal('fetch', () => new Promise(() => undefined))
  const answer = send({ url, data: { id: 7 } })
  // Exactly the limit of `withinAMinute`: its own rejection ends the wait, and `transfer` turns
  // that into the offline refusal.
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  expect((await answer).message.errno).toBe('offline')
})
