/*
 * Keeps the members' store cards and their points. Points change through addCardPoints, which
 * writes an entry along with each change, so a card's balance can be followed through its history.
 * Joining, exchanging, finished or undone orders and merged members all work on the same array of
 * cards. The level of each card is noted in the member's perks as well, and both must be kept in
 * step.
 */
import { pointsEarned } from '../checkout/points'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onDone, onUndone } from '../orders/events'
import { onMerge } from '../people/members'
import { perksOf, storeCard } from '../people/perks'
import type { Store } from '../town/records'
import { dishesOf, storeOf } from '../town/town'
import { giveVoucher, type VoucherOffer } from '../wallet/vouchers'

/** A customer's card of one store. */
export interface MemberCard {
  memberId: string
  storeId: number
  /** Earned at the store, and only good there. */
  points: number
  /** How they came and went, the newest first. */
  entries: CardEntry[]
}

export interface CardEntry {
  why: 'order' | 'exchange' | 'other'
  points: number
  at: Date
  /** What the card held then. */
  after: number
  /**
   * Lets an undone order find the points it once earned.
   */
  orderId?: number
}

const cards: MemberCard[] = []

/** Stores with a card have goods that cost its holders less. */
export const hasCard = (store: Store): boolean => dishesOf(store.id).some(({ cardPrice }) => cardPrice)

export const cardsOf = (memberId: string): MemberCard[] => cards.filter((card) => card.memberId === memberId)

export const cardOf = (memberId: string, storeId: number): MemberCard | undefined =>
  cardsOf(memberId).find((card) => card.storeId === storeId)

/**
 * Doesn't look for an existing card; joining checks that beforehand. Starting points are added to
 * a card at 0 so that they get an entry of their own.
 */
export function issueCard(memberId: string, storeId: number, points = 0): void {
  const card = { memberId, storeId, points: 0, entries: [] }
  if (points) addCardPoints(card, points, 'other')
  cards.push(card)
  perksOf(memberId).cards.set(storeId, storeCard.level)
}

function addCardPoints(card: MemberCard, points: number, why: CardEntry['why'], orderId?: number): void {
  card.points += points
  // The balance is raised before this line, so that after holds the new sum.
  card.entries.unshift({ why, points, at: now(), after: card.points, orderId })
}

/** What a card's points buy. */
export interface PointsOffer extends VoucherOffer {
  /**
   * Ten times the store's id plus 1 to 3, which lets exchangePoints get the store back: 122 / 10
   * rounds down to store 12. A store can't have more than nine such offers.
   */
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
export const welcomeOffers: [VoucherOffer] = [{ title: '入会礼券', off: 600, from: 2000, days: 30 }]

/** Gives a customer the store's card, and the vouchers that come with it. */
export function joinStore(memberId: string, store: Store): void {
  issueCard(memberId, store.id)
  for (const offer of welcomeOffers) giveVoucher(memberId, store, offer, 'card')
}

export function exchangePoints(memberId: string, offerId: number): void {
  const store = storeOf(Math.floor(offerId / 10))
  const offer = store && pointsOffersOf(store).find(({ id }) => id === offerId)
  if (!offer) refuse('代金券不存在或已下架')
  const card = cardOf(memberId, store.id) ?? refuse('加入会员后才能兑换')
  // All refusals come before the points are taken, so a refused exchange changes nothing.
  if (card.points < offer.points) refuse('积分不足')
  addCardPoints(card, -offer.points, 'exchange')
  giveVoucher(memberId, store, offer, 'card')
}

onDone(({ id, memberId, store, price }) => {
  const card = cardOf(memberId, store.id)
  const points = pointsEarned(price.final)
  if (card && points) addCardPoints(card, points, 'order', id)
})
/** Who has spent them owes them. */
onUndone(({ id, memberId, store }) => {
  const card = cardOf(memberId, store.id)
  const earned = card?.entries.find(({ orderId }) => orderId === id)
  // The balance may fall below zero: with 50 earned, 40 of them spent and 10 left, undoing the
  // order leaves -40.
  if (card && earned) addCardPoints(card, -earned.points, 'other', id)
})

onMerge((goneId, memberId) => {
  for (const gone of cardsOf(goneId)) {
    // If the remaining member has a card of that store, it takes over the points as one entry;
    // otherwise the card itself moves, history included.
    const card = cardOf(memberId, gone.storeId)
    if (card && gone.points) addCardPoints(card, gone.points, 'other')
    if (card) continue
    gone.memberId = memberId
    perksOf(memberId).cards.set(gone.storeId, storeCard.level)
  }
})
