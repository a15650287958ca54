// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { notices } from '@/common/utils/dialogs'
import { createPage, pageKey } from '@/page-stack/page'
import type { CartInfo, CartLine, CartPocket } from '@/records/cart'
import type { GoodsInfo } from '@/records/goods'
import { state, writeState } from '@/state'
import { goodsWith, group, option } from '../goods/goods.fixture'
import type { OrderMode } from './order-mode'
import { mixinGoods } from './store-cart'

/** What was sent to the platform, and the cart that it answers with. */
let sent: Record<string, string>[]
/**
 * Read when a request comes in, so a test sets it before the step that it is meant for.
 */
let answer: Partial<CartInfo>

beforeEach(() => {
  sent = []
  answer = {}
  notices.toast = ''
  // The state outlives a test: a welfare price declined in one would otherwise count as declined
  // in the next.
  writeState('v_ignoreScrmwelfare', 0)
  // Query and body are merged into one flat record, so tests can look up a parameter without
  // knowing which of the two carried it.
  vi.stubGlobal('fetch', async (url: string, { body }: { body?: string }) => {
    const data = Object.fromEntries(new URLSearchParams(`${url.split('?')[1]}&${body ?? ''}`))
    sent.push({ ...data, route: [data.ctrl, data.ac, data.op, data.ta].join('/') })
    // Steps get the cart itself, while loads and refreshes get it wrapped in a message of its own.
    const cart = data.ta === 'cart' ? answer : { errno: 0, message: { cart: answer } }
    return new Response(JSON.stringify({ message: { errno: 0, message: { store, cart } } }))
  })
})
afterEach(() => vi.unstubAllGlobals())

/**
 * Waits on a real timer, so that the promises between a step and its stubbed answer have run.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5))
/** As little as platforms may tell of a store. */
const store = { id: 3 }
const goods = (members: Partial<GoodsInfo>) => ({ ...goodsWith({}), id: 7, title: '汤粉', ...members }) as GoodsInfo

async function openStore(cart: Partial<CartInfo> = {}, mode?: OrderMode) {
  answer = cart
  const handle = createPage('core/pages/store/goodsDetail', { sid: '3' }, '/core/pages/store/goodsDetail?sid=3')
  let shop!: ReturnType<typeof mixinGoods>
  const view = defineComponent(() => {
    shop = mixinGoods(handle.page, { mode })
    return () => h('div')
  })
  createApp(view).provide(pageKey, handle).mount(document.createElement('div'))
  // The page has to be shown before it loads, as `loadStore` turns to the store's draft and cart
  // only on a shown page. No refresh is sent yet, because no store is known.
  handle.tell('show')
  await shop.loadStore({ url: 'tovmo/store/goods/detail', data: { sid: 3, id: 7 } })
  // Forgets the page's own load, so that `sent` counts from the first thing a test does.
  sent = []
  return { ...shop, handle }
}

test('who may become a member is asked once, and the cart keeps the answer', async () => {
  const { onPlus, popups } = await openStore({ svip_buy_show: 1 })
  const cucumber = goods({ svip_buy_show: 1, svip_status: 1, price: 8, svip_price: 7.2 })
  expect([onPlus(cucumber), popups.popupSvip, sent.length]).toEqual([false, true, 0])

  answer = { svip_buy_show: 1, is_buysvip: 1 }
  // The second argument answers the question. The price is 7.2 before any reply has come, so the
  // step shows in the cart at once.
  expect([onPlus(cucumber, 1), popups.popupSvip, state.v_cart.price]).toEqual([true, false, 7.2])
  await settled()
  expect(onPlus(cucumber)).toBe(true)
  await settled()
  expect(sent.map(({ is_buysvip, sign }) => [is_buysvip, sign])).toEqual([
    ['1', '+'],
    ['1', '+'],
  ])

  const declining = await openStore({ svip_buy_show: 1 })
  declining.onPlus(cucumber, 0)
  expect(state.v_cart.price).toBe(8)
  await settled()

  // In a cart with a pindan_id the step goes out without the question, and with is_buysvip 0
  // although the cart says 1.
  const ofGroup = await openStore({ svip_buy_show: 1, pindan_id: 8, is_buysvip: 1 })
  ofGroup.onPlus(cucumber)
  await settled()
  expect(sent[0]!.is_buysvip).toBe('0')
})

test.each<OrderMode>([3, 4])(
  'guests are asked with the price that they pay there, and the member price (%s)',
  async (mode) => {
    const { onPlus, popups, normalPrice, memberPrice } = await openStore({ svip_buy_show: 1 }, mode)
    // The three prices differ to show which one is used: in modes 3 and 4 the normal price is
    // ts_price 7, not price 8.
    onPlus(goods({ svip_buy_show: 1, svip_status: 1, price: 8, ts_price: 7, svip_price: 5 }))
    expect([popups.popupSvip, normalPrice(), memberPrice()]).toEqual([true, 7, 5])
  },
)

test('a welfare price waits for an answer, and declining it holds for all goods', async () => {
  const { onPlus, onRejectScrmwelfare, popups } = await openStore()
  writeState('v_scrmwelfare', { status: 3 })
  const cake = goods({ bargain_type: 'scrmwelfare' })
  expect([onPlus(cake), popups.popupScrmwelfare]).toEqual([false, true])

  onRejectScrmwelfare()
  expect(popups.popupScrmwelfare).toBe(false)
  expect(onPlus(cake)).toBe(true)
  await settled()
  // Declining sends a request itself and the later plus sends another; both carry the refusal.
  expect(sent.map(({ ignoreScrmwelfare }) => ignoreScrmwelfare)).toEqual(['1', '1'])
})

test('missing choices stop the goods that lacks them, and nothing else', async () => {
  const { onPlus, onStepLine, onTogglePopup, onToggleOption } = await openStore()
  const specs = [
    group('饮料', [option(3)], { type: '3', min_choice: 1 }),
    group('配菜', [option(1), option(2)], { is_multi: 2, min_choice: 1 }),
  ]
  const bowl = goods({ spec_type: '2', specs })
  onTogglePopup('popupIsSpecs', bowl)
  // Both groups have a min_choice of 1, but only the second one stops the goods. The first, of
  // type '3', stays at 3m0 in the key that is sent in the end.
  expect([onPlus(bowl), notices.toast]).toEqual([false, '配菜最少选择1项'])

  onTogglePopup('popupIsSpecs')
  // A step on a line of the cart brings its own option key, so the unfinished choice for the bowl
  // does not hold it up.
  onStepLine('+', { goods_id: 9, key: '9_4', num: 1 } as CartLine, '4_0s1')
  onToggleOption({ type: 'spec', optionId: 1, optionValueID: 1 })
  onPlus(bowl)
  await settled()
  expect(sent.map(({ goods_id, option_id }) => [goods_id, option_id])).toEqual([
    ['9', '4_0s1'],
    ['7', '0_1m0n2m1n3m0'],
  ])
})

test('who is done with choosing has the goods in the cart, with the same questions as for any other', async () => {
  const { onChosen, onChoosePrice, onTogglePopup, popups } = await openStore({ svip_buy_show: 1 })
  const tea = goods({ svip_buy_show: 1 })
  onTogglePopup('popupIsSpecs', tea)
  expect([onChosen(tea), popups.popupSvip, popups.popupIsSpecs]).toEqual([false, true, true])

  // The answered cart holds goods 7 once. Being done with the same choice again therefore closes
  // the popup while `sent` still counts 1.
  answer = { data1: { 7: { 0: { num: 1, discount_num: 0 } } } }
  onChoosePrice(0)
  await settled()
  expect([sent.length, popups.popupIsSpecs]).toEqual([1, false])

  onTogglePopup('popupIsSpecs', tea)
  onChosen(tea)
  expect([sent.length, popups.popupIsSpecs]).toEqual([1, false])
})

test('a late refresh of one store says nothing of the next, and a store that is known need not be told again', async () => {
  const { store, loadStore, handle } = await openStore()
  const answers: ((message: object) => void)[] = []
  vi.stubGlobal('fetch', () => {
    return new Promise((resolve) => {
      answers.push((message) => resolve(new Response(JSON.stringify({ message: { errno: 0, message } }))))
    })
  })
  const cart = (num: number) => ({ message: { cart: { num } } })
  const swipe = () => void loadStore({ url: 'goodsVideo/index', data: { sid: 3, goods_id: 8 } })
  swipe()
  // Hiding and showing sends a refresh for store 3 while the swipe is unanswered, so `answers[0]`
  // is the swipe and `answers[1]` the refresh.
  handle.tell('hide')
  handle.tell('show')
  await settled()
  answers[0]!({ store: { id: 4, title: '面馆' }, goodsDetail: { id: 8, sid: 4 }, cart: cart(1) })
  await settled()
  // The page has moved to store 4, but this refresh was asked for store 3. Its 5 is kept under
  // that store's name and the cart on show stays at 1.
  answers[1]!({ cart: cart(5) })
  await settled()
  expect([store.value!.title, state.v_cart.num]).toEqual(['面馆', 1])

  swipe()
  await settled()
  // Neither store nor cart is in this answer. Its sid is still 4, so the store that is known keeps
  // its title.
  answers[2]!({ goodsDetail: { id: 9, sid: 4 } })
  await settled()
  expect([store.value!.title, state.v_cart.num]).toEqual(['面馆', 1])

  swipe()
  await settled()
  // Sid 3 is not the store on the page, so a blank one with that id replaces it, hence the empty
  // title. The cart shown is the 5 that came late.
  answers[3]!({ goodsDetail: { id: 7, sid: 3 } })
  await settled()
  expect([store.value!.title, state.v_cart.num]).toEqual(['', 5])

  handle.tell('hide')
  handle.tell('show')
  await settled()
  answers[4]!({})
  await settled()
  expect(state.v_cart.num).toBe(5)
})

test('a page that has asked anew keeps the newer answer, whichever comes last', async () => {
  const { store, loadStore } = await openStore()
  const answers: ((title: string, num: number) => void)[] = []
  vi.stubGlobal('fetch', () => {
    const reply = (title: string, num: number) => ({ store: { id: 3, title }, cart: { message: { cart: { num } } } })
    return new Promise((resolve) => {
      answers.push((...of) => resolve(new Response(JSON.stringify({ message: { errno: 0, message: reply(...of) } }))))
    })
  })
  const load = () => void loadStore({ url: 'tovmo/store/goods/detail', data: { sid: 3, id: 7 } })
  load()
  load()
  await settled()
  // The second request is answered first. When the older answer follows, `success` would write its
  // title over the newer one, so the test also relies on `getData` dropping it.
  answers[1]!('外送', 2)
  await settled()
  answers[0]!('自取', 1)
  await settled()
  expect([store.value!.title, state.v_cart.num]).toEqual(['外送', 2])
})

test('goods go into a pocket of which the platform has told nothing', async () => {
  const { onPlus } = await openStore({ koudai: [{}] as CartPocket[] })
  onPlus(goods({}))
  // Checked before any answer has come: the step itself has to create the missing list in the
  // pocket.
  expect(state.v_cart.koudai![0]!.data).toMatchObject([{ 0: { title: '汤粉', num: 1 } }])
  await settled()
})

test('goods that were taken without a word stay in the cart', async () => {
  const { onPlus } = await openStore()
  // The request succeeds with a null message, so there is no cart to take over and the counted
  // steps have to stand.
  vi.stubGlobal('fetch', async () => new Response('{ "message": { "errno": 0, "message": null } }'))
  onPlus(goods({}))
  await settled()
  onPlus(goods({}))
  await settled()
  expect([state.v_cart.num, state.v_cart_disabled]).toEqual([2, 0])
})

test('who empties a cart and hears nothing sees what became of it', async () => {
  const { onTurncateCart } = await openStore({ num: 2 })
  const reply = (cart: object) => new Response(JSON.stringify({ message: { errno: 0, message: { cart } } }))
  vi.stubGlobal('fetch', async (url: string) => {
    // Only emptying fails. The refresh that follows gets through and brings the 0, since the
    // platform may have emptied the cart before the connection broke.
    if (url.includes('truncate')) throw new TypeError('connection lost')
    return reply({ message: { cart: { num: 0 } } })
  })
  expect([await onTurncateCart(), state.v_cart.num]).toEqual([false, 2])
  await settled()
  expect(state.v_cart.num).toBe(0)
})

test('goods that are sold in pairs come and go in pairs', async () => {
  const { onPlus, onMinus } = await openStore()
  const dumplings = goods({ unitnum: 2 })
  onPlus(dumplings)
  // With a unitnum of 2 the count goes 2, 4, 2, 0.
  expect(state.v_cart.num).toBe(2)
  onPlus(dumplings)
  onMinus(dumplings)
  expect(state.v_cart.num).toBe(2)
  onMinus(dumplings)
  expect(state.v_cart.num).toBe(0)
  await settled()
})

test.each<[OrderMode, string, string, string | undefined]>([
  [1, 'tovmo/store/goods/cart', 'tovmo/store/goods/updateCart', undefined],
  [3, 'tovmo/store/table/cart', 'tovmo/store/table/updateCart', '12'],
  [4, 'tovmo/store/reserve/cart', 'tovmo/store/table/updateCart', undefined],
])('in mode %i steps and refreshes have routes of their own', async (mode, step, refresh, tableId) => {
  // Must be set before the page opens, which reads the seat and table_id during setup. It is
  // written for every row, because mode 1 replaces the table with an empty one.
  writeState('v_table', { category: {}, id: 12, jiacai_id: 5 })
  const { onPlus, handle } = await openStore({}, mode)
  onPlus(goods({}))
  await settled()
  handle.tell('hide')
  handle.tell('show')
  await settled()
  expect(sent.map(({ route }) => route)).toEqual([step, refresh])
  // Mode 4 keeps the table in the state, yet sends neither its id nor the order 5; those go out in
  // mode 3.
  expect([sent[0]!.order_id, sent[1]!.table_id]).toEqual([tableId && '5', tableId])
})
