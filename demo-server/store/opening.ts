import { now } from '../base/clock'
import type { Store } from '../town/records'
import { isOpen } from '../town/town'
import { clockTime } from './sale-time'

/** A closed store that takes pre-orders can be ordered from all the same. */
export const takesOrders = (store: Store): boolean => isOpen(store, now()) || takesPreordersNow(store)

const takesPreordersNow = (store: Store) => store.takesPreorders && !store.isResting

/** "10:00~14:00", a line for each part of the day. */
export const openingHours = (store: Store): string[] =>
  store.hours.map(([from, to]) => (to - from >= 24 * 60 ? '全天营业' : `${clockTime(from)}~${clockTime(to)}`))

/** From when a closed store delivers what is ordered now: "17:00起配送". Empty for all others. */
export function preorderStart(store: Store): string {
  if (isOpen(store, now()) || !takesPreordersNow(store)) return ''
  const minute = now().getHours() * 60 + now().getMinutes()
  const next = store.hours.find(([from]) => from > minute) ?? store.hours[0]
  return next ? `${clockTime(next[0])}起配送` : ''
}

/** What such a store says on its own pages. */
export function preorderNotice(store: Store): string {
  const start = preorderStart(store)
  return start && `本店休息中，现在下单，${start}`
}
