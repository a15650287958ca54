import { addMinutes, addSeconds } from 'date-fns'
import { randomInt } from 'node:crypto'
import { now } from '../base/clock'
import type { GroupMeal, GroupMealMember, Order } from '../orders/order'
import type { Store } from '../town/records'
import { sizesAt } from './dishes'
import { neighbourAt } from './neighbours'

/** By id, all that have begun. */
const groups = new Map<number, GroupMeal>()

export const findGroupMeal = (id: number | string | undefined): GroupMeal | undefined => groups.get(Number(id))

type Terms = Pick<GroupMeal, 'store' | 'isForAll' | 'isPublic' | 'minutes'>

/** A group that begins with its first member. */
export const newGroupMeal = (terms: Terms): GroupMeal => ({
  ...terms,
  ...sizesAt(terms.store),
  id: randomInt(10_000_000, 2_000_000_000),
  members: [],
})

export function beginWith(group: GroupMeal, members: GroupMealMember[]): GroupMeal {
  group.members = members
  groups.set(group.id, group)
  return group
}

/** Those who are in it by now. */
export const membersOf = ({ members }: GroupMeal): GroupMealMember[] => members.filter(({ at }) => at <= now())

export const endsAt = ({ members, minutes }: GroupMeal): Date => addMinutes(members[0]?.at ?? now(), minutes)

/** When it was full or its time was up, and whether enough were in it; nothing while others can join. */
export function endOf(group: GroupMeal): { at: Date; isFormed: boolean } | undefined {
  const members = membersOf(group)
  const last = members[group.most - 1]
  if (last) return { at: last.at, isFormed: true }
  const at = endsAt(group)
  return at <= now() ? { at, isFormed: members.length >= group.least } : undefined
}

/** The groups at a store that have begun and have not ended, but for private ones. */
export const openGroupsAt = (store: Store): GroupMeal[] =>
  [...groups.values()].filter(
    (group) => group.store === store && group.isPublic && membersOf(group).length && !endOf(group),
  )

export const orderIn = ({ members }: GroupMeal, memberId: string): Order | undefined =>
  members.find(({ order }) => order?.memberId === memberId)?.order

/** Why somebody cannot join, in words for the customer. */
export function findJoinFault(group: GroupMeal | undefined, memberId: string): string {
  if (!group) return '拼单不存在或已结束'
  if (orderIn(group, memberId)) return '您已参加过此次拼单'
  const end = endOf(group)
  if (!end) return ''
  return group.members[group.most - 1] ? '拼单名额已满，下次早点来' : '拼单已结束，看看其他拼单吧'
}

/** Seconds until the next neighbour comes: soon, so that whoever tries the app can watch the group fill. */
const secondsToFirst = 40
const secondsBetween = 20

/** Who pays is in; the first one begins the group. Where strangers may join, neighbours take the places left. */
export function takePart(order: Order): void {
  const group = order.groupMeal!
  const members: GroupMealMember[] = [...membersOf(group), { at: now(), order }]
  const places = group.isPublic ? group.most - members.length : 0
  const neighbours = Array.from({ length: places }, (_, index) => ({
    at: addSeconds(now(), secondsToFirst + index * secondsBetween),
    neighbour: neighbourAt(group.id + members.length + index),
  }))
  beginWith(group, [...members, ...neighbours])
}

/** A paid order that waits for others. */
export const isGathering = ({ groupMeal, payment }: Order): boolean => !!groupMeal && !!payment && !endOf(groupMeal)
