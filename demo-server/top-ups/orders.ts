/*
 * Keeps recharge orders in memory and moves them from placing through payment to success, failure
 * or refund. No timer runs: what time has brought about is written to an order when it is next
 * read through catchUp, and statusOf derives the state from payment, outcome and closedAt. The
 * payment desk reaches the orders through payable, and the app changes them through topUpChanges.
 */
import { addMinutes, addSeconds, format } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { picture } from '../base/pictures'
import { payable } from '../pay/payables'
import { titleOf } from '../pay/ways'
import { findMember, holdAccount, onMerge } from '../people/members'
import type { TopUpGoods, TopUpSize } from './goods'

export interface TopUpOrder {
  id: number
  memberId: string
  goods: TopUpGoods
  option: string
  size: TopUpSize
  account: string
  placedAt: Date
  payment?: { way: string; at: Date }
  /** How the recharge has ended. */
  outcome?: 'done' | 'failed'
  /**
   * Set when the order is cancelled, refunded or not paid in time; payment tells a refund from the
   * others.
   */
  closedAt?: Date
}

const minutesToPay = 15
/** Until the other platform has a number for it, and until it has recharged by itself. */
const [secondsToStart, secondsToRecharge] = [5, 60]

const orders: TopUpOrder[] = []

export function orderTopUp(memberId: string, goods: TopUpGoods, sizeId: number, account: string): TopUpOrder {
  // The size id alone is enough to find the option, since size ids don't repeat within the goods.
  const option = goods.options.find(({ sizes }) => sizes.some(({ id }) => id === sizeId)) ?? refuse('请选择规格')
  if (!account) refuse('请填写充值账号')
  const size = option.sizes.find(({ id }) => id === sizeId)!
  // Orders are never removed here, so the length gives a fresh id: the first is 5001.
  const id = 5000 + orders.length + 1
  const order = { id, memberId, goods, option: option.title, size, account: account.slice(0, 40), placedAt: now() }
  orders.unshift(order)
  return order
}

const payBefore = ({ placedAt }: TopUpOrder) => addMinutes(placedAt, minutesToPay)

function catchUp(order: TopUpOrder): TopUpOrder {
  const { payment, closedAt } = order
  // Closes at the deadline rather than at the time of reading: placed at 12:00 and read at 13:00,
  // the order counts as closed since 12:15.
  if (!payment && !closedAt && payBefore(order) <= now()) order.closedAt = payBefore(order)
  if (payment && !closedAt && addSeconds(payment.at, secondsToRecharge) <= now()) recharge(order)
  return order
}

/** Accounts that end in 0 cannot be recharged, so that it can be seen what happens then. */
function recharge(order: TopUpOrder): void {
  // An outcome stays once it is set, so reading or querying again can't change it.
  order.outcome ??= order.account.endsWith('0') ? 'failed' : 'done'
}

export const topUpsOf = (memberId: string): TopUpOrder[] =>
  orders.filter((order) => order.memberId === memberId).map(catchUp)

export const ownTopUp = (memberId: string, id: string | undefined): TopUpOrder =>
  topUpsOf(memberId).find((order) => order.id === Number(id)) ?? refuse('订单不存在')

/** 1 = waits, 2 = is being recharged, 3 = done, 4 = failed, 5 = refunded, 6 = cancelled unpaid. */
export function statusOf({ payment, closedAt, outcome }: TopUpOrder): 1 | 2 | 3 | 4 | 5 | 6 {
  // Comes before the outcome, because a refunded order keeps its outcome "failed" and would
  // otherwise show as 4 instead of 5.
  if (closedAt) return payment ? 5 : 6
  if (outcome) return outcome === 'done' ? 3 : 4
  // An order is at 1 both before payment and in the first 5 seconds after it.
  return payment && addSeconds(payment.at, secondsToStart) <= now() ? 2 : 1
}

export const topUpNumber = ({ id, placedAt }: TopUpOrder) => `TU${format(placedAt, 'yyyyMMddHHmmss')}${id}`

/** By the names that the app sends. */
export const topUpChanges: Record<string, (order: TopUpOrder) => string> = {
  cancel(order) {
    // Keeps a second cancel from paying the money back twice.
    if (order.closedAt) return '订单已取消'
    // 1 covers unpaid orders and those paid less than 5 seconds ago, 4 the failed ones; the others
    // are under way or done.
    if (![1, 4].includes(statusOf(order))) refuse('充值已经开始，不能取消了')
    order.closedAt = now()
    const member = findMember(order.memberId)
    if (!order.payment) return '订单已取消'
    // The refund goes to the balance, whichever way the order was paid.
    if (member) member.balance += order.size.price
    return '订单已取消，金额已退回余额'
  },
  recharge_query(order) {
    // A query ends the recharge at once instead of after the 60 seconds; at 1 it changes nothing.
    if (statusOf(order) === 2) recharge(order)
    return { 3: '充值成功', 4: '充值失败，可以取消订单退款' }[statusOf(order) as number] ?? '订单状态已更新'
  },
}

payable('jianniu', {
  find(id) {
    const order = orders.find((order) => order.id === Number(id))
    if (!order) return undefined
    // Catching up first makes an order past its 15 minutes show as closed. Payment is looked at
    // before closedAt, so a refunded order still counts as paid and doesn't open again.
    const { payment, closedAt, memberId, goods, size } = catchUp(order)
    return {
      amount: size.price,
      state: payment ? 'paid' : closedAt ? 'closed' : 'open',
      memberId,
      title: goods.title,
      logo: picture({ thing: goods.thing, tint: 'sky' }),
      payBefore: payBefore(order),
    }
  },
  settle(id, { way }) {
    const order = orders.find((order) => order.id === Number(id))!
    // Both delays, 5 and 60 seconds, are counted from this time.
    order.payment = { way, at: now() }
  },
})

export const payTextOf = ({ payment }: TopUpOrder) => (payment ? titleOf(payment.way) : '未支付')

// Concerns paid orders whose money isn't settled yet; a failed one belongs to them because it can
// still be refunded.
holdAccount((memberId) => topUpsOf(memberId).some((order) => order.payment && [1, 2, 4].includes(statusOf(order))))

onMerge((goneId, memberId) => {
  for (const order of orders) if (order.memberId === goneId) order.memberId = memberId
})
