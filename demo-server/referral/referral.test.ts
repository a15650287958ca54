/*
 * Tries the referral rules from the first link to the cash-out, partly by the requests the app
 * makes and partly by direct calls where a test needs a state quickly. Friends come in by
 * `arrive`, orders by `orderFor`, and `wait` moves the clock on. Some things happen only when
 * somebody looks, so a few calls are there for their effect and their answer is dropped.
 * Commission is compared in cents, while requests carry yuan as text.
 */
import { expect, it } from 'vitest'
import type { GlobalConfig } from '../../src/records/platform'
import { settledRefund } from '../after-sales/refunds'
import { now } from '../base/clock'
import { claim, claimKinds, decide } from '../claims/claims'
import { call } from '../desk/caller'
import { untouched } from '../base/desk'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { findOrder, type Order } from '../orders/orders'
import { orderFor } from '../orders/ready-made'
import { settleWhole } from '../pay/payables'
import { findMember, merge } from '../people/members'
import { openBill } from '../store-bills/bills'
import { storeOf } from '../town/town'
import { inviterOf, teamOf } from './invitations'
import { figuresOf, revoke } from './ledger'
import { makePromoter, type Condition, setCondition, type Promoter } from './promoters'
import { bindStore, storePromoterOf } from './store-promoters'

useMember()

/**
 * Goes on counting from test to test, so made-up openids and sessions do not repeat.
 */
let visits = 0

/** Somebody new opens a link, or several, and signs in; answers their id. */
async function arrive(links: string[], openid = `demo-${++visits}`): Promise<string> {
  // A session of its own, so links opened by an earlier guest have no part in this one.
  const guest = { state: `kixsid-friend-${++visits}` }
  // One after the other and before the sign-in: the order decides who is first, and the shared
  // session carries the link over to the account.
  for (const code of links) await call('GET tovmo/home/index/index', { code }, { session: guest })
  const { message } = await call<{ member: { uid: string } }>('POST tovmo/auth/account', { openid }, { session: guest })
  return message.message.member.uid
}

/** An order that has arrived. */
const eat = (memberId: string): Order => findOrder(orderFor({ memberId, status: 5 }).id)!
const available = ({ account }: Promoter) => figuresOf(account).available

it('binds a new customer to the first promoter, and nobody to themselves or in a circle', async () => {
  const [first, second] = [member, enrolTester().member]
  makePromoter(first.id)
  makePromoter(second.id)
  const friend = await arrive([first.id, second.id])
  expect(inviterOf(friend)).toBe(first.id)

  // The same openid signs in twice. The second time it finds its account, and a link opened then
  // no longer binds it.
  const alone = await arrive([], 'demo-alone')
  expect(await arrive([second.id], 'demo-alone')).toBe(alone)
  expect(inviterOf(alone)).toBeUndefined()

  // An account from before, signed in for the first time by a link of somebody it has brought itself.
  Object.assign(first, { openid: 'demo-first' })
  makePromoter(friend)
  // If this link counted, `first` and `friend` would have brought each other.
  await arrive([friend], 'demo-first')
  Object.assign(second, { openid: 'demo-second' })
  // Here the link is the member's own.
  await arrive([second.id], 'demo-second')
  expect([first.id, second.id].map(inviterOf)).toEqual([undefined, undefined])

  // Whoever was invited turns out to be the friend of a friend.
  const grandchild = await arrive([friend])
  // `first` brought `friend`, and `friend` brought `grandchild`. Making the two ends one person
  // would close a circle, so the friend's inviter has to go while the grandchild's stays.
  merge(first, findMember(grandchild)!)
  expect([friend, grandchild].map(inviterOf)).toEqual([undefined, friend])
})

it('names the inviter in every reply, and tells once more who it is only with the link', async () => {
  makePromoter(member.id)
  const guest = { state: 'kixsid-reader' }
  const globalOf = async (data = {}) =>
    (await call('GET tovmo/home/index/index', data, { session: guest })).global as GlobalConfig
  expect(await globalOf({ code: member.id })).toMatchObject({
    invite: { id: member.id },
    spread: { message: { nickname: member.nickname } },
  })
  // The same session without the code: the inviter is remembered, but the introduction is not
  // repeated.
  const later = await globalOf()
  expect([later.invite?.id, later.spread]).toEqual([member.id, undefined])
})

it('gives two promoters their share of an order that has arrived, and takes back what is refunded', async () => {
  // A chain of three: `member` brought the parent, and the parent brought the friend who orders.
  const grandparent = makePromoter(member.id)
  const parentId = await arrive([member.id])
  const parent = makePromoter(parentId)
  const friend = await arrive([parentId])
  expect(teamOf(member.id)).toEqual([[parentId], [friend]])

  const order = findOrder(orderFor({ memberId: friend }).id)!
  expect(available(parent)).toBe(0)
  // Time alone changes nothing. Looking the order up afterwards is what lets it arrive and the
  // shares be counted.
  wait(3600)
  findOrder(order.id)
  const paid = order.price.final
  // Ten percent for the inviter and three for the inviter's own, each rounded down: 2599 cents
  // give 259 and 77.
  const shares = (sum: number) => [Math.floor(sum / 10), Math.floor((sum * 3) / 100)]
  expect([parent, grandparent].map(available)).toEqual(shares(paid))

  // The shares are expected from what is left: with 1000 of 2599 cents refunded, 1599 give 159 and
  // 47.
  settledRefund(order, { fee: 1000, reason: '漏餐', at: now() })
  findOrder(order.id)
  expect([parent, grandparent].map(available)).toEqual(shares(paid - 1000))
  // The rest comes from the insurance.
  claim(order, { kind: claimKinds[0]!, text: '洒了', pictures: [] })
  // After this nothing of the price is left, so both shares have to end at 0 and not below.
  decide(order)
  expect([parent, grandparent].map(available)).toEqual([0, 0])
})

/** A promoter with some commission. */
async function earnSome() {
  const promoter = makePromoter(member.id)
  // The friend has an account before the link is opened but has not signed in yet, so the link can
  // still bind it.
  const { member: friend } = enrolTester({ openid: `demo-buyer-${++visits}` })
  await arrive([member.id], friend.openid)
  // With at least 2500 cents, 1500 or more remain after a first cash-out of 10 yuan, which is
  // enough for a second one.
  while (available(promoter) < 2500) eat(friend.id)
  return promoter
}
const cashOut = (fee: string, channel = 'credit') => ask('POST spread/getCash/application', { status: 1, fee, channel })

it('cashes out what is there, once, and gives back what is revoked', async () => {
  const promoter = await earnSome()
  const { account } = promoter
  const all = available(promoter)
  // Empty, zero, negative, under the least sum, finer than a cent, written with an exponent, and a
  // cent more than there is. The fee is also the message, so a failure tells which one got
  // through.
  for (const fee of ['', '0', '-20', '9.99', '10.001', '1e3', String(all / 100 + 0.01)]) {
    expect((await cashOut(fee)).errno, fee).toBe(-1)
  }
  expect((await cashOut('10', 'bank')).message).toBe('请先设置银行提现账户')

  // Taken out as a number beforehand, because the cash-out changes `member` itself.
  const { balance } = member
  expect((await cashOut('10')).errno).toBe(0)
  expect(member.balance).toBe(balance + 990)

  const rest = String((all - 1000) / 100)
  // Both ask for the whole rest at the same time, as by a double tap. Only one may get it.
  const answers = await Promise.all([cashOut(rest, 'wechat'), cashOut(rest, 'wechat')])
  expect(answers.map(({ errno }) => errno)).toEqual([0, -1])
  expect(figuresOf(account)).toEqual({ total: all, available: 0, applied: all - 1000, paid: 1000 })

  revoke(account, account.cashOuts[0]!)
  // Revoking twice must give back once: with 2600 earned, 1600 are available afterwards, not 3200.
  revoke(account, account.cashOuts[0]!)
  expect(figuresOf(account)).toEqual({ total: all, available: all - 1000, applied: 0, paid: 1000 })

  await cashOut('10', 'wechat')
  // After a day the application counts as paid, so revoking it comes too late and the sum stays
  // out.
  wait(25 * 3600)
  revoke(account, account.cashOuts[0]!)
  expect(figuresOf(account)).toEqual({ total: all, available: all - 2000, applied: 0, paid: 2000 })
  const { message } = await ask<{ records: { fee: string; amount: string }[] }>('GET spread/current/list')
  expect(message.records[0]).toMatchObject({ fee: '-10.00', amount: ((all - 2000) / 100).toFixed(2) })
})

it('keeps a bank account when only the other kind was filled in', async () => {
  // The route takes both kinds as one JSON text in `params`, not as separate fields.
  const save = (params: object) => ask('POST tovmo/member/account', { params: JSON.stringify(params) })
  const nothing = { account: '', realname: '' }
  await save({ bank: { id: '2', title: '', account: '6222', realname: '小满' }, alipay: nothing })
  // The bank comes empty this time and must survive. Its title is expected from the server's own
  // list, by id 2, as the app sent none.
  await save({ bank: { id: '', title: '', ...nothing }, alipay: { account: 'a@b.c', realname: '小满' } })
  expect((await ask('GET tovmo/member/account')).message).toMatchObject({
    bank: { title: '中国工商银行', account: '6222' },
    alipay: { account: 'a@b.c' },
  })
})

const application = { name: '小满', mobile: '13800001111' }

// The number is how many orders it takes before the application is accepted. For the third row,
// five of the dish below have to come to at least 10,000 cents.
it.each<[string, Condition, orders: number]>([
  ['an application', 1, 0],
  ['three orders', 2, 3],
  ['a hundred yuan', 3, 5],
  ['a certain dish', 4, 1],
])('makes promoters by %s, after a review', async (_, condition, orders) => {
  // The condition belongs to the desk and outlasts the test, so the last line puts 1 back.
  setCondition(condition, untouched)
  const apply = () =>
    condition === 1 ? ask('POST spread/register/application', application) : ask('POST spread/register/index')
  // Asks at the centre and at the sign-up. A newcomer gets -1000 and 0, an applicant -1000 and
  // -1001, a promoter 0 and -1000.
  const doors = async () => {
    const pages = ['GET spread/index', 'GET spread/register/index'] as const
    return Promise.all(pages.map(async (page) => (await ask(page)).errno))
  }
  expect(await doors()).toEqual([-1000, 0])
  // Condition 1 needs no orders, so there is no early refusal to look for.
  if (orders) expect((await apply()).message).toBe('还没有达到申请条件')
  for (let count = 0; count < orders; count++) orderFor({ memberId: member.id, dishes: ['红烧牛肉粉'], status: 5 })
  expect((await apply()).errno).toBe(0)
  expect(await doors()).toEqual([-1000, -1001])
  // One second more than the review takes.
  wait(31)
  expect(await doors()).toEqual([0, -1000])
  setCondition(1, untouched)
})

it('asks for a name before the first cash-out', async () => {
  expect((await ask('GET spread/getCash/application')).errno).toBe(-1)
  await ask('POST tovmo/member/profile/edit', { type: 'username', realname: '小满' }, session)
  // The member is still no promoter: the name alone opens the form.
  expect((await ask('GET spread/getCash/application')).errno).toBe(0)
})

it('gives store promoters a share of what their stores sell from then on', async () => {
  const { member: buyer } = enrolTester()
  const store = storeOf(42)!
  // Ordered before the store is in the member's care, so it must not show in the sum below.
  orderFor({ memberId: buyer.id, sid: 42, hoursAgo: 1, status: 5 })
  bindStore(member.id, { store })
  const order = findOrder(orderFor({ memberId: buyer.id, sid: 42, status: 5 }).id)!
  const bill = openBill(buyer.id, store, { total: 10_000, excluded: 10_000, couponId: 0 })
  settleWhole('paybill', String(bill.id), { way: 'wechat', memberId: buyer.id })
  // Five percent of the order and one of the bill, each rounded down by itself: 2599 and 10,000
  // cents give 129 + 100.
  const due = Math.floor(order.price.final / 20) + Math.floor(bill.price.final / 100)
  const look = () => figuresOf(storePromoterOf(member.id).account).total
  // Each look goes through the bills again, and the second must not count them twice.
  expect([look(), look()]).toEqual([due, due])
})
