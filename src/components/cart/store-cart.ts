import { inject, provide, ref, type InjectionKey } from 'vue'
import { extend, isFilled, jsUrl, same } from '@/common/utils/util'
import { getData, type Load } from '@/controller/funcCommon'
import { onShow, type Page } from '@/page-stack/page'
import type { DiningTable } from '@/records/drafts'
import type { StoreReply } from '@/records/goods'
import type { Figure } from '@/records/platform'
import type { ReplyOf, UrlOf } from '@/records/routes'
import { newStoreInfo, type StoreInfo, type WelfareOffer } from '@/records/store'
import { state, writeState } from '@/state'
import { keepOrderDraft } from './order-draft'
import { keepOrderMode, type OrderMode, type Seat } from './order-mode'
import { cartIn, expectCart, holdCart, showCart } from './cart-queue'
import { nameOfPlace, useCartSteps, type CartPlace } from './cart-steps'
import { useGoodsBuying } from './goods-buying'

const storeCartKey: InjectionKey<ReturnType<typeof mixinGoods>> = Symbol('store cart')
/** The cart that the page around this component fills. */
export const useStoreCart = () => inject(storeCartKey)!

const menuFolders = { 1: 'store', 3: 'table', 4: 'reserve' }

interface Host {
  /** The way to order; otherwise that of the menu from which this page was opened. */
  mode?: OrderMode
  seat?: Partial<Seat>
  /** Shows a category from which something has to be ordered; otherwise the menu opens there. */
  openCategory?: (id: Figure) => void
}

/**
 * Lets the customer fill a store's cart on this page. The page loads with `loadStore` and shows
 * `goods-shopping`; `goods-row` and `goods-count` in it need nothing but their goods.
 */
export function mixinGoods(page: Page, { mode, seat, openCategory }: Host = {}) {
  const host = { page }
  const changeSeat = keepOrderMode(mode, seat)
  const omode = state.v_omode as OrderMode
  const table_id = omode === 3 ? state.v_table.id : undefined
  const store = ref<StoreInfo>()
  const place = (): CartPlace => ({ omode, sid: store.value?.id ?? page.query.sid ?? 0, table_id })
  // Whoever comes back to this page finds the cart brought up to date.
  const { step, ...cartActions } = useCartSteps(place, () => page.shown && onUpdateCart())

  const keepDraft = keepOrderDraft(() => place().sid)
  const showOwnCart = () => showCart(nameOfPlace(place()))
  showOwnCart()
  onShow(() => {
    showOwnCart()
    if (store.value) onUpdateCart()
  })

  /** As `getData`, for the page's own load: takes the store and its cart from the answer as well. */
  function loadStore<Url extends UrlOf<'GET', StoreReply>>(call: Load<Url>): Promise<ReplyOf<'GET', Url> | undefined> {
    const takeCart = expectCart()
    return getData<Url>(page, {
      again: () => loadStore(call),
      ...call,
      success(reply: ReplyOf<'GET', Url> & StoreReply) {
        const id = reply.goodsDetail?.sid ?? place().sid
        // Later answers may leave out a store that the page knows already.
        if (isFilled(reply.store) || !store.value || !same(store.value.id, id)) {
          store.value = extend({ ...newStoreInfo(), id }, reply.store)
        }
        if (page.shown) {
          keepDraft()
          showOwnCart()
        }
        if (reply.cart) takeCart(nameOfPlace(place()), cartIn(reply.cart))
        onSetScrmwelfare(store.value.scrmwelfare)
        call.success?.({ ...reply, store: store.value })
      },
    })
  }

  function onUpdateCart() {
    const takeCart = expectCart()
    const asked = place()
    void getData(host, {
      url: `tovmo/store/${omode === 1 ? 'goods' : 'table'}/updateCart`,
      data: {
        sid: asked.sid,
        ignoreScrmwelfare: state.v_ignoreScrmwelfare,
        order_type: state.v_orderExtra.order_type,
        table_id,
      },
      success({ cart, scrmwelfare, table }) {
        if (table) refreshTable(table)
        if (cart) takeCart(nameOfPlace(asked), cartIn(cart))
        // Another store may have come onto the page meanwhile.
        if (same(asked.sid, place().sid)) onSetScrmwelfare(scrmwelfare)
      },
      // The cart stays as it was; the next step brings a new one.
      fail: () => undefined,
    })
  }

  /** Somebody may have ordered there meanwhile. */
  const refreshTable = (table: DiningTable) => changeSeat((seat) => ({ v_table: extend({ ...seat.v_table }, table) }))

  function onSetScrmwelfare(offer: WelfareOffer | undefined) {
    if (offer) writeState('v_scrmwelfare', offer)
  }

  function openMenu(cid: Figure) {
    const { v_table, v_tableCategory } = state
    const seat = { table_id, order_id: v_table.jiacai_id, table_cid: v_tableCategory.id }
    jsUrl(`/core/pages/${menuFolders[omode]}/goods`, { sid: place().sid, cid, ...seat })
  }

  /** What was in the cart has become part of an order. */
  const forgetCart = () => expectCart()(nameOfPlace(place()), {})

  const holdSteps = (opened: Promise<unknown>) => holdCart(nameOfPlace(place()), opened)

  const cart = {
    store,
    loadStore,
    holdSteps,
    changeSeat,
    refreshTable,
    forgetCart,
    ...useGoodsBuying(store, step),
    ...cartActions,
    onScrollToCategoryLimit: openCategory ?? openMenu,
  }
  provide(storeCartKey, cart)
  return cart
}
