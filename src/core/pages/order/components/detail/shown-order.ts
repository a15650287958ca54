/*
 * Loads one order and shares it with the components of its page as a single reactive object.
 * `showOrder` must run in the page's setup, since it provides the object that `useShownOrder`
 * injects further down. Each refresh puts the reply into that same object, so components may hold
 * on to it.
 */
import { inject, provide, reactive, type InjectionKey } from 'vue'
import { actsCentrally, num, renew, same, setBarTitle } from '@/common/utils/util'
import { getData } from '@/controller/funcCommon'
import { followOrder } from '@/components/order/follow-order'
import type { Page } from '@/page-stack/page'
import { newOrder, type OrderReply, type OrderShare, type ShownOrder } from '@/records/order'

const orderKey: InjectionKey<ReturnType<typeof showOrder>> = Symbol('order')
/** The order that this page shows. */
export const useShownOrder = () => inject(orderKey)!

type ShownShare = Partial<Omit<OrderShare, 'info'>> & { info: Partial<OrderShare['info']> }
/**
 * The empty nested objects let components read through them before the first reply.
 */
const newShare = (): ShownShare => ({ info: { superRedpacket: {} } })

export function showOrder(page: Page<{ id: number }>) {
  const shown = reactive({
    isLoaded: false,
    order: newOrder() as ShownOrder,
    share: newShare(),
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
        // These three are handed over to be filled rather than reassigned; `slides` gets a new
        // list, empty when the reply has none.
        renew(shown.order, newOrder() as ShownOrder, order)
        renew(shown.share, newShare(), share)
        renew(shown.config_mall, {}, config_mall)
        shown.slides = [...(slides ?? [])]
        shown.isLoaded = true
        const { is_pay, serial_sn } = shown.order
        // A paid order with `serial_sn` 12 gives 订单详情#12; until it is paid the title is left
        // alone.
        if (same(is_pay, 1) && serial_sn) setBarTitle(`订单详情#${serial_sn}`)
      },
      // What is there stays, and is asked for again soon enough.
      fail: (why) => shown.isLoaded && !actsCentrally(why),
    })
  }

  // The condition fails before the first reply, and again once the status reaches 5.
  followOrder(refresh, () => shown.isLoaded && num(shown.order.status) < 5)
  return shown
}
