/*
 * Pins which buttons an errand offers, and in which order, on its card and on its page.
 */
import { expect, it } from 'vitest'
import type { AnyErrand } from '@/records/errand-orders'
import { cardActions, pageActions, shopCardActions, shopPageActions, type ErrandAction } from './errand-actions'

const titles = (actions: ErrandAction[]) => actions.map(({ title }) => title).join(' ')
const operate = { cancel_type: 1 }

// Status and payment may be numbers or strings: the paid errand has "1" for both and gets no
// button, since without cancel_type 1 a customer cannot cancel.
it.each<[string, AnyErrand, string, string]>([
  ['new', { status: 1, is_pay: 0, operate }, '取消订单 立即支付', '立即支付 取消订单'],
  ['paid, and can no longer be cancelled', { status: '1', is_pay: '1' }, '', ''],
  [
    'under way',
    { status: 2, is_pay: 1, operate, refund_status: 0 },
    '取消订单 确认收货 联系骑士',
    '取消订单 确认送达 联系骑士',
  ],
  ['cancelled', { status: 4, is_pay: 1, refund_status: 1 }, '删除订单 再来一单 查看退款', '删除订单 退款详情'],
])('a customer’s errand that is %s', (_, errand, card, page) =>
  expect([titles(cardActions(errand)), titles(pageActions(errand))]).toEqual([card, page]),
)

// Going from delivery_status 1 to 2 takes away cancelling. Calling the rider is offered on the
// page only.
it.each<[string, AnyErrand, string, string]>([
  ['new', { status: 1, is_pay: 0 }, '取消订单 立即支付', '立即支付 取消订单'],
  ['accepted', { status: 2, delivery_status: 1 }, '取消订单 确认送达', '取消订单 确认送达 联系骑士'],
  ['fetched', { status: 2, delivery_status: 2 }, '确认送达', '确认送达 联系骑士'],
  ['done', { status: 3 }, '删除订单 再来一单', '删除订单 再来一单'],
])('a shop’s errand that is %s', (_, errand, card, page) =>
  expect([titles(shopCardActions(errand)), titles(shopPageActions(errand))]).toEqual([card, page]),
)
