import { addDays, isSameDay } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { priceNow } from '../base/prices'
import { ordersOf } from '../orders/orders'
import { sell } from '../pay/sales'
import { onMerge } from '../people/members'
import type { Store } from '../town/records'

/** What a delivery card is good for. Amounts in cents. */
export interface CardTerms {
  /** Orders a day that it is good for; 0 = all. */
  ordersADay: number
  /** The most that it takes off one order; 0 = the whole fee. */
  mostOff: number
}

export interface CardMeal extends CardTerms {
  id: number
  title: string
  days: number
  price: number
}

export const cardMeals: CardMeal[] = [
  { id: 1, title: '周卡', days: 7, price: 690, ordersADay: 2, mostOff: 500 },
  { id: 2, title: '月卡', days: 31, price: 1990, ordersADay: 2, mostOff: 500 },
  { id: 3, title: '畅享月卡', days: 31, price: 3990, ordersADay: 0, mostOff: 0 },
]

/** A time for which a member has paid. What is bought meanwhile comes after it. */
export interface CardTime extends CardTerms {
  mealId: number
  memberId: string
  from: Date
  until: Date
}

const times: CardTime[] = []

const timesOf = (memberId: string) => times.filter((time) => time.memberId === memberId)

export const cardNow = (memberId: string): CardTime | undefined =>
  timesOf(memberId).find(({ from, until }) => from <= now() && now() < until)

/** The last that there was, valid or not. */
export const lastCard = (memberId: string): CardTime | undefined => timesOf(memberId).pop()

/** When one would begin that is bought now. */
export function nextStart(memberId: string): Date {
  const end = lastCard(memberId)?.until
  return end && end > now() ? end : now()
}

export function addCardTime(memberId: string, { id, ordersADay, mostOff }: CardMeal, days: number): void {
  const from = nextStart(memberId)
  times.push({ memberId, mealId: id, ordersADay, mostOff, from, until: addDays(from, days) })
}

const sales = sell<CardMeal>('deliveryCard', {
  title: '配送会员卡',
  picture: { thing: '💳', tint: 'sky' },
  deliver: ({ memberId, goods }) => addCardTime(memberId, goods, goods.days),
})

export function orderCard(memberId: string, id?: string, seen?: string): number {
  const meal = cardMeals.find((meal) => meal.id === Number(id)) ?? refuse('请选择会员卡套餐')
  return sales.order(memberId, meal, priceNow(meal.price), seen)
}

export const cardReduction = 'deliveryCard'

/** What the member's card takes off a delivery. An order that is placed anew in place of another counts once. */
export function offByCard(memberId: string, store: Store, fee: number, reopened?: number): number {
  const card = store.deliversItself ? undefined : cardNow(memberId)
  if (!card) return 0
  const uses = ordersOf(memberId).filter(
    (order) =>
      order.id !== reopened &&
      !order.closed &&
      isSameDay(order.placedAt, now()) &&
      order.price.reductions.some(({ type }) => type === cardReduction),
  ).length
  if (card.ordersADay && uses >= card.ordersADay) return 0
  return card.mostOff ? Math.min(card.mostOff, fee) : fee
}

onMerge((goneId, memberId) => {
  for (const time of times) if (time.memberId === goneId) time.memberId = memberId
})
