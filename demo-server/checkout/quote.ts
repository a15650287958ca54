import type { OrderExtra } from '../../src/records/drafts'
import { isOn, num, same } from '../../src/common/utils/values'
import { addressesOf, type Address } from '../people/addresses'
import type { Cart } from '../cart/carts'
import { deliveryFee, packingFees, servingFee, tablewareFee } from '../cart/fees'
import { priceEntries, purchaseOf, type PricedEntry } from '../cart/prices'
import { now } from '../base/clock'
import { cardReduction, offByCard } from '../delivery-card/cards'
import type { Table } from '../dining/tables'
import { findMember } from '../people/members'
import { ordersOf } from '../orders/orders'
import { perksOf } from '../people/perks'
import { deliversTo } from '../store/reach'
import { metresBetween, type Point } from '../town/areas'
import { feesNow } from '../town/order-terms'
import type { Store } from '../town/records'
import { redPacketsOf, type PacketKind } from '../wallet/red-packets'
import type { Voucher } from '../wallet/vouchers'
import { additionsTo, canBuyAlong } from './additions'
import { allowsOffers, offersFor, type Buyer } from './offers'
import { chosenRule, pointsRulesFor, type PointsRule } from './points'
import { Till, type Price } from './price'
import { chosenPacket, packetOff, packetsFor, type PacketChoice, type PacketOption } from './red-packets'
import { chosenTime, soonest, timetableOf, type ChosenTime, type Day, type Slot } from './times'
import { chosenVoucher, vouchersFor } from './vouchers'

/** An order as it would be placed now: what is chosen, what else could be, and what it costs. */
export interface Quote {
  cart: Cart
  draft: OrderExtra
  entries: PricedEntry[]
  isDelivered: boolean
  /** Above 0 = it is not brought to the customer: 1 to take away, 2 to eat at the store. */
  pickupKind: number
  /** Where it is eaten. */
  table?: Table
  place: Destination
  days: Day[]
  time: ChosenTime
  /** None while a time has to be chosen. */
  slot?: Slot
  vouchers: Voucher[]
  voucher?: Voucher
  packets: PacketChoice
  packet?: PacketOption
  pointsRules: PointsRule[]
  pointsRule?: PointsRule
  price: Price
}

/**
 * The one place where orders get their price, whether they are looked at or placed, taken away or eaten at a table:
 * what the customer confirms is what is charged.
 */
export function quoteOrder(cart: Cart, draft: OrderExtra, position?: Point): Quote {
  const { store, customerId, scene } = cart
  const isTakeaway = scene === 'takeaway'
  const handover = isTakeaway ? handoverOf(cart, draft, position) : mealAtStore(cart, draft)
  const { isDelivered, pickupKind, place, slot } = handover
  const isServed = scene === 'table' && pickupKind === 2

  const entries = priceEntries(cart)
  const purchase = purchaseOf(cart, entries)
  const delivery = isDelivered
    ? deliveryFee(store, purchase.spent, place.address ?? position)
    : { fee: 0, before: 0, distance: 0 }
  const till = new Till({
    dishes: purchase.spent,
    ...(pickupKind === 2 ? { boxes: 0, bags: 0 } : packingFees(cart, entries)),
    delivery,
    rush: isDelivered ? (slot?.rush?.fee ?? 0) : 0,
    serving: isServed ? servingFee : 0,
    tableware: isServed ? tablewareFee * Math.max(1, num(draft.person_num)) : 0,
    extraFees: feesNow(isTakeaway ? store.terms.fees : scene === 'table' ? store.terms.billFees : []),
  })
  const collects = isTakeaway && !isDelivered
  offersFor(purchase, { ...buyerOf(cart), collects }).forEach((offer) => till.takeOff(offer))
  till.takeOff({
    type: cardReduction,
    title: '配送会员卡',
    off: offByCard(customerId, store, delivery.fee, cart.reopened),
  })

  const vouchers = allowsOffers(purchase) ? vouchersFor(customerId, store, purchase.spent) : []
  const voucher = chosenVoucher(vouchers, draft)
  if (voucher) till.takeOff({ type: 'couponCollect', title: '商家代金券', off: voucher.off })

  const bought = membershipsIn(cart, draft)
  const packets = packetsFor(store, purchase.spent, redPacketsOf(customerId), bought)
  const packet = chosenPacket(packets, draft, till.left)
  if (packet) till.takeOff({ type: 'redPacket', title: '平台红包', off: packetOff(packet.packet, till.left) })

  const pointsRules = pointsRulesFor(findMember(customerId)?.points ?? 0, till.left)
  const pointsRule = chosenRule(pointsRules, draft)
  if (pointsRule) till.takeOff({ type: 'credit1pay', title: '积分抵扣', off: pointsRule.off })

  const additions = isTakeaway ? additionsTo(store, draft, { at: slot?.from ?? now(), isDelivered, bought }) : []
  return {
    cart,
    draft,
    entries,
    ...handover,
    vouchers,
    voucher,
    packets,
    packet,
    pointsRules,
    pointsRule,
    price: till.close(additions),
  }
}

/** How the customer gets the order, and when. */
type Handover = Pick<Quote, 'isDelivered' | 'pickupKind' | 'table' | 'place' | 'days' | 'time' | 'slot'>

/** Minutes until an order can be collected. */
const minutesToMake = 12

function handoverOf({ store, customerId }: Cart, draft: OrderExtra, position?: Point): Handover {
  const isDelivered = store.offersDelivery && !(store.offersPickup && num(draft.order_type) === 2)
  const minutes = isDelivered ? store.deliveryMinutes : minutesToMake
  const days = timetableOf(store, now(), minutes)
  const time = chosenTime(days, store, draft)
  return {
    isDelivered,
    pickupKind: isDelivered ? 0 : store.offersTables && num(draft.ziti_type) === 2 ? 2 : 1,
    place: destinationOf(store, customerId, draft, position),
    days,
    time,
    slot: days.length ? days[time.day]?.slots[time.index] : soonest(store, now(), minutes),
  }
}

/** Who sits there can still have it packed. */
const mealAtStore = ({ scene, table }: Cart, { ziti_type }: OrderExtra): Handover => ({
  isDelivered: false,
  pickupKind: scene === 'table' && num(ziti_type) === 1 ? 1 : 2,
  table,
  place: { isLost: false },
  days: [],
  time: { day: 0, index: 0, isGone: false },
  slot: { from: now(), to: now(), isSoon: true },
})

export interface Destination {
  address?: Address
  /** The address that was chosen has been deleted, or lies too far away. */
  isLost: boolean
}

/** The address that the draft names, else the default one, else the nearest to where the customer is. */
function destinationOf(store: Store, customerId: string, { address_id }: OrderExtra, position?: Point): Destination {
  const metres = (address: Address) => (position ? metresBetween(address, position) : 0)
  const inReach = addressesOf(customerId)
    .filter((address) => deliversTo(store, address))
    .sort((one, other) => metres(one) - metres(other))
  const chosen = inReach.find(({ id }) => same(id, address_id))
  return {
    address: chosen ?? inReach.find(({ isDefault }) => isDefault) ?? inReach[0],
    isLost: num(address_id) > 0 && !chosen,
  }
}

/** Orders that came to nothing don't count. */
function buyerOf({ customerId, store, reopened }: Cart): Omit<Buyer, 'collects'> {
  const orders = ordersOf(customerId).filter((order) => !order.closed && order.id !== reopened)
  const isMember = !!findMember(customerId)
  return {
    isNew: isMember && !orders.length,
    isNewHere: isMember && !orders.some((order) => order.store === store),
  }
}

function membershipsIn({ store, customerId, buysMembership }: Cart, draft: OrderExtra): PacketKind[] {
  const wanted: [PacketKind, boolean][] = [
    ['svip', buysMembership && !perksOf(customerId).isSuperMember],
    ['vip', isOn(draft.buy_vipRedpacket) && canBuyAlong('vip', store, customerId)],
    ['meal', isOn(draft.buy_mealredpacket) && canBuyAlong('meal', store, customerId)],
  ]
  return wanted.filter(([, isWanted]) => isWanted).map(([kind]) => kind)
}
