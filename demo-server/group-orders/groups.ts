import { randomInt } from 'node:crypto'
import { refuse } from '../ask'
import { cartsOf, dropCart, newCart, type Cart } from '../cart/carts'
import { BACK_TO_MENU } from '../checkout/place-order'
import type { Table } from '../dining/tables'
import { onMerge, onSignIn } from '../people/members'
import type { Order } from '../orders/orders'
import type { Store } from '../town/records'

/** Several fill one cart, each a part of it. Who began it checks out and pays. */
export interface Group {
  /** That of the founder's part. */
  id: number
  store: Store
  /** Where they sit, when they order at a table. */
  table?: Table
  /** The founder's in front. */
  parts: Part[]
  /** Locked while the founder checks out. */
  state: 'open' | 'locked' | 'ordered'
  /** All parts as one, to be priced and ordered: a pocket for each who takes part. */
  cart: Cart
}

export interface Part {
  id: number
  memberId: string
  /** When something was chosen last. */
  chosenAt?: Date
  /** What it was when the group ordered. */
  ordered?: Cart
}

const groups: Group[] = []
/** Who knows the number of a group can join it, so nobody can guess one. */
const newPartId = () => randomInt(1e9, 1e14)

export const founderOf = ({ parts }: Group): string => parts[0]!.memberId
export const partOf = ({ parts }: Group, memberId: string): Part | undefined =>
  parts.find((part) => part.memberId === memberId)

export const findGroup = (id: number | string | undefined): Group | undefined =>
  groups.find((group) => group.id === Number(id))

export const findGroupOf = (partId: number): Group | undefined =>
  groups.find(({ parts }) => parts.some(({ id }) => id === partId))

/** The group that the member has under way at a store. */
export const ownGroup = (memberId: string, store: Store): Group | undefined =>
  groups.find(
    (group) => group.store === store && !group.table && group.state !== 'ordered' && founderOf(group) === memberId,
  )

/** Those who are choosing at a table. */
export const groupAt = (table: Table | undefined): Group | undefined =>
  groups.find((group) => table && group.table === table && group.state !== 'ordered')

export function beginGroup(memberId: string, store: Store, table?: Table): Group {
  const id = newPartId()
  const cart = newCart(memberId, store, table ? 'table' : 'takeaway', { table })
  const group: Group = { id, store, table, parts: [{ id, memberId }], state: 'open', cart }
  groups.push(group)
  return group
}

/** Joins once, however often it is asked. */
export function takePart(group: Group, memberId: string): void {
  if (partOf(group, memberId)) return
  if (group.state !== 'open') refuse('拼单正在结算，暂时不能加入')
  group.parts.push({ id: newPartId(), memberId })
}

/** Everybody can leave; the founder can send others away, and takes the whole group along. */
export function leave(group: Group, partId: number, memberId: string): void {
  const part = group.parts.find(({ id }) => id === partId)!
  if (group.state === 'ordered') refuse('拼单订单已提交', NO_GROUP)
  if (part.memberId !== memberId && founderOf(group) !== memberId) refuse('只有发起人可以移除拼友')
  const leaving = part.id === group.id ? group.parts : [part]
  leaving.forEach((part) => dropCart(cartOfPart(group, part)))
  removeParts(group, leaving)
}

/** Whoever is in front then counts as the founder. */
export function removeParts(group: Group, leaving: Part[]): void {
  group.parts = group.parts.filter((part) => !leaving.includes(part))
  if (group.parts[0]) group.id = group.parts[0].id
  else groups.splice(groups.indexOf(group), 1)
}

/** There is no such group; the app then begins one. */
export const NO_GROUP = -1000

/** What somebody has chosen; reading it makes it nobody's current cart. */
export function cartOfPart({ id, store, table, cart: { scene } }: Group, { memberId, ordered }: Part): Cart {
  const place = { groupId: table ? 0 : id, table }
  const isMeant = (cart: Cart) => cart.store === store && cart.groupId === place.groupId && cart.table === table
  return (
    ordered ??
    cartsOf(memberId).find((cart) => cart.scene === scene && isMeant(cart)) ??
    newCart(memberId, store, scene, place)
  )
}

/** Those who have chosen something. */
export const filled = (group: Group): Part[] => group.parts.filter((part) => cartOfPart(group, part).entries.length)

export function wholeCart(group: Group): Cart {
  group.cart.entries = filled(group).flatMap((part, pocket) =>
    cartOfPart(group, part).entries.map((entry) => ({ ...entry, pocket })),
  )
  return group.cart
}

/** The founder's group, on its way to the cashier. */
export function lockedGroup(group: Group | undefined, memberId: string): Group {
  if (!group || founderOf(group) !== memberId) refuse('只有发起人可以结算', BACK_TO_MENU)
  if (group.state === 'ordered') refuse('拼单订单已提交', BACK_TO_MENU)
  group.state = 'locked'
  return group
}

export function endWith(group: Group, order: Order): void {
  order.group = filled(group).map(({ memberId }) => memberId)
  group.state = 'ordered'
  for (const part of group.parts) {
    part.ordered = cartOfPart(group, part)
    dropCart(part.ordered)
  }
}

/** Nobody changes a part while the founder checks out. */
export function checkOpen({ groupId, table }: Cart): void {
  const group = groupAt(table) ?? findGroup(groupId)
  if (group && group.state !== 'open') refuse('发起人正在结算，暂时不能修改')
}

function handOver(goneId: string, memberId: string): void {
  for (const group of groups) {
    const part = partOf(group, goneId)
    if (part && partOf(group, memberId)) group.parts = group.parts.filter((other) => other !== part)
    else if (part) part.memberId = memberId
  }
}

onSignIn(handOver)
onMerge(handOver)
