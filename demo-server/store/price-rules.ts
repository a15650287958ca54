import type { StoreInfo } from '../../src/records/store'

/** Options cost what they say, and takeaway prices are for takeaway. The same at every store of the town. */
export const priceRules: Pick<StoreInfo, 'goods_perm' | 'goods_price_type'> = {
  goods_perm: { goods_balance_type: 1 },
  goods_price_type: 'takeout',
}
