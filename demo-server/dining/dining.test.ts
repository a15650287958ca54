/*
 * Plays guests of one store through the demo server's routes: eating at a table, adding dishes,
 * splitting a bill, reserving and queueing. Requests go through call with a member's session, and
 * results are read from the replies or from the server's own records, such as findOrder. Those
 * records outlive a single test, so beforeEach brings in a new member and the next table.
 */
import { addDays, format } from 'date-fns'
import { beforeEach, expect, it, vi } from 'vitest'
import type { CartRefresh } from '../../src/records/cart'
import type { GroupOrderBill } from '../../src/records/group-order'
import type { MenuReply } from '../../src/records/menu'
import type { ReservationReply } from '../../src/records/reservation'
import type { TableOrderReply } from '../../src/records/table-order'
import { call } from '../desk/caller'
import { morning } from '../desk/morning.fixture'
import { enrolTester } from '../desk/tester'
import { findOrder } from '../orders/orders'
import { currentStep, moveOn } from '../orders/progress'
import { dishesOf, storeOf } from '../town/town'
import { giveVoucher, vouchersOf } from '../wallet/vouchers'
import { callNext, queuesOf } from './queues'
import { takenAt, timeOf } from './reservable'
import { tablesOf } from './tables'

const sid = 1
const store = storeOf(sid)!
const [dumplings, cucumber] = ['鲜肉煎饺（8只）', '拍黄瓜'].map((title) =>
  dishesOf(sid).find((dish) => dish.title === title)!,
)

type Ask = <Payload = unknown>(
  route: `${'GET' | 'POST'} ${string}`,
  data?: Record<string, string | number>,
) => Promise<{ errno: number | string; message: Payload }>

/**
 * The default is evaluated on each call, so customer() without an argument is a newly enrolled
 * member, unknown to the orders and queues so far.
 */
function customer({ profile } = enrolTester()): Ask {
  const session = { istate: profile.token }
  return async (route, data = {}) => (await call<never>(route, { sid, ...data }, { session })).message
}

let ask: Ask
/** Each test has a table of its own. */
let table = tablesOf(store)[0]!
// Vitest runs this before each row of it.each too, so the eleven cases take the tables at index 1
// to 11. Index 0 is never handed out; the cart test uses it as a table without dishes.
beforeEach(() => {
  ask = customer()
  table = tablesOf(store)[tablesOf(store).indexOf(table) + 1]!
})

const openMenu = (more = {}) => ask<MenuReply>('GET tovmo/store/table/index_vue', { table_id: table.id, ...more })
const step = (way: 'goods' | 'table' | 'reserve', { id } = dumplings!) =>
  ask(`POST tovmo/store/${way}/cart`, { goods_id: id, option_id: 0, sign: '+' })
const draft = (wish: object) => ({ extra: JSON.stringify(wish), table_id: table.id })

it('charges guests for what they eat and sit at, and opens the table for them until they leave', async () => {
  expect((await openMenu()).message.table).toMatchObject({ id: table.id, status: 1, order_id: 0 })
  await step('table')
  const quote = async (wish: object) =>
    (await ask<TableOrderReply>('POST tovmo/store/table/create', draft({ coupon_id: 0, redpacket_id: 0, ...wish })))
      .message.order
  // Tableware is charged by the head and serving by the table: 1 yuan for one guest, 3 for three,
  // but '2' for serving either way. That is why the final fees below differ by 2. With ziti_type 1
  // no serving is charged.
  const [one, three, packed] = [await quote({}), await quote({ person_num: 3 }), await quote({ ziti_type: 1 })]
  expect([one, three, packed].map(({ box_price, serve_fee }) => [box_price, serve_fee])).toEqual([
    [1, '2'],
    [3, '2'],
    [expect.any(Number), '0'],
  ])
  expect(Number(three.final_fee) - Number(one.final_fee)).toBe(2)

  const { message: id } = await ask<number>(
    'POST tovmo/store/table/submit',
    draft({ person_num: 3, coupon_id: 0, redpacket_id: 0 }),
  )
  // The order keeps cents and the reply yuan, hence the factor: a final_fee of 30.00 is 3000 here.
  expect(findOrder(id)).toMatchObject({ kind: 'table', table, price: { final: Number(three.final_fee) * 100 } })
  expect(await ask('POST tovmo/store/table/submit', draft({ person_num: 3 }))).toMatchObject({ errno: 1000 })
  expect((await openMenu()).message.table).toMatchObject({ status: 2, order_id: id })
  await ask('POST system/paycenter/pay', { id, order_type: 'takeout', pay_type: 'credit' })
  // Five steps on, all dishes are served and the menu shows the table as free again.
  moveOn(findOrder(id)!, 5)
  expect(currentStep(findOrder(id)!).title).toBe('菜已上齐')
  expect((await openMenu()).message.table).toMatchObject({ status: 1, order_id: 0 })
})

it('adds further dishes to an order until it is paid, each once', async () => {
  await openMenu()
  await step('table')
  const { message: order_id } = await ask<number>('POST tovmo/store/table/submit', draft({}))
  // This way of paying must leave the order unpaid, as addDishes refuses to add to a paid one.
  await ask('POST system/paycenter/pay', { id: order_id, order_type: 'takeout', pay_type: 'finishMeal' })
  const order = findOrder(order_id)!
  const before = order.price.final

  await openMenu({ order_id })
  await step('table')
  await step('table', cucumber)
  // Both requests start before either is awaited. addDishes empties the cart, so the second finds
  // nothing to add and gets -1.
  const [first, second] = [1, 2].map(() => ask('POST tovmo/store/table/jiacai', { order_id }))
  expect([(await first)!.errno, (await second)!.errno]).toEqual([0, -1])
  // One portion was ordered and one added: changeUnits joins them into a single line of 2.
  expect(order.lines.map(({ title, num }) => [title, num])).toEqual([
    [dumplings!.title, 2],
    [cucumber!.title, 1],
  ])
  expect(order.price.final - before).toBeGreaterThan(cucumber!.price)
  expect(await customer()('POST tovmo/store/table/jiacai', { order_id })).toMatchObject({ message: '订单不存在' })
})

it('splits the bill of a table so that the lines of each guest add up', async () => {
  const friend = customer()
  const share = { table_id: table.id, is_pindan: 1, pindan_id: 0 }
  for (const guest of [ask, friend])
    await guest('POST tovmo/store/table/cart', { table_id: table.id, goods_id: cucumber!.id, option_id: 0, sign: '+' })
  const { message } = await ask<{ pindan_id: number }>('GET tovmo/store/table/create', draft({}))
  // The order of the spreads counts: the pindan_id from create replaces the 0 in share, and the
  // draft for three people comes last.
  const { message: id } = await ask('POST tovmo/store/table/submit', {
    ...share,
    ...message,
    ...draft({ person_num: 3 }),
  })
  const { order } = (await ask<{ order: GroupOrderBill }>('GET tovmo/order/index/pindan_detail', { id: Number(id) }))
    .message
  expect(order.data.pindan).toHaveLength(2)
  // Lines of 12 and 1 with 1 for serving and 2 off must make a share of 12. toBeCloseTo leaves
  // room for floating-point sums, less than half a cent.
  for (const { data, pindan_fee, avg_serve_fee, avg_discount_fee } of order.data.pindan) {
    const lines = Object.values(data).flatMap((kinds) => Object.values(kinds))
    const listed = lines.reduce((sum, line) => sum + Number(line.total_discount_price), Number(avg_serve_fee))
    expect(listed - Number(avg_discount_fee)).toBeCloseTo(Number(pindan_fee))
  }
})

it('keeps what is taken away, eaten here and ordered for later apart', async () => {
  await ask('GET tovmo/store/goods/index')
  await step('goods')
  await ask('GET tovmo/store/reserve/goodsIndex_vue', { table_cid: table.type.id })
  await step('reserve')
  await openMenu()
  await step('table')
  const count = async (route: `GET ${string}`, data = {}) =>
    (await ask<Required<CartRefresh>>(route, data)).message.cart.message.cart.num
  // Each of the three carts got one unit. Sent after the table's menu was opened, this is expected
  // to empty the table's cart and leave the other two at 1.
  await ask('POST tovmo/store/goods/truncate')
  expect([
    await count('GET tovmo/store/table/updateCart', { table_id: table.id }),
    await count('GET tovmo/store/table/updateCart'),
    await count('GET tovmo/store/goods/updateCart'),
  ]).toEqual([0, 1, 1])
  // A guest has a cart at each table, too.
  expect(await count('GET tovmo/store/table/updateCart', { table_id: tablesOf(store)[0]!.id })).toBe(0)
})

it('gives a reserved table to one, for a deposit or with dishes', async () => {
  const guest = enrolTester()
  ask = customer(guest)
  giveVoucher(guest.member.id, store, { title: '', off: 300, from: 0, days: 7 }, 'pack')
  const day = format(addDays(new Date(), 1), 'yyyy-MM-dd')
  const wish = { day, time: '12:30', cid: table.type.id, username: '林小满', mobile: '13800002233' }
  const post = (extra: object, as = ask) =>
    as<ReservationReply>('GET tovmo/store/reserve/post', { extra: JSON.stringify({ ...wish, ...extra }) })
  const submit = (extra: object, as = ask) =>
    as<number>('POST tovmo/store/reserve/submit', { extra: JSON.stringify({ ...wish, ...extra }) })

  const { message: offer } = await post({})
  expect(offer.order.final_fee).toBe((table.type.deposit / 100).toFixed(2))
  const free = offer.tables.find(({ extra }) => !extra.is_reserved)!
  const seat = { table_id: Number(free.id) }

  expect(await submit({ ...seat, reserve_type: 'order' })).toMatchObject({ message: expect.stringContaining('购物车') })
  await ask('GET tovmo/store/reserve/goodsIndex_vue', { table_cid: table.type.id })
  await step('reserve')
  expect(await submit({ ...seat, reserve_type: 'order' })).toMatchObject({ message: expect.stringContaining('起订') })
  // Without reserve_type 'order' only the deposit is charged: the dish stays in the cart and out
  // of the order, and the voucher stays unused.
  const { message: id } = await submit(seat)
  expect(findOrder(id)).toMatchObject({ kind: 'reservation', lines: [], receiver: { name: '林小满' } })
  expect(vouchersOf(guest.member.id).map(({ isUsed }) => isUsed)).toEqual([false])
  expect(takenAt(timeOf(day, '12:30')!, store)).toContain(findOrder(id)!.table)
  expect(await submit(seat, customer())).toMatchObject({ message: expect.stringContaining('他人') })

  // Sent again it is the same one, with whatever has changed meanwhile.
  expect(await submit({ ...seat, mobile: '13800002244' })).toMatchObject({ message: id })
  expect(findOrder(id)!.receiver.mobile).toBe('13800002244')
  // With 21 portions the least sum is reached. The order with dishes then replaces the unpaid one
  // with a deposit, and has one line because all portions are the same dish.
  for (let units = 0; units < 20; units++) await step('reserve')
  const { message: next } = await submit({ ...seat, reserve_type: 'order' })
  expect([findOrder(id)!.closed, findOrder(next)!.lines.length]).toEqual([expect.anything(), 1])
  expect(await submit({ ...seat, reserve_type: 'order' })).toMatchObject({ message: next })
  // Midnight of today is over, and the same day a year later lies beyond the reservable days, so
  // timeOf finds no time.
  expect(await submit({ ...seat, time: '00:00', day: format(new Date(), 'yyyy-MM-dd') })).not.toMatchObject({
    errno: 0,
  })
})

// Each row has today, the wish as sent, and the time meant. At 10:00 on 2027-01-01 a wish for
// 08:00 is over, and a year later is too far off. On 2027-12-30 the day 2027-01-01 is long past,
// but a year later it is two days ahead and within reach.
it.each([
  ['2027-01-01', '2026-12-31 12:30', undefined],
  ['2027-01-01', '2027-12-31 12:30', undefined],
  ['2027-01-01', '2027-01-01 08:00', undefined],
  ['2027-01-01', '2027-01-02 12:30', '2027-01-02T12:30'],
  ['2027-12-30', '2027-01-01 12:30', '2028-01-01T12:30'],
])('on %s, a table for %s is reserved for %s', (today, wish, time) => {
  vi.setSystemTime(`${today}T10:00`)
  const [day, clock] = wish.split(' ')
  expect(timeOf(day!, clock!)).toEqual(time && new Date(time))
  // The mocked clock would otherwise stay at the row's date for the tests that follow.
  vi.setSystemTime(morning)
})

it('calls one number after the other', async () => {
  const mine = async (as = ask) =>
    (await as<{ mine: { id: number; number: string; before_num: number } }>('GET tovmo/store/assign/mine')).message.mine
  const queue = { queue_id: table.type.id }
  await ask('POST tovmo/store/assign/index', queue)
  const other = customer()
  await other('POST tovmo/store/assign/index', queue)
  const [first, second] = [await mine(), await mine(other)]
  // If 3 townspeople wait, the first customer has 3 parties before it; lineUp then counts 3 + 1
  // for the second, who comes right behind.
  expect(second.before_num).toBe(first.before_num + 1)
  expect(await ask('GET tovmo/store/assign/index')).toMatchObject({ errno: 1000 })

  // One call moves the queue on by one turn, so the second customer now has as many parties ahead
  // as the first had on arrival.
  queuesOf(store).forEach((queue) => callNext(queue))
  expect((await mine(other)).before_num).toBe(first.before_num)
  await ask('POST tovmo/store/assign/cancel', { id: first.id })
  expect(await ask('GET tovmo/store/assign/mine')).toMatchObject({ errno: -1000 })
  expect(await customer()('POST tovmo/store/assign/cancel', { id: second.id })).not.toMatchObject({ errno: 0 })
})
