import type { FreeLunchType } from '../../../src/records/free-lunch'
import { leaveOnePlace } from './draw'

declare global {
  interface DeskWishes {
    /** Neighbours take part until only one place of the running period is left; answers its number. */
    leaveOnePlace(wish: FreeLunchType): number
  }
}

export default { leaveOnePlace } satisfies Partial<DeskWishes>
