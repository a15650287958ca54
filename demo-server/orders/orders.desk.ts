import { findOrder } from './orders'
import { moveOn, type Status } from './progress'
import { orderFor, type ReadyMade } from './ready-made'

declare global {
  interface DeskWishes {
    /** Orders something for a member; answers the order's id. */
    orderFor(wish: ReadyMade): number
    /** Moves an order on by one step, or until it has a status. */
    moveOn(wish: { id: number | string; until?: Status }): void
  }
}

export default {
  orderFor: (wish) => orderFor(wish).id,
  moveOn({ id, until }) {
    const order = findOrder(id)
    if (order) moveOn(order, until)
    // What comes of it comes at once, and not when the customer looks.
    findOrder(id)
  },
} satisfies Partial<DeskWishes>
