/*
 * Turns the lines of a cart into priced lines, in cents. Each line is matched to its dish, priced
 * per unit for its picks, and reduced for the units that its dish still has on promotion. A second
 * pass over the finished list lowers add-ons once the other dishes cost enough, so it has to come
 * after the promotions. A line whose dish or picks cannot be found drops out, so there may be
 * fewer priced lines than cart entries. The cart itself is left unchanged.
 */
import { isOn } from '../../src/common/utils/values'
import { readOptionKey } from '../../src/components/goods/goods-options'
import { memberPriceOf, priceGoods } from '../../src/components/goods/goods-price'
import type { Purchase } from '../checkout/offers'
import { cents } from '../base/money'
import { asGroupMeal } from '../group-meals/dishes'
import { perksOf } from '../people/perks'
import { toGoodsInfo } from '../store/goods-info'
import { priceRules } from '../store/price-rules'
import { promotionOff } from '../store/promotions'
import { sum } from '../base/sum'
import type { Dish } from '../town/records'
import { dishOf } from '../town/town'
import type { Cart, CartEntry, Scene } from './carts'

/** Units in a cart with what they cost, in cents. */
export interface PricedEntry extends CartEntry {
  dish: Dish
  /** What was picked, in words. */
  picked: string
  total: number
  /**
   * Less promotions and add-on prices only; the store's money-off steps are not in it.
   */
  totalAfterOffers: number
  /** Units at the promotion price. */
  offerUnits: number
  hasMemberPrice: boolean
}

export const orderModes: Record<Scene, number> = { takeaway: 1, table: 3, reserve: 4 }

export const priceEntries = (cart: Cart): PricedEntry[] => withAddOns(cart, priceAtOffers(cart))

function priceAtOffers(cart: Cart): PricedEntry[] {
  // Units still on offer, handed out in cart order to lines that share a dish object: with a limit
  // of 2, a first line of 3 units takes both and the next line gets none.
  const unitsLeft = new Map<Dish, number>()
  return cart.entries.flatMap((entry) => {
    const dish = dishIn(cart, entry.dishId)
    const unit = dish && priceUnit(cart, dish, entry)
    if (!dish || !unit) return []
    const left = unitsLeft.get(dish) ?? unitsOnOffer(cart, dish)
    const offerUnits = Math.min(left, entry.num)
    unitsLeft.set(dish, left - offerUnits)

    const total = unit.price * entry.num
    // Three units at 900 with the second at half price: one unit is covered, the saving is 450,
    // and 2700 becomes 2250.
    const saving = dish.promotion?.kind === 'secondHalf' ? Math.round(unit.price / 2) : promotionOff(dish)
    return [{ ...entry, ...unit, dish, total, totalAfterOffers: total - offerUnits * saving, offerUnits }]
  })
}

/** A dish as this cart sells it. */
export function dishIn({ isGroupMeal, buysAlone }: Cart, id: number | string | undefined): Dish | undefined {
  const dish = dishOf(id)
  return dish && isGroupMeal ? asGroupMeal(dish, buysAlone) : dish
}

/** Who spends enough on other dishes gets one of each add-on at its lower price. */
function withAddOns({ store, scene, isGroupMeal }: Cart, entries: PricedEntry[]): PricedEntry[] {
  // Without add-ons the threshold is Infinity, which no sum reaches, so the entries come back as
  // they are.
  const { from, prices } = store.terms.addOns ?? { from: Infinity, prices: {} }
  const others = entries.filter(({ dish }) => !prices[dish.title])
  if (scene !== 'takeaway' || isGroupMeal || sum(others, ({ totalAfterOffers }) => totalAfterOffers) < from)
    return entries
  return entries.map((entry) => {
    const price = prices[entry.dish.title]
    // Starts from `total`, so the add-on price replaces a promotion instead of adding to it. Two
    // units of a 500 dish with an add-on price of 100 cost 1000 - 500 + 100 = 600.
    return price ? { ...entry, offerUnits: 1, totalAfterOffers: entry.total - entry.dish.price + price } : entry
  })
}

export const purchaseOf = ({ store }: Cart, entries: PricedEntry[]): Purchase => ({
  store,
  spent: sum(entries, ({ totalAfterOffers }) => totalAfterOffers),
  hasDeals: entries.some(({ offerUnits }) => offerUnits),
})

/** One unit as this cart pays it, before promotions; nothing for picks that the dish does not have. */
function priceUnit(cart: Cart, dish: Dish, { key }: CartEntry) {
  const goods = toGoodsInfo(dish, cart)
  const picks = readOptionKey(goods, key)
  if (!picks) return undefined
  const paysAsMember = cart.buysMembership || perksOf(cart.customerId).isSuperMember
  const hasMemberPrice = isOn(goods.svip_status)
  const terms = { store: priceRules, omode: orderModes[cart.scene] }
  // The member price is switched off here, so that `normal` holds the ordinary price; its name
  // describes the picks in both cases.
  const normal = priceGoods({ ...goods, svip_status: 0 }, picks, terms)
  const price = hasMemberPrice && paysAsMember ? memberPriceOf(goods, picks, terms) : normal.price
  // The promotion is added back, because priceAtOffers takes it off again for the covered units
  // only.
  return { price: cents(price) + promotionOff(dish), picked: normal.name, hasMemberPrice }
}

/** How many units of a dish the promotion covers, over all sizes and pockets. */
function unitsOnOffer({ customerId, declinesWelfare, entries }: Cart, { id, storeId, promotion }: Dish): number {
  if (!promotion) return 0
  // A limit of 0 counts as no limit, just like a missing one.
  const limit = promotion.limit || Infinity
  if (promotion.kind === 'welfare') return perksOf(customerId).friendOf.has(storeId) && !declinesWelfare ? limit : 0
  if (promotion.kind === 'special') return limit
  // Every second unit counts, whatever its size or pocket: 3 small and 2 large ones give floor(5 /
  // 2) = 2.
  const ofDish = entries.filter(({ dishId }) => dishId === id)
  return Math.min(limit, Math.floor(sum(ofDish, ({ num }) => num) / 2))
}
