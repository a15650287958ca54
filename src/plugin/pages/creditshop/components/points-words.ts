import { num } from '@/common/utils/values'
import type { PointsPrice } from '@/records/points-mall'

/** Such as "600积分+9.9元". */
export const pointsWords = ({ use_credit1, use_credit2 }: PointsPrice): string =>
  `${use_credit1}积分${num(use_credit2) > 0 ? `+${use_credit2}元` : ''}`
