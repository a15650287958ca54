/*
 * Lists the links to errand orders and to the merchants' pages as one section of the hub, with a
 * title, a place and a row for each link.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '跑腿订单与商户',
  place: 11,
  rows: [
    { text: '跑腿订单', thing: '🧾', placeholder: '骑手到哪了', linkurl: '/plugin/pages/paotui/order' },
    {
      text: '商户发单台',
      thing: '🏪',
      placeholder: '门店的订单',
      linkurl: '/plugin/pages/paotui/store/order/index',
    },
    { text: '门店运营', thing: '💰', placeholder: '预存金明细', linkurl: '/plugin/pages/paotui/store/home' },
    {
      text: '商户入驻',
      thing: '📝',
      placeholder: '呼叫骑手',
      linkurl: '/plugin/pages/paotui/store/settle/index',
    },
  ],
} satisfies HubSection
