import { surroundings } from './surroundings'

/** What a price of the town is by now, in cents or in points: a test may have raised them all for its own calls. */
export const priceNow = (price: number): number => price + surroundings().desk.priceRise
