/*
 * Feeds answers through the global config into `useRunningOrder`; `hear` stores one first, because
 * `updateOrder` reads it from there.
 */
import { expect, test } from 'vitest'
import { keepGlobal } from '@/common/utils/global-config'
import type { RunningOrder } from '@/records/platform'
import { useRunningOrder } from './running-order'

test('the order that is on its way stays while answers do not speak of it, and goes when there is none', () => {
  const { orderWrap, updateOrder } = useRunningOrder()
  const hear = (order?: unknown) => {
    keepGlobal({ order: order as RunningOrder | undefined })
    updateOrder()
    return orderWrap.id
  }
  expect(hear({ id: 5, log: { title: '骑手正在送货' }, hint: '核销码 7' })).toBe(5)
  expect(hear()).toBe(5)
  expect(hear([])).toBe(0)
  // An empty list still counts as an answer, and the earlier `hint` must vanish too.
  expect(orderWrap).toEqual({ id: 0, log: { title: '' } })
})
