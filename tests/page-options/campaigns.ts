export default {
  'plugin/pages/creditshop/create': 'goods_id=1',
  // A card that the demo's member does not have.
  'plugin/pages/kabao/join': 'sid=2',
}
