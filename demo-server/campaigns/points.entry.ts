/*
 * Lists the ways into the points mall, the prize wheel and the shops' membership cards as one hub
 * section.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '积分与会员卡',
  place: 25,
  rows: [
    { text: '积分商城', thing: '🏅', placeholder: '积分换好礼', linkurl: '/plugin/pages/creditshop/index' },
    { text: '幸运大转盘', thing: '🎡', placeholder: '10分抽一次', linkurl: '/plugin/pages/wheel/index?id=1' },
    { text: '商家会员卡', thing: '💳', placeholder: '免费加入', linkurl: '/plugin/pages/kabao/index' },
  ],
} satisfies HubSection
