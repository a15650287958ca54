/*
 * One hub section with two links, to paying a store's bill and to the paid bills.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '到店买单',
  place: 85,
  rows: [
    { text: '优惠买单', thing: '🧮', placeholder: '吃完立减', linkurl: '/pages/store/paybill?sid=14' },
    { text: '买单记录', thing: '🧾', placeholder: '付过的账单', linkurl: '/plugin/pages/paybill/index' },
  ],
} satisfies HubSection
