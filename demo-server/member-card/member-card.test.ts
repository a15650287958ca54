import { expect, it } from 'vitest'
import { call } from '../desk/caller'
import { enrol } from '../people/members'
import { profileOf } from '../base/session'
import { stores } from '../town/town'
import { hasVoucherPack, vouchersOf } from '../wallet/vouchers'
import { cardOf, issueCard, pointsOffersOf } from './cards'

const store = stores[0]!
const [small, large] = pointsOffersOf(store)

function newMember() {
  const member = enrol()
  const session = { istate: profileOf(member).token }
  const exchange = async (id: number) =>
    (await call('POST kabao/index/exchange', { coupon_id: id }, { session })).message
  return { id: member.id, exchange }
}

it('gives a voucher for points while they last, and leaves the voucher pack to be taken', async () => {
  const { id, exchange } = newMember()
  issueCard(id, store.id, small!.points + large!.points - 1)
  expect(await exchange(small!.id)).toMatchObject({ errno: 0 })
  expect(await exchange(large!.id)).toMatchObject({ errno: -1, message: '积分不足' })
  expect(cardOf(id, store.id)!.points).toBe(large!.points - 1)
  expect(vouchersOf(id)).toMatchObject([{ storeId: store.id, off: small!.off }])
  expect(hasVoucherPack(id, store)).toBe(false)
})

it('gives nothing to who has no card, nor for what nobody offers', async () => {
  const { id, exchange } = newMember()
  for (const offerId of [small!.id, store.id * 10 + 9, NaN])
    expect(await exchange(offerId)).toMatchObject({ errno: -1 })
  expect(vouchersOf(id)).toEqual([])
})
