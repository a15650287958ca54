/*
 * Works out what a ride for a shop costs and fills in a draft that is just beginning. quoteForShop
 * settles the other end of the ride from the draft, then the weight, tip and distance, and adds up
 * the fees from these. beginning returns the fields with which to fill a draft, and is meant to
 * run before the quote, which reads them.
 */
import { newTypedPlace, type ErrandStoreDraft, type TypedPlace } from '../../src/records/errand-forms'
import { isRecord, num, same } from '../../src/common/utils/values'
import { cents } from '../base/money'
import { sum } from '../base/sum'
import type { Errand } from './errands'
import { chosenTime } from './pickup-times'
import { savedEnd, serves, type End } from './quote'
import type { ErrandShop } from './shops'
import { distanceOf, leastTip, mostTip, mostWeight, rideFees, shopTariff, within } from './tariff'

export type Mode = 'take' | 'send'

/** The place that the merchant has typed, with who is there. */
function typedEnd({ address, location_x, location_y, ...contact }: TypedPlace): End | undefined {
  const point = { lat: num(location_x), lng: num(location_y) }
  return address && point.lat ? { place: { address, ...contact, location_x, location_y }, point } : undefined
}

/**
 * Laid over an empty place, so callers may destructure the result even when the draft holds no
 * address or something that is not a record.
 */
export const typedIn = (draft: ErrandStoreDraft): TypedPlace => ({
  ...newTypedPlace(),
  ...(isRecord(draft.address_input) ? draft.address_input : {}),
})

export type ShopQuote = ReturnType<typeof quoteForShop>

/** Prices a ride between a shop and somebody else. */
export function quoteForShop(shop: ErrandShop, mode: Mode, draft: ErrandStoreDraft) {
  const isPhoto = draft.create_type === 'photo'
  const isTyped = draft.address_type === 'input'
  const savedId = mode === 'take' ? draft.buyaddress_id : draft.acceptaddress_id
  // What was told and what is served are kept apart: a place told but not served is out of reach,
  // while none told is merely not chosen yet.
  const told = isPhoto ? undefined : isTyped ? typedEnd(typedIn(draft)) : savedEnd(shop.memberId, savedId)
  const other = told && serves(told.point) ? told : undefined
  // Clamped rather than refused: 60 becomes 50, and 0 becomes 1.
  const weight = Math.round(within(draft.goods_weight, 1, mostWeight))
  const tip = cents(within(draft.delivery_tips, leastTip, mostTip))
  const distance = distanceOf(shop.point, other?.point)
  // Parts that cost nothing are dropped, so a ride within the included distance and weight lists
  // no surcharge, and no tip leaves no row.
  const fees = [...rideFees(shopTariff, distance, weight), { title: '小费', amount: tip }].filter(
    ({ amount }) => amount,
  )
  return {
    isPhoto,
    isTyped,
    other,
    isOutOfReach: !!told && !other,
    weight,
    tip,
    distance,
    time: chosenTime(draft),
    fees,
    sum: sum(fees, ({ amount }) => amount),
  }
}

/** Begins with what the shop usually sends; or with an earlier errand, to book it again. */
export function beginning(shop: ErrandShop, draft: ErrandStoreDraft, earlier?: Errand): Partial<ErrandStoreDraft> {
  const { type = '', weight = 0 } = shop.usualGoods ?? {}
  // What the draft already names goes before the shop's usual goods.
  const usual = { goods_type: draft.goods_type || type, goods_weight: num(draft.goods_weight) || weight }
  if (!earlier) return usual
  const { goods, note, scene, from, to } = earlier
  // The other party is the sender when the shop had something taken to it, and the receiver
  // otherwise.
  const { name, mobile, address, point } = same(scene.kind, 'take') ? from : to
  return {
    goods_type: goods.title,
    goods_weight: goods.weight,
    goods_source: goods.source,
    note,
    address_type: 'input',
    address_input: { realname: name, mobile, address, number: '', location_x: point?.lat, location_y: point?.lng },
  }
}
