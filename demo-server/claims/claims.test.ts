/*
 * Tests claims through the routes and side by side with refunds, watching the member's balance and
 * points. Both tests use an order from a store that covers damage, and the same uploaded photo. No
 * timer settles a claim: `wait` lets the time to decide pass, and the next look at the claim pays
 * it.
 */
import { expect, it } from 'vitest'
import { apply } from '../after-sales/application'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { upload } from '../base/uploads'
import { orderFor } from '../orders/ready-made'
import { moveOn } from '../orders/progress'
import { claim, claimKinds } from './claims'
import { stores } from '../town/town'
import type { ClaimedOrder, SafeBuyClaim } from '../../src/records/claims'

useMember()

const insuring = stores.find(({ terms }) => terms.coversDamage)!
/**
 * The bytes start with the PNG signature. Latin-1 keeps `\x89` as one byte, where UTF-8 would
 * write two and spoil it.
 */
const photo = upload(Buffer.from('\x89PNG\r\n\x1a\n0000000000', 'latin1')) as { filename: string }

it('a covered order that has arrived is claimed for once, and paid once', async () => {
  const order = orderFor({ memberId: member.id, sid: insuring.id, dishes: ['四季果盒'], draft: { elemeOrderId: 1 } })
  const { id } = order
  const form = { order_id: id, cid: 1, note: '汤洒了', username: '小云', mobile: '13800001111' }
  // The second name was never uploaded, and the single thumb expected below shows that it is
  // dropped.
  const thumbs = JSON.stringify([photo, { filename: 'images/foreign.png' }])
  const load = () => ask<{ order: ClaimedOrder }>('GET safeBuy/index/index', { order_id: id, cid: 1 })
  expect(await load()).toMatchObject({ errno: -1, message: '订单送达后才能申请理赔' })

  // Status 5 is the step that `checkClaimable` takes for the arrival.
  moveOn(order, 5)
  expect((await load()).message.order.categorySelected.title).toBe('餐品有异物')
  expect(await ask('POST safeBuy/index/index', { ...form, thumbs: '[]' })).toMatchObject({ message: '请上传照片凭证' })
  expect(await ask('POST safeBuy/index/index', { ...form, thumbs })).toMatchObject({ errno: 0 })
  expect(await load()).toMatchObject({ errno: -2 })

  const before = member.balance
  wait(60)
  // The first look settles the claim and pays it. By the second it has an outcome, so `claimFor`
  // no longer calls `decide`.
  for (let look = 0; look < 2; look++) {
    const { message } = await ask<{ record: SafeBuyClaim }>('GET safeBuy/index/detail', { order_id: id })
    expect(message.record).toMatchObject({ note: '汤洒了', status_all: { text: expect.stringContaining('理赔成功') } })
    expect(message.record.thumbs).toHaveLength(1)
  }
  expect(member.balance).toBeGreaterThan(before)
  expect(member.balance).toBeLessThanOrEqual(before + 2000)
})

it.each(['refund', 'claim'])(
  'refund and claim together give back what the order cost, and take what it had brought; first the %s',
  async (first) => {
    const dishes = ['阳光青提', '巨峰葡萄']
    const order = orderFor({ memberId: member.id, sid: insuring.id, dishes, draft: { elemeOrderId: 1 }, status: 5 })
    const { balance } = member
    expect(member.points).toBeGreaterThan(100)
    const about = { text: '汤洒了', pictures: [photo.filename] }
    const steps = [
      () => apply(order, { goods: order.lines.map((line) => ({ line, num: line.num })), reason: '洒漏', claim: about }),
      () => claim(order, { ...about, kind: claimKinds[0]! }),
    ]
    // `reverse` changes the array in place, which does no harm because `steps` is built anew for
    // each run.
    for (const step of first === 'refund' ? steps : steps.reverse()) {
      step()
      wait(60)
      // Only the side effect counts here: asking for the detail settles a claim that is due.
      await ask('GET safeBuy/index/detail', { order_id: order.id })
    }
    // The claim pays no more than what is left to give back, so refund and claim add up to the
    // final price in either order.
    expect([member.balance - balance, member.points]).toEqual([order.price.final, 100])
  },
)
