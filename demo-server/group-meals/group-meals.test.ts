/*
 * Plays group meals through the routes, from the cart over checkout and payment to the end of the
 * group. `step` puts a dish into the group cart, `order` submits that cart and gives the order's
 * id, and `pay` makes the customer a member. That is why the tests read `phf_id` only after
 * paying. `wait` lets seconds pass, on which the end of a group and the coming of neighbours
 * depend.
 */
import { expect, it } from 'vitest'
import type { GroupMealOrder } from '../../src/records/group-meals'
import type { Order } from '../../src/records/order'
import type { CheckoutReply } from '../../src/records/checkout'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { storeOf } from '../town/town'
import { groupMealsOf, sizesAt } from './dishes'

useMember()

/** Two are enough there, and there is room for no more. */
const sid = 25
const store = storeOf(sid)!
const pasta = groupMealsOf(store).find(({ title }) => title === '奶油蘑菇意面')!

/**
 * A further customer with a session of their own; without one, the helpers below act for the main
 * member.
 */
const guest = () => {
  const { member, profile } = enrolTester()
  return { member, session: { istate: profile.token } }
}
const step = (as = session) =>
  ask('POST pinhaofan/goods/cart', { sid, goods_id: pasta.id, option_id: '0', sign: '+' }, as)
/**
 * Leaves out `phf_sync`, which the last test sets. No neighbours come then, so a group can run out
 * of time with one member.
 */
const extra = JSON.stringify({ phf_type: 1, phf_interval: 15, phf_realname: '小禾', phf_mobile: '13700006402' })

async function order(phf_id: number | string = 0, as = session): Promise<string> {
  await step(as)
  const { errno, message } = await ask('POST tovmo/order/create/submit', { sid, extra, phf_buytype: 1, phf_id }, as)
  // Compared as a pair, so that a refusal shows its message in the failure and not just its
  // number.
  expect([errno, message]).toEqual([0, expect.any(Number)])
  return message
}
const pay = (id: string, as = session) =>
  ask('POST system/paycenter/pay', { id, order_type: 'takeout', pay_type: 'credit' }, as)
const read = async (id: string, as = session) =>
  (await ask<{ order: Order }>('GET tovmo/order/index/order', { id }, as)).message.order

it('gives the last place to one customer, and leaves the other the money', async () => {
  expect(sizesAt(store)).toEqual({ least: 2, most: 2 })
  const first = await order()
  // Before payment the order names no group, as `toGroupOf` asks for both a group and a payment.
  expect((await read(first)).phf_id).toBe(0)
  await pay(first)
  const { phf_id, operate, status_cn } = await read(first)
  expect([status_cn, operate.cancel_type]).toEqual(['拼单中', 0])
  expect((await ask('POST tovmo/order/index/cancel', { id: first })).errno).not.toBe(0)

  const [one, other] = [guest(), guest()]
  // Both order before either pays. An order holds no place, so both are accepted although one
  // place is left.
  const orders = [await order(phf_id, one.session), await order(phf_id, other.session)] as const
  const answers = await Promise.all([pay(orders[0], one.session), pay(orders[1], other.session)])
  expect(answers.filter(({ errno }) => Number(errno) === 0)).toHaveLength(1)
  // The refused payment must cost nothing: exactly one of the two still has the 50,000 that a
  // customer starts with.
  expect([one.member.balance, other.member.balance].filter((balance) => balance === 50_000)).toHaveLength(1)

  // Who comes late is led away from the checkout; who is in stays.
  const late = { sid, extra, phf_buytype: 1, phf_id }
  expect(await ask('GET tovmo/order/create/index', late, guest().session)).toMatchObject({ errno: 1000 })
  wait(6)
  const { phf_order, status, operate: formed } = await read(first)
  // In turn: the group is formed, two are in it, the order has status 2, and it offers no way to
  // cancel.
  expect([phf_order.status, phf_order.members?.length, status, formed.cancel_type]).toEqual([2, 2, 2, 0])
  expect((await ask('POST tovmo/order/index/cancel', { id: first })).errno).toBe(-1)
  // Nobody cancelled this order. It was never paid, and `followGroup` closes such an order once
  // its group has no place left.
  expect((await read(orders[1], other.session)).status_cn).toBe('订单已取消')
})

it('gives everybody the money back, once, when too few have come in time', async () => {
  const id = await order()
  await pay(id)
  expect(member.balance).toBeLessThan(50_000)
  const { phf_id } = await read(id)
  const invitation = () => ask<{ phfOrder: GroupMealOrder }>('GET pinhaofan/order/detail', { phf_id }, guest().session)
  // One of two is in, so one is missing. The guest sees the address only up to its first space.
  expect((await invitation()).message.phfOrder).toMatchObject({
    person_diff: 1,
    firstOrder: { address_secret: '滨江花园 ****' },
  })

  // These are the full 15 minutes from `extra`. `endOf` counts the very moment of the deadline as
  // the end, and one member of two makes status 3.
  wait(15 * 60)
  expect((await read(id)).phf_order.status).toBe(3)
  wait(60)
  // Read once more after the refund, since a second one would lift the balance above 50,000.
  await read(id)
  expect(member.balance).toBe(50_000)
  expect((await invitation()).errno).not.toBe(0)
})

it('keeps the cart of the menu apart from that of group meals', async () => {
  const menu = async () =>
    (await ask<{ cart: { message: { cart: { num: number } } } }>('GET tovmo/store/goods/updateCart', { sid })).message
      .cart.message.cart.num
  await ask('POST tovmo/store/goods/cart', { sid, goods_id: pasta.id, option_id: '0', sign: '+' })
  await step()
  await step()
  expect(await menu()).toBe(1)
  // Type 1 asks for the price in a group and type 2 for the price alone, both for the same two
  // units in the group cart.
  const quote = (phf_buytype: number) =>
    ask<CheckoutReply>('GET tovmo/order/create/index', { sid, extra: '{}', phf_buytype })
  const [shared, alone] = [(await quote(1)).message.cart, (await quote(2)).message.cart]
  expect([shared.num, alone.num]).toEqual([2, 2])
  expect(Number(shared.price)).toBeLessThan(Number(alone.price))
  // `order` adds a third unit before it submits. The minus that follows would leave two if the
  // cart had not been emptied, and the menu's cart must keep its one.
  await order()
  expect(await menu()).toBe(1)
  expect(
    (
      await ask<{ cart: { num: number } }>('POST pinhaofan/goods/cart', {
        sid,
        goods_id: pasta.id,
        option_id: '0',
        sign: '-',
      })
    ).message.cart.num,
  ).toBe(0)
})

it('lets neighbours take the places that are open to strangers, and is cooked then', async () => {
  await step()
  const open = JSON.stringify({ phf_type: 2, phf_sync: 1, phf_interval: 15 })
  const { message: id } = await ask('POST tovmo/order/create/submit', { sid, extra: open, phf_buytype: 1, phf_id: 0 })
  await pay(id)
  // The neighbour comes 40 seconds after the payment, so the place is still free after 30 seconds
  // and taken after 60.
  wait(30)
  expect((await read(id)).phf_order).toMatchObject({ status: 1, person_diff: 1 })
  wait(30)
  expect(await read(id)).toMatchObject({ status_cn: '商家正在备餐', phf_order: { status: 2 } })
})
