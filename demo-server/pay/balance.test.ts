/*
 * Plays random but repeatable sequences of buying, paying, sharing and cancelling, then checks
 * that the books balance. Each act goes through the server's own functions or routes, while the
 * test keeps its own tally of money from outside. At the end every open order is closed, and
 * balances, points and red packets are compared with where they began. Only months of membership
 * that were bought along and paid may make a difference.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { PayOrder } from '../../src/records/payment'
import { profileOf } from '../people/session'
import { pointsEarned } from '../checkout/points'
import { ask, useMember } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import type { Member } from '../people/members'
import { closeOrder } from '../orders/close'
import { findOrder, type Order } from '../orders/orders'
import { orderFor } from '../orders/ready-made'
import { answer } from '../platform'
import { memberships } from '../wallet/memberships'
import { giveRedPacket, isSpendable, redPacketsOf } from '../wallet/red-packets'

useMember()

/** The same sequence at every run of a seed. */
const dice = (seed: number) => () => {
  // Multiplied, the numbers stay near 1.04e14 at most, well below 2^53, so the remainder is exact.
  // A seed from 1 to 8 never reaches 0, and the result stays below 1, which keeps pick() inside
  // its list.
  seed = (seed * 48271) % 2147483647
  return seed / 2147483647
}

let members: Member[]
// The clock stands a month before the packets run out, so none can expire during a run and spoil
// the count at the end.
beforeEach(() => {
  vi.setSystemTime(new Date('2027-01-01T10:00'))
  members = Array.from({ length: 3 }, () => enrolTester({ balance: 20_000, points: 300 }).member)
  for (const { id: memberId } of members) {
    const until = new Date('2027-02-01')
    giveRedPacket({ memberId, kind: 'gift', title: '红包', off: 300, from: 0, scene: 'takeaway', until })
  }
})

const total = (values: number[]) => values.reduce((sum, value) => sum + value, 0)

it.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'whatever members buy, pay together, late or twice, nothing is lost or won once all is cancelled (%i)',
  async (seed) => {
    const roll = dice(seed)
    const pick = <Item>(list: Item[]): Item => list[Math.floor(roll() * list.length)]!
    const as = (member: Member) => ({ istate: profileOf(member).token })
    const ownerOf = (order: Order) => members.find(({ id }) => id === order.memberId)!
    const orders: Order[] = []
    /** Payments that the provider has yet to tell of, or may tell of once more. */
    const notices: { notice: string; amount: number; isTold: boolean }[] = []
    /** Money that came from outside. */
    let income = 0

    // Asks for a payment from outside and keeps its notice for later, so that it can arrive late,
    // twice, or after the order is closed.
    const prepare = async (member: Member, order_type: string, id: number | string) => {
      const { errno, message } = await ask<PayOrder>('POST system/paycenter/pay', { id, order_type }, as(member))
      // A refusal is a fair outcome, for instance for a closed order; it leaves no notice behind.
      if (errno || !message.prepayid) return
      const due = order_type === 'takeout' ? findOrder(id)! : undefined
      // What friends have paid is taken off: a final price of 2500 with one part of 100 leaves
      // 2400. For a friend's own part the amount is 100, which matches the `val: 1` asked for
      // below.
      const amount = due ? due.price.final - total(due.friendsPaid.map((part) => part.amount)) : 100
      const notice = new URLSearchParams({ prepayid: message.prepayid, sign: message.paySign! }).toString()
      notices.push({ notice, amount, isTold: false })
    }
    // Six acts, each as likely as the others: order, pay from outside, pay by credit, let a friend
    // pay a part, deliver a notice, cancel.
    const acts = [
      () => void orders.push(orderFor({ memberId: pick(members).id, way: '', draft: { buy_vipRedpacket: 1 } })),
      () => {
        const order = pick(orders)
        return prepare(
          members.find(({ id }) => id === order.memberId)!,
          'takeout',
          order.id,
        )
      },
      () => {
        const order = pick(orders)
        const wish = { id: order.id, order_type: 'takeout', pay_type: 'credit' }
        return ask('POST system/paycenter/pay', wish, as(ownerOf(order)))
      },
      async () => {
        const order = pick(orders)
        const wish = { id: order.id, order_type: 'takeout', pay_type: 'peerpay' }
        const { message } = await ask<PayOrder>('POST system/paycenter/pay', wish, as(ownerOf(order)))
        // Without a wheel_url there is no question mark to split at, so the id becomes null
        // instead of throwing.
        const id = new URLSearchParams(String(message.wheel_url).split('?')[1]).get('pid')
        const friend = pick(members)
        const part = await ask<{ id: number }>('POST system/paycenter/peerpay/payment', { id, val: 1 }, as(friend))
        if (!part.errno) await prepare(friend, 'peerpay', part.message.id)
      },
      async () => {
        const payment = pick(notices)
        // Unlike orders, notices can still be empty here, and pick() then gives undefined despite
        // its type.
        if (!payment) return
        const reply = await answer({ method: 'POST', url: '/demo/payment-notice', body: payment.notice })
        // A notice stays in the list and may be told again; only its first success counts as
        // income, so a server that credits it twice fails the sum below.
        if ((await reply.text()) === 'SUCCESS' && !payment.isTold) income += payment.amount
        payment.isTold = true
      },
      () => {
        const order = pick(orders)
        if (!order.closed) closeOrder(order, '不想要了')
      },
    ]
    // One order has to exist before the turns begin, because the other acts pick from the orders.
    acts[0]!()
    for (let turn = 0; turn < 60; turn++) await pick(acts)()
    for (const order of orders) if (!order.closed) closeOrder(order, '不想要了')

    // A month that was bought along and paid stays.
    const kept = orders.filter(({ payment, price }) => payment && price.additions.some(({ kind }) => kind === 'vip'))
    // Money paid from outside ends up in balances too, once orders are cancelled. With no income
    // and one month kept, the balances must add up to 60,000 less the price of that month.
    expect(total(members.map(({ balance }) => balance)) + kept.length * memberships.vip.price).toBe(3 * 20_000 + income)
    for (const member of members) {
      // The month counts for whoever placed the order, even if a friend paid part of it.
      const months = kept.filter((order) => ownerOf(order) === member).length
      expect(member.points).toBe(300 + months * pointsEarned(memberships.vip.price))
    }
    for (const { id } of members) {
      expect(redPacketsOf(id).every(isSpendable)).toBe(true)
      // The check above would also pass with no packets at all; this one makes sure that the gift
      // came back, and only once.
      expect(redPacketsOf(id).filter(({ kind }) => kind === 'gift')).toHaveLength(1)
    }
  },
)
