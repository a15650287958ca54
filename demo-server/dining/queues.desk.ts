import { storeOf } from '../town/town'
import { callNext, queuesOf } from './queues'

declare global {
  interface DeskWishes {
    /** Calls the next party in every queue of a store. */
    callNext(wish: { sid: number }): void
  }
}

export default {
  callNext: ({ sid }) => queuesOf(storeOf(sid)!).forEach((queue) => callNext(queue)),
} satisfies Partial<DeskWishes>
