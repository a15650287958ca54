/*
 * Describes one section of the hub page as plain data: a title, a place and rows that pair a text,
 * an emoji and a placeholder with the app page to open.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '会员与红包',
  place: 10,
  rows: [
    { text: '超级会员', thing: '👑', placeholder: '每月领红包', linkurl: '/package/pages/svip/index' },
    { text: '会员中心', thing: '🧧', placeholder: '红包和任务', linkurl: '/package/pages/svip/mine' },
    { text: '配送会员卡', thing: '💳', placeholder: '下单免配送费', linkurl: '/package/pages/deliveryCard/index' },
    { text: '配送特权', thing: '🛵', placeholder: '怎么免配送费', linkurl: '/package/pages/deliveryCard/power' },
    { text: '套餐红包', thing: '🎁', placeholder: '不设门槛', linkurl: '/package/pages/mealRedpacket/meal' },
    { text: '红包Plus', thing: '💝', placeholder: '三种套餐任选', linkurl: '/package/pages/mealRedpacket/plus' },
  ],
} satisfies HubSection
