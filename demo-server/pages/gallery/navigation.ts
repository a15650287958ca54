/*
 * Builds the gallery page of navigation blocks: search headers, search fields, icon grids, link
 * lists and word tags. The first channels of the town become entries, which several blocks reuse
 * in slices or with other pictures, so a change to an entry shows in many places. The groups are
 * put together once while the module loads, and the exported blocks function only joins them in
 * display order. Nothing here depends on who is asking.
 */
import { banner, icon, picture } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block } from '../layout'
import { blue, caption, card, corners, green, grey, ink, inset, orange, red } from '../look'

/**
 * At most twelve channels, fewer if the town has fewer. Each link carries the channel's id as cid,
 * so the entry opens its own category.
 */
const entries = channels.slice(0, 12).map(({ id, title, thing }) => ({
  text: title,
  color: ink,
  imgurl: icon(thing),
  linkurl: `/pages/home/category?cid=${id}`,
}))
/**
 * Shared by both navs blocks so that they keep the same icon and text sizes; the paged one adds
 * its own height and shape.
 */
const iconSizes = { imgWidth: 44, imgHeight: 44, textFontSize: 12, itemHeight: 150 }
/**
 * The same entries with a tinted picture in place of the plain icon; imgurl comes after the spread
 * and so wins, while text, colour and link stay. channels[index] is the right channel only because
 * entries is cut from the start of channels without filtering or sorting. If either is added
 * above, text and picture drift apart.
 */
const grounds = entries.map((entry, index) => ({
  ...entry,
  imgurl: picture({ thing: channels[index]!.thing, tint: 'peach' }),
}))

/**
 * One sample for each badge look: text, mini text, dot and image. They are matched to entries by
 * position, so their order decides which icon gets which badge.
 */
const badges = [
  { badgeType: 'text', badgeText: '领红包', badgeColor: '#ffffff', badgeBackground: red, badgeTop: 0, badgeRight: 4 },
  {
    badgeType: 'text',
    badgeText: '新',
    badgeColor: '#ffffff',
    badgeBackground: orange,
    badgeSize: 'mini',
    badgeTop: 0,
    badgeRight: 14,
  },
  { badgeType: 'dot', badgeBackground: red, badgeTop: 4, badgeRight: 18 },
  { badgeType: 'image', badgeImg: icon('🔥'), badgeImgWidth: 18, badgeImgHeight: 18, badgeTop: 0, badgeRight: 12 },
]

/**
 * Two fixedsearch blocks show the two values of fixedstyle: 0 brings its own text and link in
 * params, 1 takes icon links from data instead. The pageHeader adds its padding and red ground to
 * inset, so those keys must follow the spread to take effect.
 */
const headers: Block[] = [
  caption('地址与搜索'),
  {
    id: 'fixedsearch',
    params: { fixedstyle: 0, text: '牛肉粉、奶茶、感冒药', link: '/pages/home/search' },
    style: {
      fixedbackground: '#ffffff',
      locstyle: 'round',
      locbackground: '#ffffff',
      loccolor: ink,
      searchstyle: 'round',
      searchbackground: '#ffffff',
      searchcolor: grey,
    },
  },
  {
    id: 'fixedsearch',
    params: { fixedstyle: 1 },
    style: { addresscolor: ink },
    data: [
      { icon: 'icon-service', color: ink, link: '/plugin/pages/kefu/chat' },
      { icon: 'icon-notice', color: ink, link: '/pages/home/notice' },
    ],
  },
  {
    id: 'pageHeader',
    params: {
      title: '栗橙跑腿',
      subTitle: '半小时，好吃的就到',
      desc: '新人专享红包，下单立减',
      link: '/plugin/pages/channel/redpacket',
    },
    style: {
      titleColor: '#ffffff',
      titleFontSize: 18,
      subTitleColor: '#ffffff',
      subTitleFontSize: 22,
      locationColor: '#ffffff',
      locationFontSize: 13,
      descColor: '#ffffff',
      descFontSize: 13,
      descBackground: 'rgba(0, 0, 0, 0.16)',
      paddingleft: 16,
      paddingright: 16,
    },
    componentStyle: { ...inset, padding: '16px 16px 0', background: red, borderRadius: '10px', overflow: 'hidden' },
  },
]

/**
 * One search field for each searchstyle, with the index choosing what else varies. Index 0 (round)
 * turns the button on, index 1 (radius) centres its text, and index 2 (square) has neither. Button
 * text and colours are set on all three, so switching btnStatus is enough to show a button on
 * another one. Reordering the styles moves these extras to a different shape.
 */
const searchFields: Block[] = [
  caption('搜索框'),
  ...['round', 'radius', 'square'].map((searchstyle, index) => ({
    id: 'searchbar',
    params: {
      placeholder: '搜索商家、商品',
      link: '/pages/home/search',
      btnStatus: index === 0 ? 1 : 0,
      btnText: '搜索',
    },
    style: {
      innermarginleft: 12,
      innermarginright: 12,
      innermarginbottom: 8,
      searchstyle,
      inputbackground: '#ffffff',
      iconcolor: grey,
      color: grey,
      textalign: index === 1 ? 'center' : 'left',
      btnColor: '#ffffff',
      btnBackground: red,
      btnFontSize: 14,
    },
  })),
]

/**
 * The first grid takes ten entries for five columns, two full rows, and merges badges by index.
 * Only indexes 0 to 3 have a badge; from 4 on badges[index] is undefined, and spreading undefined
 * adds nothing. The paged blocks use all of grounds: with twelve entries and a pagenum of 8 or 5
 * there is more than one page to turn. The second operation block has its own data, because its
 * cards need a decoration line that entries lack.
 */
const grids: Block[] = [
  caption('图标导航：五列，带角标'),
  {
    id: 'navs',
    params: { showtype: 0, rownum: 5 },
    style: iconSizes,
    componentStyle: { ...card, padding: '6px 4px' },
    data: entries.slice(0, 10).map((entry, index) => ({ ...entry, ...badges[index] })),
  },
  caption('图标导航：圆形，左右翻页'),
  {
    id: 'navs',
    params: { showtype: 1, pagenum: 8, rownum: 4, showdot: 1 },
    style: { ...iconSizes, navHeight: 330, navstyle: 'circle' },
    componentStyle: { ...card, padding: '6px 4px' },
    data: grounds,
  },
  caption('运营入口：图标与卡片'),
  {
    id: 'operation',
    params: { showtype: 1, pagenum: 5, rownum: 5, showdot: 1 },
    style: { style: 1, navstyle: 'radius' },
    componentStyle: { ...card, padding: '6px 4px' },
    row: 1,
    data: grounds,
  },
  {
    id: 'operation',
    style: { style: 2, navstyle: 'radius' },
    componentStyle: inset,
    data: [
      {
        text: '会员红包',
        color: ink,
        decoration: '每月五张',
        dec_color: red,
        imgurl: icon('🧧'),
        linkurl: '/plugin/pages/vipRedpacket/index',
      },
      {
        text: '帮我跑腿',
        color: ink,
        decoration: '平均 26 分钟',
        dec_color: grey,
        imgurl: icon('🛵'),
        linkurl: '/pages/paotui/guide',
      },
      { text: '堂食预订', color: ink, decoration: '免排队', dec_color: grey, imgurl: icon('🍽️') },
      { text: '到店优惠', color: ink, decoration: '五折起', dec_color: grey, imgurl: icon('🎫') },
    ],
  },
  caption('幻灯入口'),
  {
    id: 'entrynavs',
    params: { showdot: 1, navicon: 1 },
    style: { dotbackground: '#ffffff', navtitlecolor: ink, navdesccolor: grey },
    componentStyle: { margin: '0 0 10px' },
    data: [
      {
        imgurl: banner({ title: '外卖到家', subtitle: '半小时送达', thing: '🍜', tint: 'peach', height: 600 }),
        linkurl: '/pages/home/index',
      },
      {
        imgurl: banner({ title: '到店自取', subtitle: '省下配送费', thing: '🏪', tint: 'mint', height: 600 }),
        linkurl: '/pages/home/index',
      },
    ],
    navs: [
      { imgurl: icon('🛵'), title: '外卖', desc: '送到门口', linkurl: '/pages/home/index' },
      { imgurl: icon('🛍️'), title: '自取', desc: '不用排队', linkurl: '/pages/home/index' },
    ],
  },
]

/**
 * Several lists here are paired by position: the four button texts take the four colours in turn,
 * so a fifth text would need a fifth colour. In the first blockNav only index 1 gets a marktext,
 * and the others carry an empty one. In listmenu the shared defaults come before the spread of the
 * entry, so an entry may override them: the second row keeps its own red remark, while the first,
 * which sets no remarkColor, falls back to grey.
 */
const linkBlocks: Block[] = [
  caption('按钮组'),
  {
    id: 'buttons',
    params: { rownum: 4 },
    style: corners('btnBorder', 8),
    componentStyle: inset,
    data: ['早餐', '午餐', '下午茶', '夜宵'].map((text, index) => ({
      text,
      color: '#ffffff',
      backgroundcolor: [orange, red, green, blue][index],
      linkurl: '/pages/home/category?cid=1',
    })),
  },
  caption('标题导航'),
  {
    id: 'blockNav',
    params: { has_title: 1, title: '生活服务', navstyle: 'img', has_placeholder: 1 },
    style: { titlecolor: ink },
    componentStyle: card,
    data: entries.slice(0, 8).map((entry, index) => ({
      ...entry,
      textcolor: ink,
      placeholder: '附近就有',
      placeholdercolor: grey,
      marktext: index === 1 ? '热' : '',
      markcolor: '#ffffff',
      markbackground: red,
    })),
  },
  {
    id: 'blockNav',
    params: { navstyle: 'icon' },
    componentStyle: card,
    data: [
      { icon: 'icon-order', iconcolor: orange, text: '订单', linkurl: '/pages/order/index' },
      { icon: 'icon-favor', iconcolor: red, text: '收藏', linkurl: '/pages/member/favorite' },
      { icon: 'icon-redpacket', iconcolor: red, text: '红包', linkurl: '/pages/member/redPacket/index' },
      { icon: 'icon-service', iconcolor: blue, text: '客服', linkurl: '/plugin/pages/kefu/chat' },
    ],
  },
  caption('双列活动'),
  {
    id: 'activity',
    componentStyle: card,
    data: entries.slice(0, 5).map((entry) => ({ ...entry, placeholder: '满 30 减 6', placeholderColor: grey })),
  },
  caption('列表菜单'),
  {
    id: 'listmenu',
    componentStyle: card,
    data: [
      {
        icon: 'icon-address',
        iconColor: orange,
        iconFontSize: 18,
        text: '收货地址',
        remark: '6 个',
        link: '/pages/member/address',
      },
      {
        type: 'image',
        image: icon('🎁'),
        imageWidth: 20,
        imageHeight: 20,
        text: '邀请好友',
        remark: '得 10 元',
        remarkColor: red,
      },
    ].map((entry) => ({
      textColor: ink,
      textFontSize: 14,
      remarkColor: grey,
      remarkFontSize: 12,
      rightIcon: 'arrow-right',
      rightIconColor: grey,
      rightIconFontSize: 16,
      ...entry,
    })),
  },
]

/**
 * Sample search words, cut to five for the text links and four for the closable tags, and used
 * whole for the hot tags.
 */
const words = ['牛肉粉', '奶茶', '烧烤', '水果捞', '感冒药', '生日蛋糕', '麻辣烫', '豆浆油条']
/**
 * Everything but the data, which wordBlocks adds after the spread.
 */
const tagGroup = {
  id: 'tagGroup',
  style: { tagMargin: 8, tagSize: 'default' },
  componentStyle: inset,
}
/**
 * Shared by both tabNavigator blocks; the second adds a lineColor on top to show that option.
 */
const tabColors = {
  background: '#ffffff',
  tabActiveBackground: '#fff4f5',
  titleColor: ink,
  titleActiveColor: red,
  subTitleColor: grey,
  subTitleActiveColor: red,
}
/**
 * Title and subtitle are matched by index, so both lists must keep the same length and order. Only
 * the first tab is active, which also holds for the cut to three, since that cut starts at the
 * front.
 */
const tabs = ['推荐', '外卖', '到店', '跑腿', '商城'].map((title, index) => ({
  title,
  subTitle: ['猜你喜欢', '半小时达', '省心省钱', '什么都送', '次日送达'][index],
  isActive: index === 0 ? 1 : 0,
  linkurl: '/pages/home/index',
}))

/**
 * Index tests give one list several looks. In urltags only index 0 is red, the rest are ink. In
 * tagGroup even indexes are circles and odd ones squares, and indexes 0 to 2 can be closed while
 * index 3 cannot. The hot tags are drawn twice from the same words, so the wrapped and the
 * single-line version differ in whiteSpace alone.
 */
const wordBlocks: Block[] = [
  caption('文字链接'),
  {
    id: 'urltags',
    componentStyle: { ...card, padding: '12px 2px' },
    data: words.slice(0, 5).map((text, index) => ({
      text,
      color: index ? ink : red,
      linkurl: `/core/pages/home/searchResult?keyword=${text}`,
    })),
  },
  caption('热门标签：换行与单行'),
  ...['normal', 'nowrap'].map((whiteSpace) => ({
    id: 'hottags',
    params: { whiteSpace },
    style: { tagPaddingTop: 5, tagPaddingLeft: 12, tagMargin: 4, fontSize: 13, borderRadius: 14 },
    componentStyle: { margin: '0 8px 6px' },
    data: words.map((text) => ({
      text,
      background: '#ffffff',
      color: ink,
      linkurl: `/core/pages/home/searchResult?keyword=${text}`,
    })),
  })),
  caption('可关闭的标签'),
  {
    ...tagGroup,
    data: words.slice(0, 4).map((text, index) => ({
      text,
      shape: index % 2 ? 'square' : 'circle',
      borderRadius: 4,
      background: '#fff4f5',
      color: red,
      borderColor: '#ffc9c1',
      closeable: index < 3 ? 1 : 0,
      linkurl: '/pages/home/search',
    })),
  },
  caption('选项卡导航'),
  { id: 'tabNavigator', style: tabColors, componentStyle: card, data: tabs.slice(0, 3) },
  { id: 'tabNavigator', style: { ...tabColors, lineColor: blue }, componentStyle: card, data: tabs },
]

export default {
  title: '导航组件',
  // Returns a new outer array on each call but the same block objects, so a caller that changes a
  // block in place would change it for later calls too.
  blocks: () => [...headers, ...searchFields, ...grids, ...linkBlocks, ...wordBlocks],
}
