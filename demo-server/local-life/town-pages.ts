/*
 * Describes two home pages as layouts: the directory of good shops and the notice board. Each
 * layout has fixed settings and a blocks function, so shops, categories and figures are read when
 * the blocks are asked for, not when the module loads. The two small builders, searchbar and navs,
 * give both pages the same look, and the rest of the blocks are written out in place.
 */
import { icon } from '../base/pictures'
import { pagesOf } from '../pages/compose'
import type { Block, Layout } from '../pages/layout'
import { card, grey, ink, inset, litTitled, orange, red } from '../pages/look'
import { newestGoodShops } from './good-shops'
import { postCategories } from './post-categories'
import { noticeBoardFigures } from './posts'

const white = '#ffffff'

/**
 * White serves as both background and border colour, so the field shows no outline of its own.
 */
const searchbar = (placeholder: string, link: string): Block => ({
  id: 'searchbar',
  params: { placeholder, link },
  style: {
    innermarginleft: 12,
    innermarginright: 12,
    innermarginbottom: 12,
    searchstyle: 'round',
    inputbackground: white,
    inputbordercolor: white,
    iconcolor: grey,
    color: grey,
  },
})

/**
 * Each row is a tuple of caption, picture name and link, in that order. Five stand in a row, so a
 * sixth entry starts a second one.
 */
const navs = (rows: [text: string, thing: string, linkurl: string][]): Block => ({
  id: 'navs',
  params: { showtype: 0, rownum: 5 },
  style: { itemHeight: 136, imgWidth: 40, imgHeight: 40, textFontSize: 12 },
  componentStyle: { ...card, padding: '12px 6px 4px' },
  data: rows.map(([text, thing, linkurl]) => ({ text, imgurl: icon(thing), linkurl, color: ink })),
})

/** The home of the directory of good shops. */
export const directoryHome: Layout = {
  settings: { title: '好店', ...litTitled },
  blocks() {
    // Fetched once for two blocks: the sign-up banner shows the first 8 in pages of 2, the group
    // below it gets all that came back, 16 being asked for.
    const shops = newestGoodShops(16)
    return [
      searchbar('找一家街坊常去的店', '/gohome/pages/haodian/search'),
      navs([
        ['美食', '🍲', '/gohome/pages/haodian/category?cid=1'],
        ['丽人', '💇', '/gohome/pages/haodian/category?cid=2'],
        ['亲子', '🎠', '/gohome/pages/haodian/category?cid=5'],
        ['全部好店', '🏬', '/gohome/pages/haodian/category'],
        ['我的收藏', '⭐', '/gohome/pages/haodian/favorite'],
      ]),
      {
        id: 'haodianSettle',
        params: { imgurl: icon('🏪'), btntext: '我要入驻' },
        style: { titlecolor: orange, btncolor: white, btnbackground: red },
        componentStyle: { ...card, padding: '10px 12px' },
        data: pagesOf(shops.slice(0, 8), 2),
      },
      {
        id: 'haodianGroup',
        params: { title: '新店报到', showtype: 1, pagenum: 4 },
        style: { titlecolor: ink, storetitlecolor: '#646a73' },
        componentStyle: { ...card, padding: '12px' },
        data: shops,
      },
      { id: 'haodianList', style: { storetitlecolor: ink, startextcolor: grey }, componentStyle: inset },
    ]
  },
}

/** The home of the notice board. */
export const noticeBoardHome: Layout = {
  settings: { title: '同城', ...litTitled },
  // The categories come first, in their own order, and the member's own posts close the row. The
  // return type on the callback keeps each entry a tuple of three; navs would not accept a plain
  // string array.
  blocks: () => [
    searchbar('搜搜街坊在说什么', '/gohome/pages/tongcheng/search'),
    navs([
      ...postCategories.map(({ id, title, picture }): [string, string, string] => [
        title,
        picture.thing,
        `/gohome/pages/tongcheng/category?id=${id}`,
      ]),
      ['我的发布', '📝', '/gohome/pages/tongcheng/publish/list'],
    ]),
    {
      id: 'tongchengStatistics',
      params: { imgurl: icon('📣') },
      style: { textcolor: grey },
      componentStyle: { ...card, padding: '10px 12px' },
      data: noticeBoardFigures(),
    },
    {
      id: 'tongcheng',
      params: {
        headline_show: 1,
        headline: '街坊都在说',
        more: '全部分类',
        more_link: '/gohome/pages/tongcheng/category',
      },
      style: { headlinecolor: ink, morecolor: grey },
      componentStyle: inset,
    },
  ],
}
