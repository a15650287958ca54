import { confirm, jsUrl, same, toast } from '@/common/utils/util'
import type { Figure } from '@/records/platform'

export const openCashier = (order_id: Figure) =>
  jsUrl('/pages/public/pay', { order_id, order_type: 'takeout' }, 'redirect')

/** The order may have been placed, and only the answer was lost. */
export function askForOrder() {
  confirm({
    message: '没有收到回复，订单可能已经提交。请先到订单列表看一看，以免重复下单。',
    confirmText: '查看订单',
    success: () => jsUrl('/pages/order/index', undefined, 'switchTab'),
  })
}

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
