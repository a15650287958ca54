import type { Figure } from '@/records/platform'
import { num } from './utils/values'

/** What is left of the old price, in tenths: "8.5折". Nothing for 0 and 10, which are no discount. */
export const discountText = (tenths: Figure | undefined): string =>
  num(tenths) > 0 && num(tenths) < 10 ? `${tenths}折` : ''

/** The least to spend for a red packet. */
export const thresholdText = (condition: Figure | undefined, rest = '元'): string =>
  num(condition) > 0 ? `满${condition}${rest}` : '无门槛'
