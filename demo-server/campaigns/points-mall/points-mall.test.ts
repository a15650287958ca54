/*
 * Runs the points mall from order to handover through its routes, with one member whose points and
 * balance are checked after the steps. The first test follows goods that cost points and money
 * through cancelling, paying and collecting; the second covers gifts that are credited at once and
 * the reasons for a blocked button. The expected balances start from 50,000 cents in both.
 */
import { expect, it } from 'vitest'
import type { PointsGoods, PointsMall, PointsOrder } from '../../../src/records/points-mall'
import { ask, member, useMember } from '../../desk/member.fixture'
import { redPacketsOf } from '../../wallet/red-packets'
import { handOver } from './exchanges'
import { mallGoods } from './goods'

useMember()

const idOf = (title: string) => mallGoods.find((goods) => goods.title === title)!.id
const contact = { username: '小满', mobile: '13800001234', address: '' }
/**
 * Passing data replaces the contact altogether, so {} orders without one. No use_credit1 is sent,
 * which lets the route take the present price.
 */
const order = (title: string, data: object = contact) =>
  ask<{ order_id: number; redirect: string }>('POST creditshop/order/submit', { goods_id: idOf(title), ...data })
const look = async (order_id: number) => (await ask<PointsOrder>('GET creditshop/order/detail', { order_id })).message
const cancel = (order_id: number) => ask('POST creditshop/order/cancel', { order_id })
const pay = (id: number) => ask('POST system/paycenter/pay', { id, order_type: 'creditshop', pay_type: 'credit' })

it('gives the points back once when an order is cancelled before its money came', async () => {
  member.points = 700
  const { order_id, redirect } = (await order('晴雨两用伞')).message
  // The umbrella takes 600 of the 700 points at once, although its 990 cents are still due.
  expect([redirect, member.points]).toEqual(['pay', 100])
  expect(await order('晴雨两用伞')).toMatchObject({ errno: -1 })
  // The second tap must succeed too, yet leave the points at 700 and not 1300.
  for (let tap = 0; tap < 2; tap++) expect(await cancel(order_id)).toMatchObject({ errno: 0 })
  expect(member.points).toBe(700)
  expect(await pay(order_id)).toMatchObject({ errno: -1 })

  const again = (await order('晴雨两用伞')).message.order_id
  expect(await pay(again)).toMatchObject({ errno: 0 })
  // Once the money has come, cancelling is refused.
  expect(await cancel(again)).toMatchObject({ errno: -1 })
  expect(await look(again)).toMatchObject({ is_pay: 1, status: 1 })
  handOver((await look(again)).code)
  expect(await look(again)).toMatchObject({ status: 2 })
  expect([member.points, member.balance]).toEqual([100, 50_000 - 990])
})

it('credits money and red packets at once, and says what keeps a member from more', async () => {
  member.points = 560
  for (let time = 0; time < 2; time++) expect((await order('2元余额', {})).message.redirect).toBe('')
  // Two exchanges at 180 points leave 200 of 560 and add 2 × 200 cents.
  expect([member.balance, member.points]).toEqual([50_400, 200])
  await order('5元外卖红包', {})
  expect(redPacketsOf(member.id)).toMatchObject([{ off: 500, source: '积分商城' }])

  const goods = (await ask<PointsMall>('GET creditshop/index', { psize: 50 })).message.goods!
  const stateOf = (title: string): Partial<PointsGoods> => goods.find((row) => row.title === title)!
  // The limit of two is used up here. The red packet is blocked for another reason: the last one
  // took the remaining 200 points.
  expect(stateOf('2元余额')).toMatchObject({ can: 0, btn_text: '每人限兑2次' })
  expect(stateOf('5元外卖红包')).toMatchObject({ can: 0, btn_text: '积分不足' })
  expect(stateOf('桌面小台灯')).toMatchObject({ status: 0, btn_text: '已兑完' })
  expect(await ask('GET creditshop/order/create', { goods_id: idOf('桌面小台灯') })).toMatchObject({ errno: -10 })
})
