import { areasAt, type Point } from '../town/areas'
import type { Store } from '../town/records'

/** Riders bring food to every place of the store's area. */
export const deliversTo = ({ areaId }: Store, place: Point): boolean => areasAt(place).some(({ id }) => id === areaId)
