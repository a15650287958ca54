import { num, ObjLength, same } from '@/common/utils/values'
import type { CartInfo, CartLine, CartPocket, GoodsOptionKey } from '@/records/cart'
import type { GoodsInfo } from '@/records/goods'
import type { Figure } from '@/records/platform'
import type { PricedPick } from '../goods/goods-price'

/** A kind of goods on its way into the cart, or out of it. */
export interface CartUnit extends Pick<CartLine, 'goods_id' | 'title' | 'thumb' | 'cid' | 'child_id'> {
  optionKey: GoodsOptionKey
  price: number
}

export const unitOfGoods = (goods: GoodsInfo, optionKey: GoodsOptionKey, pick: PricedPick): CartUnit => ({
  goods_id: goods.id,
  optionKey,
  title: pick.name ? `${goods.title}（${pick.name}）` : goods.title,
  thumb: goods.thumb,
  cid: goods.cid,
  child_id: goods.child_id,
  price: pick.price,
})

export const unitOfLine = (line: CartLine, optionKey: GoodsOptionKey): CartUnit => ({
  ...line,
  optionKey,
  price: num(line.total_discount_price) / num(line.num) || 0,
})

/** How many units of a goods are in the cart: with these picks, or with any. */
export function unitsInCart({ data1 }: Partial<CartInfo>, goodsId: CartLine['goods_id'], key?: string): number {
  const counts = data1?.[goodsId] ?? {}
  if (key !== undefined) return num(counts[key]?.num)
  return counts[0] ? num(counts[0].num) : Object.values(counts).reduce((sum, count) => sum + num(count.num), 0)
}

/** The cart as it will be, but for what only the platform knows: offers, fees and what it refuses. */
export function withUnits(cart: Partial<CartInfo>, unit: CartUnit, by: number, pocket: number): Partial<CartInfo> {
  const { goods_id, optionKey: key } = unit
  const lines = changeLines(cart.data?.[goods_id], unit, by)
  const count = { discount_num: 0, ...cart.data1?.[goods_id]?.[key], num: lines[key]?.num ?? 0 }
  return {
    ...cart,
    num: Math.max(0, num(cart.num) + by),
    price: add(cart.price, by * unit.price),
    data: { ...cart.data, [goods_id]: lines },
    data1: { ...cart.data1, [goods_id]: { ...cart.data1?.[goods_id], [key]: count } },
    koudai: cart.koudai?.map((into, index) => (index === pocket ? changePocket(into, unit, by) : into)),
  }
}

type Lines = Record<string, CartLine>

function changePocket(pocket: CartPocket, unit: CartUnit, by: number): CartPocket {
  const isSame = (lines: Lines) => same(lines[unit.optionKey]?.goods_id, unit.goods_id)
  const all = pocket.data.some(isSame) ? pocket.data : [...pocket.data, {}]
  const data = all.map((lines) => (isSame(lines) || !ObjLength(lines) ? changeLines(lines, unit, by) : lines))
  return { ...pocket, data: data.filter(ObjLength) }
}

/** A goods' lines with so many units more of one of them; a line without units is gone. */
function changeLines(lines: Lines = {}, { price, optionKey, ...unit }: CartUnit, by: number): Lines {
  const { [optionKey]: before = { ...newLine, ...unit, key: optionKey }, ...others } = lines
  const units = num(before.num) + by
  if (units <= 0) return others
  const line = {
    ...before,
    num: units,
    total_price: add(before.total_price, by * price),
    total_discount_price: add(before.total_discount_price, by * price),
  }
  return { ...lines, [optionKey]: line }
}

const add = (amount: Figure | undefined, more: number) => Math.max(0, Math.round((num(amount) + more) * 100) / 100)

const newLine: Omit<CartLine, keyof CartUnit | 'key'> = {
  num: 0,
  is_show: 1,
  bargain_id: 0,
  bargain_type: '',
  bargain_max_buy_limit: 0,
  discount_num: 0,
  total_price: 0,
  total_discount_price: 0,
  total_price_show: 0,
  total_discount_price_show: 0,
  koudai_key: '',
}
