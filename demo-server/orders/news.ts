import { push } from '../base/push'
import { bell } from '../base/sounds'
import { surroundings } from '../base/surroundings'
import type { Order } from './orders'
import { currentStep } from './progress'

/** Steps that are worth a look at the phone: the rider is coming, or the food is ready or there. */
const isNews = (status: number) => status === 4 || status === 5

/** Rings the customer's phone when an order has moved on since it was last asked for. Nothing runs in between. */
export function tellNews(order: Order): void {
  const { status, title } = currentStep(order)
  const isNew = order.toldStatus !== undefined && order.toldStatus !== status
  order.toldStatus = status
  if (isNew && isNews(status)) push(surroundings().desk, { title, resource: bell() })
}
