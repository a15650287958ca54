import { differenceInSeconds } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { isGathering } from '../group-meals/groups'
import { yuanText } from '../base/money'
import { closeOrder } from './close'
import { givenBack, purseOf } from './give-back'
import type { Order } from './orders'
import { statusOf } from './progress'

/** Until the kitchen has begun; who has joined a group meal does not leave the others alone with its price. */
export const canCancel = (order: Order): boolean => statusOf(order) <= 2 && !(order.groupMeal && order.payment)

export function cancel(order: Order): string {
  if (order.closed) refuse('订单已取消')
  if (isGathering(order)) refuse('正在拼单，未拼成会自动退款')
  if (!canCancel(order)) refuse(statusOf(order) <= 2 ? '已拼成，商家马上制作，不能取消' : '商家已开始制作，请申请售后')
  closeOrder(order, '您取消了订单')
  const fee = givenBack(order)
  return fee ? `订单已取消，￥${yuanText(fee)}已退回${purseOf(order)}` : '订单已取消'
}

/** A delivery once the rider has it, a collected order at any time after the store has taken it. */
const canReceive = (order: Order): boolean => {
  const status = statusOf(order)
  return status < 5 && (order.kind === 'delivery' ? status === 4 : order.kind === 'pickup' && status >= 2)
}

export function receive(order: Order): string {
  if (statusOf(order) === 5) refuse('订单已完成')
  if (!canReceive(order)) refuse('订单还在路上，收到后再确认吧')
  order.receivedAt = now()
  return '已确认收货，感谢您的光临'
}

const secondsBetweenReminders = 60

export function remind(order: Order): string {
  if (!order.payment) refuse('请先支付订单')
  if (statusOf(order) >= 5) refuse('订单已结束')
  if (order.remindedAt && differenceInSeconds(now(), order.remindedAt) < secondsBetweenReminders) {
    refuse('刚刚催过了，请稍等一会儿')
  }
  order.remindedAt = now()
  return '已提醒商家尽快处理'
}

export function remove(order: Order): string {
  if (statusOf(order) < 5) refuse('订单还没有结束，不能删除')
  order.isDeleted = true
  return '订单已删除'
}
