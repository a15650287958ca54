import { reactive } from 'vue'
import { actsCentrally, num, renew, setBarTitle } from '@/common/utils/util'
import { followOrder } from '@/components/order/follow-order'
import { getData } from '@/controller/funcCommon'
import { usePage } from '@/page-stack/page'
import type { AnyErrand, ErrandForm, ErrandOrder } from '@/records/errand-orders'

export type ErrandUrl = 'errander/order/newDetail' | 'errander/storeOrder/newDetail'

/** An errand as its page reads it: anything may be missing but the records and lists that others lie in. */
export interface ShownErrand extends Omit<AnyErrand, 'data' | 'logs' | 'map'>, Pick<ErrandOrder, 'logs' | 'map'> {
  data: NonNullable<AnyErrand['data']> & { order: Partial<ErrandForm> }
}

const newErrand = (): ShownErrand => ({ data: { order: {} }, logs: [], map: { markers: [], points: [], line: [] } })

/** The errand that this page is about, followed while it is under way. */
export function showErrand(url: ErrandUrl) {
  const page = usePage({ id: 0 })
  const shown = reactive({ isLoaded: false, order: newErrand(), refresh })

  function refresh() {
    return getData<ErrandUrl>(page, {
      url,
      data: { id: page.options.id, menufooter: 1 },
      needs: 'order',
      success({ order }) {
        renew(shown.order, newErrand(), order)
        shown.isLoaded = true
        if (order.serial_sn) setBarTitle(`订单详情#${order.serial_sn}`)
      },
      // What is there stays, and is asked for again soon enough.
      fail: (why) => shown.isLoaded && !actsCentrally(why),
    })
  }

  followOrder(refresh, () => shown.isLoaded && num(shown.order.status) < 3)
  return shown
}
