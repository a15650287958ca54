import { orderNumbersNow } from '../../screens/order-numbers'
import { queuesNow } from '../../screens/queues'
import type { Block } from '../layout'
import { caption, grey, ink, red } from '../look'

const [night, dusk, glow] = ['#1f2329', '#2e343d', '#ffb020']
const screen = { margin: '0 12px 10px', padding: '12px', borderRadius: '10px' }

const queues: Block = {
  id: 'storeAssign',
  style: {
    thPaddingTop: 10,
    thBorderRadius: 8,
    thFontSize: 14,
    thBackground: red,
    thColor: '#ffffff',
    trPaddingTop: 12,
    trMarginTop: 8,
    trBorderRadius: 8,
    trBackground: '#fef0f0',
    tableTitleFontSize: 16,
    tableTitleColor: ink,
    guestNumFontSize: 12,
    guestNumColor: grey,
    numberFontSize: 28,
    numberColor: red,
    waitFontSize: 20,
    waitColor: ink,
  },
  componentStyle: { ...screen, background: '#ffffff' },
}

const orderNumbers: Block = {
  id: 'storeCashier',
  params: { interval: 4000 },
  style: {
    thPaddingTop: 8,
    thFontSize: 16,
    thBorderRadius: 8,
    preparingBackground: dusk,
    preparingColor: '#ffffff',
    preparedBackground: glow,
    preparedColor: night,
    swiperHeight: 194,
    snPadding: 8,
    snFontSize: 20,
    snBorderRadius: 8,
    snBackground: dusk,
    snColor: '#ffffff',
  },
  componentStyle: { ...screen, background: night },
}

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
