/*
 * Declares the hub section for group meals as plain data, with three rows that each link to a page
 * under `/plugin/pages/pinhaofan`.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '拼好饭',
  place: 20,
  rows: [
    { text: '拼好饭', thing: '🍱', placeholder: '和邻居一起点', linkurl: '/plugin/pages/pinhaofan/index' },
    { text: '附近拼单', thing: '📍', placeholder: '差一人就开做', linkurl: '/plugin/pages/pinhaofan/nearby' },
    { text: '福利群', thing: '💬', placeholder: '邻居都在群里', linkurl: '/plugin/pages/pinhaofan/group' },
  ],
} satisfies HubSection
