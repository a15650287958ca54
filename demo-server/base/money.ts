/** Cents as yuan, for members that the app calculates with: 1950 → 19.5. */
export function yuan(cents: number): number {
  return Math.round(cents) / 100
}

/** Cents as text for a sentence, without idle zeros: 1950 → "19.5", 600 → "6". */
export function yuanText(cents: number): string {
  return String(yuan(cents))
}

/** Cents as a price tag has them: 1950 → "19.50". */
export function priceText(cents: number): string {
  return (cents / 100).toFixed(2)
}

/** Yuan as the app sends them, a number or typed text, in cents; what is no amount counts as 0. */
export function cents(amount: number | string | undefined): number {
  const value = Math.round(Number(amount) * 100)
  return Number.isFinite(value) ? value : 0
}
