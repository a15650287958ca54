/*
 * Plays a member's app against the order routes and checks what an order shows, allows and gives
 * back as time goes by. Orders come from orderFor, already paid by wechat unless the wish says
 * otherwise, and are then read or changed through `ask`. An order's steps are worked out from the
 * clock whenever it is looked at, so the tests move the time with `wait` or `vi.setSystemTime`, or
 * the order itself with `moveOn`, and then ask again.
 */
import { addDays } from 'date-fns'
import { expect, it, vi } from 'vitest'
import type { Order as OrderRecord, OrderListReply } from '../../src/records/order'
import { num } from '../../src/common/utils/values'
import { call } from '../desk/caller'
import { openCart } from '../cart/carts'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { metresBetween } from '../town/areas'
import { answer } from '../platform'
import { dishesOf, stores } from '../town/town'
import { giveRedPacket, redPacketsOf } from '../wallet/red-packets'
import type { Order } from './orders'
import { currentStep, moveOn } from './progress'
import { orderFor, type ReadyMade } from './ready-made'

useMember()

const order = (wish: Partial<ReadyMade> = {}) => orderFor({ memberId: member.id, sid: 4, ...wish })
const act = (action: string, { id }: Order, as = session) => ask(`POST tovmo/order/index/${action}`, { id }, as)
const show = async ({ id }: Order) =>
  (await ask<{ order: OrderRecord }>('GET tovmo/order/index/order', { id })).message.order

// Stages lie just past the steps of the plan: a paid delivery is accepted after 5 seconds,
// prepared from 14, on its way from 26 and there at 75, so 6, 15, 30 and 80 each show the next
// one. The unpaid order is cancelled at exactly 900 seconds, because isOverdue already counts the
// last moment as too late.
it.each<[string, Partial<ReadyMade>, [seconds: number, status: number, title: string][]]>([
  [
    'a delivery reaches the door within a good minute',
    {},
    [
      [0, 1, '等待商家接单'],
      [6, 2, '商家已接单'],
      [15, 3, '商家正在备餐'],
      [30, 4, '骑手正在送货'],
      [80, 5, '订单已送达'],
    ],
  ],
  [
    'one for later waits for its time',
    { draft: { predict_day_cn: '今天 周五', predict_time_cn: '12:00-12:20', predict_index: 9 } },
    [
      [6, 2, '商家已接单'],
      [3600, 2, '商家已接单'],
      [2 * 3600, 5, '订单已送达'],
    ],
  ],
  [
    'one to collect waits for the customer',
    { draft: { order_type: 2 } },
    [
      [40, 4, '可以取餐了'],
      [3600, 4, '可以取餐了'],
    ],
  ],
  [
    'one that is not paid lapses',
    { way: '' },
    [
      [60, 1, '待付款'],
      [900, 6, '订单已取消'],
    ],
  ],
])('%s', async (_, wish, stages) => {
  const placed = order(wish)
  const start = Date.now()
  for (const [seconds, status, title] of stages) {
    // Counted from the start each time, not added to the stage before.
    vi.setSystemTime(start + seconds * 1000)
    expect(await show(placed)).toMatchObject({ status, status_cn: title })
  }
})

it('the rider rides from the store to the door, and the map goes when he is there', async () => {
  const placed = order()
  const home = placed.receiver.point!
  const metresToHome = async () => {
    const { location_x, location_y } = await show(placed)
    // `location_x` holds the latitude and `location_y` the longitude.
    return metresBetween({ lat: num(location_x), lng: num(location_y) }, home)
  }
  // The ride lasts from second 26 to second 75, and partBetween holds it at 0 before that, so at
  // 20 seconds the rider is still at the store. At 40, 55 and 70 seconds he has 14/49, 29/49 and
  // 44/49 of the way behind him.
  wait(20)
  const distances = [await metresToHome()]
  for (const seconds of [20, 15, 15]) {
    wait(seconds)
    distances.push(await metresToHome())
  }
  // A precision of -1 lets the two differ by less than 5 metres.
  expect(distances[0]).toBeCloseTo(metresBetween(placed.store, home), -1)
  // As `slice` drops the first distance, `index` points at the one before in the full list.
  expect(distances.slice(1).every((metres, index) => metres < distances[index]!)).toBe(true)
  wait(20)
  expect(await show(placed)).toMatchObject({ show_location: 0, deliveryer_id: expect.any(Number) })
})

it('what is cancelled in time gives everything back, once', async () => {
  const packet = giveRedPacket({
    memberId: member.id,
    kind: 'gift',
    title: '',
    off: 300,
    from: 0,
    scene: 'takeaway',
    until: addDays(new Date(), 1),
  })
  const placed = order({ way: '', draft: { redpacket_id: packet.id, credit1pay: { index: 0, diy_credit1: '' } } })
  // Packet and points are taken when the order is placed, before it is paid.
  expect([packet.isUsed, member.points]).toEqual([true, 0])
  const { balance } = member
  await ask('POST system/paycenter/pay', { id: placed.id, order_type: 'takeout', pay_type: 'credit' })
  expect(member.balance).toBe(balance - placed.price.final)
  expect(await act('cancel', placed)).toMatchObject({ errno: 0 })
  // A second cancel has to be refused and change nothing, or the packet, the 100 points and the
  // money would come back twice.
  expect(await act('cancel', placed)).toMatchObject({ errno: -1 })
  expect([packet.isUsed, member.points, member.balance]).toEqual([false, 100, balance])
  const { orders } = (await ask<OrderListReply>('GET tovmo/order/index/index', { status: 6 })).message
  expect(orders).toMatchObject([{ id: placed.id, status: 6, is_refund: 1 }])
})

it('holds the last pieces for who has ordered them until the time to pay is over', async () => {
  const dish = dishesOf(4).find(({ title }) => title === '酱牛肉一盘')!
  const { stock } = dish
  dish.stock = 1
  const other = { istate: enrolTester().profile.token }
  const take = async () =>
    (await ask('POST tovmo/store/goods/cart', { sid: 4, goods_id: dish.id, option_id: '0', sign: '+' }, other)).errno
  // Unpaid, the order still holds the only piece. orderFor adds pieces to the first cart entry
  // until the store's minimum is met, and the entries follow dishesOf, not this list.
  order({ way: '', dishes: ['番茄鸡蛋炒面片', dish.title] })
  expect(await take()).toBe(-1)
  // Exactly minutesToPay: the piece is free again although nobody has looked at the lapsed order
  // itself.
  wait(15 * 60)
  expect(await take()).toBe(0)
  dish.stock = stock
})

it('who owes points orders as before, and finds all else', async () => {
  member.points = -5
  // With -5 points the order spends 0, not -5.
  expect(order().spent.points).toBe(0)
  expect(await ask('GET tovmo/member/mine/newIndex')).toMatchObject({ errno: 0 })
})

it('only does what the order allows at that moment', async () => {
  const placed = order()
  expect(await act('end', placed)).toMatchObject({ errno: -1 })
  expect(await act('delete', placed)).toMatchObject({ errno: -1 })
  expect(await act('remind', placed)).toMatchObject({ errno: 0 })
  expect(await act('remind', placed)).toMatchObject({ errno: -1 })
  // Raises `ahead` step by step until status 4, about 26 seconds for a delivery that was just
  // paid, while the clock stays where it is.
  moveOn(placed, 4)
  expect(await act('cancel', placed)).toMatchObject({ errno: -1 })
  expect(await act('end', placed)).toMatchObject({ errno: 0 })
  expect(await act('end', placed)).toMatchObject({ errno: -1 })
  expect(await act('delete', placed)).toMatchObject({ errno: 0 })
  expect((await ask<OrderListReply>('GET tovmo/order/index/index')).message.orders).toEqual([])
})

it('is nobody else’s business', async () => {
  const placed = order()
  const stranger = { istate: enrolTester().profile.token }
  for (const action of ['cancel', 'end', 'remind', 'delete'])
    expect(await act(action, placed, stranger)).toMatchObject({ errno: -1, message: '订单不存在' })
  expect(await ask('GET tovmo/order/index/order', { id: placed.id }, stranger)).toMatchObject({ errno: -1 })
  // The refused calls have left no trace on the order.
  expect(currentStep(placed).status).toBe(1)
})

it('can be paid to the rider', async () => {
  const placed = order({ way: '' })
  const { balance } = member
  await ask('POST system/paycenter/pay', { id: placed.id, order_type: 'takeout', pay_type: 'delivery' })
  expect(await show(placed)).toMatchObject({ is_pay: 1, pay_type_cn: '货到付款' })
  await act('cancel', placed)
  // Money for the rider never leaves the balance, so cancelling has nothing to refund.
  expect([member.balance, placed.refunds]).toEqual([balance, []])
})

it('a membership that is paid with the order begins at once, with one red packet spent', async () => {
  const store = stores.find(({ takesMemberPrices }) => takesMemberPrices)!
  // The packet belongs to a membership that is bought in this same order, so it does not exist
  // before the payment. orderFor pays at once, and the onPaid listener in payment.ts has `join`
  // hand out the packets.
  order({ sid: store.id, draft: { buy_vipRedpacket: 1, redpacket_id: `vipRedpacket_store_${store.id}` } })
  const packets = redPacketsOf(member.id).filter(({ kind }) => kind === 'vip')
  expect(packets.map(({ isUsed }) => isUsed)).toEqual([true, false, false, false, false])
})

it('rings the phone when the rider sets out and when he is there', async () => {
  const phone = (await answer({ method: 'GET', url: '/demo/pushes' })).body!.pipeThrough(new TextDecoderStream())
  const heard = phone.getReader()
  // The first chunk is there before any order and must be taken out, or it would be read as the
  // first ring.
  await heard.read()
  const placed = order()
  await show(placed)
  // These are looks at 15, 45 and 75 seconds. Accepting and preparing ring nothing, so the first
  // message is the rider setting out.
  for (const seconds of [15, 30, 30]) {
    wait(seconds)
    await show(placed)
  }
  const [first, second] = [await heard.read(), await heard.read()]
  expect([first.value, second.value]).toEqual([
    expect.stringContaining('骑手正在送货'),
    expect.stringContaining('订单已送达'),
  ])
  await heard.cancel()
})

it('is the bubble’s while it is under way, and fills a cart again afterwards', async () => {
  const placed = order()
  const bubble = async () => (await call('GET tovmo/order/index/index', { order_remind: 1 }, { session })).global?.order
  expect(await bubble()).toMatchObject({ id: placed.id, log: { title: '等待商家接单' } })
  // Past the delivery at 75 seconds; an id of 0 means that no order is under way.
  wait(90)
  expect(await bubble()).toEqual({ id: 0 })
  await ask('GET tovmo/store/goods/index', { sid: 4, order_id: placed.id })
  const { entries } = openCart(member.id, placed.store, 'takeaway')
  expect(entries.map(({ dishId }) => dishId)).toEqual(placed.lines.map(({ dishId }) => dishId))
})
