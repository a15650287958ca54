/** Of the orders that the demo's member starts with: one that was delivered, and has a refund. */
const delivered = 'id=20270006'

export default {
  'core/pages/public/peerpay/index': 'pid=1',
  'core/pages/order/award': delivered,
  'core/pages/order/cancel': delivered,
  'core/pages/order/comment': delivered,
  'core/pages/order/detail': delivered,
  'core/pages/order/refund': delivered,
  'core/pages/order/service': delivered,
  'core/pages/order/zhunshibao': 'id=20270005',
  'core/pages/report/detail': 'id=2027000300',
  'core/pages/report/index': 'order_id=20270003',
}
