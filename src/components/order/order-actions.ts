/*
 * Works out which buttons an order shows, from its state alone and without side effects.
 * cardActions and pageActions each put together a list of offers, pairs of a condition and an
 * action, partly from the shared groups for payment, progress and afterwards, and offered keeps
 * those whose condition holds. The sequence of the offers is the sequence of the buttons. Action
 * objects are built even when their condition fails, so building one must not throw on missing
 * data. runOrderAction in change-order.ts later carries out the action that was tapped.
 */
import { isFilled, isOn, num, same } from '@/common/utils/values'
import type { Order, OrderCard } from '@/records/order'
import type { Query } from '@/records/platform'
import type { OrderChange } from './change-order'

/** What a button of an order does: it has the platform change the order, opens a page, or just says something. */
export interface OrderAction<Change extends string = string> {
  title: string
  /** What most customers want now. */
  isMain?: boolean
  /**
   * Comes last in runOrderAction: it is posted when the action has neither notice nor page.
   */
  change?: Change
  page?: string
  query?: Query
  /**
   * Wins over page and change: the tap then shows this text and does nothing else.
   */
  notice?: string
}

/** The actions that the state of an order allows. */
export const offered = <Action extends OrderAction>(offers: [isOffered: boolean, action: Action][]): Action[] =>
  offers.filter(([isOffered]) => isOffered).map(([, action]) => action)

/**
 * Narrows change to the keys of the table in change-order.ts, so a change without an url there
 * does not compile.
 */
type StoreAction = OrderAction<OrderChange>
type Offer = [isOffered: boolean, action: StoreAction]

/** What a card in a list and the order's own page both know. */
type Known = Partial<
  Pick<Order, 'id' | 'sid' | 'order_type' | 'status' | 'is_pay' | 'pay_type' | 'table_id' | 'is_comment' | 'comment_cn'>
>

const isDelivery = ({ order_type }: Known) => same(order_type, 1)
const isPickup = ({ order_type }: Known) => same(order_type, 2)
const isAtTable = ({ order_type }: Known) => same(order_type, 3)
/**
 * Tells how the order is paid, not whether: it stays true once the meal has been paid for.
 */
const isPaidAtTill = (order: Known) => isAtTable(order) && order.pay_type === 'finishMeal'
const isPaid = ({ is_pay }: Known) => same(is_pay, 1)
/**
 * The status counts too: a closed order with status 6 and is_pay 0 gets no pay button.
 */
const isUnpaid = ({ is_pay, status }: Known) => same(is_pay, 0) && num(status) < 5
/**
 * Status 1 is not in progress yet, which is why the reminder in progress names it separately.
 */
const isInProgress = ({ status }: Known) => [2, 3, 4].includes(num(status))

/**
 * Offered by payment while the order is unpaid and by progress once it is paid. The two conditions
 * exclude each other, so the button appears once at most.
 */
const addDishes = ({ id, sid, table_id }: Known): StoreAction => ({
  title: '加菜',
  page: '/tangshi/pages/table/goods',
  query: { order_id: id, table_id, sid },
})

/**
 * An order paid at the till gets a notice in place of a page, so that runOrderAction has nowhere
 * to lead the customer online.
 */
const payment = (order: Known): Offer[] => [
  [
    isUnpaid(order),
    {
      title: '立即支付',
      isMain: true,
      ...(isPaidAtTill(order)
        ? { notice: '您的支付方式为餐后支付，请到商家收银台付款' }
        : { page: '/core/pages/public/pay', query: { order_id: order.id, order_type: 'takeout' } }),
    },
  ],
  [isUnpaid(order) && isAtTable(order), addDishes(order)],
]

/**
 * A delivery can be confirmed at status 4 alone, a pickup from 2 to 4. Once paid, a table order
 * can still get more dishes if its pay_type is finishMeal; before payment any table order can.
 */
const progress = (order: Known): Offer[] => [
  [isDelivery(order) && same(order.status, 4), { title: '确认送达', change: 'end_1' }],
  [isPickup(order) && isInProgress(order), { title: '我已提货', change: 'end_2' }],
  [isPaid(order) && (same(order.status, 1) || isInProgress(order)), { title: '催单', change: 'remind' }],
  [isPaid(order) && isPaidAtTill(order) && isInProgress(order), addDishes(order)],
]

/**
 * Status 6 brings ordering again but no rating, which needs status 5 and is_comment 0.
 */
const afterwards = ({ id, sid, status, is_comment, comment_cn }: Known): Offer[] => [
  [
    same(status, 5) || same(status, 6),
    { title: '再来一单', isMain: true, page: '/core/pages/store/goods', query: { sid, order_id: id } },
  ],
  [
    same(status, 5) && same(is_comment, 0),
    { title: comment_cn || '去评价', page: '/core/pages/order/comment', query: { id } },
  ],
]

/** The buttons of an order's card in a list. */
export function cardActions(order: OrderCard): StoreAction[] {
  const { id, status, yifei } = order
  // At status 1 an order can be cancelled whether paid or not; from 2 to 4 customer_cancel_status
  // has to be 1. A paid order at status 3 with customer_cancel_status 0 is left with the reminder.
  return offered([
    ...payment(order),
    [
      same(status, 1) || (isInProgress(order) && same(order.customer_cancel_status, 1)),
      { title: '取消订单', change: 'cancel' },
    ],
    ...progress(order),
    [
      same(status, 5) && isFilled(yifei),
      { title: '取餐码', notice: `柜子号：${yifei?.cupboard}, 密码：${yifei?.password}` },
    ],
    ...afterwards(order),
    [same(order.is_refund, 1), { title: '查看退款', page: '/core/pages/order/detail', query: { id } }],
  ])
}

/** The buttons of the order's own page. */
export function pageActions(order: Partial<Order>): StoreAction[] {
  const { id, status, operate, data } = order
  // One object shared by several of the actions below: changing it for one would change it for the
  // others.
  const query = { id }
  // The repay offer is independent of the one in payment: status 1 with is_pay 0 and repay 1 gives
  // two pay buttons, of which the later one sends repay: 1 along.
  return offered([
    ...payment(order),
    [
      isUnpaid(order) && isDelivery(order) && same(order.update_order_info_status, 1),
      { title: '修改备注', page: '/core/pages/order/op', query },
    ],
    ...progress(order),
    [
      same(status, 5) && isDelivery(order) && isOn(order.show_deliveryer_award),
      { title: '打赏骑手', page: '/core/pages/order/award', query },
    ],
    ...afterwards(order),
    [
      same(order.repay, 1) && num(status) < 6,
      {
        title: '立即支付',
        isMain: true,
        page: '/core/pages/public/pay',
        query: { order_id: id, order_type: 'takeout', repay: 1 },
      },
    ],
    [same(operate?.update_address_type, 1), { title: '修改地址', page: '/core/pages/order/address', query }],
    [isFilled(data?.pindan), { title: '拼单分账', page: '/core/pages/order/pindanbill', query }],
    [same(operate?.delete_type, 1), { title: '删除订单', isMain: true, change: 'delete' }],
    [num(order.refund_status) > 0, { title: '退款详情', page: '/core/pages/order/refund', query }],
    [num(status) < 6 || same(status, 8), { title: '申请售后', isMain: true, page: '/core/pages/order/service', query }],
    [same(order.report_perm, 1), { title: '报备记录', page: '/core/pages/report/index', query: { order_id: id } }],
  ])
}
