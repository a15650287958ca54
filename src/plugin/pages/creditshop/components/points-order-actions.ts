/*
 * Decides what a customer can do with a points order while its money is due, and carries out the
 * cancelling. Each action stands beside the condition that offers it.
 */
import { isConfirmed, num, same, toast } from '@/common/utils/util'
import { offered, type OrderAction } from '@/components/order/order-actions'
import { setData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { PointsOrder } from '@/records/points-mall'

/** What can be done while the money for an order is due. */
export function pointsOrderActions(order: PointsOrder): OrderAction<'cancel'>[] {
  const { id, is_pay, status, use_credit1, use_credit1_status, use_credit2 } = order
  // With use_credit1 600, use_credit1_status 1 and use_credit2 0, a due order meets the condition
  // for cancelling but not for paying; with use_credit1 0 and use_credit2 9.9 it is the other way
  // round.
  const isDue = same(is_pay, 0) && same(status, 1)
  return offered<OrderAction<'cancel'>>([
    [isDue && num(use_credit1) > 0 && same(use_credit1_status, 1), { title: '取消订单', change: 'cancel' }],
    [
      isDue && num(use_credit2) > 0,
      {
        title: '立即支付',
        isMain: true,
        page: '/core/pages/public/pay',
        query: { order_id: id, order_type: 'creditshop' },
      },
    ],
  ])
}

/**
 * The promise ends once the request is under way, not when it is answered, so whatever depends on
 * the cancelling belongs in `done`. A declined question ends it without a request.
 */
export async function cancelPointsOrder(page: Page, { id }: PointsOrder, done: () => unknown) {
  if (!(await isConfirmed({ title: '', message: '确认取消该订单吗' }))) return
  void setData(page, {
    url: 'creditshop/order/cancel',
    data: { order_id: id },
    success(text) {
      toast(text)
      void done()
    },
  })
}
