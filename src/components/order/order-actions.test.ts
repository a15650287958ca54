/*
 * Pins down which buttons an order gets in which state, and in what sequence. The two tables hand
 * partial orders to cardActions and pageActions and compare the joined titles with one string, so
 * a missing, extra or moved button fails. What a button carries besides its title is checked for
 * payment alone, in the last test.
 */
import { expect, it } from 'vitest'
import type { Order, OrderCard } from '@/records/order'
import { cardActions, pageActions, type OrderAction } from './order-actions'

/**
 * Joining keeps sequence and repeats: a title that is offered twice shows up twice, as 立即支付 does
 * for the order to be paid again.
 */
const titles = (actions: OrderAction[]) => actions.map(({ title }) => title).join(' ')

/**
 * is_comment is preset to 1, which keeps 去评价 out of the cases that are not about rating; a case
 * that wants the button passes 0 over it.
 */
const card = (order: Partial<OrderCard>) => titles(cardActions({ is_comment: 1, ...order } as OrderCard))
// Some figures come as strings, such as status '1' with is_pay '1', and must count like the
// numbers.
it.each<[string, Partial<OrderCard>, string]>([
  ['new', { order_type: 1, status: 1, is_pay: 0 }, '立即支付 取消订单'],
  ['paid', { order_type: 1, status: '1', is_pay: '1' }, '取消订单 催单'],
  ['being made', { order_type: 1, status: 3, is_pay: 1, customer_cancel_status: 0 }, '催单'],
  ['still to be stopped', { order_type: 1, status: 2, is_pay: 1, customer_cancel_status: 1 }, '取消订单 催单'],
  ['on its way', { order_type: 1, status: 4, is_pay: 1 }, '确认送达 催单'],
  ['to be collected', { order_type: 2, status: 2, is_pay: 1 }, '我已提货 催单'],
  ['at a table, paid later', { order_type: 3, status: 2, is_pay: 0, pay_type: 'finishMeal' }, '立即支付 加菜'],
  ['at a table, paid', { order_type: 3, status: 2, is_pay: 1, pay_type: 'finishMeal' }, '催单 加菜'],
  [
    'in a cabinet',
    { status: 5, is_comment: 0, comment_cn: '去评价', yifei: { cupboard: 1, password: '2' } },
    '取餐码 再来一单 去评价',
  ],
  ['done, loosely told', { status: '5', is_pay: '1', yifei: [] as never }, '再来一单'],
  ['closed and paid back', { status: 6, is_pay: 1, is_refund: 1 }, '再来一单 查看退款'],
])('the card of an order that is %s', (_, order, buttons) => expect(card(order)).toBe(buttons))

const page = (order: Partial<Order>) => titles(pageActions({ is_comment: 1, ...order }))
it.each<[string, Partial<Order>, string]>([
  ['new', { order_type: 1, status: 1, is_pay: 0, update_order_info_status: 1 }, '立即支付 修改备注 申请售后'],
  ['on its way', { order_type: 1, status: 4, is_pay: 1 }, '确认送达 催单 申请售后'],
  ['at the door', { order_type: 1, status: 5, is_pay: 1, show_deliveryer_award: 1 }, '打赏骑手 再来一单 申请售后'],
  ['to be paid again', { order_type: 1, status: 1, is_pay: 0, repay: 1 }, '立即支付 立即支付 申请售后'],
  ['closed', { status: 6, is_pay: 0, refund_status: 1 }, '再来一单 退款详情'],
  ['only about after-sales', { status: 8, is_pay: 1 }, '申请售后'],
  [
    'everything at once',
    {
      status: 5,
      is_comment: 0,
      comment_cn: '去评价',
      operate: { update_address_type: 1, delete_type: 1, cancel_type: 0 },
      data: { pindan: 1 },
      refund_status: 1,
      report_perm: 1,
    },
    '再来一单 去评价 修改地址 拼单分账 删除订单 退款详情 申请售后 报备记录',
  ],
])('the page of an order that is %s', (_, order, buttons) => expect(page(order)).toBe(buttons))

it('who pays after the meal is sent to the till, never to the cashier', () => {
  const table = { id: 7, order_type: 3, status: 2, is_pay: 0 }
  expect(pageActions({ ...table, pay_type: 'finishMeal' })[0]).toMatchObject({ notice: expect.any(String) })
  // Without pay_type the same unpaid table order opens the pay page. toMatchObject lets the query
  // carry more than the id.
  expect(pageActions(table)[0]).toMatchObject({ page: '/core/pages/public/pay', query: { order_id: 7 } })
})
