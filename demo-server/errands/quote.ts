/*
 * Turns a scene and a customer's draft into a full quote: both ends, parcels, extras, pick-up
 * time, red packets and the fee lines with their sum. Ids in the draft are looked up in the
 * scene's lists or the member's own addresses, and fees come from there and from the tariff. The
 * ride is added up first, then the packet is measured against it, and the tip joins last. Nothing
 * is stored or refused here; a caller has to look at `isOutOfReach`, `time.isGone` and the
 * refusals among the extras. Amounts are in cents.
 */
import type { DraftParcel, ErrandDraft, ErrandPlace } from '../../src/records/errand-forms'
import { isRecord, num, same } from '../../src/common/utils/values'
import { records } from '../base/sent'
import { sum } from '../base/sum'
import { cents } from '../base/money'
import { packetOff } from '../checkout/red-packets'
import { addressesOf, toAddressInfo, type Address } from '../people/addresses'
import { areasAt, type Point } from '../town/areas'
import { isSpendable, redPacketsOf, type RedPacket } from '../wallet/red-packets'
import type { Errand, ErrandFee } from './errands'
import { chosenTime } from './pickup-times'
import { questionFees } from './questions'
import { mostParcels, parcelSizes, type Scene } from './scenes'
import { customerTariff, distanceOf, leastTip, mostTip, mostWeight, rideFees, within } from './tariff'

/** One end of an errand: how forms show it, and where it is. */
export interface End {
  place: ErrandPlace
  point: Point
}

export const serves = (point: Point) => areasAt(point).length > 0

const endAt = (address: Address): End => ({ place: toAddressInfo(address), point: address })

/**
 * Searches this member's addresses only, so an id of somebody else's address finds nothing, just
 * as when nobody is signed in.
 */
export const savedEnd = (memberId: string | undefined, id: unknown): End | undefined => {
  const address = memberId && addressesOf(memberId).find((address) => same(address.id, id))
  return address ? endAt(address) : undefined
}

/** What was written down as a place, if it says where it is. */
function toldEnd(place: unknown): End | undefined {
  // `location_x` is the latitude and `location_y` the longitude. Without a latitude there is no
  // end at all, however much text was written; texts are cut to 100 characters.
  const { address, location_x, location_y, ...rest } = (isRecord(place) ? place : {}) as ErrandPlace
  if (!num(location_x)) return undefined
  const text = (value: unknown) => (value === undefined ? undefined : String(value).slice(0, 100))
  return {
    place: { address: text(address), name: text(rest.name), location_x, location_y },
    point: { lat: num(location_x), lng: num(location_y) },
  }
}

/** An end as the errand keeps it, once it is ordered. */
export const toReceiver = ({ place, point }: End): Errand['from'] => ({
  name: place.realname ?? '',
  sex: String(place.sex ?? ''),
  mobile: place.mobile ?? '',
  address: [place.title ?? place.address, place.number].filter(Boolean).join(' '),
  point,
})

/**
 * No start is a normal outcome: the rider may buy nearby, or parcels tell where they wait. For a
 * list, only the id is taken from the draft, and title and coordinates come from the scene.
 */
function startOf({ start, kind, places }: Scene, draft: ErrandDraft, memberId?: string): End | undefined {
  if (start === 'list') {
    const listed = places.find(({ id }) => same(id, draft.buyaddress?.id))
    return listed && { place: toListed(listed), point: listed }
  }
  if (start === 'search') return draft.buyAddressType === 'nearby' ? undefined : toldEnd(draft.buyaddress)
  return kind === 'kuaidi' ? undefined : savedEnd(memberId, draft.buyaddress_id)
}

export const toListed = ({ id, title, address, name, mobile, lat, lng }: Scene['places'][number]): ErrandPlace => ({
  id,
  title,
  address,
  realname: name,
  mobile,
  location_x: lat,
  location_y: lng,
})

/** Parcels with where they wait and what they cost. What nobody knows is left out. */
const parcelsOf = ({ kind, places }: Scene, draft: ErrandDraft): (DraftParcel & { fee: number; point: Point })[] =>
  (kind === 'kuaidi' ? records(draft.package) : []).slice(0, mostParcels).flatMap((parcel) => {
    // Place and size both have to be known, and the fee is the size's. The list is cut before this
    // check, so unknown parcels use up room: of six with the first unknown, four are left.
    const place = places.find(({ id }) => same(id, parcel.addressId))
    const size = parcelSizes.find(({ id }) => same(id, parcel.goodscateId))
    if (!place || !size) return []
    return {
      addressId: place.id,
      addressTitle: place.title,
      address: place.address,
      code: String(parcel.code ?? '').slice(0, 30),
      goodscateId: size.id,
      goodscateTitle: size.title,
      fee: size.fee,
      point: place,
    }
  })

export type Extras = { group: string; option: string; text: string; fee: number; refusal?: string }[]

const extrasOf = ({ extras }: Scene, draft: ErrandDraft): Extras =>
  Object.entries(extras).flatMap(([group, { options }]) =>
    options.flatMap((option, index) => {
      // The key counts, not its value: `{ 0: 0, 1: 1 }` chooses the first two options. A chosen
      // option keeps its `refusal` and is priced all the same.
      const chosen = draft.extra_fee[group]
      return isRecord(chosen) && String(index) in chosen ? [{ group, option: String(index), ...option }] : []
    }),
  )

export type Quote = ReturnType<typeof quoteErrand>

/** Prices an errand. Whatever the draft says of prices counts for nothing. */
export function quoteErrand(scene: Scene, draft: ErrandDraft, memberId?: string) {
  // `told` is kept apart from `from` to tell a place out of reach from no place chosen. Both leave
  // `from` undefined, but only the first sets `isOutOfReach`.
  const told = startOf(scene, draft, memberId)
  const from = told && serves(told.point) ? told : undefined
  const accept = savedEnd(memberId, draft.acceptaddress_id)
  const to = accept && serves(accept.point) ? accept : undefined
  const parcels = parcelsOf(scene, draft)
  const extras = extrasOf(scene, draft)
  // Something light, until the customer says otherwise.
  const weight = Math.round(within(draft.goods_weight, 1, mostWeight))
  // Brought into range while still in yuan, and only then turned into cents.
  const tip = cents(within(draft.delivery_tips, leastTip, mostTip))
  // Parcel errands have no start of their own, so the way is measured from the first parcel that
  // was kept.
  const distance = distanceOf(from?.point ?? parcels[0]?.point, to?.point)

  const way = rideFees(customerTariff, distance, weight)
  const answers = questionFees(scene.questions, draft).filter(({ amount }) => amount)
  const ride: ErrandFee[] = [
    ...way,
    ...extras.map(({ text, fee }) => ({ title: text, amount: fee })),
    ...answers,
    ...parcels.map(({ goodscateTitle, fee }) => ({ title: `代取${goodscateTitle}`, amount: fee })),
  ]
  // Without the tip, so a tip neither helps to reach a packet's threshold nor is paid by the
  // packet.
  const price = sum(ride, ({ amount }) => amount)
  const packets = memberId ? redPacketsOf(memberId).filter((packet) => isUsable(packet, price)) : []
  // An id that is unknown or no longer usable gives no packet and nothing off, so a caller that
  // wants to refuse it has to compare with the draft.
  const packet = packets.find(({ id }) => same(id, draft.redpacket_id))
  // Never more than the ride costs: a packet of 300 on a ride of 1400 with a tip of 500 leaves
  // 1600, and a larger one could at most leave the tip.
  const off = packet ? Math.min(packetOff(packet, price), price) : 0
  // Lines that come to nothing are dropped, which does not change the sum.
  const fees = [...ride, { title: '小费', amount: tip }, { title: '平台红包', amount: -off }].filter(
    ({ amount }) => amount,
  )
  return {
    from,
    /** The customer has chosen a place where nobody rides. */
    isOutOfReach: !!told && !from,
    to,
    parcels,
    extras,
    weight,
    tip,
    distance,
    time: chosenTime(draft),
    packets,
    packet,
    off,
    fees,
    wayFee: sum(way, ({ amount }) => amount),
    /** What answers to the form's questions cost. */
    answers,
    sum: sum(fees, ({ amount }) => amount),
  }
}

/**
 * A price that just meets the threshold is enough.
 */
const isUsable = (packet: RedPacket, price: number) =>
  packet.scene === 'errand' && isSpendable(packet) && packet.from <= price
