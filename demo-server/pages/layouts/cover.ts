/*
 * Lays out the campaign page: sliding posters, a notice strip, a list of dishes and a ticker of
 * orders. The settings, the slides, the notices and the ids of the food channel are fixed once
 * when the module loads, while the posters and the ticker are built anew for each request. Only
 * the dishes depend on who asks, through the position and the request handed to their rows.
 */
import { queryGoods } from '../../home/goods-query'
import { toGoodsListItem } from '../../home/goods-row'
import { noticeRows } from '../../information/notices'
import { banner, picture } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block, Layout } from '../layout'
import { goodsStyle } from '../list-looks'
import { card, grey, ink, inset, red } from '../look'

const white = '#ffffff'
/**
 * Found by title, so renaming that channel in the town would leave this list empty without any
 * error.
 */
const food = channels.filter(({ title }) => title === '美食外卖').map(({ id }) => id)

const slides = [
  { title: '夏夜小吃节', subtitle: '凌晨两点也能送到', thing: '🍢', tint: 'honey' },
  { title: '第二杯半价', subtitle: '全城奶茶店一起', thing: '🧋', tint: 'rose' },
] as const

/**
 * The title of a slide serves twice, drawn into the banner and as the title of the entry.
 */
const posters = (): Block => ({
  id: 'picture',
  params: { height: 140, autoplay: 1, interval: 4000, duration: 500, borderRadius: 10, mode: 'dot' },
  componentStyle: inset,
  data: slides.map((slide) => ({ imgurl: banner(slide), title: slide.title, linkurl: '/pages/home/index' })),
})

const news: Block = {
  id: 'notice',
  params: { hideImage: 1, speed: 3 },
  style: {
    innerPaddingtop: 8,
    innerPaddingleft: 10,
    iconFontSize: 16,
    iconcolor: red,
    textcolor: ink,
    textFontSize: 13,
  },
  componentStyle: card,
  data: noticeRows([4, 5]),
}

/** Latest orders, as they come in. */
const orders = (): Block => ({
  id: 'danmu',
  params: { styleType: 1 },
  style: { top: 50, left: 20, opacity: 0.85, background: ink, color: white },
  data: [
    { nickname: '滨江花园的小满', thing: '👩', time: '刚刚' },
    { nickname: '阿泽', thing: '🧑', time: '1 分钟前' },
    { nickname: '大学城的周同学', thing: '🧑‍🎓', time: '3 分钟前' },
  ].map(({ thing, ...order }) => ({ ...order, avatar: picture({ thing, tint: 'sky' }) })),
})

/** The campaign of the season. */
export const cover: Layout = {
  settings: {
    title: '夏夜小吃节',
    background: '#f5f5f5',
    bgGradientStart: '#ffb45c',
    bgGradientMiddle: '#ffd9a3',
    bgGradientMiddlePosition: 40,
    bgGradientStop: '#f5f5f5',
    bgGradientStopPosition: 80,
    navigatorStatus: 1,
    navigationtextcolor: ink,
    navigationbackground: 'transparent',
    navigationScrollBackground: white,
  },
  // The cut to 20 comes before the mapping, so that rows are made only for dishes that are shown.
  blocks: (ask) => [
    posters(),
    news,
    {
      id: 'waimai_goods',
      params: { storeshow: 2, showoldprice: 1, showicon: 1 },
      style: { ...goodsStyle, liststyle: 2, storetitlecolor: grey },
      componentStyle: inset,
      data: queryGoods({ position: ask.position, channelIds: food, perStore: 2 })
        .slice(0, 20)
        .map((dish) => toGoodsListItem(dish, ask)),
    },
    orders(),
  ],
}
