/*
 * Checks the wallet through the same routes that the app calls, while packets and vouchers are
 * handed out directly. Each test gets a freshly enrolled member, so nothing held in an earlier
 * test shows up in its lists.
 */
import { addDays, subDays } from 'date-fns'
import { beforeEach, expect, it } from 'vitest'
import type { MemberCoupon, MemberRedPacket } from '../../src/records/wallet'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import { stores } from '../town/town'
import { exchangeRedPacket, giveRedPacket } from './red-packets'
import { giveVoucher } from './vouchers'

let memberId: string
let session: { istate: string }
beforeEach(() => {
  const { member, profile } = enrolTester()
  memberId = member.id
  session = { istate: profile.token }
})

/**
 * A packet that can be spent, unless `more`, spread last, overrides a default.
 */
const givePacket = (more = {}) =>
  giveRedPacket({
    memberId,
    kind: 'vip',
    title: '会员红包',
    off: 500,
    from: 0,
    scene: 'takeaway',
    until: addDays(new Date(), 9),
    ...more,
  })
const packets = async (status: number) =>
  (await call<{ redPackets: MemberRedPacket[] }>('GET tovmo/member/redPacket/index', { status }, { session })).message
    .message.redPackets

it('lists what can be used apart from what no longer can, and says why', async () => {
  const [usable, used] = [givePacket(), givePacket()]
  const expired = givePacket({ until: subDays(new Date(), 1) })
  // Marks the held packet itself: the route reads the same object.
  used.isUsed = true
  expect(await packets(1)).toMatchObject([{ id: usable.id, status: 1 }])
  // Last given comes first, so the expired packet stands before the used one.
  expect(await packets(2)).toMatchObject([
    { id: expired.id, status: 3 },
    { id: used.id, status: 2 },
  ])
})

it('a voucher names its store', async () => {
  const [, store] = stores
  // 300 and 2000 cents come back as 3 and 20 yuan.
  giveVoucher(memberId, store!, { title: '', off: 300, from: 2000, days: 3 }, 'pack')
  const { message } = await call<{ coupons: MemberCoupon[] }>('GET tovmo/member/coupon/index', {}, { session })
  expect(message.message.coupons).toMatchObject([{ sid: store!.id, title: store!.title, discount: 3, condition: 20 }])
})

it('an exchange is undone once, and by nobody else', async () => {
  const packet = givePacket()
  exchangeRedPacket(
    memberId,
    packet.id,
    'vip',
    stores.find(({ takesMemberPrices }) => takesMemberPrices)!,
  )
  const undo = async (as = session) =>
    (await call('POST tovmo/member/redPacket/cancel_exchange', { id: packet.id }, { session: as })).message.errno
  // The stranger must try first: after the owner's undo, a refusal would prove nothing about
  // ownership.
  expect(await undo({ istate: enrolTester().profile.token })).toBe(-1)
  // The awaits in the list run one after the other: the first undoes, the second is refused.
  expect([await undo(), await undo()]).toEqual([0, -1])
  expect(await packets(1)).toMatchObject([{ title: '会员红包', discount: 5, cancel_status: 0 }])
})
