/*
 * Builds the errand home page in one of two forms, chosen by the area in which the caller stands.
 * Area 2 gets a page composed of blocks; everywhere else gets the fixed page with its guide, and a
 * member's first visit there also puts red packets in their wallet. Both forms draw on the same
 * scenes and banners. Opening the page can therefore change data, through welcome.
 */
import { addDays } from 'date-fns'
import type { ErrandGuide, ErrandHome } from '../../src/records/errand-forms'
import type { SuperRedpacketData } from '../../src/records/red-packets'
import type { Ask, Customer } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { banner, icon } from '../base/pictures'
import { composePage } from '../pages/compose'
import type { Layout } from '../pages/layout'
import { card, grey, ink, litTitled, red } from '../pages/look'
import { areasAt, townCentre } from '../town/areas'
import { giveRedPacket, redPacketsOf } from '../wallet/red-packets'
import { scenes, sceneOf } from './scenes'

/**
 * Read while the module loads, so scene 1 must exist by then; its link and id are used throughout
 * the page.
 */
const usual = sceneOf(1)!
const tints = ['#fef0f0', '#fff4e0', '#e7f6ec', '#e8f1ff']
const banners = () => [
  {
    imgurl: banner({ title: '忘带钥匙？', subtitle: '骑手帮你送过来', thing: '🔑', tint: 'peach' }),
    linkurl: sceneOf(2)!.link,
  },
  {
    imgurl: banner({ title: '下雨不想出门', subtitle: '药、饭、伞，都能买', thing: '☔', tint: 'sky' }),
    linkurl: usual.link,
  },
]

/**
 * Scenes take their background from the tints in turn, and the fifth starts again with the first
 * colour. The link to the fee rules is put together when the function runs, so the constant may
 * stand below it.
 */
const guide = (): ErrandGuide => ({
  id: 'guide',
  params: { placeholder: '说说要帮什么忙，例如：买一盒感冒药', submiturl: usual.link },
  style: { background: '#f5f5f5' },
  picture: banners(),
  rider: { color: '#646a73', num_color: red, text: { left: '附近有', right: '位骑手可以帮忙' } },
  lanmu: scenes.map(({ title, link }, index) => ({
    text: title,
    color: ink,
    background_color: tints[index % tints.length],
    linkurl: link,
  })),
  feature: [
    { icon: 'icon-time', icon_color: red, text: '26分钟送达', color: ink, linkurl: '' },
    { icon: 'icon-phone', icon_color: '#16a34a', text: '号码保护', color: ink, linkurl: '' },
    {
      icon: 'icon-moneybag',
      icon_color: '#f59e0b',
      text: '明码标价',
      color: ink,
      linkurl: `${feeRules}?id=${usual.id}`,
    },
  ],
})
const feeRules = '/plugin/pages/paotui/feeRule'

const homepage = (): ErrandHome => ({
  data: {
    page: { title: '跑腿', navigationbackground: red, navigationtextcolor: '#ffffff' },
    items: { guide: guide(), redpacket: { id: 'redpacket', params: {}, style: {} } },
  },
  delivery_num: 26,
})

/**
 * Both the packets that are given and the window that announces them are made from this list, so
 * the two can't differ.
 */
const gifts = [
  { title: '跑腿见面礼', off: 500, from: 1000 },
  { title: '跑腿红包', off: 300, from: 0 },
]
const giftDays = 15
/**
 * The mark by which welcome knows that a member has had the gifts. With another text here, members
 * who already have them would be given them again.
 */
const source = '跑腿见面礼'

/** Whoever comes here for the first time finds red packets. */
function welcome({ isMember, id: memberId }: Customer): SuperRedpacketData | undefined {
  // Guests get nothing, since there is no member to keep the packets for. One packet from this
  // source is enough to stop a second round.
  if (!isMember || redPacketsOf(memberId).some((packet) => packet.source === source)) return undefined
  // Worked out once, so all gifts of a visit end at the same moment; the window names the same
  // number of days.
  const until = addDays(now(), giftDays)
  // The packets are given before the window is returned, so they are in the wallet whether or not
  // the customer does anything with it.
  for (const gift of gifts) giveRedPacket({ ...gift, memberId, kind: 'gift', scene: 'errand', until, source })
  return {
    errno: 0,
    message: {
      type: 'redpacket',
      redpackets: gifts.map(({ title, off, from }) => ({
        title,
        discount: yuan(off),
        condition: yuan(from),
        use_days_limit_text: `${giftDays}天内有效`,
      })),
      page: {
        image: banner({ title: '跑腿见面礼', subtitle: '已放进您的红包', thing: '🛵', tint: 'rose', height: 250 }),
        text: { color: ink, backgroundColor: '#ff5a4e' },
        button: { color: '#8a3b00', backgroundColor: 'linear-gradient(#fff0b8, #ffcf5c)' },
        borderRadius: 16,
        redpacketBorderRadius: 10,
        buttonBorderRadius: 20,
        redpacket_status: 0,
        agentid: 1,
      },
    },
  }
}

/** The operator north of the river has laid the page out anew. */
const decorated: Layout = {
  settings: { ...litTitled, title: '湖滨跑腿' },
  // A function, so the banners and icons are made when the blocks are asked for and not while the
  // module loads.
  blocks: () => [
    {
      id: 'picture',
      params: { height: 140, autoplay: 1, interval: 4000, borderRadius: 10 },
      componentStyle: { margin: '0 12px 10px' },
      data: banners(),
    },
    {
      id: 'navs',
      params: { showtype: 0, rownum: 4 },
      style: { itemHeight: 160, imgWidth: 48, imgHeight: 48, textFontSize: 13 },
      componentStyle: { ...card, padding: '14px 6px 4px' },
      data: scenes.map(({ title, picture, link }) => ({
        text: title,
        imgurl: icon(picture.thing),
        color: ink,
        linkurl: link,
      })),
    },
    { id: 'copyright', params: { title: '湖滨片区由湖滨跑腿提供服务' }, style: { color: grey } },
    {
      id: 'guide',
      params: { status: 1, show_setting: 'interval', interval_time: 60 },
      style: { backgroundcolor: '#000000' },
      data: [
        {
          imgUrl: banner({
            title: '湖滨跑腿开张',
            subtitle: '前三公里只要8元',
            thing: '🛵',
            tint: 'rose',
            height: 1100,
          }),
          pagePath: usual.link,
        },
      ],
    },
  ],
}

export function errandHome(ask: Ask<object>) {
  // The first area found decides. Without a position the town centre stands in, and where no area
  // is found the fixed page is used.
  const [area] = areasAt(ask.position ?? townCentre)
  // Returns before welcome is reached, so a visit in this area gives no red packets and leaves the
  // first-time gift for a later visit elsewhere.
  if (area?.id === 2) return { home_setting: 'diypage', ...composePage(decorated, ask as Ask) }
  return { home_setting: 'diy', homepage: homepage(), superRedpacketData: welcome(ask.customer) }
}
