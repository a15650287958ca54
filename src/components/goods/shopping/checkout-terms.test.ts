/*
 * Checks what the checkout button says and does, the amounts behind it, and the text that replaces
 * the cart when the store takes no order. Each case names only what differs from a delivery with
 * an empty cart at an open store, and `terms` fills in the rest.
 */
import { expect, test } from 'vitest'
import { newOrderExtra } from '@/records/drafts'
import type { StoreInfo } from '@/records/store'
import { checkoutButton, closedText, missingAmount, missingText, totalOf, type CheckoutTerms } from './checkout-terms'

/**
 * `store` and `order` may be given in part, because `terms` merges them field by field; other
 * members replace their default whole.
 */
type Changes = Partial<Omit<CheckoutTerms, 'store' | 'order'>> & {
  store?: Partial<StoreInfo>
  order?: Partial<CheckoutTerms['order']>
}
/**
 * The cast lets a few store fields stand for a full record. The minimum is 20 for a delivery and
 * 10 for a pick-up, but the latter counts only once `ziti_limit_price` is on.
 */
const terms = ({ store, order, ...others }: Changes): CheckoutTerms => ({
  store: { is_rest: 0, is_meal: 1, send_price: '20', ziti_send_price: 10, ziti_limit_price: 0, ...store } as StoreInfo,
  cart: {},
  omode: 1,
  order: { ...newOrderExtra(), ...order },
  table: { category: {} },
  tableCategory: {},
  pindanId: 0,
  ...others,
})
const pickup = { order_type: 2, ziti_type: 1 }
const cart = (price: number, box_price = 0, others = {}) => ({ num: 1, price, box_price, ...others })

// Boxes count for a delivery, 20 - (15 + 2) = 3.00, but not for a reservation, 100 - 40 = 60.00.
// An empty cart shows the minimum as the store wrote it, without decimals. The order of checks
// matters, too: a group order passes before the minimum is looked at, while at a table the empty
// cart is noticed first.
test.each<[string, string, string | undefined, Changes]>([
  ['an empty cart tells the minimum', '￥20起送', undefined, {}],
  ['boxes count towards it', '差￥3.00起送', undefined, { cart: cart(15, 2) }],
  ['reached', '去结算', 'submit', { cart: cart(18, 2) }],
  ['pick-up needs none', '去结算', 'submit', { cart: cart(1), order: pickup }],
  ['unless the store says so', '差￥9.00', undefined, { cart: cart(1), order: pickup, store: { ziti_limit_price: 1 } }],
  [
    'a bargain lifts it',
    '去结算',
    'submit',
    { cart: cart(1, 0, { bargain_use_limit: 1 }), store: { bargain_not_limit_send_price: 1 } },
  ],
  ['nothing that is delivered alone', '单点不送', undefined, { cart: cart(30, 0, { is_single: 1 }) }],
  ['a part of a group order may be empty', '选好了', 'groupOrder', { pindanId: '8' }],
  ['a reservation without minimum needs no dishes', '去结算', 'submit', { omode: 4 }],
  [
    'a reservation has a minimum for its table',
    '还差￥60.00',
    undefined,
    { omode: 4, cart: cart(40, 5), tableCategory: { limit_price: 100 } },
  ],
  ['which a pick-up lifts, too', '去结算', 'submit', { omode: 4, order: pickup, tableCategory: { limit_price: 100 } }],
  ['a table has none', '去结算', 'submit', { omode: 3, cart: cart(1) }],
  ['but wants dishes', '未点菜', undefined, { omode: 3, pindanId: 8 }],
  ['more for an open table', '加菜', 'addDishes', { omode: 3, cart: cart(1), table: { category: {}, jiacai_id: 5 } }],
])('%s: "%s"', (_, text, action, changes) => {
  // `toEqual` ignores keys that are undefined, so a row without an action also matches a button
  // that has no such key.
  expect(checkoutButton(terms(changes))).toEqual({ text, action })
})

test('the tip of the cart sheet and the total follow the way to order', () => {
  const takeaway = terms({ cart: cart(15, 2) })
  expect([missingAmount(takeaway), missingText(takeaway), totalOf(takeaway)]).toEqual(['3.00', '起送', '17.00'])
  expect([totalOf({ ...takeaway, omode: 3 }), missingText(terms({ order: pickup }))]).toEqual(['15.00', ''])
})

// A closed store comes first, whatever the way to order; the other texts need `omode` 3. A table
// with status 2 is refused unless `jiacai_id` is above 0.
test.each<[string, Changes]>([
  ['本店已打烊, 欢迎下次光临', { store: { is_rest: '1' } }],
  ['', { store: { is_meal: 0 } }],
  ['店内点餐暂未开启', { omode: 3, store: { is_meal: 0 } }],
  ['桌台不存在', { omode: 3 }],
  ['此桌已开台', { omode: 3, table: { category: {}, id: 4, status: 2 } }],
  ['', { omode: 3, table: { category: {}, id: 4, status: 2, jiacai_id: 9 } }],
])('instead of the cart: "%s"', (text, changes) => {
  expect(closedText(terms(changes))).toBe(text)
})
