/*
 * Builds what the app shows of a group: its parts, each with its own cart, and the totals of the
 * whole. `toGroupReply` adds the store and the viewer's role to `toGroupOrder`, which also serves
 * alone as the answer to leaving. Both price the one cart that `wholeCart` fills afresh from the
 * parts at each call.
 */
import type { GroupCart, GroupOrder, GroupOrderReply } from '../../src/records/group-order'
import { toCartInfo } from '../cart/cart-info'
import { toLists } from '../cart/cart-lines'
import { deliveryFee, packingFees } from '../cart/fees'
import { priceEntries, purchaseOf } from '../cart/prices'
import { feeLabels } from '../checkout/checkout-store'
import { toFriend } from '../people/members'
import { priceText, yuan, yuanText } from '../base/money'
import { picture } from '../base/pictures'
import type { Point } from '../town/areas'
import { cartOfPart, founderOf, partOf, wholeCart, type Group, type Part } from './groups'

const states: Record<Group['state'], number> = { open: 1, locked: 2, ordered: 3 }

export function toGroupOrder(group: Group, memberId: string): GroupOrder {
  // Undefined for somebody who does not take part; `mine` is then empty and `other` holds every
  // part.
  const own = partOf(group, memberId)
  // `price` comes in yuan and is multiplied by 100 below, because `priceText` takes cents.
  const { num, price } = toCartInfo(wholeCart(group))
  return {
    pindan_id: group.id,
    // Nothing is left to do for a group that is gone.
    pindan_status: group.parts.length ? states[group.state] : 0,
    mine: own ? toGroupCart(group, own) : {},
    other: group.parts.filter((part) => part !== own).map((part) => toGroupCart(group, part)),
    takepart_num: group.parts.length,
    num,
    total_cart_price: priceText(Number(price) * 100),
  }
}

function toGroupCart(group: Group, part: Part): GroupCart {
  // Once the group has ordered, this is the cart kept with the part, so the choices stay visible
  // after the live carts are dropped.
  const cart = cartOfPart(group, part)
  const entries = priceEntries(cart)
  return {
    id: part.id,
    member: toFriend(part.memberId),
    pindan_status: states[group.state],
    data: toLists(entries, 0).data,
    box_price: yuanText(packingFees(cart, entries).boxes),
  }
}

export function toGroupReply(group: Group, memberId: string, position?: Point): GroupOrderReply {
  const { store } = group
  // Bags and delivery are worked out on the joint cart, so the delivery fee depends on what all
  // have spent together.
  const cart = wholeCart(group)
  const entries = priceEntries(cart)
  return {
    pindan: toGroupOrder(group, memberId),
    store: {
      id: store.id,
      logo: picture(store.picture),
      title: store.title,
      cn: feeLabels,
      pack_price: yuanText(packingFees(cart, entries).bags),
      delivery_price: yuan(deliveryFee(store, purchaseOf(cart, entries).spent, position).fee),
      send_price: yuan(store.sendPrice),
    },
    extra: { is_founder: founderOf(group) === memberId ? 1 : 0, not_takepart: partOf(group, memberId) ? 0 : 1 },
  }
}
