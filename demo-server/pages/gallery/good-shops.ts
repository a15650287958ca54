/*
 * Demo page for the good-shop blocks: recommendations laid flat and in pages, the invitation to
 * join with and without shops, and the scrolling list. One query supplies the shops, which are
 * dealt out by slices so that the recommendation variants show different ones.
 */
import { newestGoodShops } from '../../local-life/good-shops'
import { icon } from '../../base/pictures'
import { pagesOf } from '../compose'
import type { Block } from '../layout'
import { caption, card, green, grey, ink, inset, orange, red } from '../look'

/**
 * Holds no params, since each variant brings its own title and paging.
 */
const group = {
  id: 'haodianGroup',
  style: { titlecolor: ink, storetitlecolor: '#646a73' },
  componentStyle: { ...card, padding: '12px' },
}
const settle = {
  id: 'haodianSettle',
  params: { imgurl: icon('🏪'), btntext: '我要入驻' },
  style: { titlecolor: orange, btncolor: '#ffffff', btnbackground: red },
  componentStyle: { ...card, padding: '10px 12px' },
}

function blocks(): Block[] {
  // 44 shops cover the three recommendations: 8 laid flat, 12 as three pages of 4, and 24 as three
  // pages of 8. The invitation cuts its 8 shops into pairs by hand, because without a showtype
  // composing would leave the rows uncut.
  const shops = newestGoodShops(44)
  return [
    caption('好店推荐：平铺'),
    { ...group, params: { title: '街坊常去', showtype: 0 }, data: shops.slice(0, 8) },
    caption('好店推荐：一行翻页'),
    { ...group, params: { title: '新店报到', showtype: 1, pagenum: 4 }, data: shops.slice(8, 20) },
    caption('好店推荐：两行翻页，带圆点'),
    {
      ...group,
      params: { title: '一店一味', showtype: 1, pagenum: 8 },
      style: { ...group.style, showdot: 1, dotbackground: green },
      data: shops.slice(20),
    },
    caption('商家入驻：刚入驻的店，还没有店入驻'),
    { ...settle, data: pagesOf(shops.slice(0, 8), 2) },
    { ...settle, data: [] },
    caption('好店列表：排序、分类，滚动加载'),
    { id: 'haodianList', style: { storetitlecolor: ink, startextcolor: grey }, componentStyle: inset },
  ]
}

export default { title: '好店组件', blocks }
