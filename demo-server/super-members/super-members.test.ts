/*
 * Tests super membership through the same requests that the app sends, with a test member and a
 * clock that is moved forward by hand. Each test starts as a customer without membership and walks
 * through one story: which page opens, buying and renewing, the monthly red packets, and missions
 * with their ledger. The steps build on each other, so their order within a test matters.
 */
import { expect, it } from 'vitest'
import type { SvipCentre, SvipRecord, SvipRedpacketPage, SvipTaskEntry } from '../../src/records/super-membership'
import { sum } from '../base/sum'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { orderFor } from '../orders/ready-made'
import { settleWhole } from '../pay/payables'
import { issueGiftCode } from '../wallet/gift-codes'
import { extendMembership } from '../wallet/memberships'

useMember()

/**
 * wait takes seconds, and a day has 86,400 of them.
 */
const days = (number: number) => wait(number * 86_400)
const become = () => extendMembership(member.id, 'svip')

it('leads each customer to one of the centre and the sales page, and nobody back and forth', async () => {
  const opens = async () => [(await ask('GET svip/mine')).errno, (await ask('GET svip/index/index')).errno]
  expect(await opens()).toEqual([-2, 0])
  become()
  expect(await opens()).toEqual([0, -2])
  // Long enough for the membership to lapse, after which both pages open.
  days(40)
  expect(await opens()).toEqual([0, 0])
})

it('begins when it is paid, and is longer for who renews or has a code, which is good once', async () => {
  const end = async () => (await ask<SvipCentre>('GET svip/mine')).message.member?.svip_endtime_cn
  const buy = async (id: number) => (await ask<{ id: number }>('POST svip/index/buy', { id })).message.id
  // Both are ordered before either is paid, so both get the first price.
  const [first, second] = [await buy(2), await buy(2)]
  const pay = (id: number) => settleWhole('svip', String(id), { way: 'credit', memberId: member.id })
  expect(await end()).toBeUndefined()
  pay(first)
  // The 93 days of the second meal, counted from the day of payment.
  expect(await end()).toBe('2027-04-04')
  // The price for new members holds once.
  expect(() => pay(second)).toThrow('订单已关闭')
  const code = issueGiftCode('svip', '3344', 10)
  // A code for super membership is refused by the delivery card, and the failed attempt must not
  // use it up, since the next line still redeems it.
  expect(await ask('POST deliveryCard/deliveryExchange/exchange', { code })).toMatchObject({ errno: -1 })
  // The spaces around the code check that it is trimmed.
  expect(await ask('POST svip/svipExchange/exchange', { code: ` ${code} ` })).toMatchObject({ errno: 0 })
  expect(await ask('POST svip/svipExchange/exchange', { code })).toMatchObject({ errno: -1 })
  // The 10 days of the code are added to the end already reached, not to today.
  expect(await end()).toBe('2027-04-14')
})

it('gives as many free red packets a month as it says, wherever they are taken', async () => {
  const free = { exchange_cost: -1 }
  expect(await ask('POST svip/mine/exchange', { id: 1001, ...free })).toMatchObject({ errno: -1 })
  become()
  expect(await ask('POST svip/mine/exchange', { id: 1001, ...free })).toMatchObject({ message: { num_taked: 1 } })
  // The same packet is refused a second time although free ones are left.
  expect(await ask('POST svip/mine/exchange', { id: 1001, ...free })).toMatchObject({ errno: -1 })
  // Taken while ordering, this one counts towards the month too and makes two.
  expect(await ask('POST tovmo/order/create/exchange', { sid: 1, id: 1, oldid: 0 })).toMatchObject({ errno: 0 })
  // Single answers aren't checked, as some must fail: store 1's packet is already taken, and only
  // three more fit into the five.
  for (const id of [1, 1002, 1003, 2, 7]) await ask('POST svip/redpacket/exchange', { id, ...free })
  const { message: page } = await ask<SvipRedpacketPage>('GET svip/redpacket/list', free)
  expect([page.can_exchange, page.member_redpackets?.length]).toEqual([0, 5])
  // With no free one left it is refused, and paying fails as well because no credits have been
  // earned.
  expect(await ask('POST svip/redpacket/exchange', { id: 12, ...free })).toMatchObject({ errno: -1 })
  expect(await ask('POST svip/redpacket/exchange', { id: 12, exchange_cost: 1 })).toMatchObject({
    message: '奖励金不足',
  })
  // Moves past both the end of the membership and the end of the month, so the new membership
  // starts with five free ones again.
  days(31)
  expect(await ask('GET svip/redpacket/list', free)).toMatchObject({ message: '开通超级会员后即可领取红包' })
  become()
  expect(await ask('GET svip/redpacket/list', free)).toMatchObject({ message: { can_exchange: 5 } })
})

it('rewards missions that are done in time, and keeps a ledger of it', async () => {
  become()
  const recharge = async () => {
    const { message: id } = await ask<number>('POST tovmo/member/recharge/submit', { price: 50 })
    settleWhole('recharge', String(id), { way: 'wechat', memberId: member.id })
  }
  // Recharged before the mission is taken, so it earns nothing.
  await recharge()
  for (const id of [1, 2, 3]) await ask('POST svip/task/takepart', { id })
  expect(await ask('POST svip/task/takepart', { id: 2 })).toMatchObject({ errno: -1 })
  await recharge()
  // The mission was finished by the recharge before, so this one adds no second reward.
  await recharge()
  // The three days of mission 1 are over, while the 30 days of mission 3 still run.
  days(4)
  // Comes too late for mission 1 and is just the first of three orders for mission 3.
  orderFor({ memberId: member.id, sid: 2, status: 5 })

  const entries = async (status: number) =>
    (
      await ask<{ records: SvipTaskEntry[] }>('GET svip/task/takepartlist', { status, page: 1, psize: 10 })
    ).message.records.map(({ task_type }) => task_type)
  expect([await entries(1), await entries(2), await entries(3)]).toEqual([
    ['orders'],
    ['oneChargeFee'],
    ['oneOrderFee'],
  ])

  // Of the 60 credits earned, 50 are spent and 10 remain; the five free packets aren't touched.
  expect(await ask('POST svip/redpacket/exchange', { id: 1002, exchange_cost: 1 })).toMatchObject({
    message: { svip_credit1: 10, can_exchange: 5 },
  })
  const { message } = await ask<{ records: SvipRecord[] }>('GET svip/records/list', { type: 'credit' })
  expect(message.records.map((row) => row.num)).toEqual([-50, 60])
  expect(sum(message.records, (row) => Number(row.num))).toBe(10)
})
