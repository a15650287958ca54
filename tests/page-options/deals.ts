/** Deals, and what the demo's member has begun to buy. */
const [bargain, groupBuy, flashSale] = [707, 705, 703]
/**
 * Goes with groupBuy: the share page needs both, the deal and the team.
 */
const team = 31000005

/**
 * Keys are paths without a leading slash, values are queries without a question mark. The name of
 * the parameter differs by page: 707 is `id=707` for kanjia/detail but `goods_id=707` for
 * kanjia/share.
 */
export default {
  'gohome/pages/kanjia/detail': `id=${bargain}`,
  'gohome/pages/kanjia/share': `goods_id=${bargain}`,
  'gohome/pages/kanjia/create': `goods_id=${bargain}`,
  'gohome/pages/kanjia/category': 'cateid=1',
  'gohome/pages/pintuan/detail': `id=${groupBuy}`,
  'gohome/pages/pintuan/share': `id=${groupBuy}&team_id=${team}`,
  'gohome/pages/pintuan/create': 'id=711&is_team=1',
  'gohome/pages/pintuan/category': 'cid=1',
  'gohome/pages/seckill/detail': `id=${flashSale}`,
  'gohome/pages/seckill/create': `goods_id=${flashSale}`,
  'gohome/pages/seckill/category': 'cid=1',
  'gohome/pages/poster/index': `goods_id=${bargain}&type=kanjia`,
  'gohome/pages/order/detail': 'id=31000004',
  'gohome/pages/comment/comment': 'order_id=31000003',
}
