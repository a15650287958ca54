/*
 * Puts together what a store offers one customer: vouchers, red packets of three kinds, promotions
 * and services. toStoreOffers calls one builder for each part, and each of them reads the store's
 * offer and the customer's wallet anew, so nothing is kept between calls. An offer that a store
 * lacks still gets its full record, with a status or id of 0 and zero amounts, so the page needs
 * no checks for missing parts. Amounts are turned into yuan only on their way out.
 */
import { differenceInCalendarDays, format } from 'date-fns'
import type { MealExchange, MealRedpacket, StoreOffers, SvipOffer, VipRedpacketOffer } from '../../src/records/offers'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { perksOf } from '../people/perks'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { campaignId } from '../packet-bundles/campaign'
import type { Offer, Store } from '../town/records'
import { isMember } from '../wallet/memberships'
import {
  exchangedAt,
  isSpendable,
  packetToGive,
  redPacketsOf,
  storePacketOf,
  type RedPacket,
} from '../wallet/red-packets'
import { hasVoucherPack, voucherPackOf } from '../wallet/vouchers'
import { svipPacketAt } from './svip-packet'

export const toStoreOffers = (store: Store, customerId: string): StoreOffers => ({
  id: store.id,
  title: store.title,
  coupons: vouchersAt(store, customerId),
  svip: svipOfferAt(store, customerId),
  vipRedpacket: vipOfferAt(store, customerId),
  mealExchange: mealExchangeAt(store, customerId),
  mealRedpackets: packetsOf(customerId, 'meal').map(toMealRedpacket),
  activity: inGroups(store.offers),
  service: servicesOf(store),
  notice: store.notice,
})

const packetsOf = (customerId: string, kind: RedPacket['kind']) =>
  redPacketsOf(customerId).filter((packet) => packet.kind === kind)

/**
 * The pack is taken as a whole, so isget is the same for all its coupons. The price adds up the
 * raw amounts before yuan converts the total; an empty pack gives status 0 and an empty list.
 */
function vouchersAt(store: Store, customerId: string): StoreOffers['coupons'] {
  const pack = voucherPackOf(store)
  const isTaken = hasVoucherPack(customerId, store)
  return {
    status: pack.length ? 1 : 0,
    title: '店铺代金券礼包',
    price: yuan(sum(pack, ({ off }) => off)),
    coupons: pack.map(({ title, off, from, days }) => ({
      title,
      discount: yuan(off),
      condition: yuan(from),
      use_days_limit: days,
      isget: isTaken ? 1 : 0,
    })),
  }
}

function svipOfferAt(store: Store, customerId: string): SvipOffer {
  // Undefined if the store has no such packet, which makes the status 0 and the amounts below
  // zero.
  const offered = storePacketOf(store, 'svip')
  return {
    status: offered ? 1 : 0,
    member_status: perksOf(customerId).isSuperMember ? 1 : 0,
    store_redpacket: {
      discount: yuan(offered?.off ?? 0),
      condition: yuan(offered?.from ?? 0),
      use_days_limit: 30,
      title: offered?.title ?? '',
    },
    svip_redpacket: svipPacketAt(store, customerId),
  }
}

function vipOfferAt(store: Store, customerId: string): VipRedpacketOffer {
  const offered = storePacketOf(store, 'vip')
  const exchanged = exchangedAt(store, customerId, 'vip')
  // A packet already exchanged at this store goes before one that could still be given, so the
  // page keeps showing the result of the exchange.
  const held = exchanged ?? packetToGive(customerId, 'vip')
  const amounts = {
    discount: yuan(offered?.off ?? 0),
    condition: yuan(offered?.from ?? 0),
    title: offered?.title ?? '',
  }
  // The id of storeVipRedpacket is set only while an exchange is still open: the store offers a
  // packet, the customer holds one, and none has been exchanged here. Holding a packet also counts
  // as member_status 1, even without a membership.
  return {
    status: offered ? 1 : 0,
    member_status: held || isMember(customerId, 'vip') ? 1 : 0,
    storeVipRedpacket: { ...amounts, id: offered && held && !exchanged ? store.id : 0, logo: picture(store.picture) },
    vipRedpacket: { discount: held ? yuan(held.off) : '', condition: yuan(held?.from ?? 0) },
    showRedpacket: amounts,
  }
}

/**
 * An id of 0 tells that the store takes no part. meal_status goes by membership alone, not by
 * whether a packet is left to give.
 */
function mealExchangeAt(store: Store, customerId: string): MealExchange {
  const offered = storePacketOf(store, 'meal')
  return {
    id: offered ? store.id : 0,
    discount: yuan(offered?.off ?? 0),
    meal_status: isMember(customerId, 'meal') ? 1 : 0,
    redpacketid: campaignId,
  }
}

/**
 * Days are counted by calendar date and not by hours: a packet that ends tomorrow shows 1 even
 * late tonight, and a past one stays at 0. The status asks for spendable first, so 2 is a used
 * packet and 3 one that can't be spent for another reason.
 */
export const toMealRedpacket = (packet: RedPacket): MealRedpacket => ({
  id: packet.id,
  name: packet.title,
  discount: yuan(packet.off),
  condition: yuan(packet.from),
  use_days_limit: Math.max(0, differenceInCalendarDays(packet.until, now())),
  status: isSpendable(packet) ? 1 : packet.isUsed ? 2 : 3,
  sid: packet.storeId,
  scene: packet.scene === 'errand' ? 'paotui' : '',
  endtime_cn: `${format(packet.until, 'yyyy-MM-dd')}到期`,
})

/** By the type of offer. */
const groups: Record<string, [title: string, label: string]> = {
  discount: ['满减优惠', '减'],
  newMember: ['新客优惠', '新'],
  mallNewMember: ['新客优惠', '新'],
  deliveryFeeDiscount: ['配送优惠', '配'],
  selfPickup: ['自取优惠', '取'],
  grant: ['下单有礼', '赠'],
  svipRedpacket: ['会员优惠', '会'],
  couponCollect: ['代金券', '券'],
  bargain: ['特价商品', '特'],
  halfhd: ['特价商品', '特'],
}

/**
 * Groups by title and not by type, so a "bargain" and a "halfhd" offer end up together under 特价商品.
 * The Map keeps groups in the order in which their first offer appears.
 */
function inGroups(offers: Offer[]): StoreOffers['activity'] {
  const found = new Map<string, StoreOffers['activity'][number]>()
  for (const offer of offers) {
    // Types without an entry share one last group instead of being dropped.
    const [title, label] = groups[offer.type] ?? ['更多优惠', '惠']
    const group = found.get(title) ?? { title, label, activity: [] }
    group.activity.push(offer.title)
    found.set(title, group)
  }
  return [...found.values()]
}

/**
 * The flag only decides which entries stay and is stripped before they go out. Invoices are listed
 * for every store.
 */
const servicesOf = ({ isPunctual, isInspected, offersPickup }: Store): StoreOffers['service'] =>
  [
    { isOffered: isPunctual, label: '准时保', desc: '超时送达，自动赔付红包' },
    { isOffered: isInspected, label: '食安', desc: '后厨已通过平台实地检查' },
    { isOffered: offersPickup, label: '自取', desc: '支持到店自取，免配送费' },
    { isOffered: true, label: '发票', desc: '支持开具电子发票' },
  ]
    .filter(({ isOffered }) => isOffered)
    .map(({ label, desc }) => ({ label, desc }))
