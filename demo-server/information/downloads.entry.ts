/*
 * Describes the hub section that links to the download pages of the four apps, all built on one
 * shared path.
 */
import type { HubSection } from '../pages/hub'

const page = '/core/pages/public/dowload'

export default {
  title: '下载 App',
  place: 95,
  rows: [
    { text: '顾客端', thing: '📱', linkurl: `${page}/appCustomer` },
    { text: '骑手端', thing: '🛵', linkurl: `${page}/appDelivery` },
    { text: '商户端', thing: '🏪', linkurl: `${page}/appManager` },
    { text: '平台管理端', thing: '💼', linkurl: `${page}/appPlateform` },
  ],
} satisfies HubSection
