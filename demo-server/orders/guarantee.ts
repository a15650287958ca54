/*
 * Works out what a late delivery pays under the on-time guarantee, adds it to the member's
 * balance, and describes it for the guarantee page. The arrival comes from the order's steps, the
 * delay is counted from the end of the promised time, and the table of rules turns it into a fee.
 * Paying and showing share that calculation, so both come to the same amount.
 */
import { differenceInMinutes, format } from 'date-fns'
import type { GuaranteedOrder } from '../../src/records/order-changes'
import { punctualityFee } from '../checkout/additions'
import { timestamp } from '../base/clock'
import { agreement } from '../information/agreements'
import { findMember } from '../people/members'
import { yuanText } from '../base/money'
import type { Order } from './order'
import { stepsOf } from './progress'

/** What a late delivery is worth, in cents, the longest delay first. */
const rules = [
  { minutes: 30, fee: 1000 },
  { minutes: 20, fee: 600 },
  { minutes: 10, fee: 300 },
]

/**
 * The map makes a new array, so reversing it for reading, shortest delay first, leaves the order
 * of the rules alone.
 */
const ruleTexts = rules.map(({ minutes, fee }) => `晚到${minutes}分钟以上，赔付${yuanText(fee)}元`).reverse()

export const isGuaranteed = ({ price }: Order): boolean => price.additions.some(({ kind }) => kind === 'punctuality')

export const arrivalOf = (order: Order): Date | undefined => stepsOf(order).find(({ status }) => status === 5)?.at

/** What the customer gets for having waited, in cents. */
function compensationFor(order: Order): number {
  const arrival = arrivalOf(order)
  // Whole minutes, cut off: due by 12:00 and there at 12:20:50 is a delay of 20. An early arrival
  // is negative and, like no arrival, earns nothing.
  const delay = arrival ? differenceInMinutes(arrival, order.due.to) : 0
  // Takes the first rule that fits, so the longest delay must stand first: 20 fails the 30 minute
  // rule, meets the next and gives 600 cents.
  return rules.find(({ minutes }) => delay >= minutes)?.fee ?? 0
}

/** Who has bought the guarantee is paid once, without asking. */
export function payForDelay(order: Order): void {
  if (order.isDelayPaid || !isGuaranteed(order)) return
  const fee = compensationFor(order)
  const member = findMember(order.memberId)
  if (!fee || !member) return
  // Set only when money is paid, so an order that has not arrived yet can still be paid by a later
  // call.
  order.isDelayPaid = true
  member.balance += fee
}

function standing(order: Order): GuaranteedOrder['zhunshibao']['status'] {
  // Asked before the arrival, so a cancelled order is not shown as still protected.
  if (order.closed) return { text: '已失效', note: '订单已取消' }
  if (!arrivalOf(order)) return { text: '保障中', note: '等待送达' }
  const fee = compensationFor(order)
  return fee ? { text: '已赔付', note: `晚到了，￥${yuanText(fee)}已退回余额` } : { text: '已完成', note: '已准时送达' }
}

export function toGuaranteedOrder(order: Order): GuaranteedOrder {
  const arrival = arrivalOf(order)
  const clock = (time: Date) => format(time, 'MM-dd HH:mm')
  return {
    ordersn: order.number,
    zhunshibao_price: yuanText(punctualityFee),
    endtime: arrival ? timestamp(arrival) : 0,
    zhunshibao: {
      status: standing(order),
      predict_compensate: {
        rules: ruleTexts,
        predict_time_cn: clock(order.due.to),
        endtime_cn: arrival ? clock(arrival) : '',
      },
      agreement: agreement('punctuality').agreement,
    },
  }
}
