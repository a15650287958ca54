import type { PromotionRule } from './goods-marks'

/** How a list draws its goods. */
export interface GoodsLook {
  /** Picture beside the text, above it in two columns, or above it and as wide as the list. */
  shape: 'line' | 'pair' | 'large'
  /** In px. Lists draw only what is in sight, so they must know. */
  height: number
  /** Height of its picture, in px. */
  picture: number
  /** A tap anywhere opens the goods, not only one on its picture. */
  opensAnywhere: boolean
  hasContent: boolean
  hasOldPrice: boolean
  /** Says so when a goods is not delivered on its own. */
  tellsSingle: boolean
  promotions: PromotionRule
  /** What the member price is called. */
  memberText: string
  /** The sales give way to a member price. */
  salesYield: boolean
  fit: 'cover' | 'contain' | 'fill'
}

const line: GoodsLook = {
  shape: 'line',
  height: 118,
  picture: 88,
  opensAnywhere: false,
  hasContent: true,
  hasOldPrice: true,
  tellsSingle: true,
  promotions: 'first',
  memberText: '超级会员专享',
  salesYield: false,
  fit: 'cover',
}
const pair: GoodsLook = {
  ...line,
  shape: 'pair',
  height: 240,
  picture: 120,
  hasContent: false,
  memberText: '会员专享',
  salesYield: true,
}
const large: GoodsLook = { ...line, shape: 'large', height: 268, picture: 150, opensAnywhere: true }

/** The menu layouts 1 to 5 that an operator chooses from, and the other lists of a store's goods. */
export const goodsLooks = {
  1: pair,
  2: line,
  3: large,
  4: { ...pair, height: 282, picture: 146, opensAnywhere: true, hasContent: true },
  5: { ...line, height: 126, opensAnywhere: true, memberText: '会员专享' },
  search: line,
  shopPage: { ...pair, promotions: 'each' },
} satisfies Record<string, GoodsLook>

/** A menu that shows all its goods at once tells their offers by rules of its own. */
export const wholeMenuLooks: Record<number, Partial<GoodsLook>> = {
  1: { promotions: 'each', salesYield: false },
  3: { promotions: 'discounted' },
}
