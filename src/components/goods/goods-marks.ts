import { isOn, num } from '@/common/utils/values'
import type { GoodsInfo } from '@/records/goods'
import type { GoodsLook } from './goods-looks'

/** Something worth a word beside a goods' name and price. */
export interface GoodsMark {
  kind: 'offer' | 'member' | 'card' | 'sales' | 'single'
  /** Stands in a cell before the text, as "8折" before "限2份". */
  title?: string
  text: string
}

/** Which of a goods' offers are told: the first that applies, each for itself, or none but a discount and the least quantity. */
export type OfferRule = 'first' | 'each' | 'discounted'

type OfferLook = Pick<GoodsLook, 'shape' | 'offers' | 'tellsHalfPrice'>

function offersOf(goods: GoodsInfo, { shape, offers, tellsHalfPrice }: OfferLook): GoodsMark[] {
  const { bargain_type, bargain_id, discount, label, max_buy_limit, svip_status, unitnum, unitnum_multi_cn } = goods
  const least = num(unitnum) > 1 && unitnum_multi_cn ? `${unitnum_multi_cn}${shape === 'pair' ? '' : '购'}` : ''
  const limit = num(max_buy_limit) ? `限${max_buy_limit}份` : ''
  const hasDiscount = num(discount) > 0 && (!isOn(svip_status) || num(bargain_id) > 0)
  const isHalf = tellsHalfPrice && bargain_type === 'halfhd'

  const offer = (title: string, text: string): GoodsMark => ({ kind: 'offer', title, text })
  const half = isHalf && offer('第二份半价', limit)
  const off = hasDiscount && offer(`${discount}折`, `${limit} ${least}`.trim())
  const atLeast = !!least && offer('', least)

  const told = {
    first: [half || off || atLeast],
    each: [!label && half, off, atLeast],
    discounted: [hasDiscount ? half || off : atLeast],
  }
  return told[offers].filter((mark) => !!mark)
}

/** What members pay, and what holders of the store's card pay; goods in an offer tell nothing of it. */
export function memberPricesOf(goods: GoodsInfo, memberText: string): GoodsMark[] {
  const { bargain_id, discount, kabao_group_title, kabao_price, kabao_status, svip_status, unit_name_cn } = goods
  if (num(bargain_id) > 0) return []
  const member: GoodsMark = { kind: 'member', text: `${discount}折 ${memberText}` }
  const card: GoodsMark = { kind: 'card', text: `￥${kabao_price}${unit_name_cn || ''} ${kabao_group_title || ''}` }
  return [isOn(svip_status) && num(discount) > 0 && member, isOn(kabao_status) && card].filter((mark) => !!mark)
}

const salesOf = ({ sailed, comment_good }: GoodsInfo, { tellsSailed, tellsLikes }: GoodsLook): string =>
  [tellsSailed && `已售 ${sailed ?? 0}`, tellsLikes && `赞 ${comment_good ?? 0}`].filter(Boolean).join('　')

/** All that a list tells of a goods besides its name, its description and its price, by where that stands. */
export function marksOf(goods: GoodsInfo, look: GoodsLook) {
  const offers = offersOf(goods, look)
  const prices = memberPricesOf(goods, look.memberText)
  const sales = salesOf(goods, look)
  const single: GoodsMark[] =
    look.tellsSingle && isOn(goods.single_status) ? [{ kind: 'single', text: '单点不送' }] : []
  if (look.shape !== 'pair') return { onPicture: [], sales, marks: [...offers, ...prices.slice(0, 1), ...single] }

  // Narrow cards have room for the first of these.
  const status = sales ? [...prices, { kind: 'sales' as const, text: sales }] : prices
  const isMember = status[0]?.kind === 'member'
  const told = status.slice(0, isMember && look.tellsMemberPriceApart ? 2 : 1)
  return { onPicture: offers, sales: '', marks: [...told, ...single] }
}
