import type { DiyPageSettings } from '../../src/records/decorated-page'
import type { Figure, Query } from '../../src/records/platform'
import type { Ask } from '../ask'

/** A page as the operator of the platform has laid it out. */
export interface Layout {
  settings: DiyPageSettings
  /** From top to bottom, with the rows that the customer who asks is to see. */
  blocks: (ask: Ask) => Block[]
}

export interface Block {
  id: string
  params?: Query
  style?: Query
  componentStyle?: Record<string, Figure>
  /** Rows, or a single record. */
  data?: unknown[] | Query
  /** What single kinds of blocks have besides, such as `times` and `dataArr`. */
  [member: string]: unknown
}
