/*
 * Lays out the two pages for meals ordered in groups: a home page with search, open groups and
 * dishes, and a page of neighbourhood chats. The exported blocks are templates without rows; each
 * request copies them, adds rows for the customer's position and recolours them for the red top of
 * the page. The templates are shared, so they must be spread into new objects and never changed in
 * place.
 */
import type { Ask } from '../../ask'
import { chatsAround } from '../../group-meals/chats'
import { groupMealsOf } from '../../group-meals/dishes'
import { toGroupMealRow } from '../../group-meals/group-reply'
import { toGoodsRow } from '../../group-meals/search'
import { groupMealStores, groupsAround } from '../../group-meals/town-groups'
import type { Block, Layout } from '../layout'
import { goodsStyle } from '../list-looks'
import { grey, ink, inset, litTitled, red } from '../look'

const searchbar: Block = {
  id: 'searchbar',
  params: {
    placeholder: '请输入商家或商品名称',
    link: '/plugin/pages/pinhaofan/search',
    btnStatus: 1,
    btnText: '搜索',
  },
  style: {
    innermarginleft: 12,
    innermarginright: 12,
    innermarginbottom: 12,
    searchstyle: 'round',
    inputbackground: '#ffffff',
    inputbordercolor: '#ffffff',
    iconcolor: grey,
    color: grey,
    btnColor: '#ffffff',
    btnBackground: red,
    btnBorderColor: red,
    btnFontSize: 14,
  },
}

/** The groups that can be joined around here. */
export const nearbyBlock: Block = {
  id: 'pinhaofanOrder',
  params: { title: '附近正在拼单', titleIcon: 'icon-people', nearbyText: '全部', btnText: '去拼单' },
  style: {
    titleColor: ink,
    titleFontSize: 16,
    titleIconBackground: red,
    titleIconColor: '#ffffff',
    descColor: grey,
    descFontSize: 12,
    orderNumBackground: red,
    orderNumColor: '#ffffff',
    goodsPriceFontSize: 16,
    countDownColor: red,
    countDownFontSize: 18,
  },
  componentStyle: inset,
}

/**
 * Has no data of its own; whoever shows it adds the chats. Its dark title suits a pale ground, and
 * the page below overrides that colour.
 */
export const chatsBlock: Block = {
  id: 'pinhaofanGroupList',
  params: {
    showHeadline: 1,
    title: '邻居都在群里',
    desc: '每天十一点开团，拼成才发货，拼不成全额退',
    btnText: '长按识别二维码进群',
  },
  style: { titleColor: ink, titleFontSize: 16, descColor: grey, descFontSize: 12, logoSize: 44, qrcodeSize: 180 },
  componentStyle: inset,
}

/** Headlines in the red top of these pages. */
const onRed = { titleColor: '#ffffff', descColor: '#ffffff', titleIconBackground: 'transparent' }

const title = (text: string): Block => ({
  id: 'title',
  params: { title: text },
  style: { color: ink, fontsize: 16 },
  componentStyle: { padding: '6px 12px 10px' },
})

/**
 * Everything here is worked out per request, since groups and stores depend on where the customer
 * is.
 */
function homeBlocks(ask: Ask): Block[] {
  const groups = groupsAround(ask.position)
  // Only six groups become rows, while orderNum below counts them all: nine groups around give six
  // rows and the number 9.
  const rows = groups.slice(0, 6).map((group) => toGroupMealRow(group, ask.position))
  // The later spreads win: onRed whitens the texts, and the number changes from white on red to
  // red on white, as a red badge would vanish against the red top.
  const nearby = {
    ...nearbyBlock,
    params: { ...nearbyBlock.params, orderNum: groups.length },
    style: { ...nearbyBlock.style, ...onRed, orderNumColor: red, orderNumBackground: '#ffffff' },
    data: rows,
  }
  // Without groups nearby the whole block is left out, rather than showing a headline over
  // nothing.
  return [
    searchbar,
    ...(rows.length ? [nearby] : []),
    title('大家都在拼'),
    {
      id: 'waimai_goods',
      params: { storeshow: 2, showoldprice: 1, showicon: 1, goodsType: 1 },
      style: { ...goodsStyle, liststyle: 2, background: '#ffffff' },
      componentStyle: inset,
      // Two of each store, so that the first ones do not fill the list.
      data: groupMealStores(ask.position)
        .flatMap((store) => groupMealsOf(store).slice(0, 2))
        .map(toGoodsRow(ask)),
    },
  ]
}

export const groupMealHome: Layout = { settings: { ...litTitled, title: '拼好饭' }, blocks: homeBlocks }

export const groupMealChats: Layout = {
  settings: { ...litTitled, title: '拼好饭官方福利群' },
  // The inner style is merged by hand, because spreading chatsBlock alone would let a new style
  // replace the old one with its font and logo sizes.
  blocks: ({ position }) => [{ ...chatsBlock, style: { ...chatsBlock.style, ...onRed }, data: chatsAround(position) }],
}
