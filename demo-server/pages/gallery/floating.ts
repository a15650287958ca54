/*
 * Demo page for the blocks that float above a page: cart, service, back to top, the ticker of
 * orders and the opening guide. They are fixed data made once on load, while the dishes below are
 * queried for each ask. Captions at the top say where and when to look for each of them.
 */
import type { Ask } from '../../ask'
import { queryGoods } from '../../home/goods-query'
import { toGoodsListItem } from '../../home/goods-row'
import { banner, icon, picture, scanCode } from '../../base/pictures'
import type { Block } from '../layout'
import { goodsStyle } from '../list-looks'
import { caption, grey, inset } from '../look'

const hints = ['右下角：购物车、客服，滚动后出现返回顶部', '左上角：最新订单，每五秒一条', '打开页面时：引导弹窗'].map(
  caption,
)

/**
 * The thing is used up in drawing the avatar and does not stay in the row.
 */
const orders = [
  { nickname: '林小满', thing: '👩', time: '刚刚' },
  { nickname: '南山别苑的王阿姨', thing: '👵', time: '1 分钟前' },
  { nickname: '阿泽', thing: '🧑', time: '3 分钟前' },
].map(({ thing, ...order }) => ({ ...order, avatar: picture({ thing, tint: 'honey' }) }))

/**
 * Each id occurs once, and should stay so: composing a page looks up the guide and the danmu by id
 * and takes the first it finds. Those two are also copied out of the blocks to the top of the page
 * data.
 */
const floating: Block[] = [
  { id: 'cart', params: { showcart: 1, url: '/pages/order/cart' } },
  {
    id: 'service',
    params: {
      servicefrom: 'weixin',
      imgWidth: 44,
      iconImg: icon('🎧'),
      wxqrcode: scanCode('栗橙跑腿客服'),
    },
  },
  {
    id: 'backTop',
    params: { show: 1, mode: 'circle', type: 'arrow' },
    style: { bottom: 260, right: 15, width: 44, height: 44, iconColor: grey, iconFontSize: 20, background: '#ffffff' },
  },
  {
    id: 'danmu',
    params: { styleType: 1 },
    style: { top: 100, left: 12, opacity: 0.85, background: '#1f2329', color: '#ffffff' },
    data: orders,
  },
  {
    id: 'guide',
    params: { status: 1, show_setting: 'always', show_num: 0, showMenuByLongpress: 0 },
    style: { backgroundcolor: '#000000' },
    data: [
      {
        imgUrl: banner({ title: '半小时送到', subtitle: '两千家好店在线', thing: '🛵', tint: 'rose', height: 1334 }),
        pagePath: '/pages/home/index',
      },
      { imgUrl: banner({ title: '新人五张红包', subtitle: '注册就送', thing: '🧧', tint: 'honey', height: 1334 }) },
    ],
  },
]

/** Something to scroll past. */
const dishes = (ask: Ask): Block => ({
  id: 'waimai_goods',
  params: { storeshow: 2, showoldprice: 1, showicon: 1 },
  style: { ...goodsStyle, liststyle: 2 },
  componentStyle: inset,
  data: queryGoods({ position: ask.position, perStore: 1 })
    .slice(0, 12)
    .map((dish) => toGoodsListItem(dish, ask)),
})

export default {
  title: '浮动组件',
  // The dishes come last and are up to twelve, which gives the page length to scroll. The
  // back-to-top button appears only after scrolling, as the first hint says.
  blocks: (ask: Ask) => [...hints, ...floating, dishes(ask)],
}
