/*
 * Lets members keep or drop favourites. The store route is told which of the two is wanted, so
 * repeating a call changes nothing more, while the goods route flips the present state.
 */
import { refuse, type Routes } from '../ask'
import { goodShopOf } from '../local-life/good-shops'
import { isFavourite, keepFavourite } from './favourites'
import { toGoodsInfo } from '../store/goods-info'
import { dishOf, storeOf } from '../town/town'

export default {
  'POST tovmo/member/op/favorite': ({ data, memberId }) => {
    const store = storeOf(data.id) ?? goodShopOf(data.id) ?? refuse('商家不存在或已下架')
    keepFavourite(memberId(), 'store', store.id, data.type === 'star')
    return data.type === 'star' ? '添加收藏成功' : '取消收藏成功'
  },

  'POST tovmo/common/favorite/index': ({ data, memberId }) => {
    const dish = (data.type === 'goods' && dishOf(data.type_id)) || refuse('商品不存在或已下架')
    const customerId = memberId()
    // Comes before `toGoodsInfo`, so that the answer tells the state after the flip.
    keepFavourite(customerId, 'goods', dish.id, !isFavourite(customerId, 'goods', dish.id))
    const { is_favorite, favor_total } = toGoodsInfo(dish, { customerId })
    return { is_favorite, favor_total }
  },
} satisfies Routes
