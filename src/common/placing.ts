import type { Refusal } from '@/controller/funcCommon'
import type { Figure, NavTarget } from '@/records/platform'
import { confirm } from './utils/dialogs'
import { jsUrl } from './utils/navigation'
import { isLost } from './utils/request'

/** How one kind of order is paid once it is placed. */
interface Placing {
  /** By which the cashier knows it, such as "takeout". */
  kind: string
  /**
   * Where customers find their orders of this kind, to look when an answer was lost. Without it they just try again:
   * what nobody has paid costs nothing.
   */
  orders?: NavTarget
  /** The cashier takes the place of this page, unless the customer shall come back to it. */
  opensAbove?: boolean
  /** The order is there: what was typed for it has served. */
  placed?(): void
}

/**
 * Places an order, then opens the cashier.
 *
 *     const placing = usePlacing({ kind: 'recharge', orders: { path: '/pages/member/mine', type: 'switchTab' } })
 *     setData(page, { url, data, ...placing.outcome() })
 *
 * The platform answers with the order's id, bare or in a record.
 */
export function usePlacing({ kind, orders, opensAbove = false, placed }: Placing) {
  let unpaid: Figure | undefined
  const keep = (reply: Figure | { id: Figure }) => {
    unpaid = typeof reply === 'object' ? reply.id : reply
    placed?.()
  }
  function pay(): true {
    const order_id = unpaid
    // Who comes back from a cashier above may want to order something else.
    if (opensAbove) unpaid = undefined
    return jsUrl('/core/pages/public/pay', { order_id, order_type: kind }, opensAbove ? 'navigate' : 'redirect')
  }

  return {
    /**
     * The order is there, but the cashier did not open: tries once more, when the customer submits again or comes
     * back to the page. False while there is no order.
     */
    resume: () => unpaid !== undefined && pay(),
    /** Belongs into the post; `refuse` hears what the platform has against the order, as `fail` does. */
    outcome: (refuse: (why: Refusal) => unknown = () => false) => ({
      mask: '',
      success(reply: Figure | { id: Figure }) {
        keep(reply)
        pay()
      },
      late(reply: Figure | { id: Figure }) {
        keep(reply)
        confirm({
          message: '您的订单已经提交，还没有支付。',
          confirmText: '去支付',
          cancelText: '稍后支付',
          success: () => jsUrl('/core/pages/public/pay', { order_id: unpaid, order_type: kind }),
        })
      },
      fail: (why: Refusal) => (orders && isLost(why) ? askForOrder(orders) : refuse(why)),
    }),
  }
}

/** The order may have been placed, and only the answer was lost. */
export function askForOrder(orders: NavTarget) {
  confirm({
    message: '没有收到回复，订单可能已经提交。请先到订单列表看一看，以免重复下单。',
    confirmText: '查看订单',
    success: () => jsUrl(orders),
  })
}
