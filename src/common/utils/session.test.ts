// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { state, writeState } from '@/state'
import { keepNotes } from '../kept-notes'
import { signIn, signOut } from './session'
import { setStorage } from './storage'

const code = '门禁码4711'
/**
 * Looks in the shared state and in localStorage at once, since the writers below leave their text
 * in one or the other.
 */
const isLeft = () => JSON.stringify([state, { ...localStorage }]).includes(code)

test('what a member has written goes with them, what a guest has written stays', () => {
  const write = {
    'a note to a store': () => keepNotes([code]),
    'a search for orders': () => setStorage('orderSearchHistory', [code]),
    'a search in a store': () => setStorage('isearchHistory.goods.14', [code]),
    'a reservation': () => writeState('v_reserveExtra', { note: code }),
    'an errand': () => writeState('v_erranderExtra.note', code),
    'an address to deliver to': () => writeState('v_locationInfo', { address: code, is_handle: 1 }),
  }
  for (const [what, leave] of Object.entries(write)) {
    leave()
    // No token is stored yet, so forgetMember returns early and the guest's text survives. The
    // sign-out below finds the token and clears it, which also leaves the next round starting as a
    // guest.
    signIn({ token: 'one' })
    expect(isLeft(), what).toBe(true)
    signOut()
    expect(isLeft(), what).toBe(false)
  }
})
