import { townspeople } from '../deals/townspeople'
import { enrol } from '../people/members'
import type { Picture } from '../base/pictures'
import { portraits } from '../reviews/reviews'
import { figure } from '../town/figure'
import { writtenPosts } from './written-posts'

/** By name: those who write posts have chosen what they look like. */
const faces = new Map(
  Object.values(writtenPosts)
    .flat()
    .map(({ by }) => by),
)
const ids = new Map<string, string>()

function portraitOf(nickname: string): Picture {
  const known = townspeople.find((member) => member.nickname === nickname)
  if (known) return known.portrait
  const portrait = portraits[figure(nickname, 0, portraits.length - 1)]!
  return { ...portrait, thing: faces.get(nickname) ?? portrait.thing }
}

/** The member id of somebody who lives in the town. */
export function neighbour(nickname: string): string {
  const id = ids.get(nickname) ?? enrol({ nickname, portrait: portraitOf(nickname) }).id
  ids.set(nickname, id)
  return id
}

/** Somebody who belongs to a text: always the same. */
export function someNeighbour(text: string): string {
  const names = [...faces.keys()]
  return neighbour(names[figure(text, 0, names.length - 1)]!)
}
