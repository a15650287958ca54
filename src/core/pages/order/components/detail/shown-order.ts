import { inject, provide, reactive, type InjectionKey } from 'vue'
import { actsCentrally, extend, num, same, setBarTitle } from '@/common/utils/util'
import { getData } from '@/controller/funcCommon'
import { followOrder } from '@/components/order/follow-order'
import type { Page } from '@/page-stack/page'
import { newOrder, type OrderReply, type OrderShare, type ShownOrder } from '@/records/order'

const orderKey: InjectionKey<ReturnType<typeof showOrder>> = Symbol('order')
/** The order that this page shows. */
export const useShownOrder = () => inject(orderKey)!

export function showOrder(page: Page<{ id: number }>) {
  const shown = reactive({
    isLoaded: false,
    order: newOrder() as ShownOrder,
    share: { info: { superRedpacket: {} } } as Partial<OrderShare> & { info: Partial<OrderShare['info']> },
    config_mall: {} as Partial<OrderReply['config_mall']>,
    slides: [] as OrderReply['slides'],
    refresh,
  })
  provide(orderKey, shown)

  function refresh() {
    return getData(page, {
      url: 'tovmo/order/index/order',
      data: { id: page.options.id, menufooter: 1 },
      needs: 'order',
      success({ order, share, config_mall, slides }) {
        // The newest step may have none.
        if (order.log_current) shown.order.log_current.note = ''
        extend(shown.order, order)
        extend(shown.share, share)
        extend(shown.config_mall, config_mall)
        shown.slides = [...(slides ?? [])]
        shown.isLoaded = true
        const { is_pay, serial_sn } = shown.order
        if (same(is_pay, 1) && serial_sn) setBarTitle(`订单详情#${serial_sn}`)
      },
      // What is there stays, and is asked for again soon enough.
      fail: (why) => shown.isLoaded && !actsCentrally(why),
    })
  }

  followOrder(refresh, () => shown.isLoaded && num(shown.order.status) < 5)
  return shown
}
