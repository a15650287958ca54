import type { BargainType, GoodsInfo } from '../../src/records/goods'
import type { Dish, Promotion } from '../town/records'

/** More than this of one dish is no order but a mistake. */
export const MOST_UNITS = 99

/** What a promotion takes off every unit, whatever its size. */
export const promotionOff = ({ price, promotion }: Dish): number =>
  promotion && promotion.kind !== 'secondHalf' ? price - promotion.price : 0

const types: Record<Promotion['kind'], BargainType> = {
  special: 'bargain',
  secondHalf: 'halfhd',
  welfare: 'scrmwelfare',
}

export const promotionMarks = ({
  id,
  promotion,
}: Dish): Pick<GoodsInfo, 'bargain_id' | 'bargain_type' | 'max_buy_limit'> => ({
  bargain_id: promotion ? id : 0,
  bargain_type: promotion ? types[promotion.kind] : '',
  max_buy_limit: promotion ? promotion.limit || MOST_UNITS : 0,
})
