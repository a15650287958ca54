// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { createApp, effectScope } from 'vue'
import { createPage, pageKey } from '@/page-stack/page'
import { state, writeState } from '@/state'
import { endReserveDraft, keepReserveDraft } from './reserve-draft'

/**
 * Stands in for a page's setup: the draft is kept within a scope and an app that provides the
 * page, and then the page is told that it is shown.
 */
function open(sid: number) {
  const page = createPage('core/pages/reserve/create', {}, `/core/pages/reserve/create?sid=${sid}`)
  const app = createApp({})
  app.provide(pageKey, page)
  effectScope().run(() => app.runWithContext(() => keepReserveDraft(sid)))
  page.tell('show')
  return page
}

test('a reservation takes nothing along from another store, and goes on where it was left', () => {
  const first = open(1)
  writeState('v_reserveExtra', { ...state.v_reserveExtra, note: '靠窗', reserve_type: 'order' })
  first.tell('hide')
  const second = open(2)
  // Neither the note nor the kind chosen at store 1 comes along.
  expect(state.v_reserveExtra).toEqual({ sid: 2 })
  writeState('v_reserveExtra.note', '生日')

  second.tell('unload')
  first.tell('show')
  // Unloading the second page and showing the first brings back the draft of store 1.
  expect(state.v_reserveExtra).toMatchObject({ sid: 1, note: '靠窗' })
  // The note of store 2 can still be had after its page is gone, and ending that draft leaves the
  // one in the state alone.
  expect(endReserveDraft(2)).toBe('生日')
  expect(state.v_reserveExtra).toMatchObject({ sid: 1, note: '靠窗' })
  expect(endReserveDraft(1)).toBe('靠窗')
  // Ending the draft that is in the state empties the state too.
  expect(state.v_reserveExtra).toEqual({})
  open(2)
  // An ended draft does not return when its store is opened again.
  expect(state.v_reserveExtra).toEqual({ sid: 2 })
})
