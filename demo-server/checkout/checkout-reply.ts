/*
 * Lays out a finished quote as the one reply that the checkout page is drawn from. toCheckoutReply
 * arranges the parts of the page, toCheckoutOrder fills the order among them, and toFees splits up
 * the price of delivery. Amounts arrive in cents and leave as yuan texts, and most yes-or-no
 * answers become 1 or 0. A cart that is too small or a choice that was lost is told beside the
 * price, so the customer still gets a full page.
 */
import type { CheckoutMessage, CheckoutReply, CheckoutOrder, PickupKind } from '../../src/records/checkout'
import type { WelfareOffer } from '../../src/records/store'
import { isOn, num } from '../../src/common/utils/values'
import { toAddressInfo } from '../people/addresses'
import { toCartInfo } from '../cart/cart-info'
import { now } from '../base/clock'
import { agreement } from '../information/agreements'
import { findMember } from '../people/members'
import { yuanText } from '../base/money'
import { toWelfareOffer, welfareGuides } from '../store/welfare'
import type { Point } from '../town/areas'
import { toMemberCoupon, toMemberRedPacket } from '../wallet/wallet-rows'
import { toAddOnOffer } from './add-ons'
import { coverFee, punctualityFee } from './additions'
import { toCheckoutStore } from './checkout-store'
import { toDeliveryTimes } from './delivery-times'
import { lostChoice, minimumFault } from './faults'
import { toStoreFees, toSums } from './sums'
import { toMembershipOffers, toSvipPacket } from './membership-offers'
import { pointsEarned } from './points'
import type { Price } from './price'
import type { Quote } from './quote'
import { serviceChoices, toExplainedFees, toMemberChoices, toOrderServices } from './services'

/**
 * The quote must come from the cart as it is after the add-on step. The step is not carried out
 * here; its message is only handed on with the add-on offer.
 */
export function toCheckoutReply(quote: Quote, position?: Point, addOnStep?: CheckoutMessage): CheckoutReply {
  const { cart, packets, place } = quote
  // Neither of these ends the request. Too little goes out as `message`, a lost address or time as
  // `error`, and without a fault the field stays undefined.
  const tooLittle = minimumFault(quote)
  const lost = lostChoice(quote)
  return {
    store: toCheckoutStore(cart.store, position),
    cart: toCartInfo(cart, position),
    address: place.address ? toAddressInfo(place.address) : {},
    order: toCheckoutOrder(quote),
    svip_redpacket: toSvipPacket(quote),
    allRedpackets: {
      // Those of the other memberships have cards of their own.
      enabled: packets.options
        .filter(({ membership = 'meal' }) => membership === 'meal')
        .map(({ id, packet }) => ({ ...toMemberRedPacket(packet), id })),
      disabled: packets.others.map(({ packet, reason }) => toMemberRedPacket(packet, reason)),
    },
    coupons: quote.vouchers.map(toMemberCoupon),
    huangou: toAddOnOffer(cart, addOnStep),
    config_takeout: { audit_accept_address: cart.store.terms.confirmsAddress ? 1 : 0 },
    // What is in the way is said when the customer submits; a closed form would say nothing.
    islegal: 1,
    mobile: findMember(cart.customerId)?.mobile ?? '',
    // Told once, also to who decides to collect the order later.
    ziti_types: cart.store.offersPickup ? pickupKinds.slice(0, cart.store.offersTables ? 2 : 1) : [],
    scrmwelfare: { data: { items: welfareGuides(cart.store, welfareFor(quote)) } },
    message: tooLittle ? { errno: 'noReachSendPrice', message: tooLittle } : undefined,
    error: lost ? { errno: 1, message: lost } : undefined,
  }
}

/** Only worth a word when something would be cheaper for the store's friends. */
const welfareFor = ({ cart, entries }: Quote): WelfareOffer =>
  entries.some(({ dish }) => dish.promotion?.kind === 'welfare')
    ? toWelfareOffer(cart.store, cart.customerId)
    : { status: 0, url: '' }

/**
 * The order counts: a store without tables gets the first entry only, cut off by slice, so eating
 * in has to stay behind taking away.
 */
export const pickupKinds: PickupKind[] = [
  { key: 1, icon: 'cart', text: '打包带走' },
  { key: 2, icon: 'shop', text: '店内用餐' },
]

/**
 * Delivery or pickup is read from the quote and not from the draft, because a store that only lets
 * customers collect overrules a draft that wants delivery. The points message names the last of
 * the rules, or 0 points when there are none.
 */
function toCheckoutOrder(quote: Quote): CheckoutOrder {
  const { cart, draft, price, slot, isDelivered, pickupKind } = quote
  const { store } = cart
  // Services depend on the time of the order. Until a slot is chosen they are judged by the
  // present moment.
  const at = slot?.from ?? now()
  // The offers belong under `activityed`; all other sums are spread into the order as they are,
  // and two of them are repeated under their _show names.
  const { offers, ...sums } = toSums(quote)
  return {
    order_type: isDelivered ? 1 : 2,
    ziti_type: pickupKind,
    person_num: num(draft.person_num),
    deliveryTimes: toDeliveryTimes(quote),
    delivery_time_perm: 0,
    plate_tag: 0,

    ...toFees(price),
    extra_fee_detail: toExplainedFees(store.terms, draft),
    store_extra_fee_detail: toStoreFees(price),

    activityed: {
      list: offers,
      credit1pay: {
        status: quote.pointsRules.length ? 1 : 0,
        msg: `可用${quote.pointsRules.at(-1)?.points ?? 0}积分`,
        member_credit1: findMember(cart.customerId)?.points ?? 0,
        rules: quote.pointsRules.map(({ points, off }) => ({ credit1: points, fee: yuanText(off) })),
      },
    },
    grant_credit1: { status: 1, title: '下单得积分', value: `${pointsEarned(price.final)}积分` },

    ...sums,
    total_fee_show: sums.total_fee,
    final_fee_show: sums.final_fee,

    services: toOrderServices(store.terms, at),
    services_order: serviceChoices(store.terms, draft, at),
    member_choice: toMemberChoices(store.terms, draft),
    yinsihao: { status: 1, agreement: agreement('privateNumber').agreement },
    zhunshibao_price: yuanText(punctualityFee),
    meituanOrderId: yuanText(coverFee),
    elemeOrderId: price.additions.some(({ kind }) => kind === 'cover') ? 1 : 0,
    instore_agreement: agreement('instore').agreement,

    ...toMembershipOffers(quote),
    scrmActivity: { member: welfareFor(quote) },

    phf_id: 0,
    phf_type: 0,
    phf_sync: isOn(draft.phf_sync) ? 1 : 0,
    phf_interval: 0,
    data: {},
  }
}

/**
 * The price before reductions already contains the surcharge for distance, so the basic fee is
 * what remains without it. The rush fee is added to both the new and the old price and so leaves
 * the discount alone. With before 500, distance 200, fee 300 and rush 100, the fee is 4 yuan, the
 * old one 6 and the discount 2; the notes tell 3 + 2 + 1 - 2, which is 4 again.
 */
const toFees = ({ boxes, bags, delivery, rush }: Price) => ({
  box_price: yuanText(boxes),
  pack_fee: yuanText(bags),
  delivery_fee: yuanText(delivery.fee + rush),
  delivery_fee_old: yuanText(delivery.before + rush),
  delivery_fee_discount: yuanText(delivery.before - delivery.fee),
  delivery_fee_note: {
    notes: [
      `基础配送费 ${yuanText(delivery.before - delivery.distance)} 元`,
      delivery.distance ? `距离较远，加收 ${yuanText(delivery.distance)} 元` : '',
      rush ? `高峰时段，加收 ${yuanText(rush)} 元` : '',
      delivery.fee < delivery.before ? `商家活动，减免 ${yuanText(delivery.before - delivery.fee)} 元` : '',
    ].filter(Boolean),
  },
})
