/*
 * Runs refunds from choice to payout through the same routes that the app calls, and checks
 * balances, red packets and statuses. Helpers make an order, step through a choice, apply and act
 * on the refund. `wait` moves time past the delays of store and platform, and reading the refunds
 * afterwards shows what has come due. Two further cases cover sold-out dishes and late riders.
 */
import { addDays } from 'date-fns'
import { expect, it } from 'vitest'
import type { AfterSaleSheet, Refund, RefundChoice } from '../../src/records/after-sale'
import { num } from '../../src/common/utils/values'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import type { Order } from '../orders/orders'
import { moveOn } from '../orders/progress'
import { orderFor, type ReadyMade } from '../orders/ready-made'
import { giveRedPacket } from '../wallet/red-packets'

useMember()

/**
 * Status 5 meets the status rules of `canReturn` for every way of paying. Paying by credit lets
 * the tests read refunds from `member.balance`; `wish` comes last and can override this.
 */
function eaten(wish: Partial<ReadyMade> = {}): Order {
  const order = orderFor({ memberId: member.id, way: 'credit', ...wish })
  moveOn(order, 5)
  return order
}

const step = ({ id }: Order, stat_id: number, sign: '+' | '-', refund_data: object) =>
  ask<{ refund_data: RefundChoice }>('POST tovmo/order/index/refund_calculate', {
    id,
    stat_id,
    sign,
    refund_data: JSON.stringify(refund_data),
  })

/** Chooses units by the ids of their lines, one step after the other, as the page does. */
async function choose(order: Order, lineIds: number[]) {
  // The first choice has no `form`. The first answer brings one, and later steps carry it along,
  // so each step has to wait for the one before.
  let choice: RefundChoice = { refund_total_fee: 0 }
  for (const id of lineIds) choice = (await step(order, id, '+', choice)).message.refund_data
  return choice
}

/**
 * `choice` is spread last, so a test can replace the text or add `thumbs`. The outer `reason` is a
 * key of `reasons`, the inner one free text.
 */
const apply = ({ id }: Order, choice: object, as = session) =>
  ask(
    'POST tovmo/order/index/refund_apply',
    { id, reason: 'missing', refund_data: JSON.stringify({ reason: '袋子里没有', ...choice }) },
    as,
  )

/**
 * The newest comes first, because refunds are put at the front of the order's list. That is why
 * tests take element 0 after applying.
 */
const refundsOf = async ({ id }: Order) =>
  (await ask<{ refunds: Refund[] }>('GET tovmo/order/index/refund', { id })).message.refunds
const act = ({ id }: Order, refund: Refund | undefined, type: string, content = '', as = session) =>
  ask('POST tovmo/order/index/refund_status', { id, refund_id: refund!.id, type, content }, as)

/**
 * The position of a dish decides its line id: 1 is the noodles, 2 the dumplings, 3 the cucumber.
 */
const forgotten = { sid: 1, dishes: ['红烧牛肉粉', '鲜肉煎饺（8只）', '拍黄瓜'] }

it('gives back what was paid for the goods to the cent, in however many parts, and then what was spent on them', async () => {
  const packet = giveRedPacket({
    memberId: member.id,
    kind: 'gift',
    title: '',
    off: 333,
    from: 0,
    scene: 'takeaway',
    until: addDays(new Date(), 1),
  })
  const order = eaten({ ...forgotten, draft: { order_type: 2, redpacket_id: packet.id } })
  const { balance } = member
  for (const { id } of order.lines.map((_, index) => ({ id: index + 1 }))) {
    // Checked before each application: as long as some goods are not yet paid back, the red packet
    // stays used.
    expect(packet.isUsed).toBe(true)
    await apply(order, { ...(await choose(order, [id])), thumbs: [] })
    // What the store refuses, the platform decides.
    wait(31)
    // A store answers after 30 seconds. It pays for the dish it forgot and refuses the others, as
    // no pictures are sent; those go to the platform, which takes another 30.
    const [refund] = await refundsOf(order)
    if (num(refund?.status) === 8) await act(order, refund, 'arbitrat')
    wait(31)
  }
  const refunds = await refundsOf(order)
  expect(refunds.map(({ status_cn }) => status_cn)).toEqual(['退款成功', '退款成功', '退款成功'])
  expect(member.balance - balance).toBe(order.price.final)
  expect(packet.isUsed).toBe(false)
  // Every unit has been given back by now, so `canReturn` turns down a further application.
  expect(await apply(order, { goods: [{ stat_id: 1, num: 1 }] })).toMatchObject({ errno: -1 })
})

it('leaves out delivery and services, and believes no amounts that come from outside', async () => {
  const order = eaten({ ...forgotten, draft: { order_type: 1 } })
  const { final, delivery, rush, extraFees } = order.price
  const choice = await choose(order, [3, 2, 1])
  const goods = final - delivery.fee - rush - extraFees.reduce((total, { fee }) => total + fee, 0)
  // The answer is in yuan and `goods` in cents, hence the factor of 100 and the tolerance for
  // fractions.
  expect(num(choice.refund_total_fee) * 100).toBeCloseTo(goods)

  const forged = { refund_total_fee: 9999, goods: [{ stat_id: 3, num: 1 }, { stat_id: 3, num: 1 }, 7] }
  expect(await apply(order, { goods: [{ stat_id: 3, num: 2 }] })).toMatchObject({ errno: -1 })
  await apply(order, forged)
  const [refund] = await refundsOf(order)
  expect(refund).toMatchObject({ data: { refund_goods: [{ goods_title: '拍黄瓜', total_num: 1, fee: refund?.fee }] } })
  expect(num(refund?.fee)).toBeLessThan(8)
})

it('takes an application that arrives twice for one, and lets it be withdrawn', async () => {
  const order = eaten({ sid: 1, dishes: ['鲜肉煎饺（8只）'] })
  // With one unit, the second application could fail for lack of goods. With more, only the
  // repeated `form` can keep it from opening a second refund.
  expect(order.lines[0]!.num).toBeGreaterThan(1)
  const choice = await choose(order, [1])
  await apply(order, choice)
  expect(await apply(order, choice)).toMatchObject({ errno: 0 })
  const [refund, ...others] = await refundsOf(order)
  expect([refund?.status, others]).toEqual([7, []])
  await act(order, refund, 'cancel')
  expect(await act(order, refund, 'cancel')).toMatchObject({ errno: 0 })
  // Withdrawing twice is accepted as a repeat, but a withdrawn refund can no longer go to the
  // platform.
  expect(await act(order, refund, 'arbitrat')).toMatchObject({ errno: -1 })
  const { order: sheet } = (await ask<AfterSaleSheet>('GET tovmo/order/index/refund_apply', { id: order.id })).message
  // Withdrawn refunds do not count in `unitsLeft`, so the whole line can be returned again.
  expect(sheet.goods).toMatchObject([{ can_refund_num: order.lines[0]!.num }])
})

it('a store that says no can be talked to, and has a day to think about it', async () => {
  const order = eaten({ sid: 1, dishes: ['红烧牛肉粉'] })
  const { balance } = member
  await apply(order, await choose(order, [1]))
  wait(31)
  const [refused] = await refundsOf(order)
  expect(refused).toMatchObject({ status: 8, auto_agreetime: 0 })
  expect(await act(order, refused, 'consult', ' ')).toMatchObject({ errno: -1 })
  await act(order, refused, 'consult', '汤是凉的')
  wait(3600)
  const [disputed] = await refundsOf(order)
  // Talking to the store starts a day of 86400 seconds; one hour later 82800 are left. The store's
  // first reply, after 20 seconds, does not extend it.
  expect(disputed).toMatchObject({ status: 8, auto_agreetime: 23 * 3600 })
  expect(disputed?.logs?.filter(({ type }) => type === 'consult').map(({ role_cn }) => role_cn)).toEqual(['我', '商家'])
  expect(member.balance).toBe(balance)
  // This reaches the deadline exactly, which is enough, because a turn is due once its time is no
  // later than now.
  wait(23 * 3600)
  expect(await refundsOf(order)).toMatchObject([{ status: 3 }])
  expect(member.balance).toBeGreaterThan(balance)
})

it('is open to nobody else', async () => {
  const order = eaten(forgotten)
  const choice = await choose(order, [3])
  await apply(order, choice)
  const [refund] = await refundsOf(order)
  const stranger = { istate: enrolTester().profile.token }
  const { id } = order
  // The form is already known for this order, yet the stranger gets no success: the order is
  // looked up before `apply` can recognise a repeat.
  expect(await apply(order, choice, stranger)).toMatchObject({ errno: -1, message: '订单不存在' })
  expect(await act(order, refund, 'cancel', '', stranger)).toMatchObject({ errno: -1, message: '订单不存在' })
  for (const route of ['refund_apply', 'refund'])
    expect(await ask(`GET tovmo/order/index/${route}`, { id }, stranger)).toMatchObject({ errno: -1 })
})

it('orders of what is sold out are refused, and the money comes back', async () => {
  const { balance } = member
  const order = orderFor({ memberId: member.id, sid: 52, dishes: ['奶油草莓'], way: '' })
  await ask('POST system/paycenter/pay', { id: order.id, order_type: 'takeout', pay_type: 'credit' })
  expect(member.balance).toBeLessThan(balance)
  wait(9)
  // The refund is already paid when it is first seen, without an application from the customer.
  expect(await refundsOf(order)).toMatchObject([{ status: 3, reason: '奶油草莓今天卖完了，商家无法接单' }])
  expect(member.balance).toBe(balance)
})

it('who has bought the guarantee is paid once for a late rider', async () => {
  const order = orderFor({
    memberId: member.id,
    sid: 14,
    dishes: ['叫花童子鸡', '白米饭'],
    draft: { buy_zhunshibao: 1 },
  })
  const { balance } = member
  wait(3 * 3600)
  // Read twice on purpose: the compensation of 300 cents must not be paid again by a second look.
  await refundsOf(order)
  await refundsOf(order)
  expect(member.balance - balance).toBe(300)
})
