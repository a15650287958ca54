import { openOverlay } from '@/common/overlays'
import { jspost, jsPhone, reasonOf, same, toast } from '@/common/utils/util'
import { callPrivately } from '@/components/order/call-about-order'
import type { AnyErrand } from '@/records/errand-orders'
import type { Figure } from '@/records/platform'
import type { ErrandChange } from './errand-actions'

const questions: Record<ErrandChange, string> = {
  pay: '确定去支付吗?',
  cancel: '确定取消订单吗?',
  end: '确定已收到商品吗?',
  delete: '确定删除该订单吗?',
}

export interface ChangeWish {
  order: { id?: Figure }
  type: ErrandChange
  success(): void
}

/** How a customer's errand is changed. Some can only be cancelled under rules, which the customer accepts or not. */
export function changeOwnErrand({ order, type, success }: ChangeWish) {
  const { id = 0 } = order
  const done = (text: string) => {
    toast(text)
    success()
  }
  if (type === 'cancel') cancelErrand(id, done)
  else if (type !== 'pay')
    jspost({ url: `errander/order/${type}`, data: { id }, confirm: questions[type], success: done })
}

const onlyUnderRules = 2

function cancelErrand(id: Figure, success: (text: string) => void, force_cancel?: 1) {
  jspost({
    url: 'errander/order/cancel',
    data: { id, force_cancel },
    confirm: force_cancel ? undefined : questions.cancel,
    success,
    fail({ errno, record }) {
      if (!same(errno, onlyUnderRules)) return false
      const rules = Object.values(Object(record?.rules))
      return openOverlay<boolean>(() => import('./cancel-rules.vue'), { rules }).then(
        (isAccepted) => isAccepted && cancelErrand(id, success, 1),
      )
    },
  })
}

/** How a shop changes what it has booked: it pays from its deposit, and the money comes back there. */
export function changeShopErrand({ order: { id = 0 }, type, success }: ChangeWish) {
  jspost({
    url: type === 'delete' ? 'errander/order/delete' : `errander/storeOrder/${type}`,
    data: { id, type },
    confirm: questions[type],
    success(text) {
      toast(text)
      success()
    },
  })
}

/** A customer whose number is hidden calls by way of the platform; when it has no number free, directly. */
export function callErrandRider({ id = 0, order_sn = '', deliveryer, data }: AnyErrand) {
  if (!same(data?.yinsihao_status, 1)) return jsPhone(deliveryer?.mobile)
  callPrivately({ order_id: id, ordersn: order_sn, type: 'deliveryer', orderType: 'errander' }, (why) => {
    if (why && !same(why.errno, -1000)) toast(reasonOf(why))
    else if (deliveryer?.mobile) jsPhone(deliveryer.mobile)
  })
}
