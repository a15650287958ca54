import type { Desk } from '../../base/desk'
import { planCell } from './wheel'

declare global {
  interface DeskWishes {
    /** Where this desk's wheel stops next, from 1 to 8; 1, 4 and 7 win something. */
    stopWheel(wish: { cell: number }, desk: Desk): void
  }
}

export default {
  stopWheel: ({ cell }, desk) => planCell(desk, cell),
} satisfies Partial<DeskWishes>
