/*
 * Turns wallet, store and purchase records into the rows of the membership packet pages. A
 * member's count, saved total and packet list all start from the same selection of 'vip' packets,
 * so a change to that filter moves the three together. Money leaves as the result of yuan, moments
 * as formatted text and yes-or-no answers as 1 or 0. Records that may be absent fall back to an
 * empty text or 0.
 */
import { format } from 'date-fns'
import type {
  MembersPacket,
  PacketMember,
  PacketPack,
  PacketPurchase,
  SuperBrand,
} from '../../src/records/packet-membership'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { priceNow } from '../base/prices'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { toStoreListItem, type Viewer } from '../home/store-row'
import { avatarOf, findMember } from '../people/members'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { isMember, membershipEnd, memberships } from '../wallet/memberships'
import { isSpendable, redPacketsOf, storePacketOf, type RedPacket } from '../wallet/red-packets'
import { toMemberRedPacket } from '../wallet/wallet-rows'
import { hasBought, type Pack, type Purchase } from './purchases'

/**
 * Formats in the time zone of the process, so a moment near midnight can give another day on a
 * machine set elsewhere.
 */
const day = (date: Date) => format(date, 'yyyy-MM-dd')

/**
 * Selects by kind alone. Used and expired packets are not dropped here, because the saved total
 * still has to count the used ones.
 */
const packetsOf = (customerId: string) => redPacketsOf(customerId).filter(({ kind }) => kind === 'vip')

/** Of the time that runs, those that are left first. */
export const currentPackets = (customerId: string): MembersPacket[] =>
  packetsOf(customerId)
    .filter(({ until }) => until > now())
    .sort((one, other) => Number(one.isUsed) - Number(other.isUsed))
    .map(toMembersPacket)

/**
 * The sid and logo come after the spread, so they win over fields of the same name. A packet whose
 * store is not found keeps its row, with an empty logo.
 */
function toMembersPacket(packet: RedPacket): MembersPacket {
  const store = storeOf(packet.storeId)
  return { ...toMemberRedPacket(packet), sid: packet.storeId, logo: store ? picture(store.picture) : '' }
}

/**
 * An unknown customer gets empty texts instead of an error. The mobile keeps its first three
 * digits and hides the next four: 13800001234 becomes 138****1234, while a text that does not
 * begin with seven digits stays as it is. The saved total adds up used packets whether or not
 * their time has run out, but the list holds only those still running.
 */
export function toPacketMember(customerId: string): PacketMember {
  const member = findMember(customerId)
  const end = membershipEnd(customerId, 'vip')
  const packets = packetsOf(customerId)
  return {
    vipRedpacket_status: isMember(customerId, 'vip') ? 1 : 0,
    avatar: member ? avatarOf(member) : '',
    mobile_secret: member?.mobile.replace(/^(\d{3})\d{4}/, '$1****') ?? '',
    nickname: member?.nickname ?? '',
    endtime_day: end ? day(end) : '',
    total_save: yuan(
      sum(
        packets.filter(({ isUsed }) => isUsed),
        ({ off }) => off,
      ),
    ),
    redpacket_num_avaliable: packets.filter(isSpendable).length,
    redpackets: currentPackets(customerId),
  }
}

export const toPack = (pack: Pack, customerId: string): PacketPack => ({
  id: pack.id,
  title: pack.title,
  discount: yuan(pack.off),
  num: pack.count,
  condition: yuan(pack.from),
  price: yuan(priceNow(pack.price)),
  old_price: yuan(pack.oldPrice),
  buyed: hasBought(customerId, pack) ? 1 : 0,
})

/**
 * Score, sales, delivery time and distance are taken from the ordinary store row, so both places
 * show the same figures.
 */
export function toSuperBrand(store: Store, viewer: Viewer): SuperBrand {
  const { score, sailed, delivery_time, distance } = toStoreListItem(store, viewer, { hotGoods: 0 })
  // The store must have a 'vip' packet. Without one, taking the result apart throws, so callers
  // have to choose the stores beforehand.
  const { off, from } = storePacketOf(store, 'vip')!
  return {
    id: store.id,
    sid: store.id,
    title: store.title,
    discount: yuan(off),
    condition: yuan(from),
    score,
    sailed,
    delivery_time,
    distance,
  }
}

/**
 * A purchase without a pack is shown under the membership's title with mealid 0. The order number
 * is the time to the second followed by the id padded to four digits: id 12 ends it as 0012, and
 * id 12345 is kept whole, which makes the number longer.
 */
export function toPurchase({ id, pack, fee, at, from, until, area }: Purchase): PacketPurchase {
  const { title } = memberships.vip
  return {
    id,
    text: pack?.title ?? title,
    starttime_cn: day(from),
    endtime_cn: day(until),
    usefultime: `${day(from)} 至 ${day(until)}`,
    addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
    mealid: pack?.id ?? 0,
    meal: { title: pack?.title },
    activity: { name: title },
    final_fee: yuan(fee),
    agentid: area?.id ?? 0,
    agent: { area: area?.area },
    ordersn: format(at, 'yyyyMMddHHmmss') + String(id).padStart(4, '0'),
  }
}
