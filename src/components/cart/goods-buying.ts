import { reactive, type Ref } from 'vue'
import { isOn, num, toast } from '@/common/utils/util'
import type { CartLine, GoodsOptionKey } from '@/records/cart'
import type { GoodsInfo } from '@/records/goods'
import type { StoreInfo } from '@/records/store'
import { state, writeState } from '@/state'
import { findChoiceFault, isMultiChoice, specsOf } from '../goods/goods-options'
import type { CartSteps } from './cart-steps'
import { unitOfGoods, unitOfLine, unitsInCart } from './expected-cart'
import { useGoodsPicks } from './goods-picks'

const closedPopups = () => ({
  popupIsSpecs: false,
  notInSailTime: false,
  popupSvip: false,
  popupScrmwelfare: false,
  userQrcode: false,
})

/** From the tap on "+" to the cart: what has to be chosen, asked or told before. */
export function useGoodsBuying(store: Ref<StoreInfo | undefined>, step: CartSteps['step']) {
  const popups = reactive(closedPopups())
  const picks = useGoodsPicks(store)
  const { goodsActive, activeOptions, activeOption, activeOptionKey, memberPrice, normalPrice, onGoodsOptionInit } =
    picks

  /** Opens a pop-up for a goods; without one it closes. */
  function onTogglePopup(key: keyof typeof popups, goods?: GoodsInfo) {
    if (goods) onGoodsOptionInit(goods)
    popups[key] = !!goods
  }

  /** A unit with what is picked of the goods, or with what it comes with. */
  function unitOf(goods: GoodsInfo, asMember = isOn(state.v_cart.is_buysvip)) {
    if (goods !== goodsActive.value) onGoodsOptionInit(goods)
    const pick = activeOption.value!
    // Who could become a member pays the normal price until then.
    const price = !isOn(goods.svip_buy_show) ? pick.price : asMember ? memberPrice() : normalPrice()
    return unitOfGoods(goods, activeOptionKey.value, { ...pick, price })
  }

  /** The "+" that waits until the customer has answered a question. */
  let heldBack: (asMember?: 0 | 1) => void = () => {}

  /**
   * One unit more. False when a question or a text comes first; an answered question goes on from there,
   * with `asMember` for whether the customer wants the member price.
   */
  function onPlus(goods: GoodsInfo, asMember?: 0 | 1, onAdded?: () => void): boolean {
    const { v_cart, v_scrmwelfare, v_ignoreScrmwelfare } = state
    const unit = unitOf(goods, asMember === 1 || isOn(v_cart.is_buysvip))

    popups.popupScrmwelfare =
      goods.bargain_type === 'scrmwelfare' && num(v_scrmwelfare.status) > 1 && !v_ignoreScrmwelfare
    heldBack = (answer = asMember) => void onPlus(goods, answer, onAdded)
    if (popups.popupScrmwelfare) return false

    const isDecided = asMember !== undefined || num(v_cart.pindan_id) > 0 || isOn(v_cart.is_buysvip)
    popups.popupSvip = !isDecided && num(v_cart.svip_buy_show) > 0 && isOn(goods.svip_buy_show)
    if (popups.popupSvip) return false

    // Where only one can be picked, the platform judges.
    const fault = findChoiceFault(specsOf(goods).filter(isMultiChoice), activeOptions.value)
    if (fault) toast(fault)
    else {
      const added = step('+', unit, { asMember, least: num(goods.unitnum) || 1 })
      if (onAdded) void added.then((isAdded) => isAdded && onAdded())
    }
    return !fault
  }

  /** Done with choosing: the picker closes once the goods is in the cart as it was chosen. */
  function onChosen(goods: GoodsInfo): boolean {
    const close = () => goods === goodsActive.value && onTogglePopup('popupIsSpecs')
    if (!unitsInCart(state.v_cart, goods.id, activeOptionKey.value)) return onPlus(goods, undefined, close)
    close()
    return false
  }

  const onMinus = (goods: GoodsInfo) => void step('-', unitOf(goods), { least: num(goods.unitnum) || 1 })

  /** More or less of what is in the cart already; that raises no questions. */
  const onStepLine = (sign: '+' | '-', line: CartLine, optionKey: GoodsOptionKey, koudaiIndex?: number) =>
    void step(sign, unitOfLine(line, optionKey), { koudaiIndex })

  function onRejectScrmwelfare() {
    writeState('v_ignoreScrmwelfare', 1)
    heldBack()
  }

  function onShowUserQrcode() {
    popups.popupScrmwelfare = false
    popups.userQrcode = true
  }

  return {
    ...picks,
    popups,
    onTogglePopup,
    onPlus,
    onChosen,
    onChoosePrice: (asMember: 0 | 1) => heldBack(asMember),
    onMinus,
    onStepLine,
    onRejectScrmwelfare,
    onShowUserQrcode,
  }
}
