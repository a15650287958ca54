/*
 * Builds two wall displays, one for a store's queues and one for its order numbers. Each route
 * scales down the sizes of a ready-made block, adds the present data, and lets `display` put the
 * store's title above it and compose the page.
 */
import type { Ask, Routes } from '../ask'
import { composePage } from '../pages/compose'
import type { Block } from '../pages/layout'
import { askedStore } from '../store/asked'
import { night, orderNumbers, queues } from './looks'
import { orderNumbersNow } from './order-numbers'
import { toScreenQueues } from './queues'

/** A display hangs on a wall, twice as wide as it is high: everything is half as large as on a phone. */
const half = (style: Block['style'] = {}) =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [name, typeof value === 'number' ? value * 0.55 : value]),
  )

function display(ask: Ask, block: Block) {
  const { title } = askedStore(ask)
  const headline: Block = {
    id: 'title',
    params: { title },
    style: { color: '#ffffff', fontsize: 10, fontweight: 600 },
    componentStyle: { padding: '8px 10px 6px', justifyContent: 'center' },
  }
  // Replaces the whole `componentStyle`, so the block loses its own padding and background and
  // lies on the page's.
  const blocks = [headline, { ...block, componentStyle: { margin: '0 10px' } }]
  return composePage({ settings: { title, background: night }, blocks: () => blocks }, ask)
}

/**
 * The fixed sizes come after `half` and win over it: 194 * 0.55 would be 106.7 for `swiperHeight`,
 * not 128.
 */
export default {
  'GET tovmo/store/assign/screen': (ask) =>
    display(ask, {
      ...queues,
      style: { ...half(queues.style), trPaddingTop: 5 },
      data: toScreenQueues(askedStore(ask)),
    }),
  'GET tovmo/store/cashier/screen': (ask) =>
    display(ask, {
      ...orderNumbers,
      style: { ...half(orderNumbers.style), swiperHeight: 128 },
      data: orderNumbersNow(askedStore(ask)),
    }),
} satisfies Routes
