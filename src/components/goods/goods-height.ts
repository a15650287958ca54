import { isOn, num } from '@/common/utils/values'
import type { GoodsInfo } from '@/records/goods'
import type { GoodsLook } from './goods-looks'
import { marksOf, type GoodsMark } from './goods-marks'

/** Chinese letters are as wide as they are high, others take about half of that. */
function widthOf(text: string, size: number): number {
  let letters = 0
  for (const letter of text) letters += letter > '\u2e80' ? 1 : 0.62
  return letters * size
}
const linesOf = (text: string, size: number, width: number) => Math.ceil(widthOf(text, size) / width)

function markLines(marks: GoodsMark[], width: number): number {
  let [lines, used] = [0, width]
  for (const { title = '', text } of marks) {
    const own = Math.min(width, widthOf(title + text, 10) + 18)
    if (used + own > width) [lines, used] = [lines + 1, 0]
    used += own + 4
  }
  return lines
}

/** Beside the price stands a button, or a plus; where there is room, also a minus and a count. */
function priceLines(goods: GoodsInfo, { hasOldPrice, shape }: GoodsLook, width: number): number {
  const isPair = shape === 'pair'
  const room = width - (isOn(goods.is_specs) ? 56 : isPair ? 44 : 82)
  const price = 13 + widthOf(String(goods.price), 18) + widthOf(goods.unitname_cn ?? '', 11)
  const lines = Math.ceil(price / room)
  if (!hasOldPrice || num(goods.old_price) <= num(goods.price)) return lines
  const isBeside = !isPair && price + widthOf(`￥${goods.old_price}`, 11) <= room
  return isBeside ? lines : lines + 1
}

/** Between two lines of text. */
const gap = 3

/** What the picture and the gaps around it leave to the text. */
const textWidth = ({ shape, picture }: GoodsLook, width: number) =>
  ({ line: width - picture - 10, pair: (width - 10) / 2, large: width })[shape]

/**
 * How high a goods stands in a list of this width, in px. Long menus draw only what is in sight, so they have to know
 * without looking. The lines are as high as the styles of `goods-row` make them.
 */
export function heightOf(goods: GoodsInfo, look: GoodsLook, listWidth: number): number {
  const width = textWidth(look, listWidth)
  const { sales, marks } = marksOf(goods, look)
  const details = `${goods.recommend_reason ?? ''}${look.tellsContent ? (goods.content ?? '') : ''}`
  const lines = [
    20 * Math.min(2, linesOf(goods.title ?? '', 15, width)),
    16 * Math.min(look.tellsContent ? 2 : 1, linesOf(details, 11, width)),
    16 * (look.shape === 'line' && sales ? 1 : 0),
    18 * markLines(marks, width),
    Math.max(28, 4 + 18 * priceLines(goods, look, width)),
  ].filter(Boolean)
  const text = lines.reduce((sum, height) => sum + height + gap, -gap)
  return 18 + (look.shape === 'line' ? Math.max(look.picture, text) : look.picture + 6 + text)
}
