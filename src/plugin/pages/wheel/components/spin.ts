/** The light is on a cell, and goes on after so many milliseconds. */
export interface Step {
  cell: number
  wait: number
}

const cells = 8

/**
 * The way of the light around the ring: whole rounds from the first cell, then on to the one where it stops.
 * It begins slowly, and slows down before the end.
 */
export function spin(stop: number, { rounds, slowStart }: { rounds: number; slowStart: number }): Step[] {
  const length = rounds * cells + stop
  const brakes = length - (stop > 4 ? 5 : 4)
  return Array.from({ length }, (_, index) => ({
    cell: (index % cells) + 1,
    wait: index >= brakes ? 300 + 200 * (index - brakes) : index < slowStart ? 300 : 100,
  }))
}

const random = (least: number, most: number) => Math.round(least + Math.random() * (most - least))

/** No two spins are quite the same. */
export const newSpin = (stop: number): Step[] => spin(stop, { rounds: random(3, 5), slowStart: random(5, 6) })
