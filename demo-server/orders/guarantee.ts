import { differenceInMinutes } from 'date-fns'
import { findMember } from '../members'
import { yuanText } from '../money'
import type { Order } from './orders'
import { stepsOf } from './progress'

/** What a late delivery is worth, in cents, the longest delay first. */
const rules = [
  { minutes: 20, fee: 800 },
  { minutes: 10, fee: 400 },
  { minutes: 1, fee: 200 },
]

export const ruleTexts = rules.map(({ minutes, fee }) => `晚到${minutes}分钟以上，赔付${yuanText(fee)}元`).reverse()

export const isGuaranteed = ({ price }: Order): boolean => price.additions.some(({ kind }) => kind === 'punctuality')

export const arrivalOf = (order: Order): Date | undefined => stepsOf(order).find(({ status }) => status === 5)?.at

/** What the customer gets for having waited, in cents. */
export function compensationFor(order: Order): number {
  const arrival = arrivalOf(order)
  const delay = arrival ? differenceInMinutes(arrival, order.due.to) : 0
  return rules.find(({ minutes }) => delay >= minutes)?.fee ?? 0
}

/** Who has bought the guarantee is paid once, without asking. */
export function payForDelay(order: Order): void {
  if (order.isDelayPaid || !isGuaranteed(order)) return
  const fee = compensationFor(order)
  const member = findMember(order.memberId)
  if (!fee || !member) return
  order.isDelayPaid = true
  member.balance += fee
}
