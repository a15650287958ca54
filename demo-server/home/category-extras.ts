import type { CategoryHead } from '../../src/records/store-search'
import { banner, icon } from '../base/pictures'

/** What the operator shows above the stores of some channels: pictures that take turns … */
export const slidesAbove = (channel = ''): CategoryHead['slide'] =>
  channel === '超市便利'
    ? [
        {
          thumb: banner({
            title: '冰柜补满了',
            subtitle: '汽水啤酒，半小时到家',
            thing: '🥤',
            tint: 'sky',
            height: 180,
          }),
          wxapp_link: '/core/pages/home/searchResult?keyword=可乐',
        },
        {
          thumb: banner({ title: '周末囤一点', subtitle: '零食满减', thing: '🍿', tint: 'honey', height: 180 }),
          wxapp_link: '/pages/home/category?cid=4&child_id=403',
        },
      ]
    : []

/** … and ways to go on. */
export const entriesAbove = (channel = ''): CategoryHead['nav'] =>
  channel === '奶茶甜品'
    ? [
        {
          title: '奶茶人气榜',
          sub_title: '大家都在喝',
          thumb: icon('🏆'),
          wxapp_link: '/core/pages/home/rank?rank_cid=3',
        },
        {
          title: '到店自取',
          sub_title: '省下配送费',
          thumb: icon('🛍️'),
          wxapp_link: '/pages/home/category?delivery_type=2',
        },
      ]
    : []
