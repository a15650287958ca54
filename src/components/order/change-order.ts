import { confirm, jspost, jsUrl, toast } from '@/common/utils/util'
import type { Figure } from '@/records/platform'
import type { OrderAction } from './order-actions'

/** What the platform does with an order when the customer says so, and what they are asked before. */
const changes = {
  cancel: { url: 'tovmo/order/index/cancel', tip: '确定取消订单吗?' },
  end_1: { url: 'tovmo/order/index/end', tip: '确定收到该商家的外卖?' },
  end_2: { url: 'tovmo/order/index/end', tip: '确定商品已自提吗?' },
  remind: { url: 'tovmo/order/index/remind', tip: undefined },
  fan2_qrcode: { url: 'tovmo/order/index/fan2_qrcode', tip: '确定获取取餐码吗' },
  delete: { url: 'tovmo/order/index/delete', tip: '确订删除该订单吗?' },
} as const

export type OrderChange = keyof typeof changes

interface ChangeWish {
  order: { id?: Figure }
  type: OrderChange
  /** The order has changed, and the customer stays on this page. */
  success?(): void
}

/** Asks, posts, says how it went and leads on: who has received an order rates it, who has deleted one sees the others. */
export function changeOrderStatus({ order: { id = 0 }, type, success }: ChangeWish) {
  const { url, tip } = changes[type]
  jspost({
    url,
    data: { id },
    confirm: tip,
    success(text) {
      if (type === 'delete') return toast(text, { path: '/pages/order/index', type: 'return' })
      toast(text)
      if (type === 'end_1' || type === 'end_2') jsUrl('/core/pages/order/comment', { id })
      else success?.()
    },
  })
}

/** What a tap on one of an order's buttons does. */
export function runOrderAction(
  { notice, page, query, change }: OrderAction<OrderChange>,
  order: ChangeWish['order'],
  success?: () => void,
) {
  if (notice) confirm({ message: notice, showCancel: false })
  else if (page) jsUrl(page, query)
  else if (change) changeOrderStatus({ order, type: change, success })
}
