/*
 * Computes the contents of the blocks on a store's home page: the store's card, its vouchers, the
 * dishes sold most and the latest reviews. The functions do not depend on one another; each takes
 * the store and returns values ready for display. Amounts leave here in yuan and times as text.
 */
import { addDays, format } from 'date-fns'
import type { OnSaleGoodsRow, StoreCard, StoreCommentRow, StoreVoucherPack } from '../../src/records/store-home'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { findReviews } from '../reviews/review-list'
import { likedIn, picturesOf, repliedAt } from '../reviews/reviews'
import { sum } from '../base/sum'
import { figure } from '../town/figure'
import type { Store } from '../town/records'
import { dishesOf } from '../town/town'
import { hasVoucherPack, voucherPackOf, vouchersOf } from '../wallet/vouchers'
import { toGoodsInfo } from './goods-info'
import { openingHours, takesOrders } from './opening'

/**
 * The spending per person is estimated from the least order, times 1.6 and rounded up to whole
 * yuan: a send price of 20.5 gives 32.8 and so 33.
 */
export const toStoreCard = (store: Store): StoreCard => ({
  logo: picture(store.picture),
  title: store.title,
  consume_per_person: Math.ceil(yuan(store.sendPrice * 1.6)),
  is_rest: takesOrders(store) ? 0 : 1,
  business_hours_cn: openingHours(store).join('、'),
  address: store.address,
  location_x: store.lat,
  location_y: store.lng,
  telephone: store.telephone,
})

export function toVoucherPack(store: Store, customerId: string): StoreVoucherPack {
  const pack = voucherPackOf(store)
  // Filtered by store alone, so the record is not limited to vouchers that came with the pack.
  const taken = vouchersOf(customerId).filter(({ storeId }) => storeId === store.id)
  // The pack's price is the sum of what its vouchers take off, so 3, 5 and 8 make 16. Its end
  // follows the voucher that lasts longest: 7 and 30 days give 30. The 0 in Math.max is for an
  // empty pack, which would otherwise yield -Infinity and a date that format throws on.
  return {
    can_collect: pack.length && !hasVoucherPack(customerId, store) ? 1 : 0,
    price: yuan(sum(pack, ({ off }) => off)),
    num: pack.length,
    title: '店铺代金券礼包',
    endtime_cn: format(addDays(now(), Math.max(0, ...pack.map(({ days }) => days))), 'yyyy-MM-dd'),
    collect_percent: figure(store.title, 20, 85),
    record: taken.map(({ id, off, from, title, until }) => ({
      id,
      discount: yuan(off),
      condition: yuan(from),
      title,
      endtime_cn: format(until, 'yyyy-MM-dd'),
    })),
  }
}

export const rowsOnSale = (store: Store, customerId: string): OnSaleGoodsRow[] =>
  [...dishesOf(store.id)]
    .sort((one, other) => other.sailed - one.sailed)
    .slice(0, 8)
    .map((dish) => {
      // Goes through toGoodsInfo so that prices and discounts agree with the menu; as no scene is
      // given, they are those for takeaway.
      const { id, thumb, title, price, old_price, discount, svip_status, sailed } = toGoodsInfo(dish, { customerId })
      return { id, goods_id: id, thumb, title, price, old_price, discount, svip_status, sailed, unitname: '份' }
    })

export const latestReviews = (store: Store): StoreCommentRow[] =>
  findReviews(store, 'all', true)
    .slice(0, 3)
    .map((review) => {
      // Sent both as a list and joined into one text. The reply time further down is worked out
      // only where there is a reply.
      const liked = likedIn(review)
      return {
        id: review.id,
        avatar: picture(review.portrait),
        mobile: review.mobile,
        addtime_cn: format(review.at, 'yyyy-MM-dd'),
        score_original: review.goodsStars,
        note: review.note,
        thumbs: picturesOf(review),
        thumb_col: 3,
        goods_title: liked,
        goods_title_str: liked.join('、'),
        reply: review.reply,
        replytime_cn: review.reply && format(repliedAt(review), 'yyyy-MM-dd'),
      }
    })
