import { refuse } from '../ask'
import { onMerge } from '../people/members'
import { perksOf, storeCard } from '../people/perks'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { giveVoucher, type VoucherOffer } from '../wallet/vouchers'

/** A customer's card of one store. */
export interface MemberCard {
  memberId: string
  storeId: number
  /** Earned at the store, and only good there. */
  points: number
}

const cards: MemberCard[] = []

export const cardOf = (memberId: string, storeId: number): MemberCard | undefined =>
  cards.find((card) => card.memberId === memberId && card.storeId === storeId)

export function issueCard(memberId: string, storeId: number, points = 0): void {
  cards.push({ memberId, storeId, points })
  perksOf(memberId).cards.set(storeId, storeCard.level)
}

/** What a card's points buy. */
export interface PointsOffer extends VoucherOffer {
  id: number
  /** Price in points. */
  points: number
}

export const pointsOffersOf = ({ id }: Store): PointsOffer[] => [
  { id: id * 10 + 1, title: '无门槛代金券', off: 300, from: 0, days: 7, points: 150 },
  { id: id * 10 + 2, title: '午市代金券', off: 800, from: 3000, days: 15, points: 260 },
  { id: id * 10 + 3, title: '聚餐代金券', off: 3000, from: 12000, days: 30, points: 1200 },
]

/** For everybody who joins. */
export const welcomeOffers: VoucherOffer[] = [{ title: '入会礼券', off: 600, from: 2000, days: 30 }]

export function exchangePoints(memberId: string, offerId: number): void {
  const store = storeOf(Math.floor(offerId / 10))
  const offer = store && pointsOffersOf(store).find(({ id }) => id === offerId)
  if (!offer) refuse('代金券不存在或已下架')
  const card = cardOf(memberId, store.id) ?? refuse('加入会员后才能兑换')
  if (card.points < offer.points) refuse('积分不足')
  card.points -= offer.points
  giveVoucher(memberId, store, offer, 'card')
}

onMerge((goneId, memberId) => {
  for (const { storeId, points } of cards.filter((card) => card.memberId === goneId)) {
    const card = cardOf(memberId, storeId)
    if (card) card.points += points
    else issueCard(memberId, storeId, points)
  }
})
