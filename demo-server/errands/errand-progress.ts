/*
 * Works out how far an errand has got from the clock, so that no status is stored. planOf lays out
 * the timed steps, stepsOf keeps those reached so far and adds a closing step, and the status is
 * that of the last one. The errand's `ahead` shifts this reckoning, and moveErrandOn sets it.
 */
import { addSeconds, format, subSeconds } from 'date-fns'
import { riderOf } from '../orders/riders'
import { partBetween, stepsSoFar, timeOn, type Step } from '../orders/steps'
import { titleOf } from '../pay/ways'
import type { Errand } from './errands'

/** 1 new, 2 under way, 3 done, 4 cancelled. */
export type ErrandStatus = 1 | 2 | 3 | 4

type Stage = 'placed' | 'paid' | 'taken' | 'fetched' | 'delivered' | 'received' | 'cancelled'
type ErrandStep = Step<ErrandStatus> & { stage: Stage }

const isBought = ({ scene }: Errand) => scene.kind === 'buy'

/** From the rider's start to the door: short enough to watch. */
const secondsToDoor = 80

function planOf(errand: Errand): ErrandStep[] {
  const { placedAt, payment, due, from, to } = errand
  const placed: ErrandStep = {
    stage: 'placed',
    status: 1,
    title: '待付款',
    note: '付款后立即为您呼叫骑手',
    at: placedAt,
  }
  // Without a payment there is no time to reckon from, so the errand stays at this one step until
  // it is paid or cancelled.
  if (!payment) return [placed]
  const wait = due.at && subSeconds(due.at, secondsToDoor)
  // A ride never starts before it is paid. Paid at 12:00:00 and due at 13:00:00, it starts at
  // 12:58:40 and arrives at 13:00:00; due at 12:01:00, it starts at 12:00:00 and arrives at
  // 12:01:20.
  const start = wait && wait > payment.at ? wait : payment.at
  const fetched = isBought(errand) ? '骑手已买到商品' : '骑手已取到物品'
  const { name } = riderOf(errand)
  return [
    placed,
    { stage: 'paid', status: 1, title: '等待骑手接单', note: paidBy(errand), at: payment.at },
    {
      stage: 'taken',
      status: 2,
      title: '骑手已接单',
      note: due.at ? `${name}将于${format(due.at, 'HH:mm')}前出发` : `${name}正赶往${from.address || '附近的商店'}`,
      at: addSeconds(payment.at, 8),
    },
    {
      stage: 'fetched',
      status: 2,
      title: '骑手正在配送',
      note: `${fetched}，正送往${to.address}`,
      at: addSeconds(start, 28),
    },
    { stage: 'delivered', status: 3, title: '订单已完成', note: '物品已送达', at: addSeconds(start, secondsToDoor) },
  ]
}

export const paidBy = ({ payment, shopId }: Errand): string =>
  payment ? (shopId ? '预存金支付' : titleOf(payment.way)) : '未支付'

/** All that has happened so far, the latest last. */
export function stepsOf(errand: Errand): ErrandStep[] {
  const { cancelled, receivedAt, ahead } = errand
  // Cancelling wins over receiving when both are set.
  const end: ErrandStep | undefined = cancelled
    ? { stage: 'cancelled', status: 4, title: '订单已取消', note: cancelled.reason, at: cancelled.at }
    : receivedAt && { stage: 'received', status: 3, title: '订单已完成', note: '已确认收货', at: receivedAt }
  return stepsSoFar({ plan: planOf(errand), ahead, end, over: 3 })
}

const currentStep = (errand: Errand): ErrandStep => stepsOf(errand).at(-1)!
export const statusOf = (errand: Errand): ErrandStatus => currentStep(errand).status
export const hasReached = (errand: Errand, stage: Stage): boolean =>
  stepsOf(errand).some((step) => step.stage === stage)

/** Moves an errand on by one step, or until it has a status. */
export function moveErrandOn(errand: Errand, until?: ErrandStatus): void {
  const plan = planOf(errand)
  // The number of steps reached is the index of the next one. A closing step would spoil that
  // count, but its status is 3 or 4, so the check below returns first.
  const next = plan[stepsOf(errand).length]
  if (!next || statusOf(errand) > 2) return
  // `ahead` is replaced, not added to: it becomes the whole distance from the plan's present time
  // to the next step.
  errand.ahead = next.at.getTime() - timeOn(plan)
  // Ends at the wanted status or when the plan runs out; an unpaid errand has no next step and
  // does not move at all.
  if (until && statusOf(errand) < until) moveErrandOn(errand, until)
}

/** How much of the way to the door the rider has behind, from 0 to 1; nothing while there is no rider. */
export function partRidden(errand: Errand): number | undefined {
  const plan = planOf(errand)
  // An unpaid plan has a single step, so `delivered` is missing then; it is not used, because
  // status 2 needs a payment.
  const [fetched, delivered] = plan.slice(-2)
  return statusOf(errand) === 2 ? partBetween(fetched!, delivered!, { plan, ahead: errand.ahead }) : undefined
}
