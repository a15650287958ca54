import { refuse } from '../ask'
import { cartsOf, dropCart, newCart, type Cart } from '../cart/carts'
import { BACK_TO_MENU } from '../checkout/place-order'
import { onMerge } from '../members'
import type { Order } from '../orders/orders'
import type { Store } from '../town/records'

/** Several fill one cart, each a part of it. Who began it checks out and pays. */
export interface Group {
  /** That of the founder's part. */
  id: number
  store: Store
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
  /** What it was when the group ordered. */
  ordered?: Cart
}

const groups: Group[] = []
let lastPartId = 0

export const founderOf = ({ parts }: Group): string => parts[0]!.memberId
export const partOf = ({ parts }: Group, memberId: string): Part | undefined =>
  parts.find((part) => part.memberId === memberId)

export const findGroup = (id: number | string | undefined): Group | undefined =>
  groups.find((group) => group.id === Number(id))

export const findGroupOf = (partId: number): Group | undefined =>
  groups.find(({ parts }) => parts.some(({ id }) => id === partId))

/** The group that the member has under way at a store. */
export const ownGroup = (memberId: string, store: Store): Group | undefined =>
  groups.find((group) => group.store === store && group.state !== 'ordered' && founderOf(group) === memberId)

export function beginGroup(memberId: string, store: Store): Group {
  const id = ++lastPartId
  const group: Group = { id, store, parts: [{ id, memberId }], state: 'open', cart: newCart(memberId, store) }
  groups.push(group)
  return group
}

export function takePart(group: Group, memberId: string): void {
  if (partOf(group, memberId)) return
  if (group.state !== 'open') refuse('拼单正在结算，暂时不能加入')
  group.parts.push({ id: ++lastPartId, memberId })
}

/** Everybody can leave; the founder can send others away, and takes the whole group along. */
export function leave(group: Group, partId: number, memberId: string): void {
  const part = group.parts.find(({ id }) => id === partId)!
  if (group.state === 'ordered') refuse('拼单订单已提交', NO_GROUP)
  if (part.memberId !== memberId && founderOf(group) !== memberId) refuse('只有发起人可以移除拼友')
  const leaving = part.id === group.id ? group.parts : [part]
  leaving.forEach((part) => dropCart(cartOfPart(group, part)))
  group.parts = group.parts.filter((part) => !leaving.includes(part))
  if (!group.parts.length) groups.splice(groups.indexOf(group), 1)
}

/** There is no such group; the app then begins one. */
export const NO_GROUP = -1000

/** What somebody has chosen; reading it makes it nobody's current cart. */
export const cartOfPart = ({ id, store }: Group, { memberId, ordered }: Part): Cart =>
  ordered ??
  cartsOf(memberId).find(({ groupId }) => groupId === id) ??
  newCart(memberId, store, 'takeaway', { groupId: id })

/** Those who have chosen something. */
const filled = (group: Group) => group.parts.filter((part) => cartOfPart(group, part).entries.length)

export function wholeCart(group: Group): Cart {
  group.cart.entries = filled(group).flatMap((part, pocket) =>
    cartOfPart(group, part).entries.map((entry) => ({ ...entry, pocket })),
  )
  return group.cart
}

/** The founder's group, on its way to the cashier. */
export function lockedGroup(id: string | undefined, memberId: string): Group {
  const group = findGroup(id)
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
export function checkOpen({ groupId }: Cart): void {
  const group = findGroup(groupId)
  if (group && group.state !== 'open') refuse('发起人正在结算，暂时不能修改')
}

onMerge((goneId, memberId) => {
  for (const group of groups) {
    const part = partOf(group, goneId)
    if (part && partOf(group, memberId)) group.parts = group.parts.filter((other) => other !== part)
    else if (part) part.memberId = memberId
  }
})
