/** Plays a sound once. A phone that is muted or an address that is gone stays silent. */
export function playSound(address: string): void {
  new Audio(address).play().catch(() => undefined)
}
