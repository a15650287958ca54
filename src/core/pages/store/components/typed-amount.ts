/** An amount after one more key: digits, and a point with two more. A key that makes no amount changes nothing. */
export function typedAmount(amount: string | undefined, key: string): string {
  const next = `${amount ?? ''}${key}`.replace(/^0+(?=\d)/, '')
  return /^\d{0,7}(\.\d{0,2})?$/.test(next) ? next : (amount ?? '')
}
