/*
 * Shows the two in-store screens, first with current data and then empty. The empty order screen
 * keeps its columns and clears only their data, while the empty queue screen gets no rows at all.
 */
import { orderNumbersNow } from '../../screens/order-numbers'
import { orderNumbers, queues } from '../../screens/looks'
import { toScreenQueues } from '../../screens/queues'
import { stores } from '../../town/town'
import type { Block } from '../layout'
import { caption } from '../look'

const blocks = (): Block[] => [
  caption('排队叫号屏'),
  { ...queues, data: toScreenQueues(stores[0]!) },
  caption('取餐叫号屏：号码多时自动翻页'),
  { ...orderNumbers, data: orderNumbersNow() },
  caption('还没有人排队，也没有订单'),
  { ...queues, data: [] },
  { ...orderNumbers, data: orderNumbersNow().map((column) => ({ ...column, data: [] })) },
]

export default { title: '门店大屏组件', blocks }
