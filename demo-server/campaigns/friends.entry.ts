/*
 * Gives the hub page a section of four rows that link to the free-lunch draw, sharing gifts,
 * ordering rewards and shared orders.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '好友与霸王餐',
  place: 15,
  rows: [
    { text: '霸王餐', thing: '🍲', placeholder: '满人就开奖', linkurl: '/package/pages/freelunch/index' },
    { text: '分享有礼', thing: '🎁', placeholder: '朋友也有份', linkurl: '/package/pages/shareRedpacket/index' },
    { text: '下单有礼', thing: '📆', placeholder: '连着点更多', linkurl: '/package/pages/ordergrant/index' },
    { text: '订单分享', thing: '🥢', placeholder: '邻居吃什么', linkurl: '/package/pages/ordergrant/share' },
  ],
} satisfies HubSection
