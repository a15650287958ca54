import { isFilled, isLost, isRefused, num, toast } from '@/common/utils/util'
import { vibrate } from '@/device/vibration'
import type { CartStep } from '@/records/cart'
import type { Figure } from '@/records/platform'
import type { UrlOf } from '@/records/routes'
import { state, writeState } from '@/state'
import type { OrderMode } from './order-mode'
import { cartIn, changeCart, type CartChange } from './cart-queue'
import { unitsInCart, withUnits, type CartUnit } from './expected-cart'

/** Which cart is meant: a store keeps one for each way to order. */
export interface CartPlace {
  sid: Figure
  omode: OrderMode
  /** Each table has a cart of its own. */
  table_id?: Figure
}

const cartRoutes = { 1: 'tovmo/store/goods/cart', 3: 'tovmo/store/table/cart', 4: 'tovmo/store/reserve/cart' } as const
export const nameOfPlace = ({ sid, omode, table_id = '' }: CartPlace) => `${omode}/${sid}/${table_id}`

interface StepTerms {
  /** The goods is sold in no fewer units. */
  least?: number
  /** 1 = at the member price. */
  asMember?: 0 | 1
  koudaiIndex?: number
}

export type CartSteps = ReturnType<typeof useCartSteps>

/** All that changes what is in a cart. `refresh` runs when nobody knows what a step has led to. */
export function useCartSteps(place: () => CartPlace, refresh: () => unknown) {
  async function change<Url extends UrlOf<'POST'>>(call: CartChange<Url>) {
    const message = await changeCart(nameOfPlace(place()), call)
    if (message && (isLost(message) || !isFilled(message.message))) refresh()
    return message
  }

  /** One unit more or less. Ends with whether the platform has counted it. */
  async function step(sign: '+' | '-', unit: CartUnit, terms: StepTerms = {}): Promise<boolean> {
    vibrate()
    const { omode, sid } = place()
    const { least = 1, asMember = 0, koudaiIndex = state.v_koudaiIndex } = terms
    const { v_cart, v_orderExtra, v_table } = state
    const data: CartStep = {
      sid,
      goods_id: unit.goods_id,
      option_id: unit.optionKey,
      num: 1,
      sign,
      // A cart with goods at the member price stays one; a part of a group order never is.
      is_buysvip: num(v_cart.pindan_id) ? 0 : num(v_cart.is_buysvip) ? 1 : asMember,
      ziti_type: Math.max(0, num(v_orderExtra.ziti_type)),
      ignoreScrmwelfare: state.v_ignoreScrmwelfare ? 1 : 0,
      order_type: v_orderExtra.order_type,
      koudaiIndex,
      ...(omode === 3 && { order_id: v_table.jiacai_id ?? 0 }),
    }
    const units = unitsInCart(v_cart, unit.goods_id, unit.optionKey)
    const more = units ? 1 : least
    const less = units > least ? 1 : units
    const message = await change({
      url: cartRoutes[omode],
      data,
      easy: sign === '+' ? 1 : 0,
      expect: (cart) => withUnits(cart, unit, sign === '+' ? more : -less, koudaiIndex),
      cartIn: ({ cart }) => cart,
    })
    // Who has chosen delivery meanwhile is not to see the fees of a pick-up.
    if (message && data.order_type !== state.v_orderExtra.order_type) refresh()
    return !!message && !isRefused(message)
  }

  /** Moves one unit of each line to the pocket that is being filled. */
  async function onKoudaiMove(goodsKoudaiKeys: string[]) {
    if (!goodsKoudaiKeys.length) return toast('请选择要移动的商品')
    const message = await change({
      url: 'tovmo/store/goods/koudaiMove',
      data: { sid: place().sid, goodsKoudaiKeys, toKoudaiIndex: state.v_koudaiIndex },
      expect: (cart) => cart,
      cartIn: ({ cart }) => cartIn(cart),
    })
    if (message && !isRefused(message)) toast(message.message.message)
  }

  /** Ends with whether the cart is empty now. */
  async function onTurncateCart(): Promise<boolean> {
    const message = await change({
      url: 'tovmo/store/goods/truncate',
      data: { sid: place().sid },
      cartIn: () => ({}),
    })
    const isEmpty = !!message && !isRefused(message)
    if (isEmpty) writeState('v_koudaiIndex', 0)
    return isEmpty
  }

  return { step, onKoudaiMove, onTurncateCart }
}
