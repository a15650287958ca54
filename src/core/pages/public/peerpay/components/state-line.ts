import { isOn, num } from '@/common/utils/util'
import type { FriendPayProgress } from '@/records/friend-pay'

/** How the payment stands, for who asks or for a friend; with what is missing where the words leave room for it. */
export function stateLine({
  peerpay,
  differ,
  is_same_person,
}: Pick<FriendPayProgress, 'peerpay' | 'differ' | 'is_same_person'>): [before: string, after?: string] {
  const isMissing = num(peerpay.peerpay_realprice) > 0
  if (isOn(is_same_person)) {
    if (num(differ) <= 0) return ['还没有好友帮你代付呢，快去召集朋友吧~']
    return isMissing ? ['还差', '哦，快去找朋友帮助吧~'] : ['订单已完成支付']
  }
  return isMissing ? ['快来帮好友达成心愿吧~还差', '哦，TA需要你的帮助呢~'] : ['订单已完成支付']
}
