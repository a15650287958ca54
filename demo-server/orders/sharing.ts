import type { Order } from './orders'
import { statusOf } from './progress'

/** A large order brings red packets for so many friends. */
export const packetsToShare = 5
export const bringsPackets = (order: Order): boolean =>
  statusOf(order) === 5 && !order.isUndone && order.price.final >= 5000
