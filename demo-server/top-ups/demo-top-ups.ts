import { earlier } from '../orders/ready-made'
import { settleWhole } from '../pay/payables'
import type { Member } from '../people/members'
import { findTopUpGoods } from './goods'
import { orderTopUp, topUpChanges } from './orders'

/** What the demo's member has recharged so far: it arrived, failed and came back, or waits to be given up. */
export function topUpAsUsual({ id: memberId, mobile }: Member): void {
  const topUp = (goodsId: number, hoursAgo: number, account: string) => {
    const goods = findTopUpGoods(goodsId)!
    return earlier(hoursAgo, () => {
      const order = orderTopUp(memberId, goods, goods.options[0]!.sizes[0]!.id, account)
      settleWhole('jianniu', String(order.id), { way: 'wechat', memberId })
      return order
    })
  }
  topUp(1, 40 * 24, mobile)
  const lost = topUp(5, 12 * 24, '1000110')
  topUpChanges.recharge_query!(lost)
  earlier(11 * 24, () => topUpChanges.cancel!(lost))
  topUp(6, 3 * 24, '9001280')
}
