import type { Figure } from './platform'

/** What a store's public screen tells of one queue, a kind of table. */
export interface ScreenQueue {
  title: string
  /** Parties of so many sit here. */
  min_num: Figure
  max_num: Figure
  /** The number being called. */
  number: Figure
  /** Parties that wait. */
  wait: Figure
}

/** Order numbers in one state, cut into the pages that a screen shows in turn. */
export interface ScreenColumn {
  /** "preparing", or any other for orders that are ready. */
  key: string
  title: string
  data: { order_id: Figure; serial_sn: Figure }[][]
}
