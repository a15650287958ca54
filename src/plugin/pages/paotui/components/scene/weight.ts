/** Goods up to the base weight cost nothing extra; a slider from 0 to 100 chooses what is above it. In kilograms. */
export interface WeightRange {
  base: number
  max: number
}

export function positionOf(weight: number, { base, max }: WeightRange): number {
  if (max <= base) return 0
  return Math.min(100, Math.max(0, Math.round(((weight - base) * 100) / (max - base))))
}

export function weightAt(position: number, { base, max }: WeightRange): number {
  if (max <= base) return base
  return position === 100 ? max : Math.round(((max - base) * position) / 100) + base
}

/** Of the slider. */
export const stepOf = ({ base }: WeightRange): number => (base < 100 ? Math.max(1, Math.round(100 / (100 - base))) : 1)
