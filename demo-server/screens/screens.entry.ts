/*
 * Describes a hub section with four links, two for guests and two for wall displays, each opening
 * its page for the store with `sid` 1.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '到店用餐',
  place: 25,
  rows: [
    { text: '预定餐桌', thing: '📅', placeholder: '到店就有座', linkurl: '/core/pages/reserve/index?sid=1' },
    { text: '排队取号', thing: '🎟️', placeholder: '不用在门口等', linkurl: '/core/pages/assign/assign?sid=1' },
    { text: '叫号大屏', thing: '📢', placeholder: '挂在店门口', linkurl: '/core/pages/assign/screen?sid=1' },
    { text: '取餐大屏', thing: '🛎️', placeholder: '挂在取餐口', linkurl: '/core/pages/cashier/screen?sid=1' },
  ],
} satisfies HubSection
