import { subMinutes } from 'date-fns'
import type { Cart } from '../cart/carts'
import { now } from '../base/clock'
import { beginGroup, groupAt, partOf, removeParts, takePart, type Group } from '../group-orders/groups'
import { orderAt } from './open-tables'
import type { Table } from './tables'

/** Who has not touched the menu for so long has left the table. */
const minutesToChoose = 60

/** Those who are choosing at a table; the first of them checks out for all. */
export function guestsAt(table: Table | undefined): Group | undefined {
  const group = groupAt(table)
  const gone = group?.parts.filter(({ chosenAt }) => chosenAt && chosenAt < subMinutes(now(), minutesToChoose)) ?? []
  if (group && gone.length) removeParts(group, gone)
  return groupAt(table)
}

/** To be called when a cart has changed: whoever has chosen something at a table orders together with the others. */
export function noteDishes({ table, store, customerId, entries }: Cart): void {
  // Further dishes belong to the order that is open there.
  if (!table || orderAt(table)) return
  if (!entries.length) return stand(customerId, table)
  const group = guestsAt(table) ?? beginGroup(customerId, store, table)
  takePart(group, customerId)
  partOf(group, customerId)!.chosenAt = now()
}

/** Whoever has ordered alone is no longer choosing. */
export function stand(memberId: string, table: Table | undefined): void {
  const group = groupAt(table)
  const own = group && partOf(group, memberId)
  if (own) removeParts(group, [own])
}

/** Whether somebody else has chosen something, too. */
export const isShared = ({ parts }: Group, memberId: string): boolean =>
  parts.some((part) => part.memberId !== memberId)
