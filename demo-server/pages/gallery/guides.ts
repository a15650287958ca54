/*
 * Demo page for the blocks that invite customers into chat groups: an inline guide, a packet
 * guide, code cards and bars fixed to the edges. Each block has one base with its full looks, and
 * the page spreads it anew for every variant. The bases are made once on load, so variants must
 * copy them and not write to them.
 */
import { icon, picture, scanCode } from '../../base/pictures'
import type { Block } from '../layout'
import { caption, card, grey, ink, inset, red } from '../look'

const white = '#ffffff'

/**
 * Checked with satisfies instead of being typed as a Block, so params and style are known to be
 * present when variants spread them. It has no logo of its own; the uses here add one. A radius of
 * 22 on a logo of 44 makes it round.
 */
export const groupGuide = {
  id: 'groupGuide',
  params: { title: '滨江花园美食群', btnText: '去进群', link: '/pages/diy/index?id=guides', showClose: 1 },
  style: {
    logoWidth: 44,
    logoHeight: 44,
    logoBorderRadius: 22,
    titleColor: ink,
    titleFontSize: 15,
    tagFontSize: 11,
    btnBackground: red,
    btnColor: white,
    btnFontSize: 13,
    closeBackground: '#f0f1f3',
    closeColor: grey,
  },
  componentStyle: { ...card, padding: '12px', overflow: 'hidden' },
  data: [
    { text: '每天 3 个红包', color: red, background: '#fef0f0', showIcon: 1, icon: 'redpacket' },
    { text: '邻居推荐', color: '#8a5a1c', background: '#fdf1dc' },
  ],
} satisfies Block

/**
 * The position is both a parameter and the name of the style field that holds the distance: 'top'
 * with 52 gives top: 52. The card look is replaced as a whole, not merged, and the empty data
 * removes the tags of the inline guide.
 */
const floatingGuide = (position: 'top' | 'bottom', title: string, distance: number): Block => ({
  ...groupGuide,
  params: { ...groupGuide.params, position, title, logo: icon('💬') },
  style: { ...groupGuide.style, [position]: distance, left: 12, right: 12 },
  componentStyle: {
    padding: '10px 12px',
    borderRadius: '10px',
    background: '#fffaf0',
    boxShadow: '0 4px 16px rgba(20, 30, 50, 0.14)',
    overflow: 'hidden',
  },
  data: [],
})

/**
 * The discount is a plain number for display, and the title repeats it in words, so the two have
 * to be changed together.
 */
const packetGuide: Block = {
  id: 'redpacketGuide',
  params: {
    discount: 8,
    discountDesc: '新人专享',
    title: '进群领 8 元红包',
    desc: '满 20 元可用，7 天内有效',
    btnText: '去领取',
    link: '/pages/diy/index?id=offers',
  },
  style: {
    leftBackground: 'linear-gradient(100deg, #fff4d1, #ffe2b0)',
    rightBackground: red,
    borderColor: red,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    discountColor: red,
    discountFontSize: 26,
    discountDescFontSize: 11,
    titleColor: '#7a3208',
    titleFontSize: 15,
    descColor: '#8a5a1c',
    descFontSize: 11,
    btnBackground: '#ffcf5c',
    btnColor: '#8a3b00',
    btnFontSize: 13,
  },
  componentStyle: { ...inset, borderRadius: '10px', overflow: 'hidden' },
}

/**
 * Laid out for a code on the left. The other variants override the alignment, or the type and the
 * code's size, and leave the rest as it is here.
 */
const codes: Block = {
  id: 'flowQrcode',
  params: { type: 1, btnText: '长按二维码入群' },
  style: {
    cardMargin: 10,
    cardPadding: 12,
    cardBorderRadius: 10,
    cardBackground: white,
    qrcodeAlign: 'left',
    titleFontSize: 16,
    titleColor: ink,
    descFontSize: 12,
    descColor: '#646a73',
    logoSize: 44,
    qrcodeSize: 84,
    btnBackground: red,
    btnColor: white,
    btnFontSize: 14,
  },
  componentStyle: inset,
}

/**
 * Builds new rows on each call. The thing becomes the logo and is dropped, and the title is also
 * what the code is made from, so renaming a group changes its code.
 */
const groups = () =>
  [
    { id: 1, title: '江南片区福利群', desc: '群主每天 11 点发红包，先到先得', content: '已有 486 位邻居', thing: '🧧' },
    { id: 2, title: '夜宵搭子群', desc: '烧烤、小龙虾、砂锅粥，一起拼更省', content: '已有 213 位邻居', thing: '🍢' },
  ].map(({ thing, ...group }) => ({
    ...group,
    logo: picture({ thing, tint: 'honey' }),
    qrcode: scanCode(group.title),
  }))

/** Behind the bars that stay at the top and at the bottom. */
const room: Block = { id: 'blank', componentStyle: { height: '76px' } }

export default {
  title: '社群引导组件',
  // The blank block stands at both ends, because the two floating guides would otherwise cover the
  // first caption and the last card. The right-hand variant shows just the second group and the
  // centred one just the first, whose code is enlarged from 84 to 160.
  blocks: () => [
    room,
    caption('进群引导：在页面里，可以关掉'),
    { ...groupGuide, params: { ...groupGuide.params, logo: picture({ thing: '🍜', tint: 'peach' }) } },
    caption('红包引导'),
    packetGuide,
    caption('群二维码：码在左边'),
    { ...codes, data: groups() },
    caption('群二维码：码在右边'),
    { ...codes, style: { ...codes.style, qrcodeAlign: 'right' }, data: groups().slice(1) },
    caption('群二维码：码在中间'),
    {
      ...codes,
      params: { ...codes.params, type: 2 },
      style: { ...codes.style, qrcodeSize: 160 },
      data: groups().slice(0, 1),
    },
    caption('进群引导：固定在顶部和底部'),
    floatingGuide('top', '新人进群，先领红包', 52),
    floatingGuide('bottom', '还差一步，进群领夜宵券', 10),
    room,
  ],
}
