/*
 * Turns a store into the row that lists show, seen by one customer from one place. Fees, distance
 * and the red packet depend on the viewer, ranking labels on the other stores of the same area,
 * and the rest on the store itself. Nothing is kept between calls, so each row works out its
 * rankings and hot dishes anew.
 */
import type { HotGoods, StoreActivity, StoreListItem } from '../../src/records/store-list'
import type { Ask } from '../ask'
import { deliveryFee } from '../cart/fees'
import { now } from '../base/clock'
import { yuan, yuanText } from '../base/money'
import { banner, picture } from '../base/pictures'
import { toGoodsInfo } from '../store/goods-info'
import { preorderStart } from '../store/opening'
import { kilometresBetween } from '../town/areas'
import type { Offer, Store } from '../town/records'
import { dishesOf, isOpen, stores } from '../town/town'
import { packetToGive, storePacketOf } from '../wallet/red-packets'
import { rankedStores, rankings } from './rankings'

/** Who looks, and from where. A call will do. */
export type Viewer = Pick<Ask, 'customer' | 'position'>

interface RowOptions {
  /**
   * How many hot dishes to show at most: 3 when left out, while 0 shows none.
   */
  hotGoods?: number
  /** Marks the store's place in this ranking. */
  rankingId?: number
}

/**
 * The Required result makes the compiler insist on every optional field too, so a field added to
 * StoreListItem must be filled here.
 */
export function toStoreListItem(store: Store, viewer: Viewer, options: RowOptions = {}): Required<StoreListItem> {
  // Used for both the number and the text below. A store without delivery reads 到店自取 whatever the
  // fee, and a fee of 0 reads 免配送费.
  const { fee } = deliveryFee(store, 0, viewer.position)
  // Fetched ahead of the row because hot_goods_num counts the dishes really found, which may be
  // fewer than asked for.
  const hotGoods = hotGoodsOf(store, viewer, options.hotGoods ?? 3)
  return {
    id: store.id,
    store_id: store.id,
    url: `/core/pages/store/goods?sid=${store.id}`,
    title: store.title,
    logo: picture(store.picture),
    content: store.content,
    shopSign: banner({ title: '', ...store.picture }),

    is_rest: isOpen(store, now()) ? 0 : 1,
    rest_reserve_cn: preorderStart(store),
    safe_status: store.isInspected ? 1 : 0,
    score: store.score,
    sailed: store.sailed,
    order_num: 0,

    send_price: yuan(store.sendPrice),
    delivery_price: yuan(fee),
    delivery_price_cn: !store.offersDelivery ? '到店自取' : fee ? `配送￥${yuanText(fee)}` : '免配送费',
    delivery_time: store.deliveryMinutes,
    distance: viewer.position ? kilometresBetween(viewer.position, store) : '',
    delivery_mode: store.deliversItself ? 1 : 2,
    delivery_title: store.deliversItself ? '' : '平台专送',
    delivery_label: { id: 0, title: '', background: '', color: '' },
    zhunshibao_cn: store.isPunctual ? '准时宝' : '',

    label_cn: store.mark,
    label_color: store.mark && '#ff2d4b',
    label_text_color: store.mark && '#ffffff',
    ...rankingOf(store, options.rankingId),
    serviceLabels: servicesOf(store).map((title) => ({
      ltype: 'text',
      title,
      color: '#fdf1dc',
      text_color: '#8a5a1c',
    })),
    recommend_reasons: store.praise,

    activity: activityOf(store),
    ...memberSavingAt(store, viewer),

    hot_goods_num: hotGoods.length,
    hot_goods: hotGoods,
    goods: [],
    ad: { id: 0 },
  }
}

/**
 * Looks for offer types that differ from the default; toLabel gives other types 'tag-danger'.
 */
const labelLooks: Record<string, string> = { svipRedpacket: 'tag-svip', deliveryFeeDiscount: 'tag-success' }
const toLabel = ({ type, label }: Offer) => ({ title: label, class: `tag ${labelLooks[type] ?? 'tag-danger'}` })

/**
 * Items and labels both follow the order of the store's offers, so equal positions speak of the
 * same offer.
 */
export const activityOf = ({ offers }: Store): StoreActivity => ({
  labels_num: offers.length,
  items: offers.map(({ type, title }) => ({ type, title })),
  labels: offers.map(toLabel),
})

/**
 * Missing services become empty strings and are dropped, so a store with neither gets an empty
 * list.
 */
const servicesOf = ({ chainId, offersReservations }: Store) =>
  [chainId ? '连锁' : '', offersReservations ? '可订座' : ''].filter(Boolean)

/** The rankings that the store is among the first three of, and its place in the one that is being looked at. */
function rankingOf(store: Store, rankingId = 0): Pick<Required<StoreListItem>, 'rankLabel' | 'rank_reasons'> {
  // Places are counted in the store's own area, not the viewer's, just as queryStores ranks within
  // a single area.
  const neighbours = stores.filter(({ areaId }) => areaId === store.areaId)
  // indexOf gives -1 for a store outside the best ten, which becomes 0, meaning no place. It
  // compares objects, so the store must be the very one held in stores.
  const placeIn = (id: number) => rankedStores(id, neighbours).indexOf(store) + 1
  // Without a ranking this stays 0 and so does the label's id. A fourth place in ranking 2 gives
  // id 2, sortNum 4 and a grey background, but no reason below, since those end at third place.
  const place = rankingId && placeIn(rankingId)
  return {
    rankLabel: {
      id: place && rankingId,
      sortNum: place,
      background: place > 3 ? '#9aa0a8' : '#ff2d4b',
      color: '#ffffff',
    },
    rank_reasons: rankings
      .map(({ id, title }) => ({ rank_cid: id, title, place: placeIn(id) }))
      .filter(({ place }) => place > 0 && place <= 3)
      .map(({ rank_cid, title, place }) => ({ rank_cid, text: `${title}第${place}名` })),
  }
}

/** What the member's red packet is worth here, more where the store turns it into one of its own. */
function memberSavingAt(store: Store, { customer }: Viewer): Pick<Required<StoreListItem>, 'vr_discount' | 'vr_id'> {
  const held = packetToGive(customer.id, 'vip')
  // The store's packet is looked up only for a customer who holds one. With 500 held and 700 from
  // the store, the row shows yuan(700) and the store's id; without a store packet it shows
  // yuan(500) and 0.
  const larger = held && storePacketOf(store, 'vip')
  return { vr_discount: yuan((larger ?? held)?.off ?? 0), vr_id: larger ? store.id : 0 }
}

function hotGoodsOf(store: Store, { customer }: Viewer, count: number): HotGoods[] {
  // Filtering comes before the cut, so dishes that are sold out or not delivered alone take no
  // places. It also copies the list that sort then reorders.
  return dishesOf(store.id)
    .filter(({ stock, notDeliveredAlone }) => stock !== 0 && !notDeliveredAlone)
    .sort((one, other) => other.sailed - one.sailed)
    .slice(0, count)
    .map((dish) => {
      const { id, thumb, title, price, old_price, discount } = toGoodsInfo(dish, { customerId: customer.id })
      return { id, thumb, title, price, old_price, discount }
    })
}
