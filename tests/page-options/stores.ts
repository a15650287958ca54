/*
 * Pairs page paths with their queries, one of which needs the injected address as soon as this is
 * imported.
 */
import { inject } from 'vitest'

export default {
  'pages/diy/index': 'id=1',
  'pages/chain/index': 'chainid=1',
  'pages/home/cover': `url=${inject('address')}icon.svg`,
  'core/pages/home/searchResult': 'keyword=牛肉粉',
  'core/pages/store/paybill': 'sid=14',
  'core/pages/store/goodsDetail': 'sid=1&id=10001',
  'core/pages/goodsVideo/index': 'sid=1&goods_id=10001',
}
