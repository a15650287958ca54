import { pocketKey, type Cart, type CartEntry } from './carts'

/** Who orders for several people may have the food packed separately, where the store does that. */
export const hasPockets = ({ store, scene, groupId, isGroupMeal }: Cart): boolean =>
  store.hasPockets && scene === 'takeaway' && !groupId && !isGroupMeal

/** The first pocket after all those in use. */
export const sparePocket = ({ entries }: Cart): number => Math.max(-1, ...entries.map(({ pocket }) => pocket)) + 1

/** A pocket that there is: the wanted one or, beyond all others, the spare one. */
export const pocketAt = (cart: Cart, wanted: number): number =>
  hasPockets(cart) ? Math.min(wanted, sparePocket(cart)) : 0

/** Moves one unit of every line named. */
export function moveToPocket(cart: Cart, pocketKeys: string[], wantedPocket: number): void {
  const pocket = pocketAt(cart, wantedPocket)
  const moved = cart.entries.filter((entry) => pocketKeys.includes(pocketKey(entry)) && entry.pocket !== pocket)
  for (const entry of moved) {
    changeUnits(cart, { ...entry, pocket }, 1)
    changeUnits(cart, entry, -1)
  }
}

/** More or fewer units of a line in one pocket; a line without units is gone. */
export function changeUnits(cart: Cart, line: Omit<CartEntry, 'num'>, by: number): void {
  const { dishId, key, pocket } = line
  let entry = cart.entries.find((entry) => pocketKey(entry) === pocketKey(line))
  if (!entry) cart.entries.push((entry = { dishId, key, pocket, num: 0 }))
  entry.num += by
  cart.entries = cart.entries.filter(({ num }) => num > 0)
}
