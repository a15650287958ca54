import { catchUpRefunds } from '../after-sales/refunds'
import { followGroup } from '../group-meals/follow'
import { isPaidLater } from '../pay/ways'
import { closeOrder } from './close'
import { tellDone, tellPaid } from './events'
import { payForDelay } from './guarantee'
import type { Order } from './order'
import { currentStep, isOverdue } from './progress'

/** Nothing runs by itself: whoever asks for an order lets happen first what was due by now. */
export function catchUp(order: Order): void {
  followGroup(order)
  if (!order.closed) {
    const { status, note, at } = currentStep(order)
    if (status === 6) closeOrder(order, note, at)
    else if (isOverdue(order)) closeOrder(order, '超时未支付，订单已自动取消')
  }
  if (!order.isDone && currentStep(order).status === 5) {
    order.isDone = true
    // All of it may have been given back on the way.
    if (!order.isUndone) {
      if (isPaidLater(order.payment!.way)) tellPaid(order)
      tellDone(order)
    }
  }
  payForDelay(order)
  catchUpRefunds(order)
}
