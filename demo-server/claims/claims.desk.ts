import { findOrder } from '../orders/orders'
import { decide } from './claims'

declare global {
  interface DeskWishes {
    /** Pays what is claimed for an order, or refuses it for a reason. */
    decideClaim(wish: { id: number | string; refusal?: string }): void
  }
}

export default {
  decideClaim({ id, refusal }) {
    const order = findOrder(id)
    if (order) decide(order, refusal)
  },
} satisfies Partial<DeskWishes>
