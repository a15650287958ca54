import { addMinutes, addSeconds } from 'date-fns'
import { now } from '../base/clock'
import { queryStores } from '../home/store-query'
import type { GroupMeal } from '../orders/orders'
import type { Point } from '../town/areas'
import { figure } from '../town/figure'
import type { Store } from '../town/records'
import { isOpen } from '../town/town'
import { food, groupMealsOf, sellsToGroups } from './dishes'
import { beginWith, endOf, newGroupMeal, openGroupsAt } from './groups'
import { neighbourAt } from './neighbours'

/** Stores around a customer that sell to groups, the nearest first. */
export const groupMealStores = (position?: Point): Store[] =>
  queryStores({ position, channelId: food, openAt: now(), condition: { order: 'distance' } }).filter(sellsToGroups)

/** The groups that one can join around a customer, nearest first. */
export const groupsAround = (position?: Point): GroupMeal[] => groupMealStores(position).flatMap(groupsAt)

/** Those that ended before them. */
export const endedAround = (position?: Point): GroupMeal[] =>
  groupMealStores(position)
    .map((store) => townGroupAt(store, -1))
    .filter(endOf)

/** At a store, while it is open: those of customers, and one of the town's own. */
export function groupsAt(store: Store): GroupMeal[] {
  if (!isOpen(store, now())) return []
  townGroupAt(store)
  return groupMealsOf(store).length ? openGroupsAt(store) : []
}

/** By store and round. */
const townGroups = new Map<string, GroupMeal>()

/**
 * Neighbours gather at every store by the clock: when their time is up, the next ones begin. Most wait for one more,
 * at some stores they are enough already.
 */
function townGroupAt(store: Store, after = 0): GroupMeal {
  const minutes = figure(store.title, 15, 50)
  const round = Math.floor(now().getTime() / 60_000 / minutes) + after
  const name = `${store.id}/${round}`
  const known = townGroups.get(name)
  if (known) return known

  const group = newGroupMeal({ store, isForAll: false, isPublic: true, minutes })
  const begunAt = addMinutes(new Date(0), round * minutes)
  const isEnough = group.most > group.least && figure(store.title, 0, 2) === 0
  const count = isEnough ? group.least : group.least - 1
  const members = Array.from({ length: count }, (_, index) => ({
    // All are there soon after it has begun.
    at: addSeconds(begunAt, index * 90),
    neighbour: neighbourAt(figure(name, 0, 99) + index),
  }))
  townGroups.set(name, beginWith(group, members))
  return group
}
