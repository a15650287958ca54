/*
 * Describes the hub section that links to the message list and to the chat with the platform's
 * service.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '客服',
  place: 95,
  rows: [
    { text: '消息中心', thing: '💬', placeholder: '商家和骑手', linkurl: '/plugin/pages/kefu/index' },
    {
      text: '平台客服',
      thing: '🎧',
      placeholder: '有问必答',
      linkurl: '/plugin/pages/kefu/chat?relation=member2kefu',
    },
  ],
} satisfies HubSection
