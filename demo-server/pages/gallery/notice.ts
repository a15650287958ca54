/*
 * Builds the gallery page for notices, the payment result and the closing blocks. The notice rows
 * are fetched once at load and shared by both notices, the second cutting them down to one.
 */
import { noticeRows } from '../../information/notices'
import { icon } from '../../base/pictures'
import { payResultBlock } from '../../pay/pay-result'
import { caption, grey, ink, orange } from '../look'

/**
 * Runs when the module loads, not on each call of blocks.
 */
const rows = noticeRows([1, 2, 3])

/**
 * Base look that both notices spread first and then override, so the first one ends with an
 * imageWidth of 24 instead of 36.
 */
const noticeStyle = {
  innerPaddingtop: 4,
  innerPaddingleft: 10,
  innerBorderRadius: 10,
  innerBackground: '#ffffff',
  imageWidth: 36,
  imageHeight: 24,
  iconFontSize: 16,
  iconcolor: orange,
  textcolor: ink,
  textFontSize: 13,
}

export default {
  title: '公告与结果组件',
  blocks: () => [
    caption('公告：带图片'),
    {
      id: 'notice',
      params: { hideImage: 0, imgurl: icon('📢'), speed: 3 },
      style: { ...noticeStyle, imageWidth: 24 },
      componentStyle: { margin: '0 12px 10px' },
      data: rows,
    },
    caption('公告：只有一条'),
    {
      id: 'notice',
      params: { hideImage: 1, speed: 3 },
      style: { ...noticeStyle, innerBackground: '#fff4e8', textcolor: orange },
      componentStyle: { margin: '0 12px 10px' },
      data: rows.slice(0, 1),
    },
    caption('支付结果'),
    payResultBlock({ paid: 3950, off: 1100 }),
    caption('暂无服务'),
    { id: 'noservice' },
    {
      id: 'title',
      params: { title: '到底了' },
      style: { color: grey, fontsize: 12 },
      componentStyle: { padding: '12px' },
    },
  ],
}
