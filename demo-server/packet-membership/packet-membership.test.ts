/*
 * Follows the membership through the app's routes: buying, packs, renewal and end, then the price
 * for friends and the exchange of packets for those of a store. Helpers keep the two halves of a
 * purchase apart: create and buyPack only place an order, and pay settles it, which is when the
 * packets arrive. The clock moves only by wait, so ends and counts can be foretold.
 */
import { beforeEach, expect, it } from 'vitest'
import type { PacketMembershipPage, PacketPurchase } from '../../src/records/packet-membership'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { settleWhole } from '../pay/payables'
import { joinWecom } from '../people/wecom'
import { openBill } from '../pay/payables'

useMember()

const home = async () => (await ask<PacketMembershipPage>('GET vipRedpacket/index/home')).message
const create = async () => (await ask<{ id: number }>('POST vipRedpacket/order/create')).message.id
const pay = (id: number) => settleWhole('vipRedpacket', String(id), { way: 'credit', memberId: member.id })
/**
 * wait counts in seconds.
 */
const days = (number: number) => wait(number * 86_400)
const records = async (order_type: 1 | 2) =>
  (await ask<{ records: PacketPurchase[] }>('GET vipRedpacket/index/record', { order_type })).message.records

let buyPack: (id: number) => Promise<{ errno: unknown; message: { id: number } }>
beforeEach(() => {
  buyPack = (id) => ask<{ id: number }>('POST vipRedpacket/index/meal', { id })
})

it('brings its red packets when it is paid, more with packs, and runs longer when it is renewed', async () => {
  expect(await home()).toMatchObject({ member: { vipRedpacket_status: 0, redpackets: [] } })
  // Without a membership a pack is refused when ordered, before there is anything to pay.
  expect(await buyPack(1)).toMatchObject({ errno: -1 })
  pay(await create())
  expect((await home()).member).toMatchObject({ endtime_day: '2027-02-01', redpacket_num_avaliable: 5 })

  // Both orders are accepted, since only a paid pack counts as bought. Paying the first closes the
  // second, and a third is refused at once.
  const [first, second] = [await buyPack(1), await buyPack(1)]
  pay(first.message.id)
  expect(() => pay(second.message.id)).toThrow('订单已关闭')
  expect(await buyPack(1)).toMatchObject({ errno: -1 })
  expect(await home()).toMatchObject({
    member: { redpacket_num_avaliable: 8 },
    meals: [{ buyed: 1 }, { buyed: 0 }, {}],
  })

  pay(await create())
  // The renewal starts where the first month ends, not today. Its 5 packets come on top of the 5
  // and the 3 from the pack, which makes 13.
  expect((await home()).member).toMatchObject({ endtime_day: '2027-03-04', redpacket_num_avaliable: 13 })
  expect(await records(1)).toMatchObject([
    { starttime_cn: '2027-02-01', endtime_cn: '2027-03-04' },
    { starttime_cn: '2027-01-01', endtime_cn: '2027-02-01', mealid: 0 },
  ])
  // The pack still ends with the first month, because its end was fixed when it was given, before
  // the renewal.
  const [pack] = await records(2)
  expect(pack).toMatchObject({ endtime_cn: '2027-02-01', final_fee: 7.9, mealid: 1 })
  const stranger = { istate: enrolTester().profile.token }
  expect(await ask('GET vipRedpacket/index/detail', { id: pack!.id }, stranger)).toMatchObject({ errno: -1 })

  // Day 32 lies just past the first 31 days. The first 5 packets and the pack's 3 are gone, the
  // renewal's 5 remain, and the same pack may be bought again.
  days(32)
  expect((await home()).member).toMatchObject({ vipRedpacket_status: 1, redpacket_num_avaliable: 5 })
  expect(await buyPack(1)).toMatchObject({ errno: 0 })
  // By now 64 days have passed, and the two months of 31 days ended after 62.
  days(32)
  expect((await home()).member).toMatchObject({ vipRedpacket_status: 0, redpacket_num_avaliable: 0 })
})

it('costs what its page says, less for the operator’s friends', async () => {
  // Places a new order each time, so the bill shows the price that holds at that moment.
  const due = async () => openBill('vipRedpacket', String(await create()), member.id).amount / 100
  expect([(await home()).vipRedpacket?.params?.price, await due()]).toEqual([9.9, 9.9])
  joinWecom(member.id)
  expect([(await home()).vipRedpacket?.params?.price, await due()]).toEqual([6.9, 6.9])
})

it('gives up the red packet that it has offered, for the store’s own, until none is left', async () => {
  const offer = () => ask<{ redpacket: { id: number } }>('GET vipRedpacket/index/exchange', { exchange_id: 1 })
  const exchange = (more = {}) => ask('POST vipRedpacket/index/exchange', { exchange_id: 1, ...more }, session)
  expect(await exchange()).toMatchObject({ message: '开通会员红包后即可兑换' })
  pay(await create())
  // The offer names a packet, and an exchange without an id must take that very one. It keeps its
  // id and now belongs to store 1.
  const { id } = (await offer()).message.redpacket
  expect(await exchange()).toMatchObject({ errno: 0 })
  expect((await home()).member!.redpackets!.find((packet) => packet.id === id)).toMatchObject({ sid: 1, discount: 10 })
  expect(await exchange({ redpacket_id: id })).toMatchObject({ errno: -1 })
  // One of the five is already exchanged, so four more succeed before the refusal.
  for (let left = 4; left; left--) expect(await exchange()).toMatchObject({ errno: 0 })
  expect(await exchange()).toMatchObject({ message: '会员红包已用完，可以购买加量包' })
  expect(await offer()).toMatchObject({ errno: -1 })
})
