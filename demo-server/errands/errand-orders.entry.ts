import type { HubSection } from '../pages/hub'

export default {
  title: '跑腿订单与商户',
  place: 11,
  rows: [
    { text: '跑腿订单', thing: '🧾', placeholder: '跟着骑手到门口', linkurl: '/plugin/pages/paotui/order' },
    {
      text: '商户发单台',
      thing: '🏪',
      placeholder: '门店的跑腿订单',
      linkurl: '/plugin/pages/paotui/store/order/index',
    },
    { text: '门店运营', thing: '💰', placeholder: '预存金充值与明细', linkurl: '/plugin/pages/paotui/store/home' },
    {
      text: '跑腿商户入驻',
      thing: '📝',
      placeholder: '开店就能呼叫骑手',
      linkurl: '/plugin/pages/paotui/store/settle/index',
    },
  ],
} satisfies HubSection
