/*
 * Tests errands mostly through the routes, as the app would call them, and looks into the modules
 * where a reply does not show enough. Errands, shops and store orders come ready-made from
 * fixtures, and `wait` moves the clock instead of letting time pass. The tests follow a ride,
 * money going back, other people's orders, a shop's deposit and its settings.
 */
import { expect, it } from 'vitest'
import type { DepositRecord, ErrandCard, ErrandOrder, ErrandStoreCard } from '../../src/records/errand-orders'
import { profileOf } from '../people/session'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { orderFor } from '../orders/ready-made'
import { enrol } from '../people/members'
import { giveRedPacket, redPacketsOf } from '../wallet/red-packets'
import { statusOf } from './errand-progress'
import { findErrand } from './errands'
import { errandFor } from './ready-made'
import { changeDeposit, depositOf, openShop, type ErrandShop } from './shops'

useMember()

const detail = async (id: number) =>
  (await ask<{ order: ErrandOrder }>('GET errander/order/newDetail', { id })).message.order

it('a rider takes, fetches and delivers an errand by the clock, and then there is nothing left to cancel', async () => {
  const { id } = errandFor({ memberId: member.id })
  const seen: unknown[] = []
  // The waits add up to 0, 10, 30 and 90 seconds, each just past a step of the plan: taken at 8,
  // fetched at 28 and delivered at 80.
  for (const seconds of [0, 10, 20, 60]) {
    wait(seconds)
    const { status, operate, deliveryer_id, map, data } = await detail(id)
    const proofs = [data.instoreReport, data.endReport].filter(Boolean).length
    seen.push([status, operate.cancel_type, Number(deliveryer_id) > 0, map.markers.length, proofs])
  }
  // Each row holds status, whether it can be cancelled, whether there is a rider, markers on the
  // map and proofs. Rows two and three share status 2, but once the goods are fetched, cancelling
  // is no longer offered.
  expect(seen).toEqual([
    [1, 1, false, 2, 0],
    [2, 1, true, 3, 0],
    [2, 0, true, 3, 1],
    [3, 0, true, 0, 2],
  ])
})

it('what is cancelled gives back all that it took, once; under way only when the rules are accepted', async () => {
  const until = new Date('2027-02-01')
  const packet = giveRedPacket({
    memberId: member.id,
    kind: 'gift',
    title: '跑腿红包',
    off: 300,
    from: 0,
    scene: 'errand',
    until,
  })
  const { id, sum } = errandFor({ memberId: member.id, status: 2, wish: { packet } })
  // Read after the errand is set up, so a full refund must raise the balance by exactly `sum`,
  // which is what was left to pay after the red packet.
  const before = member.balance
  const cancel = (more = {}) => ask('POST errander/order/cancel', { id, ...more })

  // Without force_cancel the answer is the rules, and neither the balance nor the packet may have
  // changed.
  expect(await cancel()).toMatchObject({ errno: 2, message: { rules: expect.any(Array) } })
  expect([member.balance, packet.isUsed]).toEqual([before, true])
  expect(await cancel({ force_cancel: 1 })).toMatchObject({ errno: 0 })
  // The second cancelling must fail, or the sum would be given back twice.
  expect(await cancel({ force_cancel: 1 })).toMatchObject({ errno: -1 })
  expect(member.balance).toBe(before + sum)
  expect(redPacketsOf(member.id).find((own) => own === packet)?.isUsed).toBe(false)
  expect(await ask('GET errander/order/refund', { id })).toMatchObject({ errno: 0 })
  // Status 10 asks for the errands with a refund.
  const { orders } = (await ask<{ orders: ErrandCard[] }>('GET errander/order/vi_list', { status: 10 })).message
  expect(orders.map((order) => order.id)).toEqual([id])
})

it('nobody reads or moves what somebody else has ordered, nor a store order by the number of an errand', async () => {
  const { id } = errandFor({ memberId: member.id, status: 3 })
  // A newly enrolled member's token, sent in place of the usual one, makes the same requests come
  // from somebody else.
  const stranger = { istate: profileOf(enrol()).token }
  const routes = ['GET errander/order/newDetail', 'GET errander/order/refund', 'POST errander/order/delete'] as const
  for (const route of routes) expect(await ask(route, { id }, stranger)).toMatchObject({ errno: -1 })

  let order = orderFor({ memberId: member.id })
  // Store orders and errands are numbered apart, so a number could name one of each. The loop
  // looks for an order whose number finds no errand; otherwise the cancelling below could hit an
  // errand.
  while (findErrand(order.id)) order = orderFor({ memberId: member.id })
  expect(await ask('POST errander/order/cancel', { id: order.id })).toMatchObject({ errno: -1 })
  expect(order.closed).toBeUndefined()
})

const shopWith = (deposit: number, memberId = member.id): ErrandShop => {
  const shop = openShop({ memberId, title: '小满烘焙', address: '梧桐路 118 号', telephone: '13900008888' })
  // The deposit is put in through the ledger, in cents, so it shows up there as a record of its
  // own.
  changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: deposit })
  return shop
}

it('a deposit pays what it can, gets back what is cancelled, and is the sum of its ledger', async () => {
  // Has to come before shopWith: this answer is for a member who has no shop yet.
  expect(await ask('GET errander/store/info')).toMatchObject({ errno: 51200 })
  const shop = shopWith(1000)
  const { id } = errandFor({ memberId: member.id, shopId: shop.id, isPaid: false })
  const change = (type: string, more = {}) => ask(`POST errander/storeOrder/${type}`, { id, type, ...more })

  expect(await change('pay')).toMatchObject({ errno: 0 })
  expect(await change('pay')).toMatchObject({ errno: -1 })
  // The errand costs 850 cents, which leaves 150 of the 1000. That is too little for the second
  // one, so paying it is refused with -1000.
  expect(depositOf(shop)).toBe(150)
  const second = errandFor({ memberId: member.id, shopId: shop.id, isPaid: false })
  expect(await change('pay', { id: second.id })).toMatchObject({ errno: -1000 })

  expect(await change('cancel')).toMatchObject({ errno: 0 })
  expect(await change('cancel')).toMatchObject({ errno: -1 })
  const { records } = (await ask<{ records: DepositRecord[] }>('GET errander/yucunjin/list', { trade_type: 0 })).message
  // The newest comes first, each with its amount and the deposit after it, in yuan: 10 paid in,
  // 8.5 spent leaving 1.5, then 8.5 returned making 10 again. The refused attempts leave no
  // record.
  expect(records.map(({ fee, yucunjin }) => [fee, yucunjin])).toEqual([
    [8.5, 10],
    [-8.5, 1.5],
    [10, 10],
  ])
})

it('the shop that the phone names counts only for the member whose it is', async () => {
  const [first, second] = [shopWith(0), shopWith(0)]
  const foreign = shopWith(0, enrol().id)
  const own = errandFor({ memberId: member.id, shopId: second.id, isPaid: false })
  const shown = async (psid: number) =>
    (await ask<{ records: ErrandStoreCard[] }>('GET errander/storeOrder/index', { psid })).message.records.length
  // Only the second shop has an errand. A foreign shop's number shows none, and does not fall back
  // to the errands of an own shop.
  expect(await Promise.all([first, second, foreign].map(({ id }) => shown(id)))).toEqual([0, 1, 0])
  // Both shops belong to the member, but the errand is the second one's, so it cannot be cancelled
  // in the name of the first.
  const pay = { id: own.id, type: 'cancel', psid: first.id }
  expect(await ask('POST errander/storeOrder/cancel', pay)).toMatchObject({ errno: -1 })
  expect(statusOf(own)).toBe(1)
})

it('a shop is changed field by field', async () => {
  const shop = shopWith(0)
  // The value travels as JSON text whatever its type, so a title and a whole address go through
  // the same route.
  const save = (type: string, value: unknown) =>
    ask('POST errander/store/setting', { type, value: JSON.stringify(value) })
  expect(await save('title', ' ')).toMatchObject({ errno: -1 })
  expect(await save('title', '小满花房')).toMatchObject({ errno: 0 })
  // Not every member of a shop is a setting: its owner cannot be changed this way.
  expect(await save('memberId', '1')).toMatchObject({ errno: -1 })
  const { store } = (await ask<{ store: { logo: string } }>('GET errander/store/info')).message
  // A logo that was not changed comes back as its address.
  await save('logo', store.logo)
  await save('address', { address: '桂花街 12 号', location_x: 30.2, location_y: 120.2 })
  // The logo is still empty, so the address sent back was not stored as a new picture; location_x
  // has become the latitude and location_y the longitude.
  expect(shop).toMatchObject({ title: '小满花房', logo: '', address: '桂花街 12 号', point: { lat: 30.2, lng: 120.2 } })
})
