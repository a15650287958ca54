/*
 * Describes one section of the hub as plain data: a title, a place and rows that each pair a text
 * and a thing with the page they open. `satisfies` has the compiler check the shape against
 * `HubSection` without widening the export to that type.
 */
import type { HubSection } from '../../pages/hub'

export default {
  title: '天天省钱',
  place: 20,
  rows: [
    { text: '天天特价', thing: '🏷️', placeholder: '每天一换', linkurl: '/plugin/pages/bargain/index' },
    { text: '领券中心', thing: '🎫', placeholder: '小店都在送', linkurl: '/plugin/pages/channel/coupon' },
    { text: '红包中心', thing: '🧧', placeholder: '先到先得', linkurl: '/plugin/pages/channel/redpacket' },
    { text: '任务红包', thing: '🔓', placeholder: '下单即可解锁', linkurl: '/plugin/pages/taskRedpacket/redpacket' },
    { text: '为您优选', thing: '🏅', placeholder: '街坊都爱去', linkurl: '/plugin/pages/channel/brand' },
    { text: '企微福利价', thing: '🎁', placeholder: '好友专享', linkurl: '/plugin/pages/scrmwelfare/index' },
    { text: '企微红包', thing: '💌', placeholder: '加好友就送', linkurl: '/plugin/pages/scrmwelfare/redpacket' },
    { text: '骑手报名', thing: '🛵', placeholder: '一起来送餐', linkurl: '/plugin/pages/diyform/index?id=rider' },
  ],
} satisfies HubSection
