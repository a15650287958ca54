/*
 * Exercises the cashier's pay route and the provider's notice together, using a made-up kind of
 * order, "test", whose bills live in a table here. Before each test the bills are new and the
 * member's balance is back at 1000 cents, while the member and the session stay the same
 * throughout. A payment goes in through `pay`. When a provider is involved, what `pay` answers is
 * handed to `tell`, which plays the provider's part.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { PayOrder } from '../../src/records/payment'
import { call } from '../desk/caller'
import { enrol, merge, removeMember, type Member } from '../people/members'
import { answer } from '../platform'
import { profileOf } from '../people/session'
import { payable, type Bill } from './payables'

/**
 * Chosen to lie between the bills: 1000 cents cover `small` at 600 but not `own` at 1950.
 */
const member = enrol({ balance: 1000 })
const session = { istate: profileOf(member).token }
const bill = (change: Partial<Bill> = {}): Bill => ({
  amount: 1950,
  state: 'open',
  memberId: member.id,
  title: '老巷子牛肉粉',
  ...change,
})

let bills: Record<string, Bill>
/**
 * Leaves the bill paid, as `Payable.settle` must. Without that, a second payment would find the
 * bill open and be settled again.
 */
const settled = vi.fn((id: string) => void (bills[id]!.state = 'paid'))
// `find` reads `bills` when it is called, so one registration serves all tests although the table
// is replaced before each.
payable('test', { find: (id) => bills[id], settle: settled })

beforeEach(() => {
  settled.mockClear()
  member.balance = 1000
  bills = {
    own: bill(),
    small: bill({ amount: 600 }),
    free: bill({ amount: 0 }),
    foreign: bill({ memberId: 'somebody' }),
    closed: bill({ state: 'closed' }),
    paid: bill({ state: 'paid' }),
  }
})

const pay = (id: string, pay_type: string) =>
  call<Record<string, string>>('POST system/paycenter/pay', { id, order_type: 'test', pay_type }, { session })

async function tell(notice: Record<string, string>) {
  const body = new URLSearchParams(notice).toString()
  return (await answer({ method: 'POST', url: '/demo/payment-notice', body })).text()
}

// A stranger's order and a missing one get the same text, so the answer does not tell that the
// order exists. `toString` stands for names that every plain object inherits: it must not pass as
// a way to pay.
test.each([
  ['foreign', 'wechat', '订单不存在'],
  ['missing', 'wechat', '订单不存在'],
  ['closed', 'credit', '订单已关闭，无法支付'],
  ['paid', 'credit', '订单已支付，请勿重复支付'],
  ['own', 'credit', '余额不足，请换一种支付方式'],
  ['own', 'toString', '暂不支持这种支付方式'],
])('refuses to pay the %s order by %s', async (id, way, text) => {
  expect((await pay(id, way)).message).toMatchObject({ errno: -1, message: text })
  expect(settled).not.toHaveBeenCalled()
})

// The second request finds the bill paid and is refused before the balance is touched: 1000 - 600
// = 400, not -200.
test('pays from the balance once, however often it is asked', async () => {
  await Promise.all([pay('small', 'credit'), pay('small', 'credit')])
  expect(settled).toHaveBeenCalledOnce()
  expect(member.balance).toBe(400)
})

// The answer names `credit` although `wechat` was asked for, because a sum of 0 never goes to a
// provider.
test('an order that costs nothing is paid at once', async () => {
  expect((await pay('free', 'wechat')).message).toMatchObject({ errno: 0, pay_type: 'credit' })
  expect(bills.free!.state).toBe('paid')
})

test("a provider's payment counts when the provider says so, and once", async () => {
  const { prepayid, paySign } = (await pay('own', 'wechat')).message.message
  expect(settled).not.toHaveBeenCalled()
  // A wrong signature is turned down before the trade is dropped, so the genuine notice after it
  // still counts.
  expect(await tell({ prepayid: prepayid!, sign: 'forged' })).toBe('FAIL')
  expect(await tell({ prepayid: prepayid!, sign: paySign! })).toBe('SUCCESS')
  expect(await tell({ prepayid: prepayid!, sign: paySign! })).toBe('FAIL')
  expect(settled).toHaveBeenCalledOnce()
})

test('of two payments for one order only the first counts; the money of the other is on the account', async () => {
  // Both are prepared while the bill is still open, each under a number of its own.
  const [first, second] = [await pay('own', 'alipay'), await pay('own', 'alipay')]
  const notices = [first, second].map(({ message }) =>
    Object.fromEntries(new URLSearchParams(message.message.orderInfo)),
  )
  // The second notice succeeds too, since its money did arrive. The order is already paid, so the
  // 1950 cents go to the balance.
  expect([await tell(notices[0]!), await tell(notices[1]!)]).toEqual(['SUCCESS', 'SUCCESS'])
  expect(settled).toHaveBeenCalledOnce()
  expect(member.balance).toBe(1000 + 1950)
})

test('a payment counts for the sum that was seen, and for no other', async () => {
  const { prepayid, paySign } = (await pay('own', 'wechat')).message.message
  bills.own!.amount = 700
  expect(await tell({ prepayid: prepayid!, sign: paySign! })).toBe('SUCCESS')
  expect(settled).not.toHaveBeenCalled()
  expect(member.balance).toBe(1000 + 1950)

  // The balance is 2950 by now and would cover the 700, so only the outdated price of 19.50 can be
  // the reason for the refusal.
  const seen = { id: 'own', order_type: 'test', pay_type: 'credit', final_fee: '19.50' }
  const { message } = await call('POST system/paycenter/pay', seen, { session })
  expect(message).toMatchObject({ errno: -1, message: '订单金额已变为￥7.00，请核对后再次支付' })
  expect(settled).not.toHaveBeenCalled()
})

test('money for an account that has become part of another one reaches that one; for a deleted one it is not taken', async () => {
  const pending = async (payer: Member) => {
    bills.own = bill({ memberId: payer.id })
    const as = { istate: profileOf(payer).token }
    const wish = { id: 'own', order_type: 'test', pay_type: 'wechat' }
    const { prepayid, paySign } = (await call<PayOrder>('POST system/paycenter/pay', wish, { session: as })).message
      .message
    return { prepayid: prepayid!, sign: paySign! }
  }
  const [old, left] = [enrol({ balance: 300 }), enrol()]
  const notice = await pending(old)
  merge(old, member)
  expect(await tell(notice)).toBe('SUCCESS')
  // The bill still names the old account, so the payment cannot settle it for the merged one and
  // is credited instead: 1000 + 300 + 1950 = 3250.
  expect(member.balance).toBe(1000 + 300 + 1950)

  const late = await pending(left)
  removeMember(left)
  expect(await tell(late)).toBe('FAIL')
  expect(settled).not.toHaveBeenCalled()
})
