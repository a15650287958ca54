import {
  actsCentrally,
  extend,
  isFilled,
  isLost,
  isRefused,
  callPlatform,
  reasonOf,
  toast,
  entries,
} from '@/common/utils/util'
import type { CartPocket, CartReply } from '@/records/cart'
import type { Figure, ReplyMessage } from '@/records/platform'
import type { DataOf, ReplyOf, UrlOf } from '@/records/routes'
import { state, writeState, type State } from '@/state'

export type Cart = State['v_cart']

/** The cart that came with another answer. Platforms write one with nothing in it in many ways. */
export const cartIn = (reply?: CartReply): Cart => reply?.message?.cart ?? {}

const newPocket = (): CartPocket => ({ data: [], box_price_total: 0, box_price_cn: '' })

/** Of an empty pocket platforms tell little, and an empty cart may come without fees. */
const asTold = (cart: Cart = {}, order_type?: Figure): Cart => ({
  ...cart,
  koudai: entries(cart.koudai).map((pocket) => extend(newPocket(), pocket)),
  feesFor: isFilled(cart) ? order_type : undefined,
})

/** Something that the customer does to a cart. */
export type CartChange<Url extends UrlOf<'POST'>> = DataOf<'POST', Url> & {
  url: Url
  easy?: 0 | 1
  /** The cart as it is shown until the answer is there. */
  expect?: (cart: Cart) => Cart
  /** Finds the new cart in the answer. */
  cartIn: (payload: ReplyOf<'POST', Url>) => Cart
}

/** One cart: a store and the way to order there. */
interface KnownCart {
  /** As the platform last told it. */
  told: Cart
  /** What the customer has done to it since. */
  waiting: { expect?: (cart: Cart) => Cart }[]
  queue: Promise<unknown>
  /** Since when it is known as it is, by a clock that counts events: what was asked before that is old. */
  since: number
}

const carts = new Map<string, KnownCart>()
let clock = 0
let shownPlace = ''

function cartAt(place: string): KnownCart {
  const cart = carts.get(place) ?? { told: { data: {} }, waiting: [], queue: Promise.resolve(), since: 0 }
  carts.set(place, cart)
  return cart
}

function show() {
  const { told, waiting } = cartAt(shownPlace)
  const cart = waiting.reduce((cart, { expect }) => (expect ? expect(cart) : cart), told)
  writeState('v_cart', cart)
  writeState('v_cart_disabled', waiting.length ? 1 : 0)
  writeState('v_koudaiIndex', Math.min(state.v_koudaiIndex, Math.max(0, (cart.koudai?.length ?? 0) - 1)))
}

/** Shows the cart of this place, as far as it is known. */
export function showCart(place: string) {
  if (place !== shownPlace) writeState('v_koudaiIndex', 0)
  shownPlace = place
  show()
}

/** Ends once the platform has answered all that the customer has done to the cart that is shown. */
export const cartSaved = (): Promise<unknown> => cartAt(shownPlace).queue

/** To be called before a cart is asked for; hand the answer to what it returns. */
export function expectCart(): (place: string, cart: Cart) => void {
  const asked = ++clock
  const { order_type } = state.v_orderExtra
  return (place, cart) => {
    const known = cartAt(place)
    if (known.waiting.length || known.since > asked) return
    known.since = asked
    known.told = asTold(cart, order_type)
    show()
  }
}

/** What the customer does to a cart goes out only when the platform has the right one open. */
export function holdCart(place: string, opened: Promise<unknown>) {
  const cart = cartAt(place)
  cart.queue = Promise.allSettled([cart.queue, opened])
}

/**
 * Changes a cart: at once under the customer's finger, for good with the platform's answer.
 * Changes to one cart go out one after the other, so that no answer can undo a later one.
 */
export function changeCart<Url extends UrlOf<'POST'>>(
  place: string,
  { url, data, easy, expect, cartIn }: CartChange<Url>,
): Promise<ReplyMessage<ReplyOf<'POST', Url>> | undefined> {
  const cart = cartAt(place)
  const change = { expect }
  const { order_type } = state.v_orderExtra
  cart.waiting.push(change)
  show()

  const answer = cart.queue.then(async () => {
    // What was to follow a lost change is lost with it.
    if (!cart.waiting.includes(change)) return undefined
    const { message } = await callPlatform({ url, data, easy })
    // Done without a word, the cart is as it was expected.
    if (!isRefused(message))
      cart.told = expect && !isFilled(message.message) ? expect(cart.told) : asTold(cartIn(message.message), order_type)
    else if (!actsCentrally(message)) toast(reasonOf(message))
    cart.waiting = isLost(message) ? [] : cart.waiting.filter((other) => other !== change)
    cart.since = ++clock
    show()
    return message
  })
  cart.queue = answer.catch((fault) => {
    console.error(fault)
    cart.waiting = []
    show()
  })
  return answer
}
