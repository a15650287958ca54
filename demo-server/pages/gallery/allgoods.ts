/*
 * Demo page for the block that lists all goods, with a category strip made from the channels. It
 * carries no goods itself: composing the page sees the block's id and fetches the first rows.
 */
import { picture } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block } from '../layout'
import { goodsStyle } from '../list-looks'

/**
 * The entry for everything is put in front with id 0. A parentId of 0 or none marks a top-level
 * channel, and the filter drops the others.
 */
const blocks = (): Block[] => [
  {
    id: 'waimaiAllGoods',
    params: {
      showCategory: 1,
      goods_categorys: [{ id: 0, parentId: 0, title: '全部', thing: '🏪' }, ...channels]
        .filter(({ parentId }) => !parentId)
        .map(({ id, title, thing }) => ({ id, parentid: 0, title, thumb: picture({ thing, tint: 'honey' }) })),
      storeshow: 2,
      showoldprice: 1,
      showicon: 1,
      list_ad_num: 1,
    },
    style: { ...goodsStyle, liststyle: 2, childcategoryFontSize: 12 },
    componentStyle: { margin: '10px 12px' },
  },
]

export default { title: '全部商品', blocks }
