/*
 * Runs top-ups through the same requests the app sends, from submitting and paying to cancelling,
 * with `wait` moving time on between steps. Refusals come back as errno -1 rather than as
 * exceptions, so the tests compare answers.
 */
import { expect, it } from 'vitest'
import type { TopUpOrder } from '../../src/records/top-ups'
import { ask, member, useMember, wait } from '../desk/member.fixture'

useMember()

const submit = (account: string) => ask('POST jianniu/order/submit', { goods_id: 1, option_id: 100, account })
const pay = (id: unknown) => ask('POST system/paycenter/pay', { id, order_type: 'jianniu', pay_type: 'credit' })
const look = async (id: unknown) => (await ask<{ order: TopUpOrder }>('GET jianniu/order/detail', { id })).message.order
const change = (id: unknown, type: string) => ask('POST jianniu/order/status', { id, type })

it('a paid top-up is recharged; one that fails is cancelled, and its money comes back once', async () => {
  const before = member.balance
  // The accounts differ only in their last digit: the one ending in 4 reaches status 3, the one
  // ending in 0 status 4.
  const [good, bad] = [(await submit('13800001234')).message, (await submit('13800001230')).message]
  for (const id of [good, bad]) expect(await pay(id)).toMatchObject({ errno: 0 })
  wait(6)
  expect(await change(good, 'cancel')).toMatchObject({ errno: -1 })
  for (const id of [good, bad]) await change(id, 'recharge_query')
  expect([(await look(good)).status, (await look(bad)).status]).toEqual([3, 4])
  // The second cancel also succeeds but must not pay out again. Both orders were paid and one
  // refunded, so the balance ends exactly one price, 2980 cents, lower.
  for (let tap = 0; tap < 2; tap++) expect(await change(bad, 'cancel')).toMatchObject({ errno: 0 })
  expect(await look(bad)).toMatchObject({ status: 5, refund_status: 1 })
  expect(member.balance).toBe(before - 2980)
  expect(await change(good, 'cancel')).toMatchObject({ errno: -1 })
})

it('nobody pays for a top-up that has lapsed', async () => {
  const { message: id } = await submit('13800001234')
  wait(16 * 60)
  expect(await pay(id)).toMatchObject({ errno: -1 })
  expect((await look(id)).status).toBe(6)
})
