export interface Box {
  left: number
  top: number
  right: number
  bottom: number
  /** Of a small button no part may be hidden, if that can be helped. */
  isButton?: boolean
}

const step = 8

/**
 * Where something that floats covers the least of the others, as a way from its own place, in px: nearer to the middle
 * of the screen, or along the other edge. A small button counts for more than a corner of a large card.
 */
export function clearPlace(own: Box, others: Box[], screen: Box, farthest: number): { x: number; y: number } {
  const inwards = own.top + own.bottom > screen.top + screen.bottom ? -1 : 1
  const across = screen.left + screen.right - own.left - own.right
  let place = { x: 0, y: 0 }
  let least = Infinity
  for (const x of [0, across]) {
    for (let y = 0; Math.abs(y) <= farthest; y += step * inwards) {
      const distance = Math.abs(y) / 2000 + (x ? 0.1 : 0)
      const cost = others.reduce((sum, other) => sum + covered(own, { x, y }, other), distance)
      if (cost < least) [place, least] = [{ x, y }, cost]
    }
  }
  return place
}

/** Which part of the other one lies below. */
function covered({ left, top, right, bottom }: Box, { x, y }: { x: number; y: number }, other: Box): number {
  const width = Math.min(right + x, other.right) - Math.max(left + x, other.left)
  const height = Math.min(bottom + y, other.bottom) - Math.max(top + y, other.top)
  if (width <= 0 || height <= 0) return 0
  const part = (width * height) / ((other.right - other.left) * (other.bottom - other.top))
  return other.isButton ? part + 3 : part
}
