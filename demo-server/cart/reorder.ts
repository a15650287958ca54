import { dishOf } from '../town/town'
import { clearCart, type Cart, type CartEntry } from './carts'
import { findFault } from './steps'

type Find = (orderId: string, memberId: string) => (CartEntry & { title: string })[] | undefined
const finds: Find[] = []

/** Tells here what a past order held, if the member may order the same. */
export const onReorder = (find: Find): void => void finds.push(find)

/**
 * Puts what a past order held into the cart, as far as it is still sold. Asked again it leaves the cart alone: the page
 * was loaded anew, and the customer may have added something.
 */
export function reorder(cart: Cart, orderId: string): void {
  const ordered = finds.map((find) => find(orderId, cart.customerId)).find(Boolean)
  if (!ordered || (cart.refill?.orderId === orderId && cart.entries.length)) return
  clearCart(cart)
  const gone: string[] = []
  for (const entry of ordered) {
    const dish = dishOf(entry.dishId)
    if (dish && !findFault(cart, dish, entry.key, entry.num)) cart.entries.push(toEntry(entry))
    else gone.push(entry.title)
  }
  cart.refill = { orderId, gone }
}

/** An order may know more of its lines than a cart wants. */
const toEntry = ({ dishId, key, pocket, num }: CartEntry): CartEntry => ({ dishId, key, pocket, num })
