/*
 * Carries out an order's button: a page to open goes before a change, and cancelling asks for
 * confirmation, posts the id and calls `cancelled` only on success.
 */
import { jspost, jsUrl, toast } from '@/common/utils/util'
import type { OrderAction } from '@/components/order/order-actions'
import type { DealOrder } from '@/records/deals'

/** What a tap on one of the order's buttons does. */
export function runDealAction({ page, query, change }: OrderAction, { id }: DealOrder, cancelled: () => void) {
  if (page) jsUrl(page, query)
  else if (change === 'cancel') {
    jspost({
      url: 'gohome/order/cancel',
      data: { id },
      confirm: '确定取消订单吗',
      success(text) {
        toast(text)
        cancelled()
      },
    })
  }
}

export function markCancelled(order: DealOrder) {
  const text = '已取消'
  // Changes the order in place; status_all is replaced whole.
  Object.assign(order, { status: 7, status_cn: text, status_all: { text } })
}
