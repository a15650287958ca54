import { chatsAround } from '../../group-meals/chats'
import { mealsAround } from '../../group-meals/meals'
import type { Block, Layout } from '../layout'
import { caption, card, grey, ink, inset, red } from '../look'

const nearby: Block = {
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

const chats: Block = {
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

const blocks: Layout['blocks'] = ({ position }) => {
  const meals = mealsAround(position)
  const some = meals.slice(0, 6)
  return [
    caption('附近拼单：横向滑动，露出下一张'),
    { ...nearby, params: { ...nearby.params, orderNum: some.length }, data: some },
    caption('附近拼单：只有一单，占满宽度，一个套餐'),
    {
      ...nearby,
      params: { ...nearby.params, orderNum: 1 },
      data: meals.filter(({ goods }) => goods.length < 2).slice(0, 1),
    },
    caption('附近拼单：已结束，换一套颜色'),
    {
      ...nearby,
      params: { ...nearby.params, orderNum: 0, title: '刚刚拼成' },
      style: {
        ...nearby.style,
        titleIconBackground: '#8a5a1c',
        orderBackground: 'linear-gradient(180deg, #fdf1dc, #ffffff 40%)',
        btnBackground: '#8a5a1c',
        countDownColor: grey,
      },
      data: mealsAround(position, true).slice(0, 3),
    },
    caption('拼单群：点开看二维码'),
    { ...chats, data: chatsAround(position) },
    caption('拼单群：附近还没有'),
    { ...chats, componentStyle: card, data: [] },
  ]
}

export default { title: '拼好饭组件', blocks }
