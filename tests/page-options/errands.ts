/** Of the errands that the demo's member starts with, and those that their shops have booked. */
const [cancelled, shopCancelled] = ['id=20270002', 'id=20270007']

export default {
  'plugin/pages/paotui/diy': 'id=2',
  'plugin/pages/paotui/idiy': 'id=4',
  'plugin/pages/paotui/package': 'id=5',
  'plugin/pages/paotui/feeRule': 'id=2',
  'plugin/pages/paotui/detail': cancelled,
  'plugin/pages/paotui/refund': cancelled,
  'plugin/pages/paotui/store/order/detail': shopCancelled,
}
