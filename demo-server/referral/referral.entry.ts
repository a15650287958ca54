/*
 * Adds a section to the hub that links to the promoters' and store promoters' pages.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '推广赚佣金',
  place: 75,
  rows: [
    { text: '推广中心', thing: '📣', placeholder: '邀请赚佣金', linkurl: '/plugin/pages/spread/index' },
    { text: '店铺业务员', thing: '🤝', placeholder: '推广店铺', linkurl: '/package/pages/storebd/index' },
  ],
} satisfies HubSection
