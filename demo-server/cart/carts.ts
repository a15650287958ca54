import type { GoodsOptionKey } from '../../src/records/cart'
import type { Table } from '../dining/tables'
import { onMerge, onSignIn } from '../people/members'
import type { Store } from '../town/records'

/** How the food reaches the customer. Each way has a cart of its own at every store. */
export type Scene = 'takeaway' | 'table' | 'reserve'

export interface Cart {
  customerId: string
  store: Store
  scene: Scene
  /** The group order that this cart is somebody's part of; 0 = an ordinary cart. */
  groupId: number
  /** Holds what is sold to groups of neighbours; the ordinary cart lies beside it. */
  isGroupMeal: boolean
  /** Group-meal goods that one customer buys alone, at the full price. */
  buysAlone: boolean
  /** Where it is eaten, for those who sit there already. */
  table?: Table
  /** Holds what was ordered there before, to be priced with further dishes: the order's id. */
  reopened?: number
  entries: CartEntry[]
  /** The past order that it was filled with, and what of that cannot be had now: told until the next step. */
  refill?: { orderId: string; gone: string[] }
  /** The customer becomes a member with this order, to buy at the member price. */
  buysMembership: boolean
  /** The customer declined the price for the store's friends. */
  declinesWelfare: boolean
  isPickup: boolean
}

/** Units of one dish with the same picks in the same pocket. */
export interface CartEntry {
  dishId: number
  key: GoodsOptionKey
  pocket: number
  num: number
}

/** Names the units of a line in one pocket. */
export const pocketKey = ({ pocket, dishId, key }: Omit<CartEntry, 'num'>): string => `${pocket}/${dishId}/${key}`

/** By customer, the cart used last in front. */
const carts = new Map<string, Cart[]>()

export const cartsOf = (customerId: string): Cart[] => carts.get(customerId) ?? []

/** A customer may have several carts in the same way at one store. */
type Place = Partial<Pick<Cart, 'groupId' | 'isGroupMeal' | 'table'>>

export const newCart = (
  customerId: string,
  store: Store,
  scene: Scene = 'takeaway',
  { groupId = 0, isGroupMeal = false, table }: Place = {},
): Cart => ({
  customerId,
  store,
  scene,
  groupId,
  isGroupMeal,
  buysAlone: false,
  table,
  entries: [],
  buysMembership: false,
  declinesWelfare: false,
  isPickup: false,
})

export function openCart(customerId: string, store: Store, scene: Scene, place: Place = {}): Cart {
  const { groupId = 0, isGroupMeal = false, table } = place
  const isWanted = (cart: Cart) =>
    cart.store === store &&
    cart.scene === scene &&
    cart.groupId === groupId &&
    cart.isGroupMeal === isGroupMeal &&
    cart.table === table
  const others = cartsOf(customerId).filter((cart) => !isWanted(cart))
  const cart = cartsOf(customerId).find(isWanted) ?? newCart(customerId, store, scene, place)
  carts.set(customerId, [cart, ...others])
  return cart
}

/**
 * The cart that the customer is filling at a store. Steps don't say whether they belong to a group order or a table,
 * and clearing a cart names nothing but the store, so the cart used last is the one that is meant. Group meals have
 * steps of their own.
 */
export function currentCart(customerId: string, store: Store, scene?: Scene): Cart {
  const last = cartsOf(customerId).find(
    (cart) => cart.store === store && !cart.isGroupMeal && (!scene || cart.scene === scene),
  )
  return openCart(customerId, store, last?.scene ?? scene ?? 'takeaway', last)
}

export function clearCart(cart: Cart): void {
  cart.entries = []
  cart.refill = undefined
  cart.buysMembership = false
}

export function dropCart(cart: Cart): void {
  carts.set(
    cart.customerId,
    cartsOf(cart.customerId).filter((other) => other !== cart),
  )
}

/** What the two have both chosen counts once, so that signing in again doubles nothing. */
function handOverCarts(fromCustomerId: string, toMemberId: string): void {
  for (const from of [...cartsOf(fromCustomerId)].reverse()) {
    const to = openCart(toMemberId, from.store, from.scene, from)
    for (const entry of from.entries) {
      const same = to.entries.find((known) => pocketKey(known) === pocketKey(entry))
      if (same) same.num = Math.max(same.num, entry.num)
      else to.entries.push(entry)
    }
    to.buysMembership ||= from.buysMembership
  }
  carts.delete(fromCustomerId)
}

onSignIn(handOverCarts)
onMerge(handOverCarts)
