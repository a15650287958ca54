export default {
  'plugin/pages/diyform/index': 'id=rider',
  'plugin/pages/safeBuy/index': 'order_id=20270006',
}
