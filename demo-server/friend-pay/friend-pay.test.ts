/*
 * Plays a shared payment with a customer and two friends, from the request to the provider's
 * notice. A friend first pledges an amount, then opens the payment for that pledge, and only the
 * notice makes it count. Keeping these steps apart lets the tests hold two open sheets for the
 * same rest. The clock is set anew before each test, as unpaid orders run out of time.
 */
import { addMinutes } from 'date-fns'
import { beforeEach, expect, it, vi } from 'vitest'
import type { FriendPayProgress } from '../../src/records/friend-pay'
import type { PayOrder } from '../../src/records/payment'
import { call } from '../desk/caller'
import { morning } from '../desk/morning.fixture'
import { enrolTester } from '../desk/tester'
import type { Order } from '../orders/orders'
import { orderFor } from '../orders/ready-made'
import { answer } from '../platform'

type Tester = ReturnType<typeof enrolTester>

let owner: Tester
let friend: Tester
let other: Tester
let order: Order
let pid: string
beforeEach(async () => {
  vi.setSystemTime(morning)
  owner = enrolTester({ nickname: '林小满' })
  friend = enrolTester({ nickname: '小云' })
  other = enrolTester({ nickname: '陈先生' })
  // No way of paying is given, so the order is still unpaid when friends are asked.
  order = orderFor({ memberId: owner.member.id, way: '' })
  const { wheel_url } = await ask<PayOrder>(owner, 'POST system/paycenter/pay', {
    id: order.id,
    order_type: 'takeout',
    pay_type: 'peerpay',
  })
  // The reply leads to a page such as /core/pages/public/peerpay/index?pid=5000000000, and what
  // follows pid= is the id of the request.
  pid = wheel_url!.split('pid=')[1]!
})

/**
 * Keeps the envelope, so that errno can be checked; ask below takes only the payload out of it.
 */
const reply = async <Payload>({ profile }: Tester, route: `${'GET' | 'POST'} ${string}`, data: object) =>
  (await call<Payload>(route, { ...data }, { session: { istate: profile.token } })).message
const ask = async <Payload>(...wish: Parameters<typeof reply>) => (await reply<Payload>(...wish)).message
const look = (as: Tester) => ask<FriendPayProgress>(as, 'GET system/paycenter/peerpay/paylist', { id: pid })
/**
 * Takes yuan, as the page sends them, while the order counts in cents.
 */
const pledge = (as: Tester, yuan: number, note = '') =>
  reply<{ id: number }>(as, 'POST system/paycenter/peerpay/payment', { id: pid, val: yuan, note })

/** Up to the provider's sheet. */
async function prepare(as: Tester, yuan: number, note?: string) {
  // The id is that of the pledge, not of the order or the request, and goes with the order_type
  // peerpay.
  const { id } = (await pledge(as, yuan, note)).message
  const { prepayid, paySign } = await ask<PayOrder>(as, 'POST system/paycenter/pay', { id, order_type: 'peerpay' })
  return new URLSearchParams({ prepayid: prepayid!, sign: paySign! }).toString()
}
const pay = async (notice: string) =>
  (await answer({ method: 'POST', url: '/demo/payment-notice', body: notice })).text()

/**
 * A function, because order is only assigned before each test.
 */
const total = () => order.price.final / 100

it('friends pay parts, never more than is missing, and the order is paid with the last one', async () => {
  expect(await look(friend)).toMatchObject({ is_same_person: 0, differ: '0.00', percent: 0, payinfos: [] })
  await pay(await prepare(friend, 10, '生日快乐'))
  expect(order.payment).toBeUndefined()

  const rest = total() - 10
  // One cent more than is missing is refused already at the pledge.
  expect(await pledge(other, rest + 0.01)).toMatchObject({ errno: -1 })
  // Both have the sheet open for all that is missing: only one of them pays.
  const notices = [await prepare(friend, rest), await prepare(other, rest)]
  // The notice of the second friend comes first and completes the order. The late one is still
  // answered with SUCCESS, but its payment does not show among the payinfos below.
  expect([await pay(notices[1]!), await pay(notices[0]!)]).toEqual(['SUCCESS', 'SUCCESS'])
  expect(order.payment?.way).toBe('peerpay')
  const { peerpay, percent, payinfos } = await look(owner)
  expect([peerpay.status, peerpay.peerpay_realprice, percent]).toEqual([1, '0.00', 100])
  expect(payinfos).toMatchObject([{ uname: '小云', usay: '生日快乐', final_fee: '10.00' }, { uname: '陈先生' }])
})

it('what friends have paid comes off the bill, and back to them when nothing becomes of the order', async () => {
  await pay(await prepare(friend, 10))
  const { order: bill } = await ask<{ order: { fee: string } }>(owner, 'POST system/paycenter/pay', {
    id: order.id,
    order_type: 'takeout',
    type: 1,
  })
  expect(Number(bill.fee)).toBeCloseTo(total() - 10)

  // By now the time to pay is over, so the request is refused and the friend's part goes back.
  vi.setSystemTime(addMinutes(new Date(), 16))
  expect(await reply(friend, 'GET system/paycenter/peerpay/paylist', { id: pid })).toMatchObject({ errno: -1 })
  // In cents. The friend paid the 10 yuan through the provider and gets them as balance, 50,000 +
  // 1,000; the customer paid nothing and gets nothing.
  expect([friend.member.balance, owner.member.balance]).toEqual([51_000, 50_000])
})

it('shows the order to nobody who was not asked', async () => {
  // The id of the order is not that of the request and must not open it.
  const foreign = { id: order.id }
  expect(await reply(friend, 'GET system/paycenter/peerpay/paylist', foreign)).toMatchObject({ errno: -1 })
  expect(await reply(friend, 'GET system/paycenter/peerpay/message', { id: pid })).toMatchObject({ errno: -1 })
  expect(JSON.stringify(await look(friend))).not.toContain(order.receiver.mobile)
})
