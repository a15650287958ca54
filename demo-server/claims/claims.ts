import { addDays, addSeconds } from 'date-fns'
import { followRefund } from '../after-sales/refunds'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuanText } from '../base/money'
import { leftToGiveBack, takeBackEarned } from '../orders/give-back'
import { ordersOf, type Order } from '../orders/orders'
import { stepsOf } from '../orders/progress'
import { findMember, holdAccount } from '../people/members'

export interface ClaimKind {
  id: number
  title: string
  thing: string
  about: string
}

export const claimKinds: ClaimKind[] = [
  { id: 1, title: '餐品有异物', thing: '🐛', about: '饭菜里有不该有的东西' },
  { id: 2, title: '餐品变质', thing: '🤢', about: '有异味、发霉或过了保质期' },
  { id: 3, title: '吃后不舒服', thing: '🤒', about: '请同时上传就诊记录' },
  { id: 4, title: '包装破损', thing: '📦', about: '送到时已经洒漏或压坏' },
]

/** What a customer claims for a covered order. Pictures by their file names. */
export interface Claim {
  kind: ClaimKind
  text: string
  pictures: string[]
  at: Date
  outcome?: { fee: number } | { refusal: string }
}

const claims = new Map<number, Claim>()
const daysToClaim = 7
/** Somebody looks at it; half a minute, so that whoever tries the app can watch it. */
const secondsToDecide = 30
/** What the insurance pays at the most, in cents. */
const most = 2000

export const isCovered = ({ price }: Order): boolean => price.additions.some(({ kind }) => kind === 'cover')

/** The claim for an order, as it stands by now. */
export function claimFor(order: Order): Claim | undefined {
  const claim = claims.get(order.id)
  if (claim && !claim.outcome && addSeconds(claim.at, secondsToDecide) <= now()) decide(order)
  return claim
}

export function checkClaimable(order: Order): void {
  if (!isCovered(order)) refuse('该订单没有购买安心买')
  const arrival = stepsOf(order).find(({ status }) => status === 5)?.at ?? refuse('订单送达后才能申请理赔')
  if (addDays(arrival, daysToClaim) < now()) refuse('已超过7天的申请期限')
}

export function claim(order: Order, wish: Pick<Claim, 'kind' | 'text' | 'pictures'>): void {
  claims.set(order.id, { ...wish, at: now() })
}

/** Ends a claim once: it is paid, unless there is a reason against it. */
export function decide(order: Order, refusal?: string): void {
  const claim = claims.get(order.id)
  const member = findMember(order.memberId)
  if (!claim || claim.outcome) return
  const fee = Math.min(most, leftToGiveBack(order))
  const why = refusal ?? (fee ? '' : '订单金额已全部退还')
  claim.outcome = why ? { refusal: why } : { fee }
  if (why || !member) return
  takeBackEarned(order, fee)
  order.compensation = fee
  member.balance += fee
  followRefund(order)
}

holdAccount((memberId) =>
  ordersOf(memberId).some((order) => {
    const claim = claimFor(order)
    return !!claim && !claim.outcome
  }),
)

export const standingOf = ({ outcome }: Claim): string =>
  !outcome ? '审核中' : 'fee' in outcome ? `理赔成功，￥${yuanText(outcome.fee)}已到账户余额` : '理赔未通过'
