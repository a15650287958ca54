import { townspeople } from '../deals/townspeople'
import type { Member } from '../people/members'

/** Somebody of the town who eats along. */
export type Neighbour = Pick<Member, 'nickname' | 'portrait'>

/** The next one is always somebody else. */
export function neighbourAt(place: number): Neighbour {
  const { nickname, portrait } = townspeople[place % townspeople.length]!
  return { nickname, portrait }
}
