import { isOn, num } from '@/common/utils/values'
import type { GoodsInfo } from '@/records/goods'

/** An offer in two parts, such as "8折" and "限2份"; a mere least quantity has only the second. */
export interface Promotion {
  title: string
  limit: string
}

/**
 * Which of a goods' offers are told: the first that applies, each for itself, or none but a discount
 * and the least quantity.
 */
export type PromotionRule = 'first' | 'each' | 'discounted'

export function promotionsOf(goods: GoodsInfo, rule: PromotionRule, isOnPicture = false): Promotion[] {
  const { bargain_type, bargain_id, discount, label, max_buy_limit, svip_status, unitnum, unitnum_multi_cn } = goods
  const least = num(unitnum) > 1 ? `${unitnum_multi_cn}${isOnPicture ? '' : '购'}` : ''
  const hasDiscount = num(discount) > 0 && (!isOn(svip_status) || num(bargain_id) > 0)
  const isHalf = bargain_type === 'halfhd'

  const half = isHalf && { title: '第二份半价', limit: `限${max_buy_limit}份` }
  const off = hasDiscount && { title: `${discount}折`, limit: `限${max_buy_limit}份 ${least}`.trim() }
  const atLeast = !!least && { title: '', limit: least }

  const told = {
    first: [half || off || atLeast],
    each: [!label && half, off, atLeast],
    discounted: [hasDiscount ? half || off : atLeast],
  }
  return told[rule].filter((offer) => !!offer)
}

/** What members or holders of the store's card pay; goods in an offer tell nothing of it. */
export function memberPriceOf(goods: GoodsInfo, memberText: string) {
  const { bargain_id, discount, kabao_group_title, kabao_price, kabao_status, svip_status, unit_name_cn } = goods
  if (num(bargain_id) > 0) return undefined
  if (isOn(svip_status) && num(discount) > 0) return { isCard: false, text: `${discount}折 ${memberText}` }
  if (!isOn(kabao_status)) return undefined
  return { isCard: true, text: `￥${kabao_price}${unit_name_cn} ${kabao_group_title}` }
}
