/*
 * Plays group orders through the same calls that the app makes, with freshly enrolled members for
 * each test. Before each one, a founder begins a group, a friend joins it, and both choose dishes;
 * the tests then check out, lock or dissolve that group. They share the three variables that
 * `beforeEach` fills, so none depends on what another has left behind.
 */
import { beforeEach, expect, it } from 'vitest'
import type { CheckoutReply } from '../../src/records/checkout'
import type { GroupOrderBill, GroupOrderReply } from '../../src/records/group-order'
import { num } from '../../src/common/utils/values'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import { findOrder } from '../orders/orders'
import { dishesOf } from '../town/town'

const sid = 4
const dish = (title: string) => dishesOf(sid).find((dish) => dish.title === title)!.id

/**
 * Enrols a member and binds the calls to that member's session, so several people can act side by
 * side in one test. `ask` sends the store with each call and returns the outer `message`, which
 * holds `errno` and a `message` of its own.
 */
function newFriend() {
  const { member, profile } = enrolTester()
  const ask = async <Payload = string>(route: `${'GET' | 'POST'} ${string}`, data = {}) =>
    (await call<Payload>(route, { sid, ...data }, { session: { istate: profile.token } })).message
  const show = async (pindan_id = 0) =>
    (await ask<GroupOrderReply>('GET tovmo/store/goods/pindan', { pindan_id })).message
  return {
    id: member.id,
    ask,
    show,
    async choose(pindan_id: unknown, title: string, units = 1) {
      // The cart steps carry no group number; this call for the menu is the one that names the
      // group.
      await ask('GET tovmo/store/goods/index', { pindan_id })
      const step = { goods_id: dish(title), option_id: '0', sign: '+' }
      const replies = []
      // Each step adds one unit, and they are awaited in turn so that the last reply shows the
      // final state.
      for (let unit = 0; unit < units; unit++) replies.push(await ask('POST tovmo/store/goods/cart', step))
      return replies.at(-1)!
    },
  }
}

let founder: ReturnType<typeof newFriend>
let friend: ReturnType<typeof newFriend>
let group: { pindan_id: number; is_pindan: 1 }
beforeEach(async () => {
  founder = newFriend()
  friend = newFriend()
  // Showing without an id begins the founder's group, so this has to come before the friend can
  // join.
  group = { pindan_id: Number((await founder.show()).pindan.pindan_id), is_pindan: 1 }
  await friend.ask('POST tovmo/store/goods/takePartPindan', group)
  await founder.choose(group.pindan_id, '番茄鸡蛋炒面片')
  await friend.choose(group.pindan_id, '酱牛肉一盘', 2)
})

it('puts what all have chosen into one order, and splits the bill to the cent', async () => {
  // Three units: one from the founder and two from the friend. Status 1 is an open group.
  expect(await founder.show()).toMatchObject({
    pindan: { pindan_id: group.pindan_id, pindan_status: 1, takepart_num: 2, num: 3, other: [{ member: {} }] },
    extra: { is_founder: 1, not_takepart: 0 },
  })
  const quote = (await founder.ask<CheckoutReply>('GET tovmo/order/create/index', group)).message
  // Two lines, as the friend's two units are of the same dish.
  expect(quote.cart.data).toHaveLength(2)
  const id = (await founder.ask('POST tovmo/order/create/submit', group)).message
  // The quote is in yuan and the stored price in cents, hence the factor of 100.
  expect(findOrder(id)!.price.final).toBe(num(quote.order.final_fee) * 100)
  expect((await founder.ask('POST tovmo/order/create/submit', group)).errno).toBe(1000)
  // The friend takes part, so the ordered group, status 3, can still be seen.
  expect((await friend.show(group.pindan_id)).pindan.pindan_status).toBe(3)

  const bill = (await founder.ask<{ order: GroupOrderBill }>('GET tovmo/order/index/pindan_detail', { id })).message
  // Rounded to whole cents, since yuan as floating-point numbers might miss the exact sum.
  const shares = bill.order.data.pindan.map(({ pindan_fee }) => Math.round(num(pindan_fee) * 100))
  expect(shares).toHaveLength(2)
  expect(shares[0]! + shares[1]!).toBe(findOrder(id)!.price.final)
})

it('is locked for everybody while the founder checks out', async () => {
  // Asking for the quote is enough to lock the group; nothing is submitted here.
  await founder.ask('GET tovmo/order/create/index', group)
  expect(await friend.choose(group.pindan_id, '酱牛肉一盘')).toMatchObject({ errno: -1 })
  // A stranger gets the code for a group that can no longer be joined, not the one for a missing
  // group.
  expect(await newFriend().ask('GET tovmo/store/goods/pindan', group)).toMatchObject({ errno: -1001 })
  expect(await friend.ask('POST tovmo/order/create/submit', group)).toMatchObject({ errno: 1000 })
  await founder.ask('POST tovmo/store/goods/continuePindan')
  expect(await friend.choose(group.pindan_id, '酱牛肉一盘')).toMatchObject({ errno: 0 })
})

it('lets people go, and ends with its founder', async () => {
  const [other] = (await founder.show()).pindan.other
  // The group's id is also that of the founder's part, so the same request is refused to the
  // friend and ends the group when the founder sends it.
  const giveUp = { cart_id: group.pindan_id }
  expect(await friend.ask('POST tovmo/store/goods/giveupPindan', giveUp)).toMatchObject({ errno: -1 })
  expect(await friend.ask('POST tovmo/store/goods/giveupPindan', { cart_id: other!.id })).toMatchObject({ errno: 0 })
  // The friend's two units went along with the part, so the count falls from 3 to 1.
  expect((await founder.show()).pindan).toMatchObject({ takepart_num: 1, num: 1 })
  expect(await founder.ask('POST tovmo/store/goods/giveupPindan', giveUp)).toMatchObject({ errno: 0 })
  expect(await founder.ask('GET tovmo/store/goods/pindan', group)).toMatchObject({ errno: -1000 })
})
