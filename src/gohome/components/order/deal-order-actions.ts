/*
 * Decides which buttons a deal order offers, judged by payment and status. The card and the
 * order's own page share nextSteps, and each adds what suits its place. The results only describe
 * a page or a change; nothing is carried out here.
 */
import { isOn, num, same } from '@/common/utils/values'
import type { OrderAction } from '@/components/order/order-actions'
import type { DealOrder } from '@/records/deals'

const cancel: OrderAction = { title: '取消订单', change: 'cancel' }
const pay = ({ id }: DealOrder): OrderAction => ({
  title: '立即支付',
  isMain: true,
  page: '/core/pages/public/pay',
  query: { order_type: 'gohome', order_id: id },
})
const rate = ({ id }: DealOrder): OrderAction => ({
  title: '立即评价',
  isMain: true,
  page: '/gohome/pages/comment/comment',
  query: { order_id: id },
})
const use = ({ id }: DealOrder): OrderAction => ({
  title: '去使用',
  isMain: true,
  page: '/gohome/pages/order/detail',
  query: { id },
})

/** What waits for the customer, on the card and on the order's own page. */
function nextSteps(order: DealOrder): OrderAction[] {
  // Unpaid at status 1 gives cancel and pay; unpaid at status 7, as after cancelling, gives
  // nothing.
  if (!isOn(order.is_pay)) return same(order.status, 1) ? [cancel, pay(order)] : []
  return same(order.status, 5) ? [rate(order)] : []
}

/**
 * The button to use a deal leads to the detail page, so only the card offers it.
 */
export const cardActions = (order: DealOrder): OrderAction[] =>
  isOn(order.is_pay) && same(order.status, 3) ? [use(order)] : nextSteps(order)

export const pageActions = (order: DealOrder): OrderAction[] => {
  const { order_type, order_type_all, team_id, goods_id } = order
  const more = { title: `查看更多${order_type_all?.text ?? ''}活动`, page: `/gohome/pages/${order_type}/index` }
  // There friends are invited.
  const team = {
    title: '拼团详情',
    isMain: true,
    page: '/gohome/pages/pintuan/share',
    query: { id: goods_id, team_id },
  }
  // The team button needs both the pintuan type and a team_id above 0.
  return [more, ...(order_type === 'pintuan' && num(team_id) > 0 ? [team] : []), ...nextSteps(order)]
}
