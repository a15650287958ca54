/**
 * Pairs page paths with their queries; the keyword stays unencoded here.
 */
export default {
  'plugin/pages/pinhaofan/goodsDetail': 'sid=1&id=10001',
  'plugin/pages/pinhaofan/searchResult': 'keyword=粉',
  'plugin/pages/poster/index': 'id=10001&type=1',
}
