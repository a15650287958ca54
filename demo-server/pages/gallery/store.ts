/*
 * Builds the gallery page of store blocks in their various layouts. One query for the asking
 * customer gives the rows, and the blocks take slices of them, so the order of the query decides
 * which stores appear where. Slices past the end come out short or empty without failing, so a
 * small result thins out the later blocks first. Looks are shared objects that each variant
 * spreads and then overrides.
 */
import type { Ask } from '../../ask'
import { queryStores } from '../../home/store-query'
import { toStoreListItem } from '../../home/store-row'
import { banner } from '../../base/pictures'
import type { Block, Layout } from '../layout'
import { storeParams, storeStyle } from '../list-looks'
import { caption, card, corners, green, grey, ink, inset, orange, red } from '../look'

/**
 * Base of both selective blocks. They spread params again before adding their own, since setting
 * params alone would lose the title, icon and link.
 */
const chosen: Block = {
  id: 'selective',
  params: {
    title: '精选好店',
    icon: 'icon-shop',
    desc: '编辑走访推荐',
    moretext: '更多',
    morelink: '/pages/home/category',
  },
  style: { ...storeStyle, iconColor: red, titlecolor: ink, descColor: grey, morecolor: grey, storecolor: ink },
  componentStyle: { ...card, padding: '12px' },
}

/**
 * Shared by the list and the carousel, so the two differ in params and not in colour.
 */
const brandStyle = {
  background: 'rgba(255, 255, 255, 0.9)',
  storetitlecolor: ink,
  activitycolor: red,
  activitybackgroundcolor: '#fef0f0',
  descriptioncolor: '#646a73',
  goodstitlecolor: ink,
  pricecolor: red,
  oldpricecolor: grey,
}

/**
 * Added after storeStyle in the storesTab block, so on a shared key the value here wins.
 */
const tabs = {
  storesTabColor: '#646a73',
  storesTabActiveColor: red,
  storesTabBackground: '#ffffff',
  storesTabStickyBackground: '#ffffff',
  tabsMarginLeft: 12,
  tabsMarginRight: 12,
  ...corners('tabsBorder'),
  ...corners('imgTitleBorder'),
  imgTitleMarginTop: 10,
  imgTitleMarginLeft: 12,
  imgTitleMarginRight: 12,
  imgTitleMarginBottom: 10,
  storeListMarginLeft: 12,
  storeListMarginRight: 12,
}

/**
 * In the block with the member packet, a vr_discount of 0 or none becomes 8 so that the label has
 * an amount, and vr_id is 1 for the first row and 0 for the rest, which shows both states. The
 * tabs cut the rows in fours: the section at index 2 gets rows 8 to 11, so the five sections need
 * 20 rows to be full.
 */
function blocks(ask: Ask): Block[] {
  // Rows are built with ask as well, so what a row holds can depend on the customer and not just
  // on the store.
  const rows = queryStores(ask).map((store) => toStoreListItem(store, ask))
  const some = rows.slice(0, 3)
  return [
    caption('精选商家：三列，带简介'),
    { ...chosen, params: { ...chosen.params, showtype: 0, storeDescType: 1 }, data: rows.slice(0, 6) },
    caption('精选商家：翻页，标题居中'),
    {
      ...chosen,
      params: { ...chosen.params, showtype: 1, pagenum: 3, titleAlign: 'center' },
      style: { ...chosen.style, showdot: 1 },
      data: rows.slice(6, 15),
    },
    caption('商家列表：优惠标签，商品在标志旁'),
    { id: 'waimai_stores', params: storeParams, style: storeStyle, componentStyle: inset, data: some },
    caption('商家列表：优惠分行，星级，前两家带商品'),
    {
      id: 'waimai_stores',
      params: { ...storeParams, scorestyle: 2, discountstyle: 1, showhotgoods: 2, hotgoodsnum: 2 },
      style: { ...storeStyle, serviceLabelType: 1, serviceLabelFontSize: 10, serviceLabelBorderRadius: 4 },
      componentStyle: inset,
      data: rows.slice(3, 6),
    },
    caption('商家列表：商品在卡片底部，会员红包，角标在卡片右上'),
    {
      id: 'waimai_stores',
      params: { ...storeParams, template: 2, showVrLabel: 1, vrIcon: 'icon-crownfill' },
      style: {
        ...storeStyle,
        markPosition: 'topRight',
        goodsMargin: 8,
        vrBackground: '#fdf1dc',
        vrIconBackground: '#8a5a1c',
        vrIconColor: '#ffffff',
        vrTextColor: '#8a5a1c',
        vrDiscountColor: red,
      },
      componentStyle: inset,
      data: rows.slice(0, 3).map((row, index) => ({ ...row, vr_discount: row.vr_discount || 8, vr_id: index ? 0 : 1 })),
    },
    caption('到店自取'),
    {
      id: 'selftake_stores',
      params: { title: '自取更省' },
      style: {
        ...storeStyle,
        titlecolor: ink,
        storetitlecolor: ink,
        distancecolor: green,
        distancebackgroundcolor: '#e6f7ea',
        feecolor: orange,
        feebackgroundcolor: '#fef0e5',
      },
      componentStyle: { ...card, padding: '12px' },
      data: rows.slice(0, 6),
    },
    caption('品牌商家：列表'),
    { id: 'brand_stores', params: { showtype: 0 }, style: brandStyle, componentStyle: inset, data: some.slice(0, 2) },
    caption('品牌商家：轮播'),
    { id: 'brand_stores', params: { showtype: 1, showdot: 1 }, style: brandStyle, data: some },
    caption('分栏商家：标签随滚动，吸顶'),
    {
      id: 'storesTab',
      params: { ...storeParams, discountstyle: 1, showhotgoods: 0 },
      style: { ...storeStyle, ...tabs },
      dataArr: sections.map(({ title }) => ({ TabsTitle: title })),
      data: sections.map((section, index) => ({
        imgTitle: banner({ ...section, height: 180 }),
        stores: rows.slice(index * 4, index * 4 + 4),
      })),
    },
  ]
}

/**
 * Both the tab titles and the store groups are mapped from this list, which keeps each tab in line
 * with its group. It sits below blocks because it is read only when blocks runs. The as const
 * keeps each tint a literal type instead of a plain string when the section is spread into banner.
 */
const sections = [
  { title: '人气小馆', subtitle: '街坊常点', thing: '🍜', tint: 'peach' },
  { title: '下午茶', subtitle: '一杯就好', thing: '🧋', tint: 'rose' },
  { title: '深夜食堂', subtitle: '开到凌晨', thing: '🍢', tint: 'honey' },
  { title: '轻食', subtitle: '吃得清爽', thing: '🥗', tint: 'mint' },
  { title: '家常菜', subtitle: '像在家里', thing: '🍲', tint: 'peach' },
] as const

export default { title: '商家组件', blocks } satisfies { title: string; blocks: Layout['blocks'] }
