import type { OrderExtra } from '../../src/records/drafts'
import { num } from '../../src/common/utils/values'

/** So many points for so many cents. */
export interface PointsRule {
  points: number
  off: number
}

const rules: PointsRule[] = [
  { points: 100, off: 100 },
  { points: 300, off: 300 },
  { points: 500, off: 500 },
]

/** What the member's points can pay. Points never pay an order whole. */
export const pointsRulesFor = (held: number, payable: number): PointsRule[] =>
  rules.filter(({ points, off }) => points <= held && off < payable)

/** The draft names a rule by its place. */
export const chosenRule = (offered: PointsRule[], { credit1pay }: OrderExtra): PointsRule | undefined =>
  offered[num(credit1pay?.index ?? -1)]

/** Every yuan paid earns one. */
export const pointsEarned = (paid: number): number => Math.floor(paid / 100)
