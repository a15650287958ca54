import { addDays, eachDayOfInterval, endOfMonth, format, isSameDay, startOfDay, startOfMonth } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { takenBy, take, type Gift } from '../../offers/gifts'
import { onPaid, onUndone } from '../../orders/events'
import { isKept, ordersOf, type Order } from '../../orders/orders'
import { onMerge } from '../../people/members'
import { takeBack } from '../../wallet/red-packets'

/** A red packet for ordering on so many days, or on a certain one. */
export interface OrderReward {
  kind: 'auto' | 'inARow' | 'inAll' | 'special'
  /** How many days it takes; 0 for those of a date. */
  days: number
  gift: Gift
}

let lastGiftId = 300
const packet = (title: string, off: number, from: number): Gift => ({
  id: ++lastGiftId,
  title,
  off,
  from,
  days: 15,
  scene: 'takeaway',
})

export const orderRewards: OrderReward[] = [
  { kind: 'auto', days: 1, gift: packet('首日红包', 200, 1500) },
  { kind: 'auto', days: 10, gift: packet('十日红包', 500, 2500) },
  { kind: 'inARow', days: 2, gift: packet('连续两天红包', 300, 2000) },
  { kind: 'inARow', days: 5, gift: packet('连续五天红包', 800, 3000) },
  { kind: 'inAll', days: 3, gift: packet('三日红包', 300, 2000) },
  { kind: 'inAll', days: 20, gift: packet('二十日红包', 1000, 3500) },
  { kind: 'special', days: 0, gift: packet('会员日红包', 600, 3000) },
]

/** The eighth of each month. */
export const isSpecialDay = (day: Date): boolean => day.getDate() === 8

export const hasOrderedOn = (orders: Order[], day: Date): boolean =>
  orders.some((order) => isKept(order) && isSameDay(order.payment!.at, day))

/** Days on which something was ordered and paid, as they counted at that time. */
export function orderDays(memberId: string, at = now()): { inARow: number; inAll: number } {
  const orders = ordersOf(memberId).filter((order) => isKept(order) && order.payment!.at <= at)
  const days = new Set(orders.map(({ payment }) => format(payment!.at, 'yyyy-MM-dd')))
  // Today still counts on: who has not ordered yet has not missed it.
  let inARow = 0
  const start = hasOrderedOn(orders, at) ? 0 : 1
  while (hasOrderedOn(orders, addDays(startOfDay(at), -start - inARow))) inARow++
  return { inARow, inAll: days.size }
}

function isReached({ kind, days }: OrderReward, memberId: string, at = now()): boolean {
  if (kind === 'special') return isSpecialDay(at) && hasOrderedOn(ordersOf(memberId), at)
  const { inARow, inAll } = orderDays(memberId, at)
  return (kind === 'inARow' ? inARow : inAll) >= days
}

/** 1 = can be claimed, 2 = the member has it, 0 = has yet to be reached. */
export function stateOf(reward: OrderReward, memberId: string): 0 | 1 | 2 {
  if (takenBy(memberId, reward.gift)) return 2
  return !comesByItself(reward) && isReached(reward, memberId) ? 1 : 0
}
const comesByItself = ({ kind }: OrderReward) => kind === 'auto' || kind === 'special'

export interface Received {
  id: number
  memberId: string
  reward: OrderReward
  at: Date
}

const received: Received[] = []
/** The newest first. */
export const receivedBy = (memberId: string): Received[] => received.filter((entry) => entry.memberId === memberId)

function give(memberId: string, reward: OrderReward): void {
  take(memberId, reward.gift)
  received.unshift({ id: (received[0]?.id ?? 0) + 1, memberId, reward, at: now() })
}

export function claimOrderReward(memberId: string, kind: OrderReward['kind'], days: number): string {
  const reward = orderRewards.find((reward) => reward.kind === kind && reward.days === days)
  const state = reward && stateOf(reward, memberId)
  if (!state) refuse('您还没有达到领取该奖励的条件')
  if (state === 1) give(memberId, reward!)
  return '领取成功，红包已到账'
}

/** Some come by themselves, with the order that reaches them. */
onPaid(({ memberId }) => {
  for (const reward of orderRewards.filter(comesByItself))
    if (!takenBy(memberId, reward.gift) && isReached(reward, memberId)) give(memberId, reward)
})
onUndone(({ memberId }) => {
  for (const entry of receivedBy(memberId)) {
    const { reward, at } = entry
    if (!isReached(reward, memberId, at) && takeBack(takenBy(memberId, reward.gift)!))
      received.splice(received.indexOf(entry), 1)
  }
})

export const daysOfMonth = (month: Date) => eachDayOfInterval({ start: startOfMonth(month), end: endOfMonth(month) })

onMerge((goneId, memberId) => {
  for (const entry of received) if (entry.memberId === goneId) entry.memberId = memberId
})
