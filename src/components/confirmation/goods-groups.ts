import { entries, num } from '@/common/utils/values'
import { goodsIn, linesIn } from '@/components/goods/cart-goods'
import type { CartLine } from '@/records/cart'
import type { CheckoutCart } from '@/records/checkout'
import type { Figure } from '@/records/platform'

export interface GoodsGroup {
  /** None where the goods are one list. */
  title?: string
  lines: GoodsLine[]
}

export interface GoodsLine {
  key: string
  thumb: string
  title: string
  count: Figure
  price: Figure
  oldPrice: Figure
  isBargain: boolean
}

type Lines = Record<string, Record<string, CartLine>>

/** One list, without what checkout tells elsewhere. */
export const listedGoods = (data: Lines | undefined): GoodsLine[] =>
  goodsIn(data)
    .filter((line) => num(line.is_show) === 1)
    .map(toListedLine)

/** What somebody has chosen in a group. */
export const chosenGoods = (data: Lines | undefined): GoodsLine[] => goodsIn(data).map(toPackedLine)

/** What is ordered: by customer in a group order, by pocket where the store packs so, else as one list. */
export function goodsGroups(
  { data, data_type, koudai }: CheckoutCart,
  { isGroupOrder, isGroupMeal }: { isGroupOrder: boolean; isGroupMeal: boolean },
): GoodsGroup[] {
  if (isGroupOrder) return pockets(Object.values(data ?? {}).map((part) => goodsIn(part as Lines)))
  if (isGroupMeal || data_type === 'data') {
    return [{ lines: listedGoods(data as Lines) }]
  }
  return pockets(entries(koudai).map((pocket) => linesIn(pocket.data))).filter(({ lines }) => lines.length)
}

const pockets = (parts: CartLine[][]): GoodsGroup[] =>
  parts.map((lines, index) => ({ title: `口袋${index + 1}`, lines: lines.map(toPackedLine) }))

const toPackedLine = (line: CartLine): GoodsLine => ({
  key: line.key,
  thumb: line.thumb,
  title: line.title,
  count: line.num,
  price: line.total_discount_price,
  oldPrice: line.total_price,
  isBargain: num(line.bargain_id) > 0,
})

const toListedLine = (line: CartLine): GoodsLine => ({
  ...toPackedLine(line),
  count: line.bargain_type === 'huangou' ? num(line.num) - num(line.discount_num) : line.num,
  price: line.total_discount_price_show,
  oldPrice: line.total_price_show,
  isBargain: num(line.bargain_id) > 0 && line.bargain_type === 'bargain',
})
