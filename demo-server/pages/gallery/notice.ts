import { noticeRows } from '../../information/notices'
import { icon } from '../../base/pictures'
import { caption, card, grey, ink, orange, red } from '../look'

const rows = noticeRows([1, 2, 3])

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
    {
      id: 'payResult',
      params: {
        successIcon: 'icon-success',
        successText: '支付成功',
        payText: '实付',
        final_fee: 39.5,
        discountText: '已优惠',
        discount_fee: 11,
      },
      style: {
        successIconColor: '#16a34a',
        successIconFontSize: 26,
        successTextColor: ink,
        successTextFontSize: 20,
        payTextColor: ink,
        payTextFontSize: 14,
        discountTextColor: red,
        discountTextFontSize: 14,
      },
      componentStyle: { ...card, padding: '24px 12px' },
      data: [
        { text: '返回首页', color: ink, background: '#ffffff', borderColor: '#d3d6db', link: '/pages/home/index' },
        { text: '查看订单', color: '#ffffff', background: red, borderColor: red, link: '/pages/order/index' },
      ].map((button) => ({ fontSize: 14, ...button })),
    },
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
