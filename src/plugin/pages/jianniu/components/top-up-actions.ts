/*
 * Offers the actions that fit the state of a top-up, and sends the changes among them to the
 * platform. An action with a `change` names the type that `changeTopUp` takes; the others lead to
 * a page with their query.
 */
import { num, same, toast } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import { offered, type OrderAction } from '@/components/order/order-actions'
import type { TopUpChange, TopUpOrder } from '@/records/top-ups'
import type { Page } from '@/page-stack/page'

/** What can be done with a top-up as it stands. */
export function topUpActions({ id, goods_id, is_pay, status, refund_status }: TopUpOrder): OrderAction<TopUpChange>[] {
  // The conditions do not exclude each other: is_pay 0 with status 1 meets those for paying and
  // for cancelling. Ordering again has no condition.
  return offered([
    [
      same(is_pay, 0) && num(status) < 5,
      {
        title: '立即支付',
        isMain: true,
        page: '/core/pages/public/pay',
        query: { order_id: id, order_type: 'jianniu' },
      },
    ],
    [same(status, 1) || same(status, 4), { title: '取消订单', change: 'cancel' }],
    [same(status, 2), { title: '查询充值状态', change: 'recharge_query' }],
    [num(refund_status) > 0, { title: '退款详情', page: '/plugin/pages/jianniu/order/refund', query: { id } }],
    [
      true,
      {
        title: '再来一单',
        page: '/plugin/pages/jianniu/goods/detail',
        query: { id: goods_id, order_id: id },
      },
    ],
  ])
}

/**
 * Keyed by the whole type, so a new kind of change does not compile until it has its question.
 */
const questions: Record<TopUpChange, string> = {
  cancel: '确定取消订单吗?',
  recharge_query: '确定查询充值状态吗?',
}

/**
 * Both changes go to the same address and differ in `type` alone. Nothing comes back to wait for:
 * `refresh` is where the caller reads the new state.
 */
export const changeTopUp = (page: Page, { id }: TopUpOrder, type: TopUpChange, refresh: () => unknown) =>
  void setData(page, {
    url: 'jianniu/order/status',
    data: { id, type },
    confirm: questions[type],
    success(text) {
      toast(text)
      void refresh()
    },
  })
