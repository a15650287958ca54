/*
 * Enrols eight made-up customers as members when the module loads, each dated 300 days back;
 * opinions and ready-made teams pick their people from this list by index, so it must not be
 * empty.
 */
import { subDays } from 'date-fns'
import { enrol, type Member } from '../people/members'
import type { Picture } from '../base/pictures'

const people: [nickname: string, thing: string, tint: Picture['tint']][] = [
  ['小禾', '👧', 'rose'],
  ['江边的阿明', '👨', 'sky'],
  ['陈阿婆', '👵', 'honey'],
  ['今天吃什么', '🐼', 'mint'],
  ['小川', '👦', 'sky'],
  ['周周不加班', '👩', 'peach'],
  ['橘子味的猫', '🐱', 'honey'],
  ['老周', '👴', 'mint'],
]

/** Customers who were there before. */
export const townspeople: Member[] = people.map(([nickname, thing, tint]) =>
  enrol({ nickname, portrait: { thing, tint }, since: subDays(new Date(), 300) }),
)
