/*
 * Runs the card routes as the app would call them, then looks at cards and vouchers directly to
 * see what the calls left behind. The member comes from the fixture and the store is the first of
 * the town.
 */
import { expect, it } from 'vitest'
import type { CardPointsEntry, CardSignUp } from '../../src/records/member-card'
import { ask, member, useMember } from '../desk/member.fixture'
import { orderFor } from '../orders/ready-made'
import { stores } from '../town/town'
import { hasVoucherPack, vouchersOf } from '../wallet/vouchers'
import { cardOf, issueCard, pointsOffersOf } from './cards'

useMember()

const store = stores[0]!
const [small, large] = pointsOffersOf(store)

const exchange = (coupon_id: number) => ask('POST kabao/index/exchange', { coupon_id })

it('gives a voucher for points while they last, and leaves the voucher pack to be taken', async () => {
  // One point short of both offers: 150 + 260 - 1 = 409. The small one leaves 259, which is just
  // too little for the large one at 260.
  issueCard(member.id, store.id, small!.points + large!.points - 1)
  expect(await exchange(small!.id)).toMatchObject({ errno: 0 })
  expect(await exchange(large!.id)).toMatchObject({ errno: -1, message: '积分不足' })
  expect(cardOf(member.id, store.id)!.points).toBe(large!.points - 1)
  expect(vouchersOf(member.id)).toMatchObject([{ storeId: store.id, off: small!.off }])
  expect(hasVoucherPack(member.id, store)).toBe(false)
})

it('gives nothing to who has no card, nor for what nobody offers', async () => {
  // The first offer exists but the member has no card; the second has a valid store and an unused
  // last digit; the third is no number.
  for (const offerId of [small!.id, store.id * 10 + 9, NaN])
    expect(await exchange(offerId)).toMatchObject({ errno: -1 })
  expect(vouchersOf(member.id)).toEqual([])
})

it('is joined with a proved mobile, once; finished orders then earn points', async () => {
  const { message: form } = await ask<CardSignUp>('GET kabao/index/join', { sid: store.id })
  expect(form.member!.mobile_secret).toMatch(/^199\*{4}\d{4}$/)
  const join = (code: string) => ask('POST kabao/index/bind', { sid: store.id, mobile: member.mobile, code })
  // Nobody has asked for a code yet, so even the one that works later is refused.
  expect(await join('666666')).toMatchObject({ errno: -1 })
  await ask('POST system/common/code', { mobile: member.mobile, check_captcha: 0 })
  // With a code sent, a wrong one still fails and doesn't spoil the next try with the right one.
  expect(await join('000000')).toMatchObject({ errno: -1 })
  expect(await join('666666')).toMatchObject({ errno: 0, message: { coupon: { discount: 6 } } })
  // The code is not what fails here: -2 comes from the check for a held card, which runs before
  // the mobile is proved.
  expect(await join('666666')).toMatchObject({ errno: -2 })
  expect(vouchersOf(member.id)).toHaveLength(1)

  const { price } = orderFor({ memberId: member.id, sid: store.id, status: 5 })
  // One point for each full 100 cents, so 2350 would earn 23.
  const points = Math.floor(price.final / 100)
  const { records } = (await ask<{ records: CardPointsEntry[] }>('GET kabao/index/record', { sid: store.id })).message
  // Joining gives no points, so the order's entry stands alone and the balance equals what it
  // earned.
  expect(records).toMatchObject([{ trade_type_cn: '订单赠送', fee: points, amount: points }])
})

it('sends no SMS to strangers who skip the picture code', async () => {
  const wish = { mobile: '13800007777', check_captcha: 0 }
  expect(await ask('POST system/common/code', wish, { istate: '' })).toMatchObject({ errno: -1 })
})
