/*
 * Plays whole purchases through the same requests that the app sends, and checks limits, teams,
 * bargains, vouchers and refunds. Requests go out as the fixture's member unless another session
 * is passed, and wait moves the clock on instead of letting real time pass. Money is checked on
 * the balance, which starts at 50_000, in hundredths of a yuan. The order of steps within a test
 * matters, as each builds on the orders before it.
 */
import { expect, it } from 'vitest'
import type { DealOrder, DealReply } from '../../src/records/deals'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { redeem } from './deal-orders'
import { deals, type Deal } from './deals'

useMember()

/**
 * Takes the first deal of the store, so the tests rely on these store titles being in the deals.
 */
const named = (store: string): Deal => deals.find((deal) => deal.store.title === store)!
/**
 * Somebody with a session and a balance of their own, for whatever needs a second person.
 */
const newcomer = () => {
  const { member, profile } = enrolTester()
  return { member, session: { istate: profile.token } }
}
/**
 * The number has to fit the pattern that placeDealOrder checks, or each order would be refused.
 */
const contact = { username: '林小满', mobile: '13800002233' }
/**
 * In seconds, as wait takes them.
 */
const [minute, hour] = [60, 3600]

const buy = (deal: Deal, goods_num = 1, as = session) =>
  ask<number>('POST seckill/order/create', { goods_id: deal.id, goods_num, ...contact }, as)
const joinTeam = (deal: Deal, team_id: number, as = session) => {
  // The app sends this part as JSON text. A team_id of 0 means founding a team, and only then is
  // is_team 1.
  const extra = JSON.stringify({ ...contact, goods_num: 1, is_team: team_id ? 0 : 1 })
  return ask<number>('POST pintuan/create/create', { id: deal.id, team_id, extra }, as)
}
const pay = (id: number, as = session) =>
  ask('POST system/paycenter/pay', { id, order_type: 'gohome', pay_type: 'credit' }, as)
/**
 * Reading is not neutral: the detail route notes when a usable code was first shown, and two
 * minutes later the order counts as redeemed.
 */
const orderOf = async (id: number, as = session) =>
  (await ask<{ order: DealOrder }>('GET gohome/order/detail', { id }, as)).message.order

it('the last piece is kept for who is about to pay, and free again when they do not', async () => {
  const sushi = named('海里寿司')
  const late = newcomer()
  const { message: kept } = await buy(sushi)
  // Refused although nothing is paid yet, because the unpaid order holds the piece.
  expect(await buy(sushi, 1, late.session)).toMatchObject({ errno: -1 })

  // Longer than an unpaid order is kept, so the piece goes free and the first buyer's payment
  // comes too late.
  wait(16 * minute)
  expect(await pay(kept)).toMatchObject({ errno: -1 })
  expect(member.balance).toBe(50_000)
  const { message: taken } = await buy(sushi, 1, late.session)
  expect(await pay(taken, late.session)).toMatchObject({ errno: 0 })
  // Now the piece is sold and paid for, so waiting would not free it again.
  expect(await buy(sushi)).toMatchObject({ errno: -1 })
})

it('nobody has more of a flash sale than allowed, however often they order', async () => {
  const noodles = named('老巷子牛肉粉·滨江店')
  const calculate = (goods_num: number) => ask('GET seckill/order/calculate', { goods_id: noodles.id, goods_num })
  // Asking for 6 is answered with the 5 that are allowed.
  expect(await calculate(6)).toMatchObject({ errno: 1, message: 5 })
  // What was left unpaid gives way to the next order.
  await buy(noodles, 5)
  // Goes through only because placing it cancels the unpaid 5; otherwise 8 would exceed the limit.
  const { message: id } = await buy(noodles, 3)
  await pay(id)
  // Three are paid for, so 5 - 3 leaves 2.
  expect(await calculate(3)).toMatchObject({ errno: 1, message: 2 })
  expect(await buy(noodles, 3)).toMatchObject({ errno: -1 })
  // Only the paid order of 3 has cost anything.
  expect(member.balance).toBe(50_000 - 3 * noodles.price)
})

it('a team has its vouchers once it is full; who comes later is sent back', async () => {
  const tea = named('半糖手作奶茶')
  const [friend, third] = [newcomer(), newcomer()]
  const { message: founded } = await joinTeam(tea, 0)
  await pay(founded)
  // Who already has a team here is led back to it instead of founding a second one.
  const again = await ask('GET pintuan/create/index', { id: tea.id, is_team: 1 })
  expect(again).toMatchObject({ errno: -1001, message: { goods_id: tea.id, team_id: founded } })
  expect(await orderOf(founded)).toMatchObject({ status: 2, code: '' })

  // A team is joined with what it buys, not with something dearer or cheaper.
  expect(await joinTeam(named('湖上人家'), founded, friend.session)).toMatchObject({ errno: -1 })
  const { message: joined } = await joinTeam(tea, founded, friend.session)
  const look = () => ask('GET pintuan/create/index', { id: tea.id, team_id: founded }, third.session)
  // The friend has not paid yet, but their order already takes up the last place.
  expect(await look()).toMatchObject({ errno: -1000 })
  await pay(joined, friend.session)
  expect(await look()).toMatchObject({ errno: -1000 })
  // Reading the orders here also shows their codes for the first time, which matters after the
  // wait below.
  expect([(await orderOf(founded)).status, (await orderOf(joined, friend.session)).status]).toEqual([3, 3])
  wait(25 * hour)
  // The codes have long counted as scanned by now, so the status has moved past 3. What matters is
  // that a full team does not go back to waiting.
  expect((await orderOf(founded)).status).toBeGreaterThan(2)
})

it('everybody has their money back, once, when a team does not fill', async () => {
  const feast = named('湖上人家')
  const friend = newcomer()
  const { message: founded } = await joinTeam(feast, 0)
  await pay(founded)
  const { message: joined } = await joinTeam(feast, founded, friend.session)
  await pay(joined, friend.session)
  // Makes sure that the money had really gone, so that the balances at the end prove a refund.
  expect(member.balance).toBe(50_000 - feast.price)

  wait(25 * hour)
  expect((await orderOf(founded)).status).toBe(7)
  expect((await orderOf(joined, friend.session)).status).toBe(7)
  // Exact sums catch a refund paid twice as well as one left out.
  expect([member.balance, friend.member.balance]).toEqual([50_000, 50_000])
})

it('friends cut a price down to the lowest, each once, until it is ordered', async () => {
  const dessert = named('甜里糖水铺')
  const [friend, other, late] = [newcomer(), newcomer(), newcomer()]
  const start = () => ask<number>('POST kanjia/activity/create', { activityid: dessert.id })
  const { message: uid } = await start()
  // Starting again answers with the bargain already begun, not a new one.
  expect((await start()).message).toBe(uid)
  const cut = (as = session) =>
    ask<{ afterprice: number }>('POST kanjia/activity/bargain', { activityid: dessert.id, uid }, as)

  // Sent in the owner's own session: nobody cuts their own price.
  expect(await cut()).toMatchObject({ errno: -1 })
  expect(await cut(friend.session)).toMatchObject({ errno: 0 })
  expect(await cut(friend.session)).toMatchObject({ errno: -1 })
  // The second friend's cut reaches the lowest price of 9.9, which leaves nothing for the third to
  // cut.
  expect((await cut(other.session)).message.afterprice).toBe(9.9)
  expect(await cut(late.session)).toMatchObject({ errno: -1 })
  const shown = async () => (await ask<DealReply>('GET kanjia/activity/detail', { id: dessert.id })).message.activity!
  expect(await shown()).toMatchObject({ take_status: 1, bargain_success: true, member_takeinfo: { status: 2 } })

  const { message: id } = await ask<number>('POST kanjia/order/create', { activityid: dessert.id, ...contact })
  await pay(id)
  // The 9.9 shown above is 990 on the balance.
  expect(member.balance).toBe(50_000 - 990)
  // The price is still the lowest, but an order now exists, so the page stops announcing success.
  expect((await shown()).bargain_success).toBe(false)
  expect(await ask('POST kanjia/order/create', { activityid: dessert.id, ...contact })).toMatchObject({ errno: -1 })
})

it('a voucher is redeemed and rated once; strangers see nothing of it', async () => {
  const { message: id } = await buy(named('转角咖啡'))
  const rate = () => ask('POST gohome/comment/comment', { order_id: id, goods_quality: 5, note: '<b>香</b>' })
  // An unpaid order shows no code, so a made-up one is scanned instead.
  expect(redeem((await orderOf(id)).code || 'none')).toBe('核销码不存在')
  await pay(id)
  // Paid is not enough: the status is 3, and rating needs 5.
  expect(await rate()).toMatchObject({ errno: -1 })
  const { code = '' } = await orderOf(id)
  // The calls run from left to right, so the first redeems the voucher and the second finds it
  // used.
  expect([redeem(code), redeem(code)]).toEqual(['核销成功', '核销码已使用'])
  // The first rating moves the order to 6, and the second is refused for that.
  expect([(await rate()).errno, (await rate()).errno]).toEqual([0, -1])
  expect(await ask('GET gohome/order/detail', { id }, newcomer().session)).toMatchObject({ errno: -1 })
  // Only status 1 can be cancelled, and this order is paid, redeemed and rated.
  expect(await ask('POST gohome/order/cancel', { id })).toMatchObject({ errno: -1 })
})

it('a voucher that nobody has used in time is paid back, once; friends of the same team keep theirs', async () => {
  const tea = named('半糖手作奶茶')
  const friend = newcomer()
  const { message: founded } = await joinTeam(tea, 0)
  await pay(founded)
  const { message: joined } = await joinTeam(tea, founded, friend.session)
  await pay(joined, friend.session)
  const { code = '', status_cn } = await orderOf(joined, friend.session)
  // Thirty days from payment on 1 January, up to the end of that day.
  expect(status_cn).toBe('待使用 · 有效期至1月31日')
  redeem(code)

  // Uses the list, not the detail route, because that would note the code as shown and the voucher
  // would count as used before it could lapse.
  const own = async () => (await ask<{ records: DealOrder[] }>('GET gohome/order/list', { status: -1 })).message.records
  wait(30 * 24 * hour)
  // Day 30 itself still counts, since the voucher is good until the end of it.
  expect(await own()).toMatchObject([{ id: founded, status: 3 }])
  wait(24 * hour)
  expect(await own()).toMatchObject([{ status: 7, status_all: { text: '已过期，已退款' } }])
  // Asks once more to give a second refund the chance to happen; the balance below shows that it
  // does not.
  await own()
  // A redeemed voucher does not lapse, so the friend's stays at 5 and their money stays spent,
  // though both were in one team.
  expect((await orderOf(joined, friend.session)).status).toBe(5)
  expect([member.balance, friend.member.balance]).toEqual([50_000, 50_000 - tea.price])
})
