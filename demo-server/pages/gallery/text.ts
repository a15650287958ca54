import { picture } from '../../base/pictures'
import { caption, card, grey, ink, orange, red } from '../look'

/**
 * Makes a divider from the three values that vary; the padding stays the same, so the samples
 * differ only in line style, thickness and colour.
 */
const line = (linestyle: string, height: number, bordercolor: string) => ({
  id: 'line',
  style: { linestyle, height, bordercolor },
  componentStyle: { padding: '8px 12px' },
})

export default {
  title: '文字与间隔组件',
  blocks: () => [
    caption('标题'),
    {
      id: 'title',
      params: { title: '附近好店', icon: 'icon-shop', linkurl: '/pages/home/index' },
      style: { color: ink, fontsize: 17, fontweight: 600, iconfontsize: 18 },
      componentStyle: { padding: '6px 12px' },
    },
    {
      id: 'title',
      params: { title: '没有图标的标题' },
      style: { color: red, fontsize: 14 },
      componentStyle: { padding: '6px 12px' },
    },
    caption('富文本'),
    {
      id: 'richtext',
      params: {
        content:
          '<h3>本周活动</h3><p>每天 <b>11:00</b> 开抢，满 30 减 <span style="color: #ff2d4b">12</span>。</p>' +
          '<p><a href="/pages/home/index">查看参加活动的商家</a></p>',
      },
      componentStyle: { ...card, padding: '12px' },
    },
    caption('分割线与空白'),
    line('solid', 1, '#d3d6db'),
    line('dashed', 1, orange),
    line('dotted', 3, red),
    { id: 'blank', componentStyle: { height: '40px', background: '#e6f0ff', margin: '8px 12px' } },
    caption('版权'),
    {
      id: 'copyright',
      params: { datafrom: 0, content: '栗橙跑腿提供技术支持', imgurl: picture({ thing: '🌰', tint: 'peach' }) },
      style: { style: 1, showimg: 1, color: grey },
      componentStyle: { padding: '12px' },
    },
    {
      id: 'copyright',
      params: { datafrom: 0, content: '图片在文字旁边', imgurl: picture({ thing: '🌰', tint: 'peach' }) },
      style: { style: 2, showimg: 1, color: grey },
      componentStyle: { padding: '12px' },
    },
    {
      id: 'copyright',
      params: { datafrom: 1, config: '<p style="text-align: center; color: #9aa0a8">© 栗橙跑腿</p>' },
      componentStyle: { padding: '12px' },
    },
  ],
}
