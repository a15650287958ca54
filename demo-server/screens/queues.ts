/*
 * Reduces each queue of a store to the row that a display shows, with the two ends of `seats` as
 * party sizes.
 */
import type { ScreenQueue } from '../../src/records/screens'
import { calledNumber, queuesOf, waitingParties } from '../dining/queues'
import type { Store } from '../town/records'

export const toScreenQueues = (store: Store): ScreenQueue[] =>
  queuesOf(store).map((queue) => ({
    title: queue.type.title,
    min_num: queue.type.seats[0],
    max_num: queue.type.seats[1],
    number: calledNumber(queue),
    wait: waitingParties(queue),
  }))
