import { state } from '@/state'

/** Where fixed things stand at the foot of the screen, as a CSS length: above the operator's bottom bar, if there is one. */
export function footOf(distance = 0): string {
  const { status, list } = state.v_menufooter
  const bar = status === 1 && list?.length ? 50 : 0
  return `calc(${distance + bar}px + var(--safe-bottom))`
}
