/*
 * Describes the section of the hub for shops and posts: four rows lead to pages about good shops,
 * three to the notice board. The check with satisfies holds the object to HubSection while it
 * keeps its own narrower types.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '好店与同城',
  place: 25,
  rows: [
    { text: '好店', thing: '🏬', placeholder: '附近好评店', linkurl: '/gohome/pages/haodian/index' },
    { text: '好店分类', thing: '🗂️', placeholder: '按行业找', linkurl: '/gohome/pages/haodian/category' },
    { text: '收藏的好店', thing: '⭐', placeholder: '常去的都在这', linkurl: '/gohome/pages/haodian/favorite' },
    { text: '好店入驻', thing: '🏪', placeholder: '一分钟审核', linkurl: '/gohome/pages/haodian/settle' },
    { text: '同城', thing: '📣', placeholder: '街坊都在说', linkurl: '/gohome/pages/tongcheng/index' },
    { text: '发布信息', thing: '✍️', placeholder: '说说你的事', linkurl: '/gohome/pages/tongcheng/publish/index' },
    { text: '我的发布', thing: '📝', placeholder: '置顶和修改', linkurl: '/gohome/pages/tongcheng/publish/list' },
  ],
} satisfies HubSection
