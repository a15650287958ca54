/*
 * Checks that the delete route refuses an account while something paid for is still in progress,
 * and accepts it later. Each entry of `waits` puts the member into one such state, and the one
 * parameterised test runs over their names: it sets up the state, sees the refusal, moves the
 * clock on and sees the deletion go through.
 */
import { expect, it } from 'vitest'
import { apply } from '../../after-sales/application'
import { claim, claimKinds } from '../../claims/claims'
import { deals } from '../../deals/deals'
import { keepDealOrder } from '../../deals/order-book'
import { ask, member, useMember, wait } from '../../desk/member.fixture'
import { errandFor } from '../../errands/ready-made'
import { now } from '../../base/clock'
import { orderFor } from '../../orders/ready-made'
import { orderTopUp } from '../../top-ups/orders'
import { topUpGoods } from '../../top-ups/goods'
import { settleWhole } from '../../pay/payables'

useMember()

const text = '少了一份'
const waits: Record<string, (memberId: string) => unknown> = {
  'an errand': (memberId) => errandFor({ memberId }),
  'a refund'(memberId) {
    const order = orderFor({ memberId, status: 5 })
    apply(order, { goods: [{ line: order.lines[0]!, num: 1 }], reason: text, claim: { text, pictures: [] } })
  },
  'a claim'(memberId) {
    const order = orderFor({ memberId, status: 5 })
    claim(order, { kind: claimKinds[0]!, text, pictures: [] })
  },
  'a team'(memberId) {
    const deal = deals.find(({ teamSize }) => teamSize)!
    const contact = { username: '', mobile: '' }
    const payment = { way: 'credit', at: now() }
    keepDealOrder({ memberId, deal, num: 1, fee: deal.price, contact, note: '', payment, teamId: -1 })
  },
  'a top-up'(memberId) {
    const { id } = orderTopUp(memberId, topUpGoods[0]!, topUpGoods[0]!.options[0]!.sizes[0]!.id, '13800001234')
    // Ordering alone leaves the top-up unpaid; settling it makes it something that was paid for.
    settleWhole('jianniu', String(id), { way: 'wechat', memberId })
  },
}

it.each(Object.keys(waits))('an account is not deleted while %s is under way that was paid for', async (what) => {
  waits[what]!(member.id)
  const leave = () => ask('POST tovmo/member/profile/delete')
  expect(await leave()).toMatchObject({ errno: -1, message: expect.stringContaining('未完成') })
  wait(2 * 24 * 3600)
  // Nothing was finished or cancelled by hand in between, so two days going by must be enough to
  // end each of these waits.
  expect(await leave()).toMatchObject({ errno: 0 })
})
