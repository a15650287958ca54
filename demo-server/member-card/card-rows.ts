/*
 * Turns stores, cards and voucher offers into the rows that the card pages show. Amounts go
 * through yuan here, so callers pass offers in cents.
 */
import type { CardCouponRow, CardHolder, CardPower, CardStore } from '../../src/records/member-card'
import { yuan } from '../base/money'
import { storeCard } from '../people/perks'
import { picture } from '../base/pictures'
import type { Store } from '../town/records'
import type { VoucherOffer } from '../wallet/vouchers'
import { pointsOffersOf, welcomeOffers, type MemberCard } from './cards'

export const toCardStore = (store: Store): CardStore => ({
  id: store.id,
  logo: picture(store.picture),
  title: store.title,
  url: `/core/pages/store/goods?sid=${store.id}`,
})

/**
 * The store's number is padded to four digits and the member's to eight, then cut into fours:
 * store 12 and member 345 give 0012, 0000, 0345.
 */
export const toCardHolder = ({ memberId, storeId, points }: MemberCard): CardHolder => ({
  vip_number_format: `${storeId}`.padStart(4, '0').concat(memberId.padStart(8, '0')).match(/.{4}/g) ?? [],
  group_title: storeCard.title,
  credit1_remain: points,
})

export const cardPowers: CardPower[] = [
  { icon: 'icon-crownfill', title: '会员专享价' },
  { icon: 'icon-moneybag', title: '消费攒积分' },
  { icon: 'icon-present', title: '积分换好礼' },
  { icon: 'icon-redpacket', title: '入会送券' },
].map((power) => ({ ...power, iconcolor: '#8a5a1c', bordercolor: '#e8cf9f', titlecolor: '#1f2329' }))

const toCouponRow = ({ title, off, from, days }: VoucherOffer, id: number): CardCouponRow => ({
  id,
  title,
  discount: yuan(off),
  condition: yuan(from),
  use_days_limit: days,
})

/**
 * The offer's own id must go out, since the exchange finds the offer by it.
 */
export const pointsCoupons = (store: Store): CardCouponRow[] =>
  pointsOffersOf(store).map((offer) => ({ ...toCouponRow(offer, offer.id), credit1: offer.points }))

/**
 * Here map passes the position as id, so the first coupon has id 0; these coupons are not
 * exchanged by id.
 */
export const welcomeCoupons = (): CardCouponRow[] => welcomeOffers.map(toCouponRow)
