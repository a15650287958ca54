// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'

const now = () => Math.trunc(Date.now() / 1000)

/** The state as a new start of the app finds it. */
async function start(lifeData?: object) {
  localStorage.clear()
  if (lifeData) localStorage.setItem('lifeData', JSON.stringify(lifeData))
  // The state is built when its module is first imported. Without this reset the import below
  // would return the same object, with the writes of earlier tests still in it.
  vi.resetModules()
  const store = await import('./state')
  store.restoreState()
  return store
}

beforeEach(() => localStorage.clear())

test('a restart keeps the bar and the way of ordering, and drops a place that has expired', async () => {
  const { state } = await start({
    v_locationInfo: { location_x: 30.1, expire: now() - 60 },
    v_menufooter: { status: 1, list: [] },
    v_omode: 3,
    v_theme: { themecolor: 'green' },
  })
  expect(state.v_locationInfo).toEqual({})
  expect(state.v_menufooter.status).toBe(1)
  expect(state.v_omode).toBe(3)
  // The theme is stored but is not among the restored names, so green gives way to the initial
  // red.
  expect(state.v_theme).toEqual({ themecolor: 'red' })
})

test('a new place raises the flag and lives for its time, also when it is written back', async () => {
  const { state, writeState, getStateValue } = await start()
  writeState('v_locationInfo', { location_x: 30.1, last_location_x: 30.2, expire: 600 })
  // 30.2 and 30.1 differ, and that raises the flag.
  expect(state.v_locationChange).toBe(1)
  const { expire } = state.v_locationInfo
  // 600 is below 1e9, so it is taken as seconds to live and becomes now + 600; the ten seconds
  // less allow for a slow run.
  expect(expire).toBeGreaterThan(now() + 590)
  // The copied `expire` is a time by now, far above 1e9, and must not be added to the clock again.
  writeState('v_locationInfo', { ...state.v_locationInfo, is_handle: 1 })
  expect(state.v_locationInfo.expire).toBe(expire)
  expect(JSON.parse(localStorage.getItem('lifeData')!)).toMatchObject({ v_locationInfo: { is_handle: 1, expire } })
  expect(getStateValue('v_locationInfo.address')).toBe('')
})

test('a member can be written before its record exists, and never outside the state', async () => {
  const { state, writeState } = await start()
  writeState('v_reserveExtra.table.day', 'today')
  expect(state.v_reserveExtra).toEqual({ table: { day: 'today' } })
  writeState('v_orderExtra.__proto__.broken', 1)
  // Had the write walked through `__proto__`, every plain object would now have `broken`.
  expect('broken' in {}).toBe(false)
})
