// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notices } from '@/common/utils/dialogs'
import type { CartStep } from '@/records/cart'
import { state, writeState } from '@/state'
import { changeCart, expectCart, holdCart, showCart } from './cart-queue'

/** Questions to the platform that wait for the test to answer them. */
let asked: { answer(num: number): void; refuse(text: string): void; hangUp(): void }[]

// Carts, their queues and the clock live in the module and outlast a test, so each test needs
// place names of its own.
beforeEach(() => {
  asked = []
  notices.toast = ''
  // Calls land in `asked` in the order they go out, so its length tells how many steps have left
  // their queues.
  vi.stubGlobal('fetch', () => {
    const reply = (errno: number, message: unknown) => new Response(JSON.stringify({ message: { errno, message } }))
    return new Promise((resolve, reject) =>
      asked.push({
        answer: (num) => resolve(reply(0, { cart: { num } })),
        refuse: (text) => resolve(reply(-1, text)),
        hangUp: () => reject(new TypeError('connection lost')),
      }),
    )
  })
})
afterEach(() => vi.unstubAllGlobals())

/**
 * A step passes several promises before the next one is sent. The timer lets those run first; a
 * single await would look too early.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5))
const shown = () => [state.v_cart.num, state.v_cart_disabled]
const plus = (place: string) =>
  changeCart(place, {
    url: 'tovmo/store/goods/cart',
    data: {} as CartStep,
    expect: (cart) => ({ ...cart, num: Number(cart.num ?? 0) + 1 }),
    cartIn: ({ cart }) => cart,
  })

test('steps count at once, go out one by one, and the platform has the last word', async () => {
  showCart('goods/1')
  void plus('goods/1')
  void plus('goods/1')
  void plus('goods/1')
  await settled()
  expect([shown(), asked.length]).toEqual([[3, 1], 1])

  // The answer of 1 becomes the new base, and with two steps waiting the cart still shows 3. The
  // refusal then drops the second step, which leaves 1 + 1 = 2.
  asked[0]!.answer(1)
  await settled()
  asked[1]!.refuse('库存不足')
  await settled()
  expect([shown(), notices.toast]).toEqual([[2, 1], '库存不足'])

  asked[2]!.answer(5)
  await settled()
  expect(shown()).toEqual([5, 0])

  void plus('goods/1')
  await settled()
  // A refusal without a reason gets the general text, and the cart falls back to the 5 told last.
  asked[3]!.refuse('')
  await settled()
  expect([shown(), notices.toast]).toEqual([[5, 0], '操作没有成功，请稍后再试'])
})

test('a lost step takes those behind it along, and checkout opens again', async () => {
  showCart('goods/2')
  const ends = [plus('goods/2'), plus('goods/2')]
  await settled()
  asked[0]!.hangUp()
  // The second step was still queued, so it ends with undefined and is never sent.
  expect((await Promise.all(ends)).map((message) => message?.errno)).toEqual(['offline', undefined])
  expect([shown(), asked.length]).toEqual([[undefined, 0], 1])

  void plus('goods/2')
  await settled()
  asked[1]!.answer(1)
  await settled()
  expect(shown()).toEqual([1, 0])
})

test('a cart that was asked for before a step is old after it', async () => {
  showCart('goods/3')
  const takeEarlier = expectCart()
  void plus('goods/3')
  await settled()
  const takeDuring = expectCart()
  asked[0]!.answer(1)
  await settled()
  // Nothing is waiting any more, so the clock alone turns both away: counted from here they were
  // asked for at 1 and 2, and the step was answered at 3.
  takeEarlier('goods/3', { num: 0 })
  takeDuring('goods/3', { num: 0 })
  expect(shown()).toEqual([1, 0])

  expectCart()('goods/3', { num: 4 })
  expect(shown()).toEqual([4, 0])
})

test('every store keeps its own cart: what hangs or is lost at one holds up no other', async () => {
  showCart('goods/4')
  void plus('goods/4')
  showCart('goods/5')
  expect(shown()).toEqual([undefined, 0])
  void plus('goods/5')
  void plus('goods/5')
  await settled()
  // Question 1 is the first step at goods/5 and question 0 the one at goods/4; the second step at
  // goods/5 follows as question 2.
  asked[1]!.answer(1)
  asked[0]!.hangUp()
  await settled()
  asked[2]!.answer(2)
  await settled()
  expect(shown()).toEqual([2, 0])

  void plus('goods/4')
  await settled()
  asked[3]!.answer(7)
  await settled()
  expect(shown()).toEqual([2, 0])
  showCart('goods/4')
  expect(shown()).toEqual([7, 0])
})

test('fees are for what was chosen when the cart was asked for', () => {
  showCart('goods/9')
  writeState('v_orderExtra.order_type', 2)
  const takeCart = expectCart()
  // The order type is read when expectCart is called, so this later switch must not reach feesFor.
  writeState('v_orderExtra.order_type', 1)
  takeCart('goods/9', { num: 1, delivery_price: 0 })
  expect(state.v_cart.feesFor).toBe(2)
})

test('a step waits until the right cart is open, or cannot be opened', async () => {
  showCart('goods/10')
  let fail = () => {}
  holdCart('goods/10', new Promise((_, reject) => (fail = () => reject(new Error('no answer')))))
  void plus('goods/10')
  await settled()
  expect([shown(), asked.length]).toEqual([[1, 1], 0])

  // The queue waits for the opening to settle, not to succeed, so a failure releases the step too.
  fail()
  await settled()
  expect(asked).toHaveLength(1)
})
