/*
 * Answers the calls of the campaign pages: goods at special or welfare prices, chosen stores, the
 * coupon centre, red packets and the page after a payment. The lists start from the shared goods
 * and store queries, narrow them down and turn what is left into the app's rows. The other two are
 * layouts whose blocks `composePage` asks for with each call, so they show the state of the
 * customer who is asking.
 */
import type { CouponCentreItem } from '../../../src/records/channels'
import type { GoodsCampaign } from '../../../src/records/goods-campaigns'
import { type Ask, type Routes } from '../../ask'
import { yuan } from '../../base/money'
import { pageOf } from '../../base/paging'
import { banner, picture } from '../../base/pictures'
import { toGoodsListItem } from '../../home/goods-row'
import { queryGoods } from '../../home/goods-query'
import { queryStores } from '../../home/store-query'
import { toStoreListItem } from '../../home/store-row'
import { collectBlock } from '../../offers/collect-block'
import { limitedGiftsFor } from '../../offers/limited-gifts'
import { findOrder, ordersOf } from '../../orders/orders'
import { composePage } from '../../pages/compose'
import type { Layout } from '../../pages/layout'
import { litTitled } from '../../pages/look'
import { payResultBlock } from '../../pay/pay-result'
import { figure } from '../../town/figure'
import type { Promotion, Store } from '../../town/records'
import { hasVoucherPack, voucherPackOf } from '../../wallet/vouchers'

/**
 * Filters by promotion before it cuts out the page, so that a page is short only at the end of the
 * list. Goods without a promotion drop out as well.
 */
const goodsCampaign = (ask: Ask, kind: Promotion['kind'], look: GoodsCampaign['config']): GoodsCampaign => {
  const goods = queryGoods(ask).filter(({ promotion }) => promotion?.kind === kind)
  return { config: look, bargains: pageOf(goods, ask.data).rows.map((dish) => toGoodsListItem(dish, ask)) }
}

const toCoupons = (store: Store, customerId: string): CouponCentreItem => {
  // The last voucher of the pack stands for the store. The `!` holds only because the coupon list
  // drops stores with an empty pack before it calls this.
  const best = voucherPackOf(store).at(-1)!
  return {
    sid: store.id,
    logo: picture(store.picture),
    store_title: store.title,
    discount: yuan(best.off),
    couponInfo: `满${yuan(best.from)}元可用`,
    percent: figure(`${store.title}代金券`, 8, 92),
    get: hasVoucherPack(customerId, store) ? 1 : 0,
  }
}

const redPackets: Layout = {
  settings: { title: '红包中心', ...litTitled },
  blocks: ({ customer }) => [{ ...collectBlock, data: limitedGiftsFor(customer.id) }],
}

/** What stands after a payment: of the order that is named, or else of the customer's last. */
const afterPayment: Layout = {
  settings: { title: '支付结果', ...litTitled },
  blocks({ data, customer }) {
    const named = data.order_type === 'takeout' ? findOrder(data.order_id) : undefined
    // An order id comes from the call and may name somebody else's order, so it counts only if the
    // member matches. Otherwise the first of the customer's own orders that has a payment is
    // shown.
    const order = named?.memberId === customer.id ? named : ordersOf(customer.id).find(({ payment }) => payment)
    const gifts = { ...collectBlock, data: limitedGiftsFor(customer.id) }
    // A customer who has paid for nothing yet still gets the gifts.
    if (!order) return [gifts]
    const { total, final } = order.price
    const link = `/pages/order/detail?id=${order.id}`
    // With a total of 2000 and 1700 to pay, 300 is shown as saved; a final price above the total
    // shows 0 instead of a negative saving.
    return [payResultBlock({ paid: final, off: Math.max(0, total - final), order: link }), gifts]
  },
}

export default {
  'GET scrmwelfare/index': (ask) =>
    goodsCampaign(ask, 'welfare', {
      thumb: banner({ title: '企微福利价', subtitle: '好友专享，天天都有', thing: '🎁', tint: 'mint' }),
      template: 2,
      agreement: '<p>添加门店福利官为好友后，可按福利价购买。</p>',
    }),
  'GET bargain/index': (ask) =>
    goodsCampaign(ask, 'special', {
      thumb: banner({ title: '天天特价', subtitle: '每天一换，卖完为止', thing: '🏷️', tint: 'rose' }),
      template: 1,
      agreement: '<p>特价商品每单限购，以下单页显示的数量为准。</p>',
    }),

  'GET tovmo/channel/brand/index': (ask) => ({
    selective: { imgurl: banner({ title: '为您优选', subtitle: '街坊都爱去的店', thing: '🏅', tint: 'honey' }) },
    stores: queryStores(ask)
      .filter(({ praise }) => praise.length)
      .slice(0, 10)
      .map((store) => toStoreListItem(store, ask, { hotGoods: 6 })),
  }),
  'GET tovmo/channel/coupon/list': (ask) => {
    // Empty packs go before paging, which keeps pages full and gives `toCoupons` the voucher it
    // counts on.
    const stores = queryStores(ask).filter((store) => voucherPackOf(store).length)
    return pageOf(stores, ask.data).rows.map((store) => toCoupons(store, ask.customer.id))
  },
  'GET tovmo/channel/redpacket': (ask) => composePage(redPackets, ask),
  'GET payMarket/index': (ask) => composePage(afterPayment, ask),
} satisfies Routes
