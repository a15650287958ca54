import { computed, ref, shallowRef, type Ref } from 'vue'
import { toast } from '@/common/utils/util'
import type { GoodsInfo } from '@/records/goods'
import type { StoreInfo } from '@/records/store'
import { state } from '@/state'
import { buildOptionKey, defaultPicks, togglePick, type GoodsPicks, type PickTap } from '../goods/goods-options'
import { memberPriceOf, priceGoods } from '../goods/goods-price'

/** The goods that the customer is about to buy, and what is picked of it. */
export function useGoodsPicks(store: Ref<StoreInfo | undefined>) {
  const goodsActive = shallowRef<GoodsInfo>()
  const activeOptions = ref<GoodsPicks>({ optionSelected: 0, attrsSelected: [], materialSelected: {} })
  const activeOptionKey = computed(() => buildOptionKey(activeOptions.value))
  const terms = () => ({ store: store.value!, omode: state.v_omode })
  /** The picks with their name and price. */
  const activeOption = computed(
    () => goodsActive.value && store.value && priceGoods(goodsActive.value, activeOptions.value, terms()),
  )

  /** What it costs with all that is picked: members, and everybody else. */
  const memberPrice = () => memberPriceOf(goodsActive.value!, activeOptions.value, terms())
  const normalPrice = () => priceGoods({ ...goodsActive.value!, svip_status: 0 }, activeOptions.value, terms()).price

  function onGoodsOptionInit(goods: GoodsInfo) {
    goodsActive.value = goods
    activeOptions.value = defaultPicks(goods)
  }

  function onToggleOption(tap: PickTap) {
    const picks = goodsActive.value && togglePick(goodsActive.value, activeOptions.value, tap)
    if (typeof picks === 'string') toast(picks)
    else if (picks) activeOptions.value = picks
  }

  return {
    goodsActive,
    activeOptions,
    activeOptionKey,
    activeOption,
    memberPrice,
    normalPrice,
    onGoodsOptionInit,
    onToggleOption,
  }
}
