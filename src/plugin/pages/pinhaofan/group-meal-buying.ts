/*
 * Carries a dish from the buy button through its options and quantity to the order page. `onBuy`
 * sets the dish and the way of buying that the other handlers read, so it has to come first.
 * Quantity changes go to the cart kept under `place`, and `onSubmit` waits for the latest of them
 * before it reads the shared cart state.
 */
import { computed, ref, type Ref } from 'vue'
import { isLost, isOn, jsUrl, num, toast } from '@/common/utils/util'
import { cartIn, changeCart, expectCart, showCart } from '@/components/cart/cart-queue'
import { unitOfGoods, unitsInCart, withUnits } from '@/components/cart/expected-cart'
import { useGoodsPicks } from '@/components/cart/goods-picks'
import type { PickTap } from '@/components/goods/goods-options'
import { onShow } from '@/page-stack/page'
import type { CartReply } from '@/records/cart'
import type { GroupMealDish } from '@/records/group-meals'
import type { Figure } from '@/records/platform'
import type { StoreInfo } from '@/records/store'
import { state } from '@/state'
import { findDropFault } from './dropping'

/** Together with neighbours, or alone at the full price. */
export type BuyType = 'pin' | 'single'

/** From a buy button to the order's confirmation. What is chosen lies in a cart beside the store's ordinary one. */
export function useGroupMealBuying(sid: Figure, store: Ref<StoreInfo | undefined>, refresh: () => void) {
  const place = `group-meal/${sid}`
  onShow(() => showCart(place))

  const picks = useGoodsPicks(store)
  const { goodsActive, activeOptions, activeOption, activeOptionKey, onGoodsOptionInit } = picks
  const buyType = ref<BuyType>()
  const isChoosing = ref(false)
  // Id 0 stands in until a dish is chosen.
  const count = computed(() => unitsInCart(state.v_cart, goodsActive.value?.id ?? 0, activeOptionKey.value))

  function onBuy(goods: GroupMealDish, type: BuyType) {
    buyType.value = type
    onGoodsOptionInit(goods)
    isChoosing.value = true
  }

  function onToggleOption(tap: PickTap) {
    // A fault leaves the picks as they are; only an empty text lets the tap through.
    const fault = findDropFault(goodsActive.value!, activeOptions.value, tap)
    if (fault) toast(fault)
    else picks.onToggleOption(tap)
  }

  // Resolved from the start, so that submitting without a quantity change does not wait.
  let saved: Promise<unknown> = Promise.resolve()
  function onGoodsNumChange(sign: '+' | '-') {
    const goods = goodsActive.value!
    const unit = unitOfGoods(goods, activeOptionKey.value, activeOption.value!)
    // `saved` includes the follow-up, so a lost change has called `refresh` before `onSubmit` goes
    // on, though the refresh itself is not awaited.
    saved = changeCart(place, {
      url: 'pinhaofan/goods/cart',
      data: { sid, goods_id: goods.id, option_id: unit.optionKey, num: 1, sign, is_buysvip: 0 },
      expect: (cart) => withUnits(cart, unit, sign === '+' ? 1 : -1, 0),
      cartIn: ({ cart }) => cart,
    }).then((message) => message && isLost(message) && refresh())
  }

  async function onSubmit(phf_id: Figure) {
    // Without this, the quantity check below could read a cart whose last change is still
    // unanswered.
    await saved
    const { is_sail_now, total } = goodsActive.value!
    if (!isOn(is_sail_now)) return toast('商品非可售时间')
    if (num(total) === 0) return toast('商品已售完')
    if (!num(state.v_cart.num)) return toast('请选择商品数量')
    // 2 is sent only for 'single'; 'pin' gives 1.
    jsUrl('/core/pages/order/create', { sid, phf_id, phf_buytype: buyType.value === 'single' ? 2 : 1 })
    isChoosing.value = false
  }

  /** To be called before the cart is asked for; hand the answer to what it returns. */
  function awaitCart() {
    const take = expectCart()
    return (reply: CartReply | undefined) => reply && take(place, cartIn(reply))
  }

  return {
    goodsActive,
    activeOptions,
    activeOption,
    buyType,
    isChoosing,
    count,
    onBuy,
    onToggleOption,
    onGoodsNumChange,
    onSubmit,
    awaitCart,
  }
}
