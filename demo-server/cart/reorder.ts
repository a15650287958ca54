import { dishOf } from '../town/town'
import { clearCart, type Cart, type CartEntry } from './carts'
import { findFault } from './steps'

type Find = (orderId: string, memberId: string) => CartEntry[] | undefined
const finds: Find[] = []

/** Tells here what a past order held, if the member may order the same. */
export const onReorder = (find: Find): void => void finds.push(find)

/** Puts what a past order held into the cart, as far as it is still sold. Doing it twice changes nothing. */
export function reorder(cart: Cart, orderId: string): void {
  const ordered = finds.map((find) => find(orderId, cart.customerId)).find(Boolean)
  if (!ordered) return
  clearCart(cart)
  for (const entry of ordered) {
    const dish = dishOf(entry.dishId)
    if (dish && !findFault(cart, dish, entry.key, entry.num)) cart.entries.push(toEntry(entry))
  }
}

/** An order may know more of its lines than a cart wants. */
const toEntry = ({ dishId, key, pocket, num }: CartEntry): CartEntry => ({ dishId, key, pocket, num })
