/*
 * Offers a store's add-on dishes at checkout and moves them in and out of the cart. The terms name
 * the add-ons by dish title, and addOnsOf matches them to the store's dishes. stepAddOn changes
 * the cart and returns a message, which toAddOnOffer then carries back to the page, so the step
 * has to come before the offer.
 */
import type { AddOnOffer, CheckoutMessage } from '../../src/records/checkout'
import { Refusal, refuse } from '../ask'
import type { Cart } from '../cart/carts'
import { priceEntries } from '../cart/prices'
import { addUnit, removeUnit } from '../cart/steps'
import { yuanText } from '../base/money'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import type { Store } from '../town/records'
import { dishesOf, dishOf } from '../town/town'

const nothingToTell: CheckoutMessage = { errno: 0, message: '' }

const addOnsOf = ({ id, terms }: Store) => {
  const { from = 0, prices = {} } = terms.addOns ?? {}
  return {
    from,
    dishes: dishesOf(id).flatMap((dish) => (prices[dish.title] ? [{ dish, price: prices[dish.title]! }] : [])),
  }
}

export function toAddOnOffer(cart: Cart, message = nothingToTell): AddOnOffer {
  const { from, dishes } = addOnsOf(cart.store)
  // Add-ons do not help to reach their own threshold: with a limit of 2000 cents, dishes for 1800
  // and an add-on for 500 still leave the offer closed.
  const others = priceEntries(cart).filter((entry) => !dishes.some(({ dish }) => dish === entry.dish))
  return {
    activity: dishes.length ? { title: '顺手换购', content: '每样限换一件' } : {},
    goods: dishes.map(({ dish, price }) => ({
      id: dish.id,
      thumb: picture(dish.picture),
      title: dish.title,
      price: yuanText(price),
      old_price: yuanText(dish.price),
    })),
    can_buy_huangou_goods: dishes.length && sum(others, ({ totalAfterOffers }) => totalAfterOffers) >= from ? 1 : 0,
    price_limit: yuanText(from),
    message,
    cart_message: '',
  }
}

/** One unit more or less, asked for at checkout. A refusal comes with the new price, so it ends nothing. */
export function stepAddOn(cart: Cart, goodsId: string | undefined, sign: string | undefined): CheckoutMessage {
  // An unknown dish or a missing sign is no step at all, as when the page merely asks for the
  // price.
  const dish = dishOf(goodsId)
  if (!dish || !sign) return nothingToTell
  try {
    if (sign === '-') removeUnit(cart, dish, '0')
    else if (cart.entries.some(({ dishId }) => dishId === dish.id)) refuse('每样限换一件')
    else addUnit(cart, dish, '0')
    return nothingToTell
  } catch (reason) {
    // Only a refusal is an answer for the customer; other errors go on to the caller.
    if (reason instanceof Refusal) return { errno: reason.errno, message: reason.message }
    throw reason
  }
}
