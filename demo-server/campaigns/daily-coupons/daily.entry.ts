/*
 * Gives the hub page a section of three rows, each with a label, icon, hint and link to a plugin
 * page.
 */
import type { HubSection } from '../../pages/hub'

export default {
  title: '每天来一趟',
  place: 10,
  rows: [
    { text: '积分签到', thing: '📅', placeholder: '天天有积分', linkurl: '/plugin/pages/creditsign/index' },
    { text: '天天神券', thing: '🎟️', placeholder: '还能膨胀', linkurl: '/plugin/pages/dayredpacket/index' },
    { text: '下单奖励', thing: '🏆', placeholder: '下单也算天数', linkurl: '/plugin/pages/orderreward/index' },
  ],
} satisfies HubSection
