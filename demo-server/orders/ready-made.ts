import { newOrderExtra, type OrderExtra } from '../../src/records/drafts'
import { buildOptionKey, defaultPicks } from '../../src/components/goods/goods-options'
import { newCart, type CartEntry } from '../cart/carts'
import { findFault } from '../cart/steps'
import { minimumFault } from '../checkout/faults'
import { placeOrder } from '../checkout/place-order'
import { quoteOrder } from '../checkout/quote'
import { giveHome } from '../people/first-home'
import { findMember } from '../people/members'
import { settleWhole } from '../pay/payables'
import { toGoodsInfo } from '../store/goods-info'
import { surroundings, within } from '../base/surroundings'
import { dishesOf, storeOf } from '../town/town'
import { closeOrder } from './close'
import type { Order, OrderExtras } from './orders'
import { moveOn, type Status } from './progress'
import './payment'

export interface ReadyMade {
  memberId: string
  sid?: number
  /** By title; something that can be had when left out. */
  dishes?: string[]
  draft?: Partial<OrderExtra>
  hoursAgo?: number
  /** How it was paid; "" = not yet. */
  way?: string
  /** Moves it on so far. */
  status?: Status
  /** Why nothing became of it. */
  closedBecause?: string
  extras?: OrderExtras
}

/** Does something as if it had been done so many hours ago. */
export function earlier<Result>(hours: number, run: () => Result): Result {
  if (!hours) return run()
  const { origin, desk } = surroundings()
  return within({ origin, desk: { ...desk, clockAhead: desk.clockAhead - hours * 3_600_000 } }, run)
}

/** An order as if the member had placed it: for those that the demo starts with, and for tests. */
export function orderFor({ memberId, sid = 1, way = 'wechat', hoursAgo = 0, status, ...wish }: ReadyMade): Order {
  return earlier(hoursAgo, () => {
    const member = findMember(memberId)
    if (member) giveHome(member)
    const cart = newCart(memberId, storeOf(sid)!)
    const offered = dishesOf(sid).flatMap((dish): CartEntry[] => {
      const key = buildOptionKey(defaultPicks(toGoodsInfo(dish, { customerId: memberId })))
      return findFault(cart, dish, key, 1) ? [] : [{ dishId: dish.id, key, pocket: 0, num: 1 }]
    })
    const wanted = dishesOf(sid).filter(({ title }) => wish.dishes?.includes(title))
    cart.entries = wish.dishes
      ? offered.filter(({ dishId }) => wanted.some(({ id }) => id === dishId))
      : offered.slice(0, 2)

    const draft = { ...newOrderExtra(), mobile: member?.mobile, note: '无', ...wish.draft }
    const [first] = cart.entries
    while (first && minimumFault(quoteOrder(cart, draft))) first.num++
    const order = placeOrder(quoteOrder(cart, draft))
    Object.assign(order.extras, wish.extras)
    if (way) settleWhole('takeout', String(order.id), { way, memberId })
    if (status) moveOn(order, status)
    if (wish.closedBecause) closeOrder(order, wish.closedBecause)
    return order
  })
}
