/*
 * Describes the home page of the deals as blocks: a row of links, then a section for each kind of
 * deal. The blocks come from a function, so each call picks the running deals anew and those that
 * have ended drop out.
 */
import { icon } from '../base/pictures'
import type { Block, Layout } from '../pages/layout'
import { card, grey, ink, litTitled, red } from '../pages/look'
import { toDealRow } from './deal-goods'
import { deals, isOver } from './deals'

const entries: [text: string, thing: string, linkurl: string][] = [
  ['砍价', '🪓', '/gohome/pages/kanjia/index'],
  ['拼团', '👭', '/gohome/pages/pintuan/index'],
  ['抢购', '⚡', '/gohome/pages/seckill/index'],
  ['我的券单', '🎟️', '/gohome/pages/order/index'],
  ['我的砍价', '📉', '/gohome/pages/kanjia/record'],
]

/**
 * `kind` both picks the deals and names the page behind "更多", as in `/gohome/pages/seckill/index`.
 * `as const` keeps it a literal, so a misspelt kind fails to compile where it is compared.
 */
const sections = [
  { kind: 'seckill', title: '限时抢购', liststyle: 3, btntext: '去抢购' },
  { kind: 'pintuan', title: '一起拼更便宜', liststyle: 4, btntext: '去拼团' },
  { kind: 'kanjia', title: '朋友帮忙砍到底', liststyle: 2, btntext: '去砍价' },
] as const

/** The home of the deals. */
export const channel: Layout = {
  settings: { title: '到店优惠', ...litTitled },
  // A section shows six deals at most. One without running deals keeps its headline and gets an
  // empty list.
  blocks: () => [
    {
      id: 'navs',
      params: { showtype: 0, rownum: 5 },
      style: { itemHeight: 140, imgWidth: 40, imgHeight: 40, textFontSize: 12 },
      componentStyle: { ...card, padding: '12px 6px 4px' },
      data: entries.map(([text, thing, linkurl]) => ({ text, imgurl: icon(thing), linkurl, color: ink })),
    },
    ...sections.map(({ kind, title, liststyle, btntext }): Block => ({
      id: 'gohomeActivity',
      params: {
        headline_show: 1,
        headline: title,
        more: '更多',
        more_link: `/gohome/pages/${kind}/index`,
        showoldprice: 1,
        btntext,
      },
      style: {
        liststyle,
        headlinecolor: ink,
        morecolor: grey,
        titlecolor: ink,
        pricecolor: red,
        oldpricecolor: grey,
        barbackground: '#ffe1e6',
        buybtncolor: '#ffffff',
      },
      componentStyle: { ...card, padding: '12px' },
      data: deals
        .filter((deal) => deal.kind === kind && !isOver(deal))
        .slice(0, 6)
        .map((deal) => toDealRow(deal)),
    })),
  ],
}
