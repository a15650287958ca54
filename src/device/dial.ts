/** Opens the phone's dialler with this number; the customer makes the call. */
export function dial(number: string): void {
  location.href = `tel:${encodeURI(number)}`
}
