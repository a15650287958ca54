import type { Desk } from '../base/desk'
import { storeOf } from '../town/town'
import { revoke } from './ledger'
import { findPromoter, makePromoter, setCondition, type Condition } from './promoters'
import { bindStore, storePromoterOf } from './store-promoters'

declare global {
  interface DeskWishes {
    /** How customers of this desk become promoters. */
    promotersBy(wish: Condition, desk: Desk): void
    /** Makes a member a promoter, without a review. */
    promote(wish: { memberId: string }): void
    /** Puts a store into a member's care. */
    entrustStore(wish: { memberId: string; sid: number }): void
    /** Revokes the newest cash-out that is not paid yet. */
    revokeCashOut(wish: { memberId: string; of: 'friends' | 'stores' }): void
  }
}

export default {
  promotersBy: setCondition,
  promote: ({ memberId }) => void makePromoter(memberId),
  entrustStore: ({ memberId, sid }) => bindStore(memberId, { store: storeOf(sid)! }),
  revokeCashOut({ memberId, of }) {
    const account = of === 'stores' ? storePromoterOf(memberId).account : findPromoter(memberId)?.account
    const [newest] = account?.cashOuts ?? []
    if (account && newest) revoke(account, newest)
  },
} satisfies Partial<DeskWishes>
