/*
 * Runs giveAddress for each kind of form and checks both effects: id 9 in the right draft, and the
 * page and query that are returned to.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { returnTo } from '@/common/utils/navigation'
import { resetDrafts, state } from '@/state'
import { addressPurpose, giveAddress } from './address-purpose'

// With this mock returnTo only records its calls, and no page is opened.
vi.mock('@/common/utils/navigation', () => ({ returnTo: vi.fn() }))
// Drafts are shared state: without the reset, a 9 left by an earlier row could satisfy a later
// one.
beforeEach(resetDrafts)

/**
 * Serves as query and as expected query: the row adds id 0, which must be gone on return.
 */
const checkout = { sid: 12, is_pindan: 1, pindan_id: 7 }
const errand = { channel: 'errander', erranderId: 3 }

it.each<[string, object, object, string, object]>([
  [
    'checkout',
    { ...checkout, id: 0 },
    { v_orderExtra: { sid: 12, address_id: 9 } },
    '/core/pages/order/create',
    checkout,
  ],
  [
    'where an errand ends',
    { ...errand, input: 'accept' },
    { v_erranderExtra: { acceptaddress_id: 9 } },
    '/plugin/pages/paotui/diy',
    { id: 3 },
  ],
  [
    'where it begins, on a decorated page',
    { ...errand, input: 'buy', version: 2 },
    { v_erranderExtra: { buyaddress_id: 9 } },
    '/plugin/pages/paotui/idiy',
    { id: 3 },
  ],
  [
    "a merchant's rider, whatever the end is called",
    { ...errand, input: 'accept', mode: 'take' },
    { v_erranderStoreExtra: { buyaddress_id: 9 } },
    '/plugin/pages/paotui/store/order/diy',
    { id: 3, mode: 'take', order_id: 0 },
  ],
  [
    "a merchant's customer",
    { ...errand, input: 'buy', mode: 'send', sid: 5 },
    { v_erranderStoreExtra: { acceptaddress_id: 9 }, v_erranderStoreSceneMode: 'send' },
    '/plugin/pages/paotui/store/order/diy',
    { id: 3, mode: 'send', sid: 5, order_id: 0 },
  ],
])('hands an address to %s', (_, query, drafts, path, told) => {
  // Options hold every default, the query only what was passed: the rider's row has no sid and
  // expects none, although options.sid is 0.
  giveAddress({ options: { ...addressPurpose, ...query }, query: { ...query } }, 9)
  expect(state).toMatchObject(drafts)
  expect(returnTo).toHaveBeenCalledWith(path, told)
})
