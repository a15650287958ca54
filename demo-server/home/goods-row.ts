/*
 * Builds the row for one dish in a list of goods, together with a short account of its store.
 * Prices come from `toGoodsInfo` for the customer who is looking, and the delivery fee depends on
 * where that customer is. `goodsIndex` is left out of the type, so the place in the list is up to
 * the caller.
 */
import { num } from '../../src/common/utils/values'
import type { GoodsListItem, GoodsStore } from '../../src/records/store-list'
import { deliveryFee } from '../cart/fees'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { toGoodsInfo } from '../store/goods-info'
import type { Dish, Store } from '../town/records'
import { isOpen, storeOf } from '../town/town'
import type { Viewer } from './store-row'

export function toGoodsListItem(dish: Dish, viewer: Viewer): Required<Omit<GoodsListItem, 'goodsIndex'>> {
  const goods = toGoodsInfo(dish, { customerId: viewer.customer.id })
  // Relies on every dish belonging to a known store; a dish without one would throw at `store.id`.
  const store = storeOf(dish.storeId)!
  return {
    id: dish.id,
    goods_id: dish.id,
    sid: store.id,
    title: goods.title,
    thumb: goods.thumb,

    price: goods.price,
    old_price: goods.old_price,
    discount: goods.discount,
    discount_price: goods.price,
    svip_status: num(goods.svip_status),

    sailed: dish.sailed,
    sailed_month: dish.sailed,
    comment_good_percent: goods.comment_good_percent,
    label_cn: dish.label,
    recommend_reason: dish.recommendReason || dish.content,

    store_title: store.title,
    is_rest: isOpen(store, now()) ? 0 : 1,
    store: toGoodsStore(store, viewer),
    ad: { id: 0 },

    goodsType: 0,
  }
}

function toGoodsStore(store: Store, { position }: Viewer): GoodsStore {
  // Worked out for a purchase of 0, that is, before anything is chosen. A fee of 0 also sets the
  // flag and the text for free delivery, so all three agree.
  const { fee } = deliveryFee(store, 0, position)
  return {
    id: store.id,
    logo: picture(store.picture),
    title: store.title,
    score: store.score,
    delivery_time: store.deliveryMinutes,
    send_price: yuan(store.sendPrice),
    delivery_price: yuan(fee),
    free_deliveryfee: fee ? 0 : 1,
    free_deliveryfee_cn: fee ? '' : '免配送费',
    delivery_title: store.deliversItself ? '' : '平台专送',
  }
}
