import type { Figure } from '@/records/platform'
import { num } from './utils/values'

/** What is left of the old price, in tenths: "8.5折". Nothing for 0 and 10, which are no discount. */
export const discountText = (tenths: Figure | undefined): string =>
  num(tenths) > 0 && num(tenths) < 10 ? `${tenths}折` : ''
