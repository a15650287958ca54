import type { Routes } from '../ask'
import { exchangePoints } from './cards'

export default {
  'POST kabao/index/exchange': ({ data, memberId }) => {
    exchangePoints(memberId(), Number(data.coupon_id))
    return '兑换成功，下单时可用'
  },
} satisfies Routes
