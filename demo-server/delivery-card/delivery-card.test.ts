/*
 * Checks the delivery card from purchase to effect: what it takes off orders, and how one card
 * follows another. Cards are bought through the platform's routes, while orders are made directly.
 * The clock moves only through wait, so the dates follow from the fixed morning of 1 January 2027.
 */
import { expect, it } from 'vitest'
import type { DeliveryCardPage, DeliveryCardSetmeal } from '../../src/records/delivery-card'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { closeOrder } from '../orders/close'
import { orderFor } from '../orders/ready-made'
import { settleWhole } from '../pay/payables'
import { stores } from '../town/town'
import { cardReduction } from './cards'

useMember()

const buy = async (setmeal_id: number) => {
  // Ordering only returns an id; the card begins to count once that order is settled.
  const { message: id } = await ask<number>('POST deliveryCard/apply/pay1', { setmeal_id })
  settleWhole('deliveryCard', String(id), { way: 'credit', memberId: member.id })
}
const order = (sid: number) => orderFor({ memberId: member.id, sid })
const offOn = ({ price }: ReturnType<typeof order>) =>
  price.reductions.find(({ type }) => type === cardReduction)?.off ?? 0

it('takes off what its package says: so much, so often a day, and only where the platform delivers', async () => {
  expect(offOn(order(1))).toBe(0)
  await buy(1)
  const own = stores.find(
    ({ deliversItself, areaId, offersDelivery }) => deliversItself && areaId === 1 && offersDelivery,
  )!
  expect(offOn(order(own.id))).toBe(0)
  // These use up both orders of the day. The first fee is below the limit of 500 cents and goes
  // entirely, the second is cut by just 500.
  const [near, dear] = [order(1), order(49)]
  expect([near, dear].map(offOn)).toEqual([300, 500])
  expect(dear.price.delivery.fee).toBeGreaterThan(500)
  expect(offOn(order(1))).toBe(0)
  // A closed order no longer counts as a use, so the next one gets its reduction again.
  closeOrder(near, '不想要了')
  expect(offOn(order(1))).toBe(300)
  wait(86_400)
  expect(offOn(order(1))).toBe(300)
  // Together with the day before, eight days have passed, one more than the card lasts.
  wait(7 * 86_400)
  expect(offOn(order(1))).toBe(0)
})

it('begins after the one that is running', async () => {
  await buy(1)
  const { message: cards } = await ask<DeliveryCardSetmeal[]>('GET deliveryCard/apply/index')
  // The week ends on 8 January, and 31 days from there lead to 8 February.
  expect(cards[1]).toMatchObject({ starttime: '2027-01-08', endtime: '2027-02-08' })
  await buy(3)
  // Until then the terms of the first one hold.
  const card = async () => (await ask<DeliveryCardPage>('GET deliveryCard/index')).message
  expect((await card()).member.free_limit_cn).toContain('2单')
  wait(8 * 86_400)
  expect((await card()).member.free_limit_cn).toContain('不限次')
  // This is day 68, long after the second card's end on 8 February, yet the page still names it as
  // the last.
  wait(60 * 86_400)
  expect(await card()).toMatchObject({ deliveryCard_setmeal_ok: 0, member: { setmeal_id: 3 } })
})
