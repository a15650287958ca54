/*
 * Serves the list of orders that customers recommend and the page behind a single one, and adds a
 * share card to the page of a customer's own order. Both views join the order reply with its
 * review and its store. Shares come in through sharesForAll and findShare, which pass on only
 * orders that are still shareable.
 */
import { format } from 'date-fns'
import type { SharedOrder, SharedOrderPage } from '../../../src/records/shared-orders'
import { refuse, type Routes } from '../../ask'
import { addToGlobal } from '../../base/global'
import { yuan } from '../../base/money'
import { pageOf } from '../../base/paging'
import { picture } from '../../base/pictures'
import { absolute } from '../../base/surroundings'
import { toOrder } from '../../orders/order-reply'
import { findOrder } from '../../orders/orders'
import { bringsPackets } from '../../orders/sharing'
import { toFriend } from '../../people/members'
import { likedIn } from '../../reviews/reviews'
import { dishesOf } from '../../town/town'
import { findShare, isShareable, reviewOf, share, sharesForAll, type Share } from './shared-orders'

function toRow({ id, order }: Share): SharedOrder {
  const { store, memberId } = order
  const { avatar, nickname } = toFriend(memberId)
  // The review is there because both ways to a Share check isShareable, which demands one. A Share
  // taken from elsewhere would break this.
  const review = reviewOf(order)!
  const { goods, final_fee } = toOrder(order)
  return {
    id,
    avatar,
    username: nickname,
    addtime: format(review.at, 'MM-dd HH:mm'),
    score: review.goodsStars,
    note: review.note,
    sid: store.id,
    logo: picture(store.picture),
    store: { title: store.title, delivery_time: store.deliveryMinutes },
    activity: { items: store.offers.map(({ title }, place) => ({ title, int_num: place < 3 ? 1 : 2 })) },
    goods,
    final_fee,
    oid: order.id,
  }
}

/** Only what others may know: neither who it went to, nor where. */
function toPage({ order }: Share): SharedOrderPage {
  const { store } = order
  const review = reviewOf(order)!
  // Prices are picked by name, and of the rest in shown just the store's cn, the discounts and the
  // goods are passed on. Never spread shown into the reply, since it holds whatever else toOrder
  // returns.
  const { box_price, pack_fee, delivery_fee, serve_fee, order_type, total_fee, discount_fee, final_fee, ...shown } =
    toOrder(order)
  // The dishes are copied before sorting because sort works in place; the six that sold most
  // remain.
  return {
    store: {
      id: store.id,
      logo: picture(store.picture),
      title: store.title,
      score: store.score,
      send_price: yuan(store.sendPrice),
      delivery_price: delivery_fee,
      delivery_time: store.deliveryMinutes,
      delivery_free_price: 0,
      cn: shown.store.cn,
    },
    order: { box_price, pack_fee, delivery_fee, serve_fee, order_type, total_fee, discount_fee, final_fee },
    comment: { score: review.goodsStars, note: review.note, data: { good: likedIn(review) } },
    activity: store.offers.map(({ type, title }) => ({ type, title })),
    discounts: shown.discount,
    goods: shown.goods,
    hot_goods: [...dishesOf(store.id)]
      .sort((one, other) => other.sailed - one.sailed)
      .slice(0, 6)
      .map(({ id, picture: thumb, title, sailed, price }) => ({
        id,
        thumb: picture(thumb),
        title,
        sailed,
        price: yuan(price),
      })),
  }
}

export default {
  'GET ordergrant/share/index': ({ data }) => ({ records: pageOf(sharesForAll(), data).rows.map(toRow) }),
  'GET ordergrant/share/detail': ({ data }) => toPage(findShare(data.id) ?? refuse('没有找到这份分享')),
} satisfies Routes

/** The card with which customers tell of an order that they have rated. */
addToGlobal(({ data, customer }, route) => {
  const order = route === 'tovmo/order/index/order' ? findOrder(data.id) : undefined
  // Without an order, memberId is undefined and differs from the customer's id, so other routes
  // end here as well. Orders that bring red packets are left out because shared-packets adds its
  // own share card on the same route.
  if (order?.memberId !== customer.id || !isShareable(order) || bringsPackets(order)) return {}
  // Opening the order is what registers the share, so the card has an id to link to. Later visits
  // find the same one. A share first made here has a random id and stays out of the public list.
  const path = `/package/pages/ordergrant/detail?id=${share(order).id}`
  return {
    share: {
      title: `我在${order.store.title}吃得不错，推荐给你`,
      imgUrl: picture(order.store.picture),
      path,
      link: absolute(`/#${path}`),
    },
  }
})
