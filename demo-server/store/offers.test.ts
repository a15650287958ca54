/*
 * Tests the offer routes from the outside, each time with a newly enrolled member, so that packets
 * and memberships from one test can't reach another. They cover the voucher pack, the three kinds
 * of red packet exchange and the store packet for super members. The chosen store is shared by all
 * of them, and the wallet functions are called directly where a test needs a packet or membership
 * to start from.
 */
import { addDays } from 'date-fns'
import { expect, it } from 'vitest'
import { num } from '../../src/common/utils/values'
import type { StoreOffers } from '../../src/records/offers'
import { call } from '../desk/caller'
import { enrol } from '../people/members'
import { profileOf } from '../people/session'
import { stores } from '../town/town'
import { extendMembership } from '../wallet/memberships'
import { giveRedPacket, type PacketKind } from '../wallet/red-packets'
import { voucherPackOf } from '../wallet/vouchers'

/**
 * The voucher test needs a pack and the exchanges need a store that takes member prices, so the
 * store must have both. If the town had none, store would be undefined and the tests would break
 * on it.
 */
const store = stores.find((store) => store.takesMemberPrices && voucherPackOf(store).length)!

/**
 * Enrols a member and returns helpers bound to their session, so each call of ask or offers speaks
 * for that member.
 */
function newMember() {
  const { id, ...member } = enrol()
  const session = { istate: profileOf({ id, ...member }).token }
  // data is spread after sid, so a test can name another store. Only the message part of the reply
  // is returned.
  const ask = async (route: `${'GET' | 'POST'} ${string}`, data = {}) =>
    (await call(route, { sid: store.id, ...data }, { session })).message
  const offers = async () => ((await ask('GET tovmo/store/goods/activity')).message as { store: StoreOffers }).store
  // Takes 500 off from any amount and lasts nine days, so neither a minimum nor the end date gets
  // in the way of an exchange.
  const give = (kind: PacketKind, scene: 'takeaway' | 'errand' = 'takeaway') =>
    giveRedPacket({ memberId: id, kind, scene, title: '会员红包', off: 500, from: 0, until: addDays(new Date(), 9) })
  return { id, ask, offers, give }
}

it('gives the voucher pack once, and only to members', async () => {
  const { ask, offers } = newMember()
  // Sent without a session, hence the other error number than for a member's refused request.
  expect((await call('POST tovmo/channel/coupon/get', { sid: store.id })).message.errno).toBe(41009)
  expect(await ask('POST tovmo/channel/coupon/get')).toMatchObject({ errno: 0 })
  expect(await ask('POST tovmo/channel/coupon/get')).toMatchObject({ errno: -1, message: '您已经领取过了' })
  expect((await offers()).coupons.coupons.every(({ isget }) => isget)).toBe(true)
})

it.each([
  ['vip', 'POST vipRedpacket/index/exchange', (id: number) => ({ exchange_id: store.id, redpacket_id: id })],
  ['meal', 'POST mealRedpacket/meal/do_exchange', (id: number) => ({ redpacket_id: id, mealRedpacket_id: store.id })],
  ['svip', 'POST tovmo/order/create/exchange', (id: number) => ({ id: store.id, oldid: id })],
] as const)('turns a %s red packet into the store’s, once', async (kind, route, dataFor) => {
  const { ask, give } = newMember()
  // Only the first packet fits: the second is for errands, and the third belongs to another new
  // member.
  const [packet, errand, stranger] = [give(kind), give(kind, 'errand'), newMember().give(kind)]
  expect(await ask(route, dataFor(packet.id))).toMatchObject({ errno: 0 })
  // giveRedPacket returned the very record that the exchange changes, so the test can read the new
  // store and amount from it.
  expect(packet).toMatchObject({ storeId: store.id, isUsed: false })
  expect(packet.off).toBeGreaterThan(500)
  // The first packet is refused now because it has already been exchanged, the other two because
  // of their scene and owner.
  for (const spent of [packet, errand, stranger])
    expect(await ask(route, dataFor(spent.id))).toMatchObject({ errno: -1 })
})

it('gives a super member without red packets the store’s, once', async () => {
  const { id, ask, offers } = newMember()
  // An oldid of 0 leads the route to take the store's packet instead of exchanging one.
  const take = () => ask('POST tovmo/order/create/exchange', { id: store.id, oldid: 0 })
  expect(await take()).toMatchObject({ errno: -1 })
  extendMembership(id, 'svip')
  // "take" and not "exchange", because this member holds no red packet to give.
  expect((await offers()).svip.svip_redpacket.take_status).toBe('take')
  expect(await take()).toMatchObject({ errno: 0 })
  expect(await take()).toMatchObject({ errno: -1 })
  expect(num((await offers()).svip.member_status)).toBe(1)
})
