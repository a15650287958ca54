import { refuse, type Ask } from '../ask'
import { areasAt, townCentre } from './areas'
import type { Area } from './records'

/** The areas that serve the customer, the nearest first. Where there is none, the customer is told so. */
export function servingAreas({ position = townCentre }: Pick<Ask, 'position'>): [Area, ...Area[]] {
  const [nearest, ...others] = areasAt(position)
  return nearest ? [nearest, ...others] : refuse('您所在的位置暂未开通服务', -2000)
}
