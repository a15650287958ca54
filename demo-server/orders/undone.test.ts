/*
 * Checks that an order which is cancelled or given back takes along what it has brought. Each case
 * notes the member's points, balance or packets, acts mostly through the app's own routes, and
 * compares afterwards. Packets and points are read anew after every step, as the same member goes
 * through the whole case.
 */
import { expect, it } from 'vitest'
import { refundFee } from '../after-sales/amounts'
import { askStore } from '../after-sales/refunds'
import { acceptInvitation, invitationsBy } from '../campaigns/invitations/invitations'
import { planCell } from '../campaigns/wheel/wheel'
import { untouched } from '../base/desk'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { cardOf, issueCard } from '../member-card/cards'
import { creditsOf } from '../super-members/credits'
import { takeMission } from '../super-members/missions'
import { extendMembership } from '../wallet/memberships'
import { isSpendable, redPacketsOf } from '../wallet/red-packets'
import type { Order } from './orders'
import { orderFor, type ReadyMade } from './ready-made'

useMember()

const order = (wish: Partial<ReadyMade> = {}) => orderFor({ memberId: member.id, ...wish })
const cancel = async ({ id }: Order) =>
  expect(await ask('POST tovmo/order/index/cancel', { id })).toMatchObject({ errno: 0 })
const packets = (title: string) => redPacketsOf(member.id).filter((packet) => packet.title === title)

it.each([
  ['points', 7, 0],
  ['red packets', 1, 0],
  ['red packets of which one was spent', 1, 800],
])('what an order has won at the wheel goes with it: %s', async (_, cell, spent) => {
  // Noted before the order is placed, as the points must come back to this value once it is
  // cancelled.
  const { points } = member
  const large = order({ sid: 14, dishes: ['外婆红烧肉', '龙井虾仁', '白米饭'] })
  const draw = () => ask('POST wheel/activity/home', { id: 1, order_id: large.id })
  planCell(untouched, cell)
  expect(await draw()).toMatchObject({ errno: 0 })
  // Only the third row marks a packet as used, the one worth 800 cents. In the other rows spent is
  // 0, which no packet with a worth equals.
  for (const packet of packets('大转盘红包')) packet.isUsed = packet.off === spent
  const { balance } = member
  await cancel(large)
  // A spent prize cannot be taken back, so its 800 cents are held back from the refund and that
  // one packet stays.
  expect(member.balance - balance).toBe(large.price.final - spent)
  expect([member.points, packets('大转盘红包').length]).toEqual([points, spent ? 1 : 0])
  // The order that gave the right to a draw is gone, so the same call now fails.
  expect(await draw()).toMatchObject({ errno: -1 })
})

it('what a day with an order brings stays as long as one of its orders does', async () => {
  const { points } = member
  const held = () => [packets('首日红包').length, packets('下单红包').length, member.points]
  const [first, second] = [order(), order()]
  await ask('POST taskRedpacket/redpacket/take', { index: 1 })
  await ask('POST ordergrant/index/get', { type: 2, days: 1 })
  await cancel(first)
  // The second order still stands, so both packets and the 10 points stay. Of the points for money
  // only its own remain, one for each full yuan: 2590 cents would give 25.
  expect(held()).toEqual([1, 1, points + Math.floor(second.price.final / 100) + 10])
  await cancel(second)
  expect(held()).toEqual([0, 0, points])
  // With both orders undone the day counts as fresh, and the next order brings the packet of the
  // first day again.
  order()
  expect(packets('首日红包')).toHaveLength(1)
})

it('what comes of an order that is eaten goes when all of it is given back', async () => {
  // Invitation, membership, mission and card come before the order, so that it can count towards
  // all four.
  const { member: inviter } = enrolTester()
  const { packet } = acceptInvitation(inviter.id, member.mobile, member.id)
  extendMembership(member.id, 'svip')
  takeMission(member.id, '1')
  issueCard(member.id, 1)
  const eaten = order({
    sid: 1,
    dishes: ['红烧牛肉粉', '鲜肉煎饺（8只）', '桂花酸梅汤'],
    draft: { redpacket_id: 0 },
    status: 5,
  })
  await ask('GET tovmo/order/index/index')
  const held = () => [
    cardOf(member.id, 1)!.points,
    creditsOf(member.id),
    invitationsBy(inviter.id)[0]!.reward,
    isSpendable(packet!),
  ]
  expect(held()).toEqual([Math.floor(eaten.price.final / 100), 30, 500, false])

  // Every line in its full number, so the refund covers the whole order.
  const goods = eaten.lines.map((line) => ({ line, num: line.num, fee: 0 }))
  askStore(eaten, { goods, fee: refundFee(eaten, goods), reason: '', claim: { text: '', pictures: ['soup.png'] } })
  // Moves the clock by 31 seconds, after which the refund is expected to have gone through.
  wait(31)
  await ask('GET tovmo/order/index/index')
  // The invitation's packet was used up by the order and can be spent again, while points, credits
  // and the inviter's reward fall to nothing.
  expect(held()).toEqual([0, 0, 0, true])
  expect(redPacketsOf(inviter.id)).toEqual([])
})
