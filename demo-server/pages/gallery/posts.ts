/*
 * Builds the gallery page for local posts: a statistics line whose figures are read anew on each
 * call, then the post list. The list block is given no data here, only its headline, link and
 * style.
 */
import { noticeBoardFigures } from '../../local-life/posts'
import { icon } from '../../base/pictures'
import type { Block } from '../layout'
import { caption, card, grey, ink, inset } from '../look'

const blocks = (): Block[] => [
  caption('同城统计'),
  {
    id: 'tongchengStatistics',
    params: { imgurl: icon('📣') },
    style: { textcolor: grey },
    componentStyle: { ...card, padding: '10px 12px' },
    data: noticeBoardFigures(),
  },
  caption('同城帖子：标题、更多，滚动加载'),
  {
    id: 'tongcheng',
    params: {
      headline_show: 1,
      headline: '街坊都在说',
      more: '全部分类',
      more_link: '/gohome/pages/tongcheng/category',
    },
    style: { headlinecolor: ink, morecolor: grey },
    componentStyle: inset,
  },
]

export default { title: '同城组件', blocks }
