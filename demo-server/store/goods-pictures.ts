import { picture, type Tint } from '../base/pictures'
import type { Dish } from '../town/records'

const tints: Tint[] = ['peach', 'honey', 'mint', 'rose', 'sky']

/** The dish from its usual side, and two more. */
export const viewsOf = ({ picture: { thing, tint } }: Dish): string[] =>
  [tint, ...tints.filter((other) => other !== tint)].slice(0, 3).map((tint) => picture({ thing, tint }))
