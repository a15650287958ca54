/*
 * Lists the pages of the red packet membership in the hub: the membership itself, opening or
 * renewing it, the extra packs and the member's own packets.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '会员红包',
  place: 11,
  rows: [
    { text: '会员红包', thing: '🧧', placeholder: '每月五张', linkurl: '/plugin/pages/vipRedpacket/index' },
    { text: '开通续费', thing: '👑', placeholder: '马上到账', linkurl: '/plugin/pages/vipRedpacket/create' },
    { text: '加量包', thing: '🎁', placeholder: '红包不够再加', linkurl: '/plugin/pages/vipRedpacket/meal' },
    { text: '我的红包', thing: '👛', placeholder: '本期还剩几张', linkurl: '/plugin/pages/vipRedpacket/redpacket' },
  ],
} satisfies HubSection
