/*
 * Sells terms of super membership. The fee depends on whether the member has ever had a
 * membership, and goes to the shared selling code together with the amount that the app sent; once
 * an order is paid, delivery extends the membership by the days of the meal.
 */
import { refuse } from '../ask'
import { priceNow } from '../base/prices'
import { sell } from '../pay/sales'
import { extendMembership, membershipEnd, memberships } from '../wallet/memberships'

/** A time of super membership. Amounts in cents. */
export interface SuperMeal {
  id: number
  title: string
  days: number
  price: number
  oldPrice: number
  /** For who has never been a member. */
  firstPrice?: number
  label: string
}

const { price } = memberships.svip

export const superMeals: SuperMeal[] = [
  { id: 1, title: '月卡', days: 31, price, oldPrice: 2000, label: '' },
  { id: 2, title: '季卡', days: 93, price: 3900, oldPrice: 6000, firstPrice: 2990, label: '每月不到 10 元' },
  { id: 3, title: '年卡', days: 366, price: 12800, oldPrice: 24000, label: '最划算' },
]

/** Has a first price still ahead. */
export const buysFirst = ({ firstPrice }: SuperMeal, memberId: string) =>
  firstPrice !== undefined && !membershipEnd(memberId, 'svip')

const orders = sell<SuperMeal>('svip', {
  title: '超级会员',
  picture: { thing: '👑', tint: 'honey' },
  deliver: ({ memberId, goods }) => extendMembership(memberId, 'svip', goods.days),
  // Two orders at the first price can wait side by side. Paying one gives the member an end date,
  // so buysFirst turns false and the other, still at 2990, is closed. Orders at another fee stay
  // open.
  isOpen: ({ memberId, goods, fee }) => fee !== goods.firstPrice || buysFirst(goods, memberId),
})

export const feeOf = (meal: SuperMeal, memberId: string): number =>
  priceNow(buysFirst(meal, memberId) ? meal.firstPrice! : meal.price)

export function orderSuperMeal(memberId: string, id?: string, seen?: string): number {
  const meal = superMeals.find((meal) => meal.id === Number(id)) ?? refuse('请选择会员套餐')
  return orders.order(memberId, meal, feeOf(meal, memberId), seen)
}
