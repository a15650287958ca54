import { num } from '@/common/utils/values'
import type { Figure } from '@/records/platform'

/** How far a price has come from the old one towards the lowest, in percent. Amounts may be texts. */
export function percentCut(old: Figure | undefined, lowest: Figure | undefined, now: Figure | undefined): number {
  const whole = num(old) - num(lowest)
  if (whole <= 0) return 100
  return Math.min(100, Math.max(0, ((num(old) - num(now)) / whole) * 100))
}

/** To the cent: "20.00" is as low as 20. */
export const isLowest = (price: Figure | undefined, lowest: Figure | undefined): boolean =>
  Math.round(num(price) * 100) === Math.round(num(lowest) * 100)
