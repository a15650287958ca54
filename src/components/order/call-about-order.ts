import { openOverlay } from '@/common/overlays'
import { actsCentrally, confirm, jspost, jsPhone, same } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'
import type { Order, PrivacyCall, PrivacyNumber } from '@/records/order'
import type { Figure } from '@/records/platform'

/**
 * Asks for a number that tells neither side the other's own, and shows how to call it.
 * `fail` hears when there is none, and takes care of the customer's call.
 */
export function callPrivately(ask: PrivacyCall, fail: (why?: Refusal) => unknown) {
  jspost({
    url: 'yinsihao/yinsihao',
    data: ask,
    // Who calls about an errand types the extension.
    success: ({ data }) =>
      data?.secret_mobile ? showNumber(ask.orderType ? { ...data, secret_all: '' } : data) : fail(),
    fail: (why) => actsCentrally(why) || fail(why),
  })
}

const showNumber = (number: PrivacyNumber) => openOverlay(() => import('./privacy-number.vue'), { number })

interface CallWish {
  order: Partial<Pick<Order, 'id' | 'ordersn'>> & {
    data?: Order['data']
    store?: Partial<Order['store']>
    deliveryer?: Partial<Order['deliveryer']>
  }
  /** The platform's own number, for when an order is too old for hidden ones. */
  service?: Figure
}

/** Calls the store or the rider of an order. */
export function callAbout(who: PrivacyCall['type'], { order, service }: CallWish) {
  const { id = 0, ordersn = '', data, store, deliveryer } = order
  const isStore = who === 'store'
  if (!same(data?.yinsihao_status, 1)) return jsPhone(isStore ? store?.telephone : deliveryer?.mobile)
  callPrivately({ order_id: id, ordersn, type: who }, (why) =>
    same(why?.errno, -2)
      ? confirm({
          title: '订单已不能使用隐私号联系',
          message: '为您联系客服',
          confirmText: '继续呼叫',
          success: () => jsPhone(service),
        })
      : jsPhone(isStore ? store?.telephone : deliveryer?.omobile),
  )
}
