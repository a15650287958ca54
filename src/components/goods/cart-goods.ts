import { same } from '@/common/utils/values'
import { PACKING_FEE_ID } from '@/records/cart'
import type { Figure } from '@/records/platform'

/** Lines by goods and picks, as carts hold them, or in a list of such groups. */
export type CartLines<Line> = Record<string, Record<string, Line>> | Record<string, Line>[]

export const linesIn = <Line>(data: CartLines<Line> | undefined): Line[] =>
  Object.values(data ?? {}).flatMap((lines) => Object.values(lines ?? {}))

/** Without the line that carries the packing fee. */
export const goodsIn = <Line extends { goods_id?: Figure }>(data: CartLines<Line> | undefined): Line[] =>
  linesIn(data).filter(({ goods_id }) => !same(goods_id, PACKING_FEE_ID))
