/*
 * Checks for each kind of purchase that an order goes through only at the price the customer was
 * shown. The table of offers names the page that shows the price, the route that orders, and where
 * each of them carries the price. One scenario runs through them all: read the price, raise it,
 * order at the old one and be refused, then read again and order at the new one.
 */
import { addDays, format } from 'date-fns'
import { expect, it } from 'vitest'
import { deskOf } from '../base/desk'
import { call } from '../desk/caller'
import { member, session, useMember } from '../desk/member.fixture'
import { tablesOf } from '../dining/tables'
import { changeDeposit, openShop } from '../errands/shops'
import { addressesOf } from '../people/addresses'
import { dishesOf, storeOf } from '../town/town'

useMember()

const sid = 1
const table = tablesOf(storeOf(sid)!).find(({ title }) => title === 'B8')!
/**
 * Tomorrow, so that half past twelve has not passed at whatever hour the test runs.
 */
const seat = {
  day: format(addDays(new Date(), 1), 'yyyy-MM-dd'),
  time: '12:30',
  cid: table.type.id,
  username: '林小满',
  mobile: '13800002233',
}

/**
 * `price` is a path with dots in which a number picks from a list: `meals.0.price` is the price of
 * the first meal.
 */
interface Offer {
  page: `GET ${string}`
  order: `POST ${string}`
  /**
   * A function, so that the member's addresses and the like are looked up when a request is sent,
   * not when the table is built.
   */
  data?: () => Record<string, string | number>
  /** Where the page's answer has the price, and what says it when something is ordered. */
  price: string
  says?: string
}

const offers: Record<string, Offer> = {
  'a meal at a table': {
    page: 'GET tovmo/store/table/create',
    order: 'POST tovmo/store/table/submit',
    data: () => ({ sid, table_id: table.id, extra: '{"person_num":1}' }),
    price: 'order.final_fee',
  },
  'a reserved table': {
    page: 'GET tovmo/store/reserve/post',
    order: 'POST tovmo/store/reserve/submit',
    data: () => ({ sid, extra: JSON.stringify({ ...seat, table_id: table.id }) }),
    price: 'order.final_fee',
  },
  'a bill in the store': {
    page: 'GET tovmo/store/paybill/home',
    order: 'POST tovmo/store/paybill/home',
    data: () => ({ sid, price: 100 }),
    price: 'order.final_fee',
  },
  "a shop's errand": {
    page: 'GET errander/storeScene/index',
    order: 'POST errander/storeScene/submit',
    data: () => ({
      mode: 'send',
      extra: JSON.stringify({ acceptaddress_id: addressesOf(member.id)[0]!.id, goods_type: '蛋糕鲜花' }),
    }),
    price: 'order.final_fee',
  },
  'super membership': {
    page: 'GET svip/index/meal',
    order: 'POST svip/index/buy',
    data: () => ({ id: 1 }),
    price: 'meals.0.price',
  },
  'a packet membership': {
    page: 'GET vipRedpacket/order/create',
    order: 'POST vipRedpacket/order/create',
    price: 'vipRedpacket.params.price',
  },
  'a delivery card': {
    page: 'GET deliveryCard/apply/index',
    order: 'POST deliveryCard/apply/pay1',
    data: () => ({ setmeal_id: 1 }),
    price: '0.price',
  },
  'a goods for points': {
    page: 'GET creditshop/order/create',
    order: 'POST creditshop/order/submit',
    data: () => ({ goods_id: 1 }),
    price: 'use_credit1',
    says: 'use_credit1',
  },
}

it.each(Object.entries(offers))('orders %s for no other price than was shown', async (name, offer) => {
  const { page, order, data, price, says = 'final_fee' } = offer
  // The calls below pass the same name, so the price rise is set on the desk that they use.
  const desk = deskOf(name)
  const ask = async (route: Offer['page' | 'order'], more = {}) =>
    (await call(route, { ...data?.(), ...more }, { session, desk: name })).message
  const shown = async () =>
    price.split('.').reduce((part: unknown, key) => (part as Record<string, unknown>)[key], (await ask(page)).message)
  // Each offer gets the whole preparation, including the shop, the points and the dish, whichever
  // part of it concerns that offer.
  const shop = openShop({ memberId: member.id, title: '小满烘焙', address: '梧桐路 118 号', telephone: '13900008888' })
  changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: 5000 })
  member.points = 1000
  const dish = dishesOf(sid).find(({ title }) => title === '鲜肉煎饺（8只）')!
  // The table's cart is filled before the first price is read, so that only the rise comes between
  // the two readings.
  await ask('POST tovmo/store/table/cart', { sid, table_id: table.id, goods_id: dish.id, option_id: 0, sign: '+' })

  const before = await shown()
  desk.priceRise = 300
  expect(await ask(order, { [says]: before })).toMatchObject({ errno: -1, message: expect.stringContaining('已变为') })
  const now = await shown()
  // Makes sure that the page itself follows the rise. Compared as numbers, because as text "9.50"
  // would be greater than "12.50".
  expect(Number(now)).toBeGreaterThan(Number(before))
  // Also shows that the refused attempt does not stand in the way of a later order.
  expect(await ask(order, { [says]: now })).toMatchObject({ errno: 0 })
})
