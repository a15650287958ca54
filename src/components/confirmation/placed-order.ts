import { keepNote } from '@/common/kept-notes'
import { confirm, isLost, jsUrl, same, toast } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'

/** Makes an order of a draft. */
export function usePlacing(draft: 'v_orderExtra' | 'v_reserveExtra') {
  let placed: Figure | undefined
  const pay = () => jsUrl('/pages/public/pay', { order_id: placed, order_type: 'takeout' }, 'redirect')
  return {
    /**
     * The order is there, but the cashier did not open: tries once more, when the customer submits again or comes
     * back to the page. False while there is no order.
     */
    resume: () => placed !== undefined && pay(),
    /** Belongs into the post; `refuse` hears what the platform has against the order. */
    outcome: (refuse: (why: Refusal) => unknown) => ({
      mask: '',
      success(id: Figure) {
        placed = id
        keepNote(state[draft].note)
        writeState(draft, {})
        pay()
      },
      fail: (why: Refusal) => (isLost(why) ? askForOrder() : refuse(why)),
    }),
  }
}

/** The order may have been placed, and only the answer was lost. */
function askForOrder() {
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
