/*
 * Gives the hub its top-up section, with one row linking to the goods and one to the orders.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '充值中心',
  place: 80,
  rows: [
    { text: '话费与会员', thing: '📱', placeholder: '比官方价便宜', linkurl: '/plugin/pages/jianniu/goods/index' },
    { text: '充值订单', thing: '🧾', placeholder: '到账进度', linkurl: '/plugin/pages/jianniu/order/index' },
  ],
} satisfies HubSection
