/*
 * Tests pricing and paying a bill at a store through the routes. Before each test a new member
 * gets a voucher, so balances and spent vouchers do not carry over. Prices are sent and returned
 * as text in whole currency units, while vouchers and balances count in cents.
 */
import { beforeEach, expect, it } from 'vitest'
import type { StoreBillReply } from '../../src/records/store-bill'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import type { Member } from '../people/members'
import { storeOf } from '../town/town'
import { giveVoucher } from '../wallet/vouchers'

const sid = 14
let member: Member
let session: { istate: string }
beforeEach(() => {
  const tester = enrolTester()
  member = tester.member
  session = { istate: tester.profile.token }
  // In cents: 5 off a bill from 80.
  giveVoucher(member.id, storeOf(sid)!, { title: '老客回馈', off: 500, from: 8000, days: 7 }, 'pack')
})

const ask = async <Payload>(route: `${'GET' | 'POST'} ${string}`, data = {}, as = session) =>
  (await call<Payload>(route, data, { session: as })).message
const price = async (wish: object) =>
  (await ask<StoreBillReply>('GET tovmo/store/paybill/home', { sid, ...wish })).message.order!
/**
 * Asks with 100 because the voucher is not offered below 80.
 */
const usableVoucher = async () => (await price({ price: '100' })).coupons![0]!.id

it('takes off what the store promises, but never from the part that no offer reduces', async () => {
  const id = await usableVoucher()
  // 12 off from 80, 28 off from 150; a tea charge of 4 comes on top.
  expect(await price({ price: '79.90' })).toMatchObject({ final_fee: '83.90', discount_fee: '0', coupons: [] })
  expect(await price({ price: '100' })).toMatchObject({ final_fee: '92.00', discount_fee: '12' })
  // 12 from the store and 5 from the voucher: 100 - 17 + 4 = 87.
  expect(await price({ price: '100', coupon_id: id })).toMatchObject({ final_fee: '87.00', discount_fee: '17' })
  // Only 70 count towards offers, below the 80 that both ask for, so the full 100 plus 4 is due.
  expect(await price({ price: '100', price_discount_part: '30', coupon_id: id })).toMatchObject({
    final_fee: '104.00',
    coupons: [],
  })
  expect(await price({ price: '30', price_discount_part: '30' })).toMatchObject({ final_fee: '34.00' })
})

it('charges what was priced, lists paid bills only, and spends a voucher once', async () => {
  const coupon_id = await usableVoucher()
  const open = async () =>
    (await ask<number>('POST tovmo/store/paybill/home', { sid, price: '100', coupon_id })).message
  const pay = async (id: number, as = session) =>
    (await ask('POST system/paycenter/pay', { id, order_type: 'paybill', pay_type: 'credit' }, as)).errno
  const listed = async () => (await ask<{ records: object[] }>('GET tovmo/order/paybill/list')).message.records

  // Both bills are opened while the voucher is still unspent.
  const [first, second] = [await open(), await open()]
  expect(await listed()).toEqual([])
  // Paid in turn: the first succeeds, its repeat finds it paid, and the second has lost its
  // voucher.
  expect([await pay(first), await pay(first), await pay(second)]).toEqual([0, -1, -1])
  // 87.00 is taken just once from the starting 500.00.
  expect(member.balance).toBe(50_000 - 8700)
  expect(await listed()).toMatchObject([{ id: first, total_fee: '100.00', discount_fee: '17', final_fee: '87.00' }])

  const stranger = { istate: enrolTester().profile.token }
  expect(await pay(second, stranger)).toBe(-1)
  expect(await ask('GET tovmo/order/paybill/detail', { id: first }, stranger)).toMatchObject({ errno: -1 })
})
