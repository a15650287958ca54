/** Of the orders that the demo's member starts with: one that is covered against damage. */
const covered = 'order_id=20270008'

export default {
  'plugin/pages/kefu/chat': 'relation=member2kefu',
  'plugin/pages/diyform/index': 'id=rider',
  'plugin/pages/safeBuy/index': covered,
  'plugin/pages/safeBuy/post': `${covered}&cid=1`,
  'plugin/pages/jianniu/order/detail': 'id=5003',
  'plugin/pages/jianniu/order/refund': 'id=5002',
}
