// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { createApp, defineComponent, effectScope, h } from 'vue'
import { signIn, signOut } from '@/common/utils/session'
import { createPage, pageKey } from '@/page-stack/page'
import { newOrderExtra, type OrderKind } from '@/records/drafts'
import { state, writeState } from '@/state'
import { changeOrderDraft, draftToConfirm, endDraft, keepOrderDraft, keepWhileCovered } from './order-draft'

/** The page of a store; only a menu says how the order is to be collected. */
function openStore(sid: string, ziti_type?: number | string) {
  // The page is provided under `pageKey`, so the hooks of `keepOrderDraft` belong to this menu and
  // run when a test tells it to hide or show.
  const menu = createPage('core/pages/store/goods', { sid }, '')
  const view = defineComponent(() => {
    keepOrderDraft(() => sid, ziti_type)
    return () => h('div')
  })
  createApp(view).provide(pageKey, menu).mount(document.createElement('div'))
  menu.tell('show')
  return menu
}

/**
 * No component is mounted: the app's context lets `keepWhileCovered` find its page. It copies the
 * draft at once, so a test has to write the draft before it calls this.
 */
function openConfirmation(sid: number, kind: OrderKind) {
  const page = createPage('core/pages/order/create', {}, `/core/pages/order/create?sid=${sid}`)
  const app = createApp({})
  app.provide(pageKey, page)
  effectScope().run(() => app.runWithContext(() => keepWhileCovered(sid, kind)))
  page.tell('show')
  return page
}

test('a store goes on with its own draft, and another one starts afresh', () => {
  writeState('v_orderExtra', { ...state.v_orderExtra, sid: 1, note: '少辣', fixedtime: { key: 3 } })
  // The draft in the state is of store 1 already, so `take` leaves it alone and the link's terms
  // are merged into it: '1' gives order_type 2.
  const first = openStore('1', '1')
  expect(state.v_orderExtra).toMatchObject({ note: '少辣', order_type: 2, ziti_type: '1' })

  first.tell('hide')
  openStore('2')
  expect(state.v_orderExtra).toMatchObject({ sid: '2', fixedtime: { key: 3 }, order_type: 1 })
  // The terms of collecting at this store are still to be agreed to.
  expect([state.v_orderExtra.note, state.v_orderExtra.instoreAgreementStatus]).toEqual([undefined, undefined])

  // The state now holds sid 2, so the copy made when store 1 was hidden is put back.
  first.tell('show')
  expect(state.v_orderExtra).toMatchObject({ note: '少辣', order_type: 2 })
  // The store's other pages say nothing of how the order is to be collected.
  openStore('1')
  expect(state.v_orderExtra).toMatchObject({ note: '少辣', order_type: 2 })
  // An explicit 0 differs from leaving the argument out: the terms are written again, and
  // order_type goes from 2 to 1.
  openStore('1', 0)
  expect(state.v_orderExtra).toMatchObject({ note: '少辣', order_type: 1 })
})

test('who signs out and in again above a menu still has a way to order there', () => {
  signIn({ token: 'one' })
  const menu = openStore('6', 1)
  writeState('v_orderExtra.note', '门禁码4711')
  menu.tell('hide')
  signOut()
  signIn({ token: 'two' })
  // With sid 7 in the state, the menu of store 6 must look for its own draft. That one was written
  // under token 'one' and is refused under 'two'. The new draft still has order_type 2, because
  // the terms were fixed when the menu opened.
  openStore('7')
  menu.tell('show')
  expect(state.v_orderExtra).toMatchObject({ sid: '6', order_type: 2 })
  expect(state.v_orderExtra.note).toBeUndefined()
  signOut()
})

test('after the order is placed the next one starts afresh', () => {
  const menu = openStore('3')
  writeState('v_orderExtra.note', '多加葱')
  menu.tell('hide')
  // The hidden menu still has a copy with the note. `take` restores a copy only if the draft in
  // the state has a sid, so the note stays away.
  writeState('v_orderExtra', newOrderExtra())
  menu.tell('show')
  expect(state.v_orderExtra.sid).toBe('3')
  expect(state.v_orderExtra.note).toBeUndefined()
})

test('an order is confirmed with the draft of its store, and with nothing of another one', () => {
  openStore('4')
  writeState('v_orderExtra', { ...state.v_orderExtra, note: '少辣', coupon_id: 7, fixedtime: { key: 3 } })
  expect(draftToConfirm(4)).toMatchObject({ note: '少辣', coupon_id: 7, credit1pay: { index: -1 } })
  // `draftToConfirm` leaves the state as it is, so store 5 is compared with the draft of store 4:
  // the note and the coupon are dropped, the meal time is taken over.
  expect(draftToConfirm(5)).toEqual({
    sid: 5,
    yinsihao_status: 0,
    invoiceTitle: '',
    person_num: 1,
    fixedtime: { key: 3 },
    phf_sync: 1,
    instoreAgreementStatus: 1,
    credit1pay: { index: -1, diy_credit1: '' },
  })
})

test('a group meal says nothing of what is collected at the same store, whether it is ordered or not', () => {
  const menu = openStore('8', 1)
  changeOrderDraft({ note: '少辣', fixedtime: { key: 3 } })
  menu.tell('hide')
  openConfirmation(8, 'groupMeal')
  writeState('v_orderExtra', { ...draftToConfirm(8), order_type: 1, note: '多给叉子' })
  expect(state.v_orderExtra.fixedtime).toEqual({ key: 3 })

  menu.tell('show')
  const collected = { sid: '8', order_type: 2, note: '少辣' }
  expect(state.v_orderExtra).toMatchObject(collected)
  // The answer to the group meal comes when the customer is back on the menu.
  expect(endDraft('groupMeal')).toBe('多给叉子')
  // `endDraft` turns to the group meal, empties its draft and turns back, so the takeaway draft on
  // top is the same before and after.
  expect(state.v_orderExtra).toMatchObject(collected)
})

test('an order that other pages have covered goes on as it was left, but not for the next member', () => {
  signIn({ token: 'one' })
  writeState('v_orderExtra', { sid: 1, note: '门禁码4711' })
  const handle = openConfirmation(1, 'takeaway')

  handle.tell('hide')
  writeState('v_orderExtra', { sid: 2 })
  handle.tell('show')
  expect(state.v_orderExtra).toMatchObject({ sid: 1, note: '门禁码4711' })
  changeOrderDraft({ note: '少辣' })

  handle.tell('hide')
  signOut()
  // The copy was made under token 'one', so after signing out it is refused and a bare draft for
  // store 1 is the fallback.
  handle.tell('show')
  expect(state.v_orderExtra.sid).toBe(1)
  expect(state.v_orderExtra.note).toBeUndefined()
})
