/*
 * Turns a cart into the reply that pages read. The entries are priced once, and the purchase, the
 * fees, the lists of lines, the notices and the flags are all worked out from that one result, so
 * they agree with each other. Nothing here changes the cart, so a step has to be finished before
 * its reply is built.
 */
import type { CartInfo, CartReply } from '../../src/records/cart'
import { moneyOff, moneyOffNotice } from '../checkout/offers'
import { yuan } from '../base/money'
import { perksOf } from '../people/perks'
import { sum } from '../base/sum'
import type { Point } from '../town/areas'
import { toLists, toPockets } from './cart-lines'
import type { Cart } from './carts'
import { deliveryFee, packingFee } from './fees'
import { missingCategory } from './missing-category'
import { hasPockets } from './pockets'
import { priceEntries, purchaseOf, type PricedEntry } from './prices'

/** The cart as pages read it, with everything that follows from what is in it. */
export function toCartInfo(cart: Cart, position?: Point): CartInfo {
  const { store } = cart
  const entries = priceEntries(cart)
  const purchase = purchaseOf(cart, entries)
  // A group's offers look at what all have chosen, not at one part.
  const isPart = cart.groupId > 0
  const boxes = packingFee(cart, entries)
  // The fee goes by what is spent before money off is taken, so that offer can't change it.
  // Pick-up, or a store that doesn't deliver, makes both amounts zero.
  const delivery =
    cart.isPickup || !store.offersDelivery ? { fee: 0, before: 0 } : deliveryFee(store, purchase.spent, position)
  // An empty cart isn't told that a category is missing.
  const missing = entries.length && !cart.isGroupMeal ? missingCategory(store, entries) : undefined
  const isPacked = hasPockets(cart)
  return {
    num: sum(entries, ({ num }) => num),
    price: yuan(purchase.spent - ((!isPart && moneyOff(purchase)?.off) || 0)),
    box_price: yuan(boxes),
    ...toLists(entries, boxes),
    koudai: isPacked ? toPockets(cart, entries) : [],
    data_type: isPacked ? 'koudai' : 'data',
    is_buysvip: cart.buysMembership && !perksOf(cart.customerId).isSuperMember ? 1 : 0,
    svip_buy_show: canBecomeMember(cart, entries) ? 1 : 0,
    pindan_id: cart.groupId,
    is_category_limit: missing ? 1 : 0,
    category_limit_cn: missing ? `本店每单至少要点一份“${missing.title}”，去看看吗？` : '',
    category_limit_id: missing ? missing.parentId || missing.id : 0,
    delivery_price: yuan(delivery.fee),
    delivery_price_origin: yuan(delivery.before),
    discount_notice: { note: goneNotice(cart) || (entries.length && !isPart ? moneyOffNotice(purchase) : '') },
    is_single: entries.length && entries.every(({ dish }) => dish.notDeliveredAlone) ? 1 : 0,
    bargain_use_limit: !purchase.hasDeals ? 0 : store.terms.keepsDealsApart ? 2 : 1,
  }
}

/**
 * Takes precedence over the money-off notice, and gives way to it once the list is emptied by the
 * next step.
 */
const goneNotice = ({ refill }: Cart) => (refill?.gone.length ? `${refill.gone.join('、')}现在买不到了` : '')

export const toCartReply = (cart: Cart, position?: Point): CartReply => ({
  errno: 0,
  message: { cart: toCartInfo(cart, position) },
})

/**
 * Only the checkout of takeaway orders sells memberships. Who has bought at the normal price what members get for less
 * has answered the question.
 */
function canBecomeMember({ customerId, groupId, scene, buysMembership }: Cart, entries: PricedEntry[]) {
  const mayAsk = scene === 'takeaway' && !groupId && !perksOf(customerId).isSuperMember
  // A customer who has already said yes keeps the offer in view, even with dishes in the cart that
  // have a member price.
  return mayAsk && (buysMembership || !entries.some(({ hasMemberPrice }) => hasMemberPrice))
}
