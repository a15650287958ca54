import { reactive } from 'vue'
import { getGlobal } from '@/common/utils/global-config'
import { renew } from '@/common/utils/values'
import type { RunningOrder } from '@/records/platform'

const newRunningOrder = (): RunningOrder => ({ id: 0, log: { title: '' } })

/** The order that is on its way, for the bubble that reminds of it. */
export function useRunningOrder() {
  const orderWrap = reactive(newRunningOrder())
  /** Not every answer speaks of it; one that does may say that there is none. */
  function updateOrder() {
    const { order } = getGlobal()
    if (order !== undefined) renew(orderWrap, newRunningOrder(), order)
  }
  return { orderWrap, updateOrder }
}
