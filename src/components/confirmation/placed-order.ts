import { keepNote } from '@/common/kept-notes'
import { usePlacing } from '@/common/placing'
import { same, toast } from '@/common/utils/util'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'

/** Makes a store's order of a draft. */
export const usePlacedDraft = (draft: 'v_orderExtra' | 'v_reserveExtra') =>
  usePlacing({
    kind: 'takeout',
    orders: { path: '/pages/order/index', type: 'switchTab' },
    placed() {
      keepNote(state[draft].note)
      writeState(draft, {})
    },
  })

/**
 * What stands on the page was never priced: that comes first, and a new sum wants another look.
 * Ends with whether the customer has seen what will be charged.
 */
export async function seesPrice(sum: () => Figure | undefined, reprice: () => Promise<boolean>): Promise<boolean> {
  const seen = sum()
  if (!(await reprice())) return false
  if (same(sum(), seen)) return true
  toast(`订单金额已变为￥${sum()}，请核对后再次提交`)
  return false
}
