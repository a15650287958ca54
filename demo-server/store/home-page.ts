/*
 * Composes a store's home page in the format of a decorated page, with settings for the page as a
 * whole and a set of items. Each item pairs fixed texts and colours with data that home-blocks
 * computes for this store and customer. The finished items are also passed to traitsOf, whose
 * result goes out beside the page.
 */
import type { DiyItem, DiyPage } from '../../src/records/decorated-page'
import { traitsOf } from '../pages/compose'
import { card, grey, ink, red } from '../pages/look'
import type { Store } from '../town/records'
import { hasVoucherPack } from '../wallet/vouchers'
import { latestReviews, rowsOnSale, toStoreCard, toVoucherPack } from './home-blocks'

/** The page that every store of the town has: itself, its vouchers, its best dishes and the latest reviews. */
export function storeHomePage(store: Store, customerId: string): DiyPage {
  // The look most blocks have in common: the usual card with padding added. The info item
  // overrides its margin, the tags use the card without the padding, and the coupons take over
  // only its margin.
  const frame = { ...card, padding: '12px' }
  // Spread first into the styles of the items with an icon and a title, so that a colour listed
  // after it can replace one of these.
  const colors = { iconcolor: red, titlecolor: ink, lookallcolor: grey }
  // Each key repeats the id of its item, and the tags refer to coupon, onsale and evaluate through
  // binddata, so renaming an item means changing all of these together. For the coupons, is_grant
  // turns 1 once the customer has the pack, which is also when can_collect in the data becomes 0.
  const items: Record<string, DiyItem & Record<string, unknown>> = {
    info: {
      id: 'info',
      params: { icon: 'icon-shop', titletext: '门店信息' },
      style: { ...colors, namecolor: ink, statusbackground: red, statuscolor: '#ffffff' },
      componentStyle: { ...frame, margin: '10px 12px' },
      data: toStoreCard(store),
    },
    tags: {
      id: 'tags',
      params: {},
      style: { activecolor: red },
      componentStyle: card,
      dataArr: [
        { text: '代金券', binddata: 'coupon' },
        { text: '在售商品', binddata: 'onsale' },
        { text: '评价', binddata: 'evaluate' },
      ],
    },
    coupon: {
      id: 'coupon',
      sid: store.id,
      is_grant: hasVoucherPack(customerId, store) ? 1 : 0,
      params: { getbtntext: '立即领取', usebtntext: '去使用' },
      style: {
        leftbackground: '#ffffff',
        rightbackground: '#fff1f2',
        pricecolor: red,
        conditioncolor: grey,
        scenecolor: red,
        limitcolor: grey,
        circlecolor: red,
        circletextcolor: red,
        btnbordercolor: '#ffc9c1',
        getbtnbackground: red,
        getbtncolor: '#ffffff',
      },
      componentStyle: { margin: card.margin },
      data: toVoucherPack(store, customerId),
    },
    onsale: {
      id: 'onsale',
      sid: store.id,
      goods_path: '/core/pages/store/goods',
      goods_detail_path: '/core/pages/store/goodsDetail',
      params: { icon: 'icon-cart', titletext: '在售商品', buybtntext: '去购买' },
      style: {
        ...colors,
        goodstitlecolor: ink,
        pricecolor: red,
        oldpricecolor: grey,
        discountcolor: red,
        buybtnbackground: red,
        buybtncolor: '#ffffff',
        sailedcolor: grey,
      },
      componentStyle: frame,
      data: rowsOnSale(store, customerId),
    },
    evaluate: {
      id: 'evaluate',
      sid: store.id,
      params: { icon: 'icon-like', titletext: '最新评价' },
      style: {
        ...colors,
        telcolor: ink,
        timecolor: grey,
        contentcolor: ink,
        goodstitlecolor: grey,
        replaybackground: '#f5f5f5',
        replaycolor: grey,
      },
      componentStyle: frame,
      data: latestReviews(store),
    },
  }
  const page = {
    title: store.title,
    background: '#f5f5f5',
    navigatorStatus: 1,
    navigationtextcolor: ink,
    navigationbackground: '#ffffff',
    navigationScrollBackground: '#ffffff',
  }
  // The traits are derived from the same items that are sent, so an item added above is taken into
  // account without further changes.
  return { data: { page, items }, ...traitsOf(items) }
}
