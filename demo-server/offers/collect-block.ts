import type { Block } from '../pages/layout'
import { card, grey, ink, red } from '../pages/look'

/** Red packets to take, first come, first served. Its rows come from `limitedGiftsFor`. */
export const collectBlock: Block = {
  id: 'collectRedpacket',
  params: {
    showHeadline: 1,
    title: '今天的红包',
    more: '全部',
    moreLink: '/plugin/pages/channel/redpacket',
    btnText: '抢红包',
  },
  style: {
    titleColor: ink,
    titleFontSize: 17,
    moreColor: grey,
    moreFontSize: 12,
    paddingbottom: 10,
    redpacketPadding: 0,
    redpacketMargin: 16,
    logoSize: 60,
    redpacketTitleColor: ink,
    redpacketTitleFontSize: 15,
    activityTitleColor: grey,
    activityTitleFontSize: 12,
    progressActiveBackground: red,
    progressBackground: '#ffe0e4',
    progressHeight: 5,
    redpacketNumColor: grey,
    redpacketNumFontSize: 11,
    discountColor: red,
    discountFontSize: 22,
    conditionColor: grey,
    conditionFontSize: 11,
    btnColor: '#ffffff',
    btnBackground: red,
    btnSize: 12,
  },
  componentStyle: { ...card, padding: '12px' },
}
