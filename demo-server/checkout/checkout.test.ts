/*
 * Runs the checkout through its routes, from a filled cart to a placed or refused order. Each test
 * gets a new member and session, while the stores and dishes are shared by all, so a test that
 * changes a dish has to put it back. fillCart writes the cart directly, quote asks for the price
 * and submit orders. Stores are mostly picked by a trait and not by name, so the town's data must
 * hold at least one store for each trait.
 */
import { beforeEach, expect, it } from 'vitest'
import type { OrderExtra } from '../../src/records/drafts'
import type { CheckoutReply } from '../../src/records/checkout'
import { call } from '../desk/caller'
import { openCart } from '../cart/carts'
import { enrolTester } from '../desk/tester'
import type { Member } from '../people/members'
import { ordersOf } from '../orders/orders'
import type { Dish, Store } from '../town/records'
import { categoriesOf, dishesOf, stores } from '../town/town'

let member: Member
let session: { istate: string }
beforeEach(() => {
  const tester = enrolTester()
  member = tester.member
  session = { istate: tester.profile.token }
})

/**
 * Looks in area 1 only. The result is taken as found, so a trait that no store has shows up as an
 * error further on.
 */
const storeWhere = (is: (store: Store) => unknown) => stores.find((store) => store.areaId === 1 && is(store))!
const usual = storeWhere(({ title }) => title === '陇上人家手工拉面')
const hotpot = storeWhere(({ terms }) => terms.services.some(({ isRequired }) => isRequired))
const pickupOnly = storeWhere(({ offersDelivery }) => !offersDelivery)

/**
 * A dish that nothing stands in the way of: no stock to run out, no sale hours, no promotion, no
 * options to choose, and deliverable alone.
 */
const isPlain = ({ stock, saleTime, promotion, ...dish }: Dish) =>
  stock < 0 &&
  !saleTime &&
  !promotion &&
  !dish.notDeliveredAlone &&
  ![dish.options, dish.attributes, dish.extras, dish.parts].some(({ length }) => length)

/**
 * Replaces the entries instead of adding to them, so a second call sets a new number of units.
 */
function fillCart(store: Store, num = 10) {
  // A store with a required category gets a dish from it; otherwise cartFault would refuse the
  // cart before the tested case is reached.
  const must = categoriesOf(store.id).find(({ isRequired }) => isRequired)
  const dish = dishesOf(store.id).find((dish) => isPlain(dish) && (!must || dish.categoryId === must.id))!
  openCart(member.id, store, 'takeaway').entries = [{ dishId: dish.id, key: '0', pocket: 0, num }]
  return dish
}

/**
 * Gives the reply with its errno and message. quote goes one step further and drops the errno, so
 * it suits only questions that are expected to succeed.
 */
async function ask<Payload>(route: `${'GET' | 'POST'} ${string}`, store: Store, draft: object = {}, more = {}) {
  const question = { sid: store.id, extra: JSON.stringify(draft), ...more }
  return (await call<Payload>(route, question, { session })).message
}
const quote = async (store: Store, draft?: object, more?: object) =>
  (await ask<CheckoutReply>('POST tovmo/order/create/index', store, draft, more)).message
const submit = (store: Store, draft?: object, more?: object) =>
  ask<number | string>('POST tovmo/order/create/submit', store, draft, more)

it('charges what it has told, and makes one order of a double tap', async () => {
  fillCart(usual)
  const { final_fee } = (await quote(usual)).order
  // Both are sent before either has answered, as with a double tap. One gets the order's id, the
  // other is refused.
  const replies = await Promise.all([submit(usual), submit(usual)])
  const [order, ...others] = ordersOf(member.id)
  expect(replies).toMatchObject([{ errno: 0, message: order!.id }, { errno: 1000 }])
  expect(others).toEqual([])
  // The page is told yuan, the order keeps cents: a text of 35 stands for 3500.
  expect(order!.price.final).toBe(Number(final_fee) * 100)
})

it('tells a price that has moved before it counts', async () => {
  fillCart(usual, 10)
  const { final_fee } = (await quote(usual)).order
  // One more unit after the first quote makes the price that the customer has seen out of date.
  fillCart(usual, 11)
  // Another phone of the customer may have seen it already.
  const seen = (await quote(usual)).order.final_fee
  const { errno, message } = await submit(usual, {}, { final_fee })
  expect([errno, message]).toEqual([-1, `订单金额已变为￥${seen}，请核对后再次提交`])
  // With the new price the same order goes through, and it costs what the refusal had named.
  const id = (await submit(usual, {}, { final_fee: seen })).message
  expect(message).toContain(String(ordersOf(member.id).find((order) => order.id === id)!.price.final / 100))
})

/**
 * A slot at the very start of the day, which has to count as over. Its time text returns in the
 * refusal.
 */
const midnight = { predict_day_cn: '今天 x', predict_time_cn: '00:00-00:20', predict_index: 2 }

// What can be mended on the checkout page is refused with -1, the default here. The resting store
// gets 1000, the number that sends the customer back to the menu.
it.each<[string, Store, Partial<OrderExtra>, text: string, errno?: number]>([
  ['a resting store', storeWhere(({ isResting }) => isResting), {}, '本店已打烊, 欢迎下次光临', 1000],
  ['an address that is gone', usual, { address_id: 987654 }, '原来的收货地址不能使用了，请确认新的收货地址'],
  ['a time that is over', usual, midnight, '00:00-00:20已经来不及了，请重新选择时间'],
  ['collecting without a number', pickupOnly, {}, '请输入正确的手机号'],
  ['a missing note', storeWhere(({ terms }) => terms.needsNote), {}, '请填写订单备注'],
  ['a missing time', storeWhere(({ terms }) => terms.delivers === 'booked'), {}, '请选择预计送达时间'],
  ['a missing service', hotpot, {}, '请选择锅和炉子'],
])('refuses %s with a clear text', async (_, store, draft, text, errno = -1) => {
  // Fifty units, so that too small a cart does not hide the tested fault.
  fillCart(store, 50)
  expect(await submit(store, draft)).toMatchObject({ errno, message: text })
  expect(ordersOf(member.id)).toEqual([])
  // A refusal must not cost the customer the cart.
  expect(openCart(member.id, store, 'takeaway').entries).toHaveLength(1)
})

it('sends back to the menu for what only the menu can mend', async () => {
  // One unit is too little for delivery, yet the price is still told, with the hint beside it.
  fillCart(hotpot, 1)
  expect((await quote(hotpot)).message).toEqual({
    errno: 'noReachSendPrice',
    message: expect.stringMatching(/还差[\d.]+元起送/),
  })
  const dish = fillCart(usual)
  // Selling out the dish in the cart makes even the question for a price fail.
  dish.stock = 0
  expect(await ask('GET tovmo/order/create/index', usual)).toMatchObject({
    errno: 1000,
    message: `${dish.title}已售完`,
  })
  // Below zero means unlimited. The dish is shared, and at 0 isPlain would pass it over in later
  // tests.
  dish.stock = -1
  openCart(member.id, usual, 'takeaway').entries = []
  expect(await submit(usual)).toMatchObject({ errno: 1000 })
})

it('replaces an address that is gone, and says so', async () => {
  fillCart(usual)
  const { address, error } = await quote(usual, { address_id: 987654 })
  expect([address.address, error?.errno]).toEqual(['滨江花园', 1])
  // Asking again with the address that took its place ends the warning.
  expect((await quote(usual, { address_id: address.id })).error).toBeUndefined()
})

it('quotes what the store offers, whatever the draft wants', async () => {
  fillCart(pickupOnly)
  const { order } = await quote(pickupOnly, { order_type: 1 })
  expect(order).toMatchObject({ order_type: 2, ziti_type: 1, delivery_fee: '0' })
  // Such a store has no timetable, so the index is 0 and the order passes without a chosen time.
  const atOnce = storeWhere(({ terms }) => terms.delivers === 'now')
  fillCart(atOnce, 30)
  expect((await quote(atOnce)).order.deliveryTimes).toMatchObject({ days: [], predict_index: 0 })
  expect((await submit(atOnce)).errno).toBe(0)
})

it('brings back what the customer has answered, so that nothing is asked twice', async () => {
  const [asked, choices] = [
    { optionId: 0, collapse: 0, is_reminded: 1 },
    storeWhere(({ terms }) => terms.choices.length),
  ]
  fillCart(hotpot, 50)
  expect((await quote(hotpot, { services_order: { 1: asked } })).order.services_order).toEqual({ 1: asked })
  // The draft may bring an empty list instead of a record; the service still has to appear under
  // its id.
  expect(Object.keys((await quote(hotpot, { services_order: [] })).order.services_order)).toEqual(['1'])
  fillCart(choices, 50)
  const [choice] = choices.terms.choices
  const answered = { member_choice: [{ name: choice!.title, status: 0, is_reminded: 1 }] }
  // Only the reminder is compared, as it keeps the page from asking again.
  expect((await quote(choices, answered)).order.member_choice[0]).toMatchObject({ name: choice!.title, is_reminded: 1 })
})

it('takes one of each add-on, and refuses more without ending anything', async () => {
  const market = storeWhere(({ terms }) => terms.addOns)
  fillCart(market, 50)
  const [goods] = (await quote(market)).huangou.goods
  const step = () => quote(market, {}, { goods_id: goods!.id, sign: '+' })
  const { cart, huangou } = await step()
  // stepAddOn adds under the key '0'. The one unit also counts as discounted, so it has the add-on
  // price.
  expect([cart.data1![goods!.id]!['0'], huangou.message.errno]).toMatchObject([{ num: 1, discount_num: 1 }, 0])
  expect((await step()).huangou.message).toEqual({ errno: -1, message: '每样限换一件' })
})
