/*
 * Demo page for the goods blocks: plain lists in each layout, bargains, activities, cards and
 * tabs. One query for the asking customer's position supplies the rows, which are split into
 * reduced and other goods and then dealt out by slices. The fixed looks are shared constants that
 * each variant spreads and adds to.
 */
import type { Ask } from '../../ask'
import { queryGoods } from '../../home/goods-query'
import { toGoodsListItem } from '../../home/goods-row'
import { banner } from '../../base/pictures'
import type { Block } from '../layout'
import { goodsStyle } from '../list-looks'
import { caption, card, corners, grey, ink, inset, red } from '../look'

/**
 * The keys are liststyle numbers and skip from 5 to 9. The position in this list, not the key,
 * picks the buy button and the slice of rows.
 */
const layouts = {
  1: '单列，带商家',
  2: '两列',
  3: '横向滑动',
  4: '三列',
  5: '大图',
  9: '单列，折扣与商家',
}

/**
 * Paired with the layouts by position. There are four buttons for six layouts, so the last two
 * spread nothing and keep the button settings of the common goods style.
 */
const buttons = [
  { buyBtnStyle: 1, buyBtnText: '抢购', buyBtnFontSize: 12, buyBtnPaddingTop: 5, buyBtnPaddingLeft: 10 },
  { buyBtnStyle: 2, buyBtnIconSize: 14 },
  { buyBtnStyle: 3, buyBtnIconColor: red, buyBtnIconSize: 20 },
  { buyBtnStyle: 4, buyBtnIconColor: red, buyBtnIconSize: 22 },
]

const detail = '/core/pages/store/goodsDetail'

const headline = {
  iconColor: red,
  titleColor: ink,
  descColor: grey,
  moreColor: red,
  goodsTagColor: '#ffffff',
  goodsTagBackground: red,
  goodsTitleColor: ink,
  priceColor: red,
  oldPriceColor: grey,
  btnColor: '#ffffff',
  btnBackground: red,
  logoWidth: 24,
  logoHeight: 24,
  logoBorderRadius: 12,
  recommendReasonColor: grey,
}

function blocks(ask: Ask): Block[] {
  const rows = queryGoods({ position: ask.position, perStore: 3 }).map((dish) => toGoodsListItem(dish, ask))
  // A discount counts only strictly between 0 and 10: 8.5 is reduced, while 0 and 10 are not. Text
  // that is no number fails both comparisons and lands among the others.
  const isReduced = ({ discount }: (typeof rows)[number]) => Number(discount) > 0 && Number(discount) < 10
  const reduced = rows.filter(isReduced)
  const others = rows.filter((row) => !isReduced(row))
  // Each list opens with one reduced dish of its own, if there are enough, followed by others:
  // layout 1 takes two, layout 3 four, and layout 9 is held to five. The starts lie five apart, so
  // with at most five taken no two lists share a dish. The second layout, for one, takes others 5
  // to 7.
  const lists = Object.entries(layouts).flatMap(([layout, title], index): Block[] => [
    caption(`商品列表：${title}`),
    {
      id: 'waimai_goods',
      params: { storeshow: 2, showoldprice: 1, showicon: 1 },
      style: { ...goodsStyle, ...buttons[index], liststyle: Number(layout), background: '#ffffff' },
      componentStyle: inset,
      data: [
        ...reduced.slice(index, index + 1),
        ...others.slice(index * 5, index * 5 + Math.min(5, Number(layout) + 1)),
      ],
    },
  ])

  // Has neither params nor data; the variants below add showtype and rows.
  const bargain = {
    id: 'bargain',
    style: { ...goodsStyle, titlecolor: ink, morecolor: grey, goodsnamecolor: ink, showdot: 1 },
    componentStyle: { ...card, padding: '12px' },
  }
  // Kept apart from the block because a variant's params replace the whole object, so the title
  // and link have to be spread into each.
  const bargainHead = { title: '天天特价', moretext: '更多', morelink: '/plugin/pages/bargain/index' }

  // The three templates get the same reduced goods and colours, so that a difference on screen
  // comes from the template.
  const activity = (template: number, title: string, desc: string): Block => ({
    id: 'waimaiGoodsActivity',
    params: {
      template,
      title,
      desc,
      icon: 'icon-present',
      more: '更多',
      moreLink: '/plugin/pages/bargain/index',
      goodsDetail: detail,
      goodsTagLeft: '限时',
      goodsTagRight: '特价',
      showOldPrice: 1,
    },
    style: headline,
    componentStyle: { ...card, padding: '12px' },
    data: reduced.slice(0, 6),
  })

  // The bargain variants differ in showtype: 0 and 2 pass their rows on flat, the latter because
  // it has no pagenum, while 1 with a pagenum of 4 has up to twelve rows cut into three pages. The
  // tabs take six rows each, the second one rows 6 to 11, and their titles and contents come from
  // the same sections, which keeps both in step.
  return [
    ...lists,
    caption('特价：四列'),
    { ...bargain, params: { ...bargainHead, showtype: 0 }, data: reduced.slice(0, 4) },
    caption('特价：翻页'),
    { ...bargain, params: { ...bargainHead, showtype: 1, pagenum: 4 }, data: reduced.slice(0, 12) },
    caption('特价：横向滑动'),
    { ...bargain, params: { ...bargainHead, showtype: 2 }, data: reduced.slice(0, 6) },
    caption('商品活动：横向滑动、推荐理由、折扣'),
    activity(1, '限时抢购', '每天十点开抢'),
    activity(2, '编辑推荐', '尝过才敢说好'),
    activity(3, '今日低价', '卖完为止'),
    caption('商品卡片'),
    {
      id: 'cardGoods',
      style: { cardBorderRadius: 10, goodsBorderRadius: 8 },
      componentStyle: inset,
      data: [
        { title: '热销榜', subTitle: '附近都在点', background: '#ffe1d6', goods: rows.slice(0, 3) },
        { title: '今日特价', subTitle: '限量供应', background: '#ffe1e8', goods: reduced.slice(0, 2), showprice: 1 },
        { title: '尝个新', subTitle: '刚刚上架', background: '#e3efff', goods: rows.slice(8, 10), showprice: 0 },
      ].map((one) => ({
        ...one,
        titleColor: ink,
        titleFontSize: 16,
        subTitleColor: grey,
        subTitleFontSize: 11,
      })),
    },
    caption('分栏商品：标签随滚动，吸顶'),
    {
      id: 'goodsTab',
      params: { liststyle: 2, goodsTabStoreShow: 2, showGoodsOldPrice: 1, showGoodsTag: 1 },
      style: {
        ...goodsStyle,
        goodsTabColor: '#646a73',
        goodsTabActiveColor: red,
        goodsTabBackground: '#ffffff',
        goodsTabStickyBackground: '#ffffff',
        ...corners('imgTitleBorder'),
        imgTitleMarginTop: 10,
        imgTitleMarginLeft: 12,
        imgTitleMarginRight: 12,
        imgTitleMarginBottom: 10,
        marginleft: 0,
        marginright: 0,
        goodsListMarginLeft: 12,
        goodsListMarginRight: 12,
      },
      dataArr: sections.map(({ title }) => ({ TabsTitle: title })),
      data: sections.map((section, index) => ({
        imgTitle: banner({ ...section, height: 180 }),
        goods: rows.slice(index * 6, index * 6 + 6),
      })),
    },
  ]
}

/**
 * Stands below the function that reads it, which works because the blocks are built only when a
 * page is asked for. The const assertion keeps each tint a literal instead of widening it to any
 * string.
 */
const sections = [
  { title: '粉面', thing: '🍜', tint: 'peach' },
  { title: '奶茶', thing: '🧋', tint: 'rose' },
  { title: '小吃', thing: '🥟', tint: 'honey' },
  { title: '水果', thing: '🍓', tint: 'mint' },
] as const

export default { title: '商品组件', blocks }
