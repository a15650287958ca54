import { isOn } from '@/common/utils/values'
import type { StoreInfo } from '@/records/store'
import type { OfferRule } from './goods-marks'

/** How a list draws its goods. */
export interface GoodsLook {
  /** Picture beside the text, above it in two columns, or above it and as wide as the list. */
  shape: 'line' | 'pair' | 'large'
  /** Height of its picture, in px. */
  picture: number
  /** A tap anywhere opens the goods, not only one on its picture. */
  opensAnywhere: boolean
  /** With its description, on two lines at most. */
  tellsContent: boolean
  /** Says why the store recommends it. */
  tellsReason: boolean
  hasOldPrice: boolean
  /** Says so when a goods is not delivered on its own. */
  tellsSingle: boolean
  tellsSailed: boolean
  tellsLikes: boolean
  tellsHalfPrice: boolean
  offers: OfferRule
  /** What the member price is called. */
  memberText: string
  /** In two columns the member price leaves room for the card price or the sales. */
  tellsMemberPriceApart: boolean
  fit: 'cover' | 'contain' | 'fill'
}

const line: GoodsLook = {
  shape: 'line',
  picture: 88,
  opensAnywhere: false,
  tellsContent: true,
  tellsReason: true,
  hasOldPrice: true,
  tellsSingle: true,
  tellsSailed: true,
  tellsLikes: true,
  tellsHalfPrice: true,
  offers: 'first',
  memberText: '超级会员专享',
  tellsMemberPriceApart: false,
  fit: 'cover',
}
const pair: GoodsLook = { ...line, shape: 'pair', picture: 120, tellsContent: false, memberText: '会员专享' }
const large: GoodsLook = { ...line, shape: 'large', picture: 150, opensAnywhere: true }
/** Outside of menus less is told. */
const elsewhere = { tellsReason: false, tellsSingle: false, tellsHalfPrice: false }

/** The menu layouts 1 to 5 that an operator chooses from, and the other lists of a store's goods. */
export const goodsLooks = {
  1: pair,
  2: line,
  3: large,
  4: { ...pair, picture: 146, opensAnywhere: true, tellsContent: true },
  5: { ...line, opensAnywhere: true, memberText: '会员专享' },
  search: { ...line, ...elsewhere },
  shopPage: { ...pair, ...elsewhere, offers: 'each', hasOldPrice: false },
} satisfies Record<string, GoodsLook>

/** A menu that shows all its goods at once tells their offers by rules of its own. */
export const wholeMenuLooks: Record<number, Partial<GoodsLook>> = {
  1: { offers: 'each', tellsMemberPriceApart: true },
  3: { offers: 'discounted' },
}

/** Stores choose whether they tell how well their goods sell. */
export const salesLook = ({ gconfig }: Pick<StoreInfo, 'gconfig'>): Partial<GoodsLook> => ({
  tellsSailed: isOn(gconfig.goods_sailed_status),
  tellsLikes: isOn(gconfig.goods_comment_good_status),
})
