import { keepNote } from '@/common/kept-notes'
import { usePlacing } from '@/common/placing'
import { same, toast } from '@/common/utils/util'
import type { Figure } from '@/records/platform'

/** Makes a store's order of a draft; `end` empties that once it has served, and answers the note that was in it. */
export const usePlacedDraft = (end: () => string | undefined, wish?: () => unknown) =>
  usePlacing({
    kind: 'takeout',
    orders: { path: '/pages/order/index', type: 'switchTab' },
    wish,
    placed: () => keepNote(end()),
  })

/**
 * Whether the customer has seen what will be charged. What stands on the page may not be priced yet: that comes first,
 * and a new sum wants another look.
 */
export async function seesPrice(
  { isStale, isRefused }: { isStale: boolean; isRefused: boolean },
  sum: () => Figure | undefined,
  reprice: () => Promise<boolean>,
): Promise<boolean> {
  if (!isStale && !isRefused) return true
  const seen = sum()
  if (!(await reprice())) return false
  if (same(sum(), seen)) return true
  toast(`订单金额已变为￥${sum()}，请核对后再次提交`)
  return false
}
