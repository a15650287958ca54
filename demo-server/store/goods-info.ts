/*
 * Builds the record of a dish that menus, search results and detail pages share. toGoodsInfo joins
 * the dish's own data with prices, choices, promotion marks and sale times. The reader matters
 * throughout: the customer decides on the favourite mark and the card level, the scene on the
 * price, and the path on what the link carries along.
 */
import type { GoodsInfo, GoodsPrices } from '../../src/records/goods'
import { toQuery } from '../../src/common/utils/urls'
import { now } from '../base/clock'
import { isFavourite } from '../people/favourites'
import type { Scene } from '../cart/carts'
import { yuan } from '../base/money'
import { perksOf, storeCard } from '../people/perks'
import { picture } from '../base/pictures'
import { figure } from '../town/figure'
import type { Dish } from '../town/records'
import { storeOf } from '../town/town'
import { cardPrices, toGoodsChoices } from './goods-choices'
import { isOnSale, saleTimeTexts } from './sale-time'
import { takesOrders } from './opening'
import { promotionMarks, promotionOff } from './promotions'

/** Who looks at goods, and what their links carry on, such as the group order being filled. */
export interface Reader {
  customerId: string
  /** How the goods are ordered; to take away when left out. */
  scene?: Scene
  /**
   * Spread last into the query of the detail link, so a key named sid or id in here would replace
   * the dish's own.
   */
  path?: Record<string, string>
}

/**
 * The discount is measured on the promotion price if the promotion lowers it, is 0 if a promotion
 * takes nothing off, and otherwise follows the member price.
 */
export function toGoodsInfo(dish: Dish, { customerId, scene, path }: Reader): GoodsInfo {
  const { id, storeId, promotion, likes } = dish
  const store = storeOf(storeId)
  const off = promotionOff(dish)
  // Adds a small share of other ratings to the likes. With 200 likes and a figure of 5, that is
  // 200 + 10 = 210 ratings, of which 95% are good.
  const ratings = likes + Math.ceil(likes * (figure(dish.title, 1, 9) / 100))
  // Without likes there are no ratings either, and the check avoids dividing zero by zero.
  const goodPercent = ratings ? Math.round((likes / ratings) * 100) : 0
  // Used twice below, so that the number of favourites rises by one together with the reader's own
  // mark.
  const isKept = isFavourite(customerId, 'goods', id)
  return {
    id,
    sid: storeId,
    cid: dish.categoryId,
    child_id: dish.childCategoryId,
    title: dish.title,
    thumb: picture(dish.picture),
    content: dish.content,
    label: dish.label,
    recommend_reason: dish.recommendReason,
    wxapp_link: `/core/pages/store/goodsDetail?${toQuery({ sid: storeId, id, ...path })}`,

    ...toGoodsPrices(dish, customerId, scene),
    ...toGoodsChoices(dish),

    discount: tenths(off ? dish.price - off : promotion ? 0 : dish.memberPrice, dish.price),
    discount_price: off ? yuan(dish.price - off) : 0,
    ...promotionMarks(dish),

    unitnum: dish.leastUnits,
    unitnum_multi_cn: dish.leastUnits > 1 ? `${dish.leastUnits}份起` : '',
    single_status: dish.notDeliveredAlone ? 1 : 0,
    total: dish.stock,
    is_sail_now: isOnSale(dish, now()) ? 1 : 0,
    ...saleTimeTexts(dish),
    is_in_business_hours: store && takesOrders(store) ? 1 : 0,

    sailed: dish.sailed,
    comment_good: likes,
    comment_good_percent: `${goodPercent}%`,
    comment_good_percent_value: goodPercent,
    comment_total: ratings,
    is_favorite: isKept ? 1 : 0,
    favor_total: figure(dish.title, 3, 160) + (isKept ? 1 : 0),
  }
}

/**
 * Without a scene the takeaway prices apply.
 */
function toGoodsPrices(dish: Dish, customerId: string, scene: Scene = 'takeaway'): GoodsPrices {
  const { isSuperMember, cards } = perksOf(customerId)
  const off = promotionOff(dish)
  // A promotion rules out both the member price and the card price, and a member price rules out
  // the card price, so no two of them are offered together.
  const hasMemberPrice = dish.memberPrice > 0 && !dish.promotion
  const hasCardPrice = scene === 'takeaway' && dish.cardPrice > 0 && !dish.promotion && !hasMemberPrice
  // Away from takeaway the dine-in price takes the place of the usual one, unless it is 0. A dish
  // at 20 with a dine-in price of 18 and 3 off costs 15 at a table and 17 to take away.
  return {
    price: yuan(((scene !== 'takeaway' && dish.dineInPrice) || dish.price) - off),
    old_price: yuan(off ? dish.price : dish.oldPrice),
    unitname_cn: '',
    ts_price: yuan(dish.dineInPrice && dish.dineInPrice - off),
    up_price: 0,

    svip_status: hasMemberPrice ? 1 : 0,
    svip_price: yuan(dish.memberPrice),
    svip_buy_show: hasMemberPrice && !isSuperMember ? 1 : 0,

    kabao_status: hasCardPrice ? 1 : 0,
    kabao_price: yuan(dish.cardPrice),
    unit_name_cn: '',
    kabao_group_title: hasCardPrice ? storeCard.title : '',
    kabao_price_all: cardPrices(dish.cardPrice),
    group_id: cards.get(dish.storeId) ?? 0,
  }
}

/** 1950 of 2500 is "7.8折". */
export const tenths = (price: number, from: number) => (price ? Math.round((price / from) * 100) / 10 : 0)
