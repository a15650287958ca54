import { computed, ref, shallowRef } from 'vue'
import {
  actsCentrally,
  confirm,
  extend,
  getStorage,
  isFilled,
  isLost,
  jsUrl,
  num,
  reasonOf,
  same,
  setStorage,
  toast,
} from '@/common/utils/util'
import { getData, setData, type Refusal } from '@/controller/funcCommon'
import { offerReload } from '@/controller/lost'
import { aloud } from '@/page-stack/asking'
import { onShow, useHost, usePage } from '@/page-stack/page'
import type { CartInfo } from '@/records/cart'
import type { DiningTable } from '@/records/drafts'
import type { GoodsInfo } from '@/records/goods'
import { newMenu, type Menu, type MenuQuestion, type MenuReply } from '@/records/menu'
import type { Figure } from '@/records/platform'
import type { UrlOf } from '@/records/routes'
import type { StoreInfo } from '@/records/store'
import { state, writeState } from '@/state'
import { goodsLooks, salesLook, wholeMenuLooks, type GoodsLook } from '../goods/goods-looks'
import { draftAtTable } from '../cart/order-draft'
import type { OrderMode, Seat } from '../cart/order-mode'
import { mixinGoods } from '../cart/store-cart'
import { everything } from './menu-question'
import { useMenuSlots, type MenuSlot } from './menu-slots'

/** What sets one menu apart from the others: to take away, at a table, for a reservation. */
export interface MenuProfile {
  mode: OrderMode
  /** Routes of the whole menu, and of the goods of one category. */
  load: UrlOf<'GET', MenuReply>
  goods: UrlOf<'GET', { goods: GoodsInfo[] }>
  /** Sent with both, beside the page's options. When they change, so may goods and prices. */
  terms?: () => Partial<MenuQuestion>
  /** The customer has come by a code in the store. */
  isScanned?: boolean
  /** Where its rows differ, by layout. */
  looks?: Record<number, Partial<GoodsLook>>
  /** How far the page scrolls until its bar turns white. */
  barAt?: number
  /** The earlier look: without search and notices, its banners one below the other. */
  isPlain?: boolean
}

const noticeSeconds = 300
/** The platform has said by other means why there is no menu. */
const toldElsewhere = 41000

/** The menu of the store that this page is about. `show` brings a slot to the top of the list. */
export function useStoreMenu(profile: MenuProfile, show: (slot: MenuSlot) => void) {
  const page = usePage({ sid: 0, pindan_id: 0, order_id: 0 })
  const host = useHost()
  const slots = useMenuSlots(loadGoods)
  const { store, loadStore, holdSteps, changeSeat } = mixinGoods(page, {
    mode: profile.mode,
    seat: seatIn({ table: { id: page.query.table_id as Figure, category: {} } }),
    openCategory,
  })
  const menu = shallowRef<Menu>()
  const showNotice = ref(false)

  const template = computed(() => num(menu.value?.template))
  const comesWhole = computed(() => !same(menu.value?.template_page, 1))
  const look = computed<GoodsLook>(() => ({
    ...goodsLooks[template.value as 1 | 2 | 3 | 4 | 5],
    ...(comesWhole.value && wholeMenuLooks[template.value]),
    ...profile.looks?.[template.value],
    ...(store.value && salesLook(store.value)),
  }))
  /** Units in the cart, by category. */
  const totals = computed(() => {
    const totals: Record<string, number> = {}
    for (const lines of Object.values(state.v_cart.data ?? {})) {
      for (const { cid, num: units } of Object.values(lines)) totals[cid] = (totals[cid] ?? 0) + num(units)
    }
    return totals
  })

  let { order_id } = page.options
  let { isScanned } = profile
  /** What the menu was last asked with, and what the one on the page was. */
  let loadedWith = ''
  let shownWith = ''
  const termsNow = () => JSON.stringify(profile.terms?.())

  function load() {
    loadedWith = termsNow()
    if (!menu.value) page.showPreLoading = true
    const success = (reply: MenuReply & { store: StoreInfo }) => {
      // A past order goes into the cart once, not with every load.
      if (profile.mode === 1) order_id = 0
      changeSeat(() => seatIn(reply))
      if (isScanned) preferScanned(reply.store)
      isScanned = false
      if (page.shown && termsNow() !== loadedWith) return load()
      page.showPreLoading = false
      page.barTitle = reply.store.title
      draw(reply)
      greet(reply.store)
    }
    void aloud(() => loadStore({ ...question(), success }))
  }
  function draw(reply: Partial<Menu>) {
    // Other goods begin at their top, also where nobody has asked for them.
    aloud(() => page.scrollTo(0, 0))
    menu.value = extend(newMenu(), reply)
    shownWith = loadedWith
    void slots.start(menu.value)
  }
  const question = () => ({
    url: profile.load,
    needs: 'store' as const,
    data: { ...page.options, order_id, ...profile.terms?.(), ...everything },
    fail,
    // The goods stay as they are, and the customer where they were; but whoever has joined the store has other prices.
    again: (): unknown =>
      loadStore({ ...question(), success: (reply) => cardIn(reply) !== cardIn(menu.value) && draw(reply) }),
  })
  const cardIn = (menu?: Partial<Menu>) => num(menu?.member_kabao?.group_id)

  /** Where the dishes of this menu are eaten. */
  function seatIn({ table, table_category }: Partial<MenuReply>): Seat {
    const v_table = extend<DiningTable>({ category: {} }, table)
    if (profile.mode === 3) v_table.jiacai_id = page.options.order_id
    return { v_table, v_tableCategory: { ...table_category } }
  }

  /** Stores may prefer another way of delivery for those who scan their code; the customer can still change it. */
  function preferScanned({ id, qrcodeDefaultOrder }: StoreInfo) {
    if (isFilled(qrcodeDefaultOrder)) writeState('v_orderExtra', { ...draftAtTable(id), ...qrcodeDefaultOrder })
  }

  function fail(why: Refusal) {
    page.showPreLoading = false
    if (actsCentrally(why)) return
    const isTold = num(why.errno) === toldElsewhere
    if (!isLost(why) && !isTold) {
      const goHome = () => jsUrl('/pages/home/index', undefined, 'return')
      confirm({ message: reasonOf(why), showCancel: false, confirmText: '返回首页', success: goHome })
    } else if (loadedWith !== shownWith) offerReload(page, why, load)
    else if (!isTold) toast(reasonOf(why))
  }

  /** The store's notice opens once in a while, not with every visit. */
  function greet({ id, tips }: StoreInfo) {
    const key = `storeNotice${id}`
    const seen = getStorage<{ notice?: number }>(key)
    if (!tips || (seen && seen.notice)) return
    setStorage(key, { notice: 1 }, noticeSeconds)
    showNotice.value = true
  }

  async function loadGoods({ category, childIndex, orderby }: MenuSlot) {
    const { sid, pindan_id } = page.options
    const order_type = profile.isPlain ? undefined : state.v_orderExtra.order_type
    const child_id = category.child[childIndex]?.id ?? 0
    const reply = await getData(page, {
      url: profile.goods,
      data: { sid, pindan_id, order_type, ...profile.terms?.(), ...everything, cid: category.id, child_id, ...orderby },
      // The list says so at its end.
      fail: () => undefined,
    })
    return reply && (reply.goods ?? [])
  }

  async function onToggleCategory(cIndex: number, childIndex = 0) {
    const slot = slots.slots.value.find((slot) => slot.cIndex === cIndex && slot.childIndex === childIndex)
    if (slot && (await slots.pick(slot))) show(slot)
  }

  function openCategory(id: Figure) {
    void onToggleCategory(menu.value?.category.findIndex((category) => same(category.id, id)) ?? -1)
  }

  function onCollectCoupon() {
    void setData(host, {
      url: 'tovmo/channel/coupon/get',
      data: { sid: store.value?.id ?? page.options.sid },
      success(text) {
        toast(text)
        if (store.value) store.value.coupon.isget = 1
      },
    })
  }

  load()
  // The platform puts goods into the cart of the menu that was loaded last: the customer's own, or a part of a group order.
  const holdsOtherCart = ({ pindan_id }: Partial<CartInfo>) =>
    profile.mode === 1 && num(pindan_id) !== page.options.pindan_id
  onShow(() => {
    if (!menu.value) return
    // Delivery or pick-up can be chosen on the store's other pages, too.
    if (termsNow() !== loadedWith) load()
    else if (holdsOtherCart(state.v_cart)) holdSteps(aloud(() => loadStore(question())))
  })
  return {
    page,
    store,
    menu,
    template,
    comesWhole,
    look,
    totals,
    slots,
    showNotice,
    load,
    onToggleCategory,
    onCollectCoupon,
  }
}
