import { orderNumbersNow } from '../../screens/order-numbers'
import { orderNumbers, queues } from '../../screens/looks'
import { queuesNow } from '../../screens/queues'
import type { Block } from '../layout'
import { caption } from '../look'

const blocks = (): Block[] => [
  caption('排队叫号屏'),
  { ...queues, data: queuesNow() },
  caption('取餐叫号屏：号码多时自动翻页'),
  { ...orderNumbers, data: orderNumbersNow() },
  caption('还没有人排队，也没有订单'),
  { ...queues, data: [] },
  { ...orderNumbers, data: orderNumbersNow().map((column) => ({ ...column, data: [] })) },
]

export default { title: '门店大屏组件', blocks }
