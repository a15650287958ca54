import { portraits } from '../reviews/reviews'
import type { Picture } from '../base/pictures'

/** Somebody of the town who eats along. */
export interface Neighbour {
  nickname: string
  portrait: Picture
}

const names = ['小禾', '小川', '阿明', '陈阿婆', '团团', '江边的猫', '豆豆']

/** The next one is always somebody else. */
export const neighbourAt = (place: number): Neighbour => ({
  nickname: names[place % names.length]!,
  portrait: portraits[place % portraits.length]!,
})
