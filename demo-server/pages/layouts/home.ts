/*
 * Lays out the home page as a fixed sequence of blocks, from the search bar down to the button
 * that leads back to the top. Blocks that need no drawn pictures are constants shared by all
 * requests; those with icons are functions that build them when the page is asked for. The only
 * thing that varies with the customer is a welcome popup, added at the end for those who are new.
 * The lists of stores and of hot goods carry only their settings here, not their rows.
 */
import { superPopup } from '../../offers/super-sets'
import { isNewHere } from '../../offers/welcome'
import { icon } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block, Layout } from '../layout'
import { hotGoodsStyle, storeParams, storeStyle } from '../list-looks'
import { card, grey, ink, inset, lit, red } from '../look'

const white = '#ffffff'
const places = '/pages/home/location'
/**
 * Used by the search bar and again by the navigation once the page is scrolled, so that both lead
 * to the same place.
 */
const search = '/pages/home/search'

const searchbar: Block = {
  id: 'searchbar',
  params: { placeholder: '牛肉粉、奶茶、感冒药', link: search, btnStatus: 1, btnText: '搜索' },
  style: {
    innermarginleft: 12,
    innermarginright: 12,
    innermarginbottom: 12,
    searchstyle: 'round',
    inputbackground: white,
    inputbordercolor: white,
    iconcolor: grey,
    color: grey,
    btnColor: white,
    btnBackground: red,
    btnBorderColor: red,
    btnFontSize: 14,
  },
}

/**
 * These follow the channels in the same grid; with seven channels they make ten entries, which is
 * two full rows of five. Adding one here starts a third row unless a channel gives way.
 */
const services = [
  { text: '到店自取', thing: '🛍️', linkurl: '/pages/home/category?delivery_type=2' },
  { text: '好店榜单', thing: '🏆', linkurl: '/core/pages/home/rank?rank_cid=1' },
  { text: '全部分类', thing: '🗂️', linkurl: '/pages/home/allcategory' },
]

/**
 * Only channels without a parent are shown, the first seven in the order of the town's list. Each
 * leads to its category by id, so a channel with id 3 links to `/pages/home/category?cid=3`. The
 * emoji in `thing` is taken out of each entry and replaced by a drawn icon.
 */
const navs = (): Block => ({
  id: 'navs',
  params: { showtype: 0, rownum: 5 },
  style: { itemHeight: 140, imgWidth: 44, imgHeight: 44, textFontSize: 12 },
  componentStyle: { ...card, padding: '14px 6px 4px' },
  data: [
    ...channels
      .filter(({ parentId }) => !parentId)
      .slice(0, 7)
      .map(({ id, title, thing }) => ({ text: title, thing, linkurl: `/pages/home/category?cid=${id}` })),
    ...services,
  ].map(({ thing, ...entry }) => ({ ...entry, imgurl: icon(thing), color: ink })),
})

const campaign = (): Block => ({
  id: 'listAd',
  params: {
    template: 2,
    link: '/pages/cover/index',
    title: '夏夜小吃节',
    desc: '凌晨两点也能送到',
    btnText: '去看看',
    image: icon('🍢'),
    tags: ['烧烤', '奶茶', '小海鲜'],
  },
  style: {
    imageWidth: 60,
    imageHeight: 60,
    titleColor: '#7a5208',
    titleFontSize: 17,
    descColor: '#8a5a1c',
    descFontSize: 12,
    btnColor: white,
    btnBackground: red,
    btnFontSize: 12,
    tagColor: '#8a5a1c',
    tagBorderColor: '#e3b75a',
    tagFontSize: 10,
  },
  componentStyle: { ...card, padding: '10px 12px', background: 'linear-gradient(100deg, #fff4d1, #ffdc7c)' },
})

/**
 * Both colour stops in the middle of the gradient stand at 50%, which makes a hard edge there:
 * yellow on the left half, pink on the right, one half for each of the two entries.
 */
const promises = (): Block => ({
  id: 'activity',
  componentStyle: {
    ...card,
    background: 'linear-gradient(90deg, #fff, #fff4d1 50%, #ffe6ee 50%, #fff)',
  },
  data: [
    {
      text: '会员红包',
      color: '#8a5a1c',
      placeholder: '每月领 5 张',
      placeholderColor: grey,
      imgurl: icon('🧧'),
      linkurl: '/plugin/pages/vipRedpacket/index',
    },
    {
      text: '帮我跑腿',
      color: red,
      placeholder: '26 分钟送达',
      placeholderColor: grey,
      imgurl: icon('🛵'),
      linkurl: '/pages/paotui/guide',
    },
  ],
})

/**
 * Adds the bar of conditions to the common look of store lists; the spreads come first so that
 * settings named here win.
 */
const allStores: Block = {
  id: 'waimai_allstores',
  params: { ...storeParams, showcondition: 1, list_ad_num: 1 },
  style: { ...storeStyle, conditionFontSize: 14, conditioncolor: '#646a73', conditionactivecolor: red },
  componentStyle: inset,
}

const hotGoods: Block = {
  id: 'hot_goods',
  params: { showlabel: 1, showoldprice: 1, showdiscount: 1, showstore: 1 },
  style: hotGoodsStyle,
  componentStyle: inset,
}

const cart: Block = { id: 'cart', params: { showcart: 1, url: '/pages/order/cart' } }

const backTop: Block = {
  id: 'backTop',
  params: { show: 1, mode: 'circle', type: 'icon', icon: 'arrow-upward' },
  style: { bottom: 76, right: 0, width: 26, height: 44, background: white, iconColor: '#646a73', iconFontSize: 18 },
}

/**
 * The navigation is described twice, at rest and scrolled. At rest it shows the place and the
 * notice; once scrolled it keeps the place and gains a search field. White texts are needed in
 * both states, because `lit` puts red behind them each time.
 */
export const home: Layout = {
  settings: {
    title: '栗橙跑腿',
    ...lit,

    navigatorLeftType: 'location',
    navigatorLeftUrl: places,
    navigatorLeftIconSize: 18,
    navigatorLeftTextColor: white,
    navigatorLeftTextSize: 16,
    navigatorLeftTextFontWeight: 600,
    navigatorRightType: 'icon',
    navigatorRightUrl: '/pages/home/notice?id=1',
    navigatorRightIcon: 'notice',
    navigatorRightIconColor: white,
    navigatorRightIconSize: 16,
    navigatorRightText: '今天有雨',
    navigatorRightTextColor: white,
    navigatorRightTextSize: 12,

    navigatorScrollLeftType: 'location',
    navigatorScrollLeftUrl: places,
    navigatorScrollLeftTextColor: white,
    navigatorScrollCenterType: 'search',
    navigatorScrollCenterUrl: search,
    navigatorScrollCenterIconColor: grey,
    navigatorScrollCenterTextColor: grey,
    navigatorScrollInputBackground: white,
    navigatorScrollInputBorderColor: white,
  },
  // The array is new for each request, but the constants in it are the same objects every time, so
  // nothing further on may change them.
  blocks({ customer }) {
    const blocks = [searchbar, navs(), campaign(), promises(), allStores, hotGoods, cart, backTop]
    return isNewHere(customer) ? [...blocks, superPopup('welcome')] : blocks
  },
}
