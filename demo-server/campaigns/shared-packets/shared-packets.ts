import { randomUUID } from 'node:crypto'
import { addDays } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { sum } from '../../base/sum'
import { onUndone } from '../../orders/events'
import type { Order } from '../../orders/orders'
import { stepsOf } from '../../orders/progress'
import { bringsPackets, packetsToShare } from '../../orders/sharing'
import { findMember, onMerge } from '../../people/members'
import { giveRedPacket, takeBack, type RedPacket } from '../../wallet/red-packets'

/** Somebody who has taken red packets that came with an order. */
export interface Taker {
  orderId: number
  /** One of the two: the number is that of somebody who was not signed in. */
  memberId: string
  mobile: string
  packets: RedPacket[]
  at: Date
}

const takers: Taker[] = []
export const takersOf = ({ id }: Order): Taker[] => takers.filter(({ orderId }) => orderId === id)
export const totalOf = ({ packets }: Taker): number => sum(packets, ({ off }) => off)

const daysToTake = 7
export const isOver = (order: Order): boolean => addDays(stepsOf(order).at(-1)!.at, daysToTake) < now()

/** Orders by what the links to their packets say: nobody finds another one by counting up. */
const links = new Map<string, Order>()

export function linkCodeOf(order: Order, fresh: string = randomUUID()): string {
  const known = [...links].find(([, linked]) => linked === order)
  if (!known) links.set(fresh, order)
  return known?.[0] ?? fresh
}

export function sharedOrder(code = ''): Order {
  const order = links.get(code)
  return order && bringsPackets(order) ? order : refuse('没有找到这个红包')
}

/** The first ones may have the better hand. */
const hands: Pick<RedPacket, 'off' | 'from'>[][] = [
  [{ off: 300, from: 1500 }],
  [
    { off: 600, from: 3000 },
    { off: 100, from: 0 },
  ],
  [{ off: 200, from: 0 }],
  [{ off: 800, from: 4500 }],
  [{ off: 400, from: 2000 }],
]

type Who = Pick<Taker, 'memberId' | 'mobile'>

/** The same person, whether signed in or not. */
const mobileOf = ({ memberId, mobile }: Who) => mobile || findMember(memberId)?.mobile || memberId

export const takerOf = (order: Order, who: Who): Taker | undefined =>
  takersOf(order).find((taker) => mobileOf(taker) === mobileOf(who))

/** Nothing when none are left, or it is too late. */
export function takeShared(order: Order, who: Who): Taker | undefined {
  const place = takersOf(order).length
  if (isOver(order) || place >= packetsToShare) return undefined
  const packets = hands[(order.id + place) % hands.length]!.map((worth) =>
    giveRedPacket({
      ...who,
      mobile: who.mobile || undefined,
      kind: 'gift',
      title: '超级红包',
      source: '好友分享',
      ...worth,
      scene: 'takeaway',
      until: addDays(now(), daysToTake),
    }),
  )
  const taker = { orderId: order.id, ...who, packets, at: now() }
  takers.unshift(taker)
  return taker
}

onUndone((order) => takersOf(order).forEach(({ packets }) => packets.forEach(takeBack)))

onMerge((goneId, memberId) => {
  for (const taker of takers) if (taker.memberId === goneId) taker.memberId = memberId
})
