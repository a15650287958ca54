// @vitest-environment happy-dom
import { createApp, effectScope } from 'vue'
import { expect, test } from 'vitest'
import { signIn, signOut } from '@/common/utils/session'
import { createPage, pageKey } from '@/page-stack/page'
import { state, writeState } from '@/state'
import { changeOrderDraft, keepWhileCovered } from './order-draft'

test('an order that other pages have covered goes on as it was left, but not for the next member', () => {
  signIn({ token: 'one' })
  writeState('v_orderExtra', { sid: 1, note: '门禁码4711' })
  const handle = createPage('core/pages/order/create', {}, '/core/pages/order/create?sid=1')
  const app = createApp({})
  app.provide(pageKey, handle)
  effectScope().run(() => app.runWithContext(() => keepWhileCovered(1)))
  handle.tell('show')

  handle.tell('hide')
  writeState('v_orderExtra', { sid: 2 })
  handle.tell('show')
  expect(state.v_orderExtra).toMatchObject({ sid: 1, note: '门禁码4711' })
  changeOrderDraft({ note: '少辣' })

  handle.tell('hide')
  signOut()
  handle.tell('show')
  expect(state.v_orderExtra.sid).toBe(1)
  expect(state.v_orderExtra.note).toBeUndefined()
})
