import type { Figure } from './platform'
import type { StoreInfo } from './store'

/** Those who wait for one kind of table. */
export interface StoreQueue {
  title: string
  /** For so many guests; 0 = not told. */
  guest_num: Figure
  /** Parties that wait. */
  wait: Figure
}

/** A customer's place in a queue. */
export interface QueueTicket {
  id: Figure
  /** The queue. */
  title: string
  /** As it is called. */
  number: string
  /** Parties that come first. */
  before_num: Figure
  createtime_cn: string
}

export type QueueStore = Pick<StoreInfo, 'id' | 'title' | 'address' | 'location_x' | 'location_y' | 'telephone'>

declare global {
  interface PlatformRoutes {
    /** `errno` 1000 = the customer waits here already, -1000 = nobody waits here. */
    'GET tovmo/store/assign/index': {
      ask: { sid: Figure }
      reply: {
        store: Pick<StoreInfo, 'logo' | 'title'>
        /** By id. */
        queues: Record<string, StoreQueue>
        queueid_select?: Figure
      }
    }
    'POST tovmo/store/assign/index': { ask: { sid: Figure; queue_id?: Figure }; reply: string }
    /** `errno` -1000 = the customer does not wait here. */
    'GET tovmo/store/assign/mine': { ask: { sid: Figure }; reply: { store: QueueStore; mine: QueueTicket } }
    'POST tovmo/store/assign/cancel': { ask: { sid: Figure; id: Figure }; reply: string }
  }
}
