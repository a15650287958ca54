/*
 * Shows the deals block once in each of its list styles, every one under a caption. The same deals
 * are reused from the start of the list, so the variants differ in looks and not in content.
 */
import { toDealRow } from '../../deals/deal-goods'
import { deals } from '../../deals/deals'
import type { Block } from '../layout'
import { caption, card, grey, ink, red } from '../look'

/**
 * The keys are the liststyle numbers that go to the block, so they can't be renumbered freely.
 */
const layouts = { 1: '大图', 2: '两列', 3: '横向滑动', 4: '列表' }

/**
 * Object.entries hands the keys over as text, hence the comparison with '1' and the conversion for
 * liststyle. The wide style 1 takes up to four deals, the others up to six.
 */
const blocks = (): Block[] =>
  Object.entries(layouts).flatMap(([layout, title]): Block[] => [
    caption(`到店优惠：${title}`),
    {
      id: 'gohomeActivity',
      params: {
        headline_show: 1,
        headline: '到店更划算',
        more: '更多',
        more_link: '/gohome/pages/home/index',
        showoldprice: 1,
        btntext: '去抢购',
      },
      style: {
        liststyle: Number(layout),
        headlinecolor: ink,
        morecolor: grey,
        titlecolor: ink,
        pricecolor: red,
        oldpricecolor: grey,
        barbackground: '#ffe1e6',
        buybtncolor: '#ffffff',
      },
      componentStyle: { ...card, padding: '12px' },
      data: deals.slice(0, layout === '1' ? 4 : 6).map((deal) => toDealRow(deal, { isWide: layout === '1' })),
    },
  ])

export default { title: '到店优惠组件', blocks }
