/*
 * Answers the calls that change or reread a cart. Each finds its cart first, taking over what the
 * call says about pick-up and the friend price, then changes it if asked to, and builds the reply
 * last from the cart as it now stands. Failing input ends in a refusal with a text for the
 * customer.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { noteDishes } from '../dining/table-groups'
import { toDiningTable } from '../dining/table-reply'
import { checkOpen } from '../group-orders/groups'
import { askedCart } from '../store/asked'
import { toWelfareOffer } from '../store/welfare'
import { dishOf } from '../town/town'
import { toCartInfo, toCartReply } from './cart-info'
import { clearCart, type Cart, type Scene } from './carts'
import { moveToPocket } from './pockets'
import { priceEntries } from './prices'
import { addUnit, removeUnit } from './steps'

export default {
  'POST tovmo/store/goods/cart': (ask) => step(ask, 'takeaway'),
  'POST tovmo/store/table/cart': (ask) => step(ask, 'table'),
  'POST tovmo/store/reserve/cart': (ask) => step(ask, 'reserve'),

  'GET tovmo/store/goods/updateCart': (ask) => refresh(ask, 'takeaway'),
  'GET tovmo/store/table/updateCart': (ask) => refresh(ask, Number(ask.data.table_id) ? 'table' : 'reserve'),

  'POST tovmo/store/goods/koudaiMove': (ask) => {
    const cart = cartFor(ask, 'takeaway')
    moveToPocket(cart, readKeys(ask.data.goodsKoudaiKeys), pocketIn(ask.data.toKoudaiIndex))
    return { message: '移动成功', cart: toCartReply(cart, ask.position) }
  },
  'POST tovmo/store/goods/truncate': (ask) => {
    // No scene is given, so the cart used last at this store is the one that is emptied.
    const cart = cartFor(ask)
    checkOpen(cart)
    clearCart(cart)
    noteDishes(cart)
    return '购物车已清空'
  },
} satisfies Routes

function step(ask: Ask, scene: Scene) {
  const cart = cartFor(ask, scene)
  const { goods_id, option_id, sign, koudaiIndex, is_buysvip } = ask.data
  const dish = dishOf(goods_id) ?? refuse('商品已下架')
  checkOpen(cart)
  // Anything but a minus adds.
  const change = sign === '-' ? removeUnit : addUnit
  change(cart, dish, option_id || '0', pocketIn(koudaiIndex))
  // Only the list is emptied. The order's id stays, so taking up the same order again doesn't undo
  // later steps.
  if (cart.refill) cart.refill.gone = []
  const wantsMembership = cart.buysMembership || Number(is_buysvip) === 1
  noteDishes(cart)
  // Checked after the change, so the wish ends when the last dish with a member price leaves, and
  // never holds in a group order.
  cart.buysMembership = wantsMembership && !cart.groupId && priceEntries(cart).some((entry) => entry.hasMemberPrice)
  return { cart: toCartInfo(cart, ask.position) }
}

function refresh(ask: Ask, scene: Scene) {
  const cart = cartFor(ask, scene)
  return {
    cart: toCartReply(cart, ask.position),
    scrmwelfare: toWelfareOffer(cart.store, ask.customer.id),
    table: cart.table && toDiningTable(cart.table),
  }
}

/** The cart that is meant, with what the call tells about the order. */
function cartFor(ask: Ask, scene?: Scene): Cart {
  const { data } = ask
  const cart = askedCart(ask, scene)
  // A call that leaves these out keeps the earlier choice. Values are texts, so even "0" counts as
  // given and can switch the friend price back on.
  if (data.order_type) cart.isPickup = Number(data.order_type) === 2
  if (data.ignoreScrmwelfare) cart.declinesWelfare = Number(data.ignoreScrmwelfare) === 1
  return cart
}

/**
 * Missing, unreadable and negative numbers mean the first pocket; 1.9 becomes 1.
 */
const pocketIn = (index: string | undefined) => Math.max(0, Math.trunc(Number(index)) || 0)

/** Lists arrive as JSON text. */
function readKeys(text = ''): string[] {
  try {
    // A single value that isn't in a list becomes a list of one. Missing text can't be parsed and
    // is refused below.
    return [JSON.parse(text)].flat().map(String)
  } catch {
    return refuse('请选择要移动的商品')
  }
}
