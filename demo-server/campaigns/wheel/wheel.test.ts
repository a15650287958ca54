/*
 * Plays the wheel through its routes as the fixture's member, planning the cell before each draw
 * so that chance decides nothing. One test follows points, prizes and the daily limit, the other
 * the single draw that an order brings. The steps of a test build on each other, because points,
 * records and the clock carry over.
 */
import { expect, it } from 'vitest'
import type { WheelActivity, WheelDraw, WheelRecord } from '../../../src/records/wheel'
import { untouched } from '../../base/desk'
import { ask, member, useMember, wait } from '../../desk/member.fixture'
import { findOrder } from '../../orders/orders'
import { orderFor } from '../../orders/ready-made'
import { redPacketsOf } from '../../wallet/red-packets'
import { drawsADay, orderWithDraw, planCell } from './wheel'

useMember()

/**
 * The plan must come first, as a draw that goes through uses it up.
 */
function draw(cell: number, order_id = 0) {
  planCell(untouched, cell)
  return ask<WheelDraw>('POST wheel/activity/home', { id: 1, order_id })
}
const records = async (status = -1) =>
  (await ask<{ records: WheelRecord[] }>('GET wheel/activity/record', { status })).message.records

it('takes the points for each draw, and gives what was won once', async () => {
  expect((await draw(7)).message).toMatchObject({ luckyNum: 7 })
  expect(member.points).toBe(100 - 10 + 100)
  await draw(1)
  expect(redPacketsOf(member.id).map(({ off }) => off)).toEqual([800, 600, 400])
  await draw(2)
  // The newest comes first: the blank on cell 2, then the red packets and the points, which count
  // as collected at once.
  expect(await records()).toMatchObject([{ id: expect.any(Number) }, { status: 1 }, { status: 1 }])
  expect((await records())[0]).not.toHaveProperty('award_type')

  expect(await draw(4)).toMatchObject({ errno: -1 })
  wait(24 * 60 * 60)
  member.points = 9
  expect(await draw(4)).toMatchObject({ errno: -1, message: '积分不足' })
  member.points = 10
  await draw(4)
  const [gift] = await records(0)
  expect(gift).toMatchObject({ award_type: { name: 'gift' }, status: 0 })
  expect(await ask('POST wheel/activity/status', { id: gift!.id })).toMatchObject({ errno: 0 })
  expect(await records(0)).toEqual([])
  expect(drawsADay).toBe(3)
})

it('an order that is large enough brings one draw to who has paid it', async () => {
  const { id } = orderFor({ memberId: member.id })
  expect(await draw(2, id)).toMatchObject({ errno: -1 })
  // Exactly the least amount that counts, because the order's price is compared with >=.
  findOrder(id)!.price.final = orderWithDraw
  const { message } = await ask<{ wheelData: WheelActivity }>('GET wheel/activity/home', { id: 1, order_id: id })
  expect(message.wheelData.params).toMatchObject({ consume: 0, per_day: 1 })
  const before = member.points
  expect(await draw(2, id)).toMatchObject({ errno: 0 })
  expect(await draw(2, id)).toMatchObject({ errno: -1 })
  expect(member.points).toBe(before)
})
