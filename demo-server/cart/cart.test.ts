/*
 * Runs the cart's routes against a fixed set of shops and checks the cart that comes back. Almost
 * everything goes through one helper that adds or removes a unit by the dish's title and returns
 * the new cart. Carts outlive a single test, so each test gets a new customer, and the steps
 * within a test add up in that customer's carts. The date is fixed too, because some dishes are
 * sold only at certain times.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { CartInfo } from '../../src/records/cart'
import type { Ask } from '../ask'
import { enrol, handOver } from '../people/members'
import { perksOf } from '../people/perks'
import { dishesOf, storeOf, stores } from '../town/town'
import { extendMembership } from '../wallet/memberships'
import { toCartInfo } from './cart-info'
import { openCart } from './carts'
import { onReorder, reorder } from './reorder'
import routes from './cart.routes'

vi.mock('../town/shops', () => import('./shops.fixture'))

/** Every test has a customer of its own, on a Friday at noon. */
let customer = 0
beforeEach(() => {
  customer++
  // Only the date is faked; real timers keep running, so nothing that waits for one gets stuck.
  vi.useFakeTimers({ now: new Date('2027-01-01T12:00'), toFake: ['Date'] })
})

/**
 * Titles have to be unique over all shops of the fixture, or a later dish would replace an earlier
 * one here.
 */
const dishes = new Map(stores.flatMap(({ id }) => dishesOf(id)).map((dish) => [dish.title, dish]))

function call(route: keyof typeof routes, data: Record<string, string | number>, id = String(customer)) {
  // Routes read their data as texts, so numbers are turned into texts as well.
  const texts = Object.fromEntries(Object.entries(data).map(([name, value]) => [name, String(value)]))
  const ask: Ask = { data: texts, customer: { id, isMember: false }, memberId: () => id }
  return routes[route]!(ask)
}

type More = Record<string, string | number>

/** `step('+', '汤粉', '1_5m0')`; the cart after it. */
function step(
  sign: '+' | '-',
  title: string,
  key = '0',
  more: More = {},
  scene: 'goods' | 'table' | 'reserve' = 'goods',
): CartInfo {
  const { id, storeId } = dishes.get(title)!
  // The extra values come last and can replace the usual ones, such as the store's id.
  const data = { sid: storeId, goods_id: id, option_id: key, num: 1, sign, ...more }
  const reply = call(`POST tovmo/store/${scene}/cart`, data) as { cart: CartInfo }
  return reply.cart
}
/** Titles with their units, in every pocket. */
const contents = (cart: CartInfo) =>
  cart.koudai.map(({ data }) => data.flatMap(Object.values).map(({ title, num }) => `${title}${num}`))

describe('prices', () => {
  const small = '1_1m0'
  const largeWithEgg = '2_1m1'

  it.each<[string, [title: string, key?: string, more?: More][], Partial<CartInfo>]>([
    [
      'special price for two units',
      [
        ['汤粉', small],
        ['汤粉', small],
        ['汤粉', small],
      ],
      { num: 3, price: 44, box_price: 1, bargain_use_limit: 1 },
    ],
    ['a larger size is cheaper by as much', [['汤粉', largeWithEgg]], { price: 20 }],
    [
      'the limit holds over all sizes',
      [
        ['汤粉', small],
        ['汤粉', small],
        ['汤粉', largeWithEgg],
      ],
      { price: 49 },
    ],
    ['second unit at half price', [['春卷'], ['春卷'], ['春卷']], { price: 22.5 }],
    [
      'boxes and a bag',
      [
        ['拌面', '0_0s0'],
        ['拌面', '0_0s1'],
      ],
      { price: 24, box_price: 2 },
    ],
    ['built from parts', [['自选碗', '0_1m0n2m1n3m1n4m1']], { price: 15 }],
    ['the normal price first', [['凉拌黄瓜']], { price: 8, is_buysvip: 0, svip_buy_show: 0 }],
    ['the member price', [['凉拌黄瓜', '0', { is_buysvip: 1 }]], { price: 7, is_buysvip: 1 }],
    ['a friend price for nobody else', [['糍粑']], { price: 12, bargain_use_limit: 0 }],
    ['the least that is sold', [['烧卖']], { num: 2, price: 6 }],
    ['nothing that comes alone', [['卤蛋']], { is_single: 1 }],
    ['something to go with it', [['卤蛋'], ['春卷']], { is_single: 0 }],
    ['delivery', [['春卷']], { delivery_price: 4, delivery_price_origin: 4 }],
    [
      'cheaper delivery',
      [
        ['拌面', '0_0s0'],
        ['自选碗', '0_1m0n2m1n3m1n4m1'],
        ['汤粉', small],
        ['汤粉', small],
      ],
      { price: 51, delivery_price: 1 },
    ],
    ['pick-up', [['春卷', '0', { order_type: 2 }]], { delivery_price: 0 }],
  ])('%s', (_, steps, expected) => {
    // All steps fill the same cart, and only the last reply is compared. For three small 汤粉, two
    // at the special price of 15 and one at 20 make 50, and 6 off leaves 44.
    const carts = steps.map(([title, key, more]) => step('+', title, key, more))
    expect(carts.pop()).toMatchObject(expected)
  })

  it('tells how much is off and what takes off more', () => {
    // One 春卷 costs 9, and 9 + 21 reaches the 30 that takes 6 off. Further down, two small 汤粉 for
    // 30 and two 春卷 for 9 + 4.5 make 43.5, which is 16.5 short of 60.
    expect(step('+', '春卷').discount_notice.note).toBe('再买21元可减6元')
    step('+', '汤粉', small)
    step('+', '汤粉', small)
    expect(step('+', '春卷').discount_notice.note).toBe('已减6元，再买16.5元可减15元')
  })

  it('sells at the friend price to friends who want it', () => {
    perksOf(String(customer)).friendOf.add(dishes.get('糍粑')!.storeId)
    step('+', '糍粑')
    expect(step('+', '糍粑').price).toBe(20)
    // Declining changes the units already in the cart too: three at 12 are 36, and 6 off leaves
    // 30.
    expect(step('+', '糍粑', '0', { ignoreScrmwelfare: 1 }).price).toBe(30)
  })

  it('keeps the member price until nothing is left that has one', () => {
    step('+', '凉拌黄瓜', '0', { is_buysvip: 1 })
    // This step doesn't ask for the member price again; the cart remembers it, so 7 + 9 make 16.
    expect(step('+', '春卷')).toMatchObject({ price: 16, is_buysvip: 1 })
    expect(step('-', '凉拌黄瓜')).toMatchObject({ price: 9, is_buysvip: 0, svip_buy_show: 1 })
  })

  it('has the member price for members at tables and for reservations, where nobody can become one', () => {
    for (const scene of ['table', 'reserve'] as const) {
      expect(step('+', '春卷', '0', {}, scene)).toMatchObject({ price: 9, svip_buy_show: 0 })
    }
    extendMembership(String(customer), 'svip')
    // The 春卷 for 9 from the first loop is still in each of the two carts, and the member price of
    // 7 comes on top.
    for (const scene of ['table', 'reserve'] as const) expect(step('+', '凉拌黄瓜', '0', {}, scene).price).toBe(16)
  })
})

describe('steps', () => {
  it.each([
    ['豆浆', '0', '豆浆已售完'],
    ['早粥', '0', '早粥现在不是可售时间'],
    ['汤粉', '0', '请重新选择商品规格'],
    ['汤粉', '9_1m0', '请重新选择商品规格'],
    ['拌面', '0_0s7', '请重新选择商品规格'],
    ['自选碗', '0_1m1n2m0n3m0n4m0', '配菜最少选择1项'],
    ['自选碗', '0_1m1n2m1n3m1n4m0', '主食最多可选择1项'],
    ['自选碗', '0_1m0n2m0n3m1n4m0', '主食最少选择1项'],
  ])('refuse %s with %s', (title, key, text) => {
    expect(() => step('+', title, key)).toThrow(text)
  })

  it('refuse a dish of another store, and one of a closed store', () => {
    expect(() => step('+', '炒肉', '0', { sid: dishes.get('春卷')!.storeId })).toThrow('商品已下架')
    const closed = dishesOf(2)[0]!
    expect(() => call('POST tovmo/store/goods/cart', { sid: 2, goods_id: closed.id, sign: '+' })).toThrow('已打烊')
  })

  it('stop at the stock and leave the cart as it was', () => {
    for (const units of [1, 2, 3]) expect(step('+', '卤蛋').num).toBe(units)
    expect(() => step('+', '卤蛋')).toThrow('卤蛋库存不足，仅剩3份')
    // Going from 3 to 2 shows that the refused fourth unit was not counted.
    expect(step('-', '卤蛋').num).toBe(2)
  })

  it('take a line away below its least, and nothing where nothing is', () => {
    expect(step('+', '烧卖').num).toBe(2)
    // The least that is sold is 2, so one step down takes both units away instead of leaving one.
    expect(step('-', '烧卖').num).toBe(0)
    expect(step('-', '烧卖').num).toBe(0)
  })
})

describe('pockets', () => {
  it('offer one to spare, and take from the last one that has it', () => {
    step('+', '春卷', '0', { koudaiIndex: 0 })
    // Pocket 9 is far beyond the spare one, so the unit lands in pocket 1, the first that is
    // empty.
    expect(contents(step('+', '春卷', '0', { koudaiIndex: 9 }))).toEqual([['春卷1'], ['春卷1'], []])
    step('+', '凉拌黄瓜', '0', { koudaiIndex: 0 })
    // Pocket 2 holds no 春卷, so the unit comes out of pocket 1. That one is then empty and becomes
    // the spare.
    const cart = step('-', '春卷', '0', { koudaiIndex: 2 })
    expect(contents(cart)).toEqual([['春卷1', '凉拌黄瓜1'], []])
    expect(cart.koudai[0]).toMatchObject({ box_price_total: 1 })
  })

  it('move one unit of each line named', () => {
    step('+', '凉拌黄瓜')
    step('+', '春卷')
    const cart = step('+', '春卷')
    // Two keys for three units, since both 春卷 share a line; one of them therefore stays behind.
    const keys = cart.koudai[0]!.data.flatMap(Object.values).map(({ koudai_key }) => koudai_key)
    const reply = call('POST tovmo/store/goods/koudaiMove', {
      sid: 1,
      goodsKoudaiKeys: JSON.stringify(keys),
      toKoudaiIndex: 1,
    }) as { cart: { message: { cart: CartInfo } } }
    expect(contents(reply.cart.message.cart)).toEqual([['春卷1'], ['凉拌黄瓜1', '春卷1'], []])
    // The second 春卷 remains at half price although the two now lie in different pockets.
    expect(reply.cart.message.cart.price).toBe(cart.price)
  })
})

describe('carts', () => {
  it('are one for each way to order, and the last one used is cleared', () => {
    step('+', '春卷')
    expect(step('+', '拌面', '0_0s0', {}, 'table')).toMatchObject({
      num: 1,
      price: 10,
      box_price: 0,
      data_type: 'data',
    })
    // The call names only the store. The table's cart was used last, so it is cleared, and the
    // takeaway cart still has its 春卷, as the count of 2 shows.
    call('POST tovmo/store/goods/truncate', { sid: 1 })
    expect(step('-', '拌面', '0_0s0', {}, 'table').num).toBe(0)
    expect(step('+', '春卷').num).toBe(2)
  })

  it('take up a past order as far as it is sold, and keep what is added to it', () => {
    const ordered = ['春卷', '豆浆', '凉拌黄瓜'].map((title) => ({
      title,
      dishId: dishes.get(title)!.id,
      key: '0',
      pocket: 0,
      num: 2,
    }))
    // Stands in for the past orders: whichever order is asked for, these three dishes come back,
    // of which 豆浆 is sold out.
    onReorder(() => ordered)
    step('+', '卤蛋')
    const cart = openCart(String(customer), storeOf(1)!, 'takeaway')
    // Replaces what was in the cart, so the 卤蛋 is gone from the contents below.
    reorder(cart, '7')
    expect(toCartInfo(cart).discount_notice.note).toBe('豆浆现在买不到了')
    const changed = step('+', '春卷')
    expect(contents(changed)).toEqual([['春卷3', '凉拌黄瓜2'], []])
    expect(changed.discount_notice.note).not.toContain('豆浆')
    // The same order again changes nothing. Filling the cart anew would lose the third 春卷.
    reorder(cart, '7')
    expect(toCartInfo(cart)).toEqual(changed)
  })

  it('ask for what every order needs', () => {
    expect(step('+', '炒肉')).toMatchObject({
      is_category_limit: 1,
      category_limit_id: dishes.get('炒肉')!.categoryId - 1,
      category_limit_cn: '本店每单至少要点一份“主食”，去看看吗？',
    })
  })

  it('go along when a guest signs in', () => {
    const member = enrol({ mobile: '13900000000' })
    const stepOf = (id: string, title: string, koudaiIndex = 0) => {
      const { storeId, id: goods_id } = dishes.get(title)!
      return (
        call('POST tovmo/store/goods/cart', { sid: storeId, goods_id, sign: '+', koudaiIndex }, id) as {
          cart: CartInfo
        }
      ).cart
    }
    stepOf(member.id, '春卷')
    // In the first pocket the guest has two 春卷 and the member one. The larger count is kept, so
    // the result is 2 and not 3.
    for (const title of ['春卷', '春卷', '凉拌黄瓜']) stepOf('guest', title)
    stepOf('guest', '春卷', 1)
    handOver('guest', member)
    // The guest's carts are gone after the first time, so the second finds nothing to hand over.
    handOver('guest', member)
    expect(contents(stepOf(member.id, '卤蛋'))).toEqual([['春卷2', '凉拌黄瓜1', '卤蛋1'], ['春卷1'], []])
    // A count of 1 shows that the guest starts again with an empty cart and shares nothing with
    // the member's.
    expect(stepOf('guest', '卤蛋').num).toBe(1)
  })
})
