/*
 * Checks what members gain together or by ordering: invitations, packets handed out from an order,
 * rows of ordering days, and shared orders. Requests go out as the shared `member` unless a third
 * argument to `ask` says otherwise: `istate` carries the token of someone signed in, `state` marks
 * a visitor's phone. Some steps bypass the routes and change orders or the clock directly, so the
 * order of steps within a test matters.
 */
import { expect, it } from 'vitest'
import type { ClaimedInvitation, InvitedFriend } from '../../src/records/invitations'
import type { MenuReply } from '../../src/records/menu'
import type { OrderStreak } from '../../src/records/order-streak'
import type { SharedOrder } from '../../src/records/shared-orders'
import type { SuperRedpacketGrant } from '../../src/records/shared-packets'
import { profileOf } from '../people/session'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { enrolTester, newNumber } from '../desk/tester'
import { findOrder } from '../orders/orders'
import { moveOn } from '../orders/progress'
import { orderFor } from '../orders/ready-made'
import { enrol } from '../people/members'
import { reviewOrder } from '../reviews/own-reviews'
import { isSpendable, redPacketsOf } from '../wallet/red-packets'
import { share } from './shared-orders/shared-orders'
import { linkCodeOf } from './shared-packets/shared-packets'

useMember()

/**
 * A different name makes a different phone, so visitors in these tests do not share what is kept
 * for one.
 */
const guest = (name: string) => ({ state: `kixsid-${name}` })

/** Reads the picture, and gets the code that every SMS of the demo says. */
async function claim(mobile: string, u: string | number, as: Record<string, string>) {
  // The same `as` goes with the three requests, since the picture, the SMS and the invitation
  // belong to one visitor.
  const { message } = await ask<{ captcha: string }>('GET shareRedpacket/share/captcha', {}, as as never)
  // The picture comes as encoded markup with its digits as text, so `>4<` and `>7<` are read as
  // 47.
  const captcha = [...decodeURIComponent(message.captcha).matchAll(/>(\d)</g)].map(([, digit]) => digit).join('')
  expect(await ask('POST system/common/code', { mobile, captcha }, as as never)).toMatchObject({ errno: 0 })
  const form = { mobile, captcha, code: '666666', uid: u }
  return ask<number | string>('POST shareRedpacket/share/invite', form, as as never)
}

it('gives a new friend a red packet for the first order, and the inviter one when it is done', async () => {
  const invited = async () =>
    (await ask<{ redPacket_num: number; invited_info: InvitedFriend[] }>('GET shareRedpacket/index/invite')).message
  const [mobile, phone] = [newNumber(), guest('friend')]
  // On success the message is the number under which the claimed invitation is looked up below.
  const { errno, message: uid } = await claim(mobile, member.id, phone)
  expect(errno).toBe(0)

  const success = (as: object) => ask<ClaimedInvitation>('GET shareRedpacket/share/success', { uid }, as as never)
  expect((await success(phone)).message.record).toMatchObject({ follow_redpacket_discount: 10 })
  // The right number is not enough: a phone other than the one that claimed it is turned away.
  expect(await success(guest('nosy'))).toMatchObject({ errno: -1 })
  expect(await ask('GET shareRedpacket/share/invite', { u: member.id }, phone as never)).toMatchObject({ errno: -1000 })

  // The invitation was claimed for a mobile number only; enrolling with that number puts the
  // packet into the new member's wallet.
  const { member: friend } = enrolTester({ mobile })
  const [packet] = redPacketsOf(friend.id)
  expect(isSpendable(packet!)).toBe(true)
  // After this first order the packet can no longer be spent, and the inviter still has nothing.
  const order = orderFor({ memberId: friend.id, draft: { redpacket_id: 0 } })
  expect(isSpendable(packet!)).toBe(false)
  expect(await invited()).toMatchObject({ redPacket_num: 0, invited_info: [{ status: 0 }] })
  moveOn(order, 5)
  // Looking twice shows that the inviter's reward is not given again with each look; the wallet
  // ends up with exactly one spendable packet.
  for (let look = 0; look < 2; look++) {
    expect(await invited()).toMatchObject({ redPacket_num: 5, invited_info: [{ status: 1, nickname: '试用员' }] })
  }
  expect(redPacketsOf(member.id).filter(isSpendable)).toHaveLength(1)
})

it('invites neither oneself nor who has ordered or been invited before; a link may name nobody', async () => {
  wait(120)
  // Inviting oneself has its own code, -1001; someone who has ordered or was invited before gets
  // -1000.
  expect(await claim(member.mobile, member.id, guest('self'))).toMatchObject({ errno: -1001 })
  const { member: regular } = enrolTester()
  orderFor({ memberId: regular.id })
  expect(await claim(regular.mobile, member.id, guest('regular'))).toMatchObject({ errno: -1000 })
  const mobile = newNumber()
  // This link names no member, and the claim still succeeds.
  expect(await claim(mobile, 'vozovu', guest('one'))).toMatchObject({ errno: 0 })
  wait(120)
  // Refused because of the number, as the phone is a new one: the claim without an inviter counts
  // as an invitation too.
  expect(await claim(mobile, member.id, guest('two'))).toMatchObject({ errno: -1000 })
})

it('hands the packets of an order out, one hand for each person, until none are left', async () => {
  const order = orderFor({ memberId: member.id, status: 5 })
  // Lifts the price to at least 5000 and leaves a higher one alone: 1200 becomes 6200. It changes
  // the order itself, before the first hand is dealt.
  while (order.price.final < 5000) order.price.final += 5000
  const load = { order_id: linkCodeOf(order) }
  const grant = async (as: object) =>
    (await ask<SuperRedpacketGrant>('GET superRedpacket/share/grant', load, as as never)).message
  const { member: friend, profile } = enrolTester()
  const asFriend = { istate: profile.token }
  // The order's own number leads nobody there.
  expect(await ask('GET superRedpacket/share/grant', { order_id: order.id })).toMatchObject({ errno: -1 })
  // Someone signed in gets -1000 here, where a visitor gets 0 further down and can type a number.
  expect(await ask('GET superRedpacket/share/index', load, asFriend as never)).toMatchObject({ errno: -1000 })
  expect(await grant(asFriend)).toMatchObject({ get_status: 1, is_get: 0 })
  // Counted after the first grant, so that neither the second one nor the typed number may add a
  // packet.
  const held = redPacketsOf(friend.id).length
  expect(await grant(asFriend)).toMatchObject({ get_status: 0, is_get: 1 })

  // The same person on another phone, without signing in.
  const phone = guest('typed')
  expect(await ask('GET superRedpacket/share/index', load, phone as never)).toMatchObject({ errno: 0 })
  // Ties the typed number to this phone, so the next grant sees the friend who has already had a
  // hand.
  await ask('POST superRedpacket/share/index', { ...load, mobile: friend.mobile }, phone as never)
  const answer = await grant(phone)
  // Anybody can type a number, so the answer gives away neither the nickname nor the number that
  // belongs to it.
  expect(answer).toMatchObject({ is_get: 1, member: { nickname: '' } })
  expect(JSON.stringify(answer)).not.toContain(friend.mobile)
  expect(redPacketsOf(friend.id)).toHaveLength(held)

  // With the friend's hand these four make five, which is what the order has to give; the sixth
  // person gets no packets but still sees the five takers.
  for (let taker = 0; taker < 4; taker++) await grant({ istate: profileOf(enrol()).token })
  const late = await grant({ istate: profileOf(enrol()).token })
  expect([late.get_status, late.redpackets, late.rankings?.length]).toEqual([0, [], 5])
  // Eight days later the activity reports status 2, also to someone who took part.
  wait(8 * 24 * 3600)
  expect((await grant(asFriend)).activity?.status).toBe(2)
})

it('counts ordering days over the end of a month; a missed day begins the row anew, and a step is claimed once', async () => {
  const load = async () => (await ask<OrderStreak>('GET ordergrant/index')).message
  const claimStep = (type: number, days: number) => ask('POST ordergrant/index/get', { type, days })
  const day = 24 * 3600
  wait(29 * day)
  // Waits only between the orders, so the clock stays on the day of the third one and the row
  // still counts 3.
  for (let days = 0; days < 3; days++) {
    orderFor({ memberId: member.id })
    if (days < 2) wait(day)
  }
  expect((await load()).order_days_amount).toEqual({ continuous: 3, sum: 3 })
  expect(await claimStep(1, 4)).toMatchObject({ errno: -1 })
  const points = member.points
  // Both taps succeed, yet the 20 points are added once.
  for (let tap = 0; tap < 2; tap++) expect(await claimStep(1, 2)).toMatchObject({ errno: 0 })
  expect(member.points).toBe(points + 20)

  const { calendar } = await load()
  const tomorrow = calendar.flat().find(({ days }) => days === 2)!
  expect(tomorrow.grant).toBe(50)
  // The grant that is sent along comes back in the text.
  const about = await ask('GET ordergrant/index/next', { difference: 1, grant: 50 })
  expect(about.message).toContain('50积分')

  // A day without an order has passed. Unlike signing in, opening the page does not start a new
  // row, so it stands at 0 while the total stays 3.
  wait(2 * day)
  const { order_days_amount, continuous_get } = await load()
  expect(order_days_amount).toEqual({ continuous: 0, sum: 3 })
  // A step once claimed stays claimed after its row is broken.
  expect(continuous_get).toEqual({ 2: { days: 2 } })
})

it('shows only orders that were shared; everybody can order the same', async () => {
  const rows = (await ask<{ records: SharedOrder[] }>('GET ordergrant/share/index')).message.records
  expect(rows.length).toBeGreaterThan(0)
  // The empty third argument asks as nobody in particular: shared orders are open to people who
  // are not signed in.
  expect(await ask('GET ordergrant/share/detail', { id: rows[0]!.id }, {} as never)).toMatchObject({ errno: 0 })
  const own = orderFor({ memberId: member.id, status: 5 })
  reviewOrder(own, {})
  // A review alone does not make an order a shared one.
  expect(await ask('GET ordergrant/share/detail', { id: own.id }, {} as never)).toMatchObject({ errno: -1 })
  // Told to friends alone: its dishes are not for who counts up to it.
  share(own)

  // Opens the store's menu with an order's number and returns how many dishes that puts into the
  // cart. A guest for each order keeps the carts apart.
  const cartWith = async (orderId: number | string) => {
    const data = { sid: findOrder(orderId)!.store.id, order_id: orderId }
    const as = guest(`cart ${orderId}`)
    return Number(
      (await ask<MenuReply>('GET tovmo/store/goods/index', data, as as never)).message.cart.message.cart.num,
    )
  }
  // `oid` is the number of the order, while the detail above goes by the row's own `id`.
  expect(await cartWith(rows[0]!.oid)).toBeGreaterThan(0)
  expect(await cartWith(own.id)).toBe(0)
})
