export interface Box {
  left: number
  top: number
  right: number
  bottom: number
  /** What it costs to hide any part of it, beside the share that is hidden: half a word says nothing. */
  worth?: number
}

export interface Place {
  /** How far it goes towards the other edge of the screen, where it is 1. */
  across: number
  /** In px; towards the head of the screen it is below 0. */
  down: number
  /** It hides no words and no small buttons. */
  isClear: boolean
}

/** The edges first. */
const columns = [0, 1, 0.9, 0.8, 0.7, 0.6, 0.5, 0.4, 0.3, 0.2, 0.1]
const step = 8

/**
 * Where something that floats covers the least of the others: nearer to the middle of the screen, along the other edge,
 * or, where words fill both, somewhere between them.
 */
export function clearPlace(own: Box, others: Box[], screen: Box, farthest: number): Place {
  const inwards = own.top + own.bottom > screen.top + screen.bottom ? -1 : 1
  const width = screen.left + screen.right - own.left - own.right
  let place: Place = { across: 0, down: 0, isClear: false }
  let least = Infinity
  for (const across of columns) {
    const detour = across === 0 ? 0 : across === 1 ? 0.1 : 0.8
    if (least <= detour) break
    for (let down = 0; Math.abs(down) <= farthest; down += step * inwards) {
      const hidden = others.reduce((sum, other) => sum + covered(own, across * width, down, other), 0)
      const cost = hidden + detour + Math.abs(down) / 2000
      if (cost < least) [place, least] = [{ across, down, isClear: hidden < 1 }, cost]
    }
  }
  return place
}

/** What it costs that the other one lies below. */
function covered({ left, top, right, bottom }: Box, x: number, y: number, other: Box): number {
  const hidden = common({ left: left + x, top: top + y, right: right + x, bottom: bottom + y }, other)
  return hidden ? (other.worth ?? 0) + area(hidden) / area(other) : 0
}

const area = ({ left, top, right, bottom }: Box) => (right - left) * (bottom - top)

/** Where both are. */
export function common(one: Box, other: Box): Box | undefined {
  const left = Math.max(one.left, other.left)
  const top = Math.max(one.top, other.top)
  const right = Math.min(one.right, other.right)
  const bottom = Math.min(one.bottom, other.bottom)
  return right > left && bottom > top ? { left, top, right, bottom } : undefined
}
