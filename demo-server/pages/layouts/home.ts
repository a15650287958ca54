import { icon, picture } from '../../pictures'
import { channels } from '../../town/channels'
import type { Block, Layout } from '../layout'
import { hotGoodsStyle, storeParams, storeStyle } from '../list-looks'
import { card, grey, ink, inset, red } from '../look'

const white = '#ffffff'
const places = '/pages/home/location'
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

const services = [
  { text: '堂食预订', thing: '🍽️', linkurl: '/plugin/pages/reserve/index' },
  { text: '到店优惠', thing: '🎫', linkurl: '/gohome/pages/home/index' },
  { text: '寄件取件', thing: '📦', linkurl: '/pages/paotui/guide' },
]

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

const promises = (): Block => ({
  id: 'operation',
  params: { showtype: 0 },
  style: { style: 2, navstyle: 'radius' },
  componentStyle: inset,
  data: [
    {
      text: '会员红包',
      color: '#8a5a1c',
      decoration: '每月 5 张，到店升级',
      dec_color: grey,
      imgurl: picture({ thing: '🧧', tint: 'honey' }),
      linkurl: '/plugin/pages/vipRedpacket/index',
    },
    {
      text: '帮我跑腿',
      color: red,
      decoration: '平均 26 分钟送达',
      dec_color: grey,
      imgurl: picture({ thing: '🛵', tint: 'rose' }),
      linkurl: '/pages/paotui/guide',
    },
  ],
})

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
  style: { bottom: 76, right: 15, width: 44, height: 44, background: white, iconColor: '#646a73', iconFontSize: 20 },
}

export const home: Layout = {
  settings: {
    title: '栗橙跑腿',
    background: '#f5f5f5',
    bgGradientStart: red,
    bgGradientMiddle: '#ff6a6f',
    bgGradientMiddlePosition: 42,
    bgGradientStop: '#f5f5f5',
    bgGradientStopPosition: 80,

    navigatorStatus: 1,
    immersive: 1,
    navigationtextcolor: white,
    navigationbackground: 'transparent',
    navigatorLeftType: 'location',
    navigatorLeftUrl: places,
    navigatorLeftIconSize: 18,
    navigatorLeftTextColor: white,
    navigatorLeftTextSize: 16,
    navigatorLeftTextFontWeight: 600,
    navigatorRightType: 'icon',
    navigatorRightUrl: '/pages/paotui/guide',
    navigatorRightIcon: 'deliver',
    navigatorRightIconColor: white,
    navigatorRightIconSize: 16,
    navigatorRightText: '骑手充足',
    navigatorRightTextColor: white,
    navigatorRightTextSize: 12,

    navigationScrollBackground: red,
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
  blocks: () => [searchbar, navs(), promises(), allStores, hotGoods, cart, backTop],
}
