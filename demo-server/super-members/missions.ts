/*
 * Lets super members take missions and pays reward credits for completed ones. Taking one records
 * a deadline; later recharges and finished orders arrive as events, are matched against the
 * missions in progress and finish those whose goal is met. An order that is undone takes its
 * reward back. The state is worked out from finishedAt and the deadline at each reading, so a
 * mission fails without any code marking it.
 */
import { addDays, isSameMonth } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onDone, onUndone } from '../orders/events'
import type { Order } from '../orders/orders'
import { onMerge } from '../people/members'
import type { Picture } from '../base/pictures'
import { isMember } from '../wallet/memberships'
import { onRecharge } from '../wallet/recharges'
import { addCredits } from './credits'

/** Something that super members are rewarded for. */
export interface Mission {
  id: number
  kind: 'oneChargeFee' | 'oneOrderFee' | 'orders'
  title: string
  content: string
  picture: Picture
  /** What one recharge or order must come to, in cents; for "orders", how many are asked for. */
  goal: number
  credits: number
  days: number
}

export const missions: Mission[] = [
  {
    id: 1,
    kind: 'oneOrderFee',
    title: '点一单满 30 元的外卖',
    content: '3 天内完成，以实付金额为准',
    picture: { thing: '🍱', tint: 'peach' },
    goal: 3000,
    credits: 30,
    days: 3,
  },
  {
    id: 2,
    kind: 'oneChargeFee',
    title: '充值满 50 元',
    content: '7 天内完成，一次充满',
    picture: { thing: '💰', tint: 'honey' },
    goal: 5000,
    credits: 60,
    days: 7,
  },
  {
    id: 3,
    kind: 'orders',
    title: '点 3 次外卖',
    content: '30 天内完成，哪家都算',
    picture: { thing: '🛵', tint: 'rose' },
    goal: 3,
    credits: 50,
    days: 30,
  },
]

/** A mission that a member has taken. */
export interface TakenMission {
  id: number
  memberId: string
  mission: Mission
  at: Date
  until: Date
  /** The orders that count for it. */
  orderIds: number[]
  finishedAt?: Date
}

const taken: TakenMission[] = []

/** The newest first. */
export const missionsOf = (memberId: string): TakenMission[] => taken.filter((entry) => entry.memberId === memberId)

/** 1 in progress, 2 completed, 3 failed. */
export const stateOf = ({ finishedAt, until }: TakenMission): 1 | 2 | 3 => (finishedAt ? 2 : until > now() ? 1 : 3)

/** The member is at it, or has had its reward this month. */
export const currentOf = (memberId: string, { id }: Mission): TakenMission | undefined =>
  missionsOf(memberId).find(
    (entry) =>
      entry.mission.id === id && (stateOf(entry) === 1 || (entry.finishedAt && isSameMonth(entry.finishedAt, now()))),
  )

export function takeMission(memberId: string, id: string | undefined): void {
  const mission = missions.find((mission) => mission.id === Number(id)) ?? refuse('该任务已下架')
  if (!isMember(memberId, 'svip')) refuse('开通超级会员后即可领取任务')
  // A failed mission can be taken again at once, a completed one from the next month on, because
  // currentOf finds neither of them then.
  if (currentOf(memberId, mission)) refuse('您已经领取过该任务')
  const at = now()
  taken.unshift({ id: taken.length + 1, memberId, mission, at, until: addDays(at, mission.days), orderIds: [] })
}

/** The member has done something that missions may ask for. */
function note(memberId: string, kind: Mission['kind'], amount: number, order?: Order): void {
  for (const entry of missionsOf(memberId)) {
    const { mission, orderIds } = entry
    // Orders placed before the mission was taken don't count; a recharge passes no order and skips
    // that test.
    if (mission.kind !== kind || stateOf(entry) !== 1 || (order && order.placedAt < entry.at)) continue
    if (kind !== 'orders' && amount < mission.goal) continue
    if (order) orderIds.push(order.id)
    // The order was added just above, so with a goal of 3 the third one gets past this line to the
    // reward.
    if (kind === 'orders' && orderIds.length < mission.goal) continue
    entry.finishedAt = now()
    addCredits(memberId, mission.credits, '完成会员任务', mission.title)
  }
}

onRecharge(({ memberId, charge }) => note(memberId, 'oneChargeFee', charge))
onDone((order) => {
  note(order.memberId, 'oneOrderFee', order.price.final, order)
  note(order.memberId, 'orders', 1, order)
})
onUndone(({ id, memberId }) => {
  for (const entry of missionsOf(memberId)) {
    const { mission, orderIds, finishedAt } = entry
    if (!orderIds.includes(id)) continue
    // With one of three orders gone, two stay counted and a single new one completes the mission
    // again.
    entry.orderIds = orderIds.filter((orderId) => orderId !== id)
    // Without finishedAt the mission is in progress again if its deadline is still ahead, and
    // failed otherwise.
    entry.finishedAt = undefined
    // Booked without a look at the balance, which can fall below 0 when the credits have been
    // spent meanwhile.
    if (finishedAt) addCredits(memberId, -mission.credits, '订单已退款', mission.title)
  }
})
onMerge((goneId, memberId) => {
  for (const entry of taken) if (entry.memberId === goneId) entry.memberId = memberId
})
