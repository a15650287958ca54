import { actsCentrally, extend, isFilled, isLost, isRefused, callPlatform, toast } from '@/common/utils/util'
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
  koudai: cart.koudai?.map((pocket) => extend(newPocket(), pocket)),
  feesFor: isFilled(cart) ? order_type : undefined,
})

/** Something that the customer does to a cart. */
type CartChange<Url extends UrlOf<'POST'>> = DataOf<'POST', Url> & {
  url: Url
  easy?: 0 | 1
  /** The cart as it is shown until the answer is there. */
  expect?: (cart: Cart) => Cart
  /** Finds the new cart in the answer. */
  cartIn: (payload: ReplyOf<'POST', Url>) => Cart
}

/** The carts as the platform last told them, by place: a store and the way to order there. */
const carts = new Map<string, Cart>()
let waiting: { place: string; expect?: (cart: Cart) => Cart }[] = []
let queue: Promise<unknown> = Promise.resolve()
/** Since when a cart is known as it is, by a clock that counts events: what was asked before that is old. */
const knownSince = new Map<string, number>()
let clock = 0
let shownPlace = ''

function show() {
  const ahead = waiting.filter(({ place }) => place === shownPlace)
  const known = carts.get(shownPlace) ?? { data: {} }
  const cart = ahead.reduce((cart, { expect }) => (expect ? expect(cart) : cart), known)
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

/** To be called before a cart is asked for; hand the answer to what it returns. */
export function expectCart(): (place: string, cart: Cart) => void {
  const asked = ++clock
  const { order_type } = state.v_orderExtra
  return (place, cart) => {
    const isChanging = waiting.some((change) => change.place === place)
    if (isChanging || (knownSince.get(place) ?? 0) > asked) return
    knownSince.set(place, asked)
    carts.set(place, asTold(cart, order_type))
    show()
  }
}

/**
 * Changes a cart: at once under the customer's finger, for good with the platform's answer.
 * Changes go out one after the other, so that no answer can undo a later one.
 */
export function changeCart<Url extends UrlOf<'POST'>>(
  place: string,
  { url, data, easy, expect, cartIn }: CartChange<Url>,
): Promise<ReplyMessage<ReplyOf<'POST', Url>> | undefined> {
  const change = { place, expect }
  const { order_type } = state.v_orderExtra
  waiting.push(change)
  show()

  const answer = queue.then(async () => {
    // What was to follow a lost change is lost with it.
    if (!waiting.includes(change)) return undefined
    const { message } = await callPlatform({ url, data, easy })
    if (!isRefused(message)) carts.set(place, asTold(cartIn(message.message), order_type))
    else if (!actsCentrally(message)) toast(message.message)
    waiting = isLost(message) ? [] : waiting.filter((other) => other !== change)
    knownSince.set(place, ++clock)
    show()
    return message
  })
  queue = answer.catch((fault) => {
    console.error(fault)
    waiting = []
    show()
  })
  return answer
}
