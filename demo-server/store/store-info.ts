/*
 * Gathers everything that a store's pages show about it into one record for one customer. Most
 * fields are read straight from the store, while opening, delivery, prices and welfare come from
 * the neighbouring modules, and local helpers add offers, decoration and navigation. The
 * customer's id matters only for favourites, welfare and the voucher pack. Nothing is stored here,
 * so each call shows the state of that moment.
 */
import type { StoreDecoration, StoreInfo } from '../../src/records/store'
import { toQuery } from '../../src/common/utils/urls'
import { servingFee } from '../cart/fees'
import { orderAt } from '../dining/open-tables'
import { tablesOf } from '../dining/tables'
import { isFavourite } from '../people/favourites'
import { activityOf } from '../home/store-row'
import { yuan } from '../base/money'
import { banner, icon, picture } from '../base/pictures'
import { hasCard } from '../member-card/cards'
import { reviewsOf } from '../reviews/reviews'
import { sum } from '../base/sum'
import type { Store } from '../town/records'
import { categoriesOf, dishesOf } from '../town/town'
import { storePacketOf } from '../wallet/red-packets'
import { hasVoucherPack, voucherPackOf } from '../wallet/vouchers'
import { toStoreBanners } from './banners'
import { deliveryTerms } from './delivery-terms'
import { openingHours, preorderNotice, takesOrders } from './opening'
import { priceRules } from './price-rules'
import { toWelfareOffer } from './welfare'

/**
 * Closed means here that no orders are taken. A store outside its hours that accepts pre-orders
 * therefore counts as open in is_rest and is_in_business_hours, and only rest_reserve_cn tells
 * that delivery starts later. The spread parts bring several fields each, and a key that appears
 * twice takes its later value, so mind the order when adding fields.
 */
export function toStoreInfo(store: Store, customerId: string): StoreInfo {
  const isClosed = !takesOrders(store)
  return {
    id: store.id,
    title: store.title,
    logo: picture(store.picture),
    content: store.content,
    notice: store.notice,
    tips: orderingTip(store),
    rest_reserve_cn: preorderNotice(store),
    is_rest: isClosed ? 1 : 0,
    is_in_business_hours: isClosed ? 0 : 1,
    headerType: store.menuLayout === 1 ? 1 : 2,
    hide_header_icons: 0,
    label_all: { id: store.mark ? store.id : 0, title: store.mark, color: '#ff2d4b', text_color: '#ffffff' },
    score: store.score,
    is_favorite: isFavourite(customerId, 'store', store.id) ? 1 : 0,
    comment_num: reviewsOf(store.id).length,

    ...deliveryTerms(store),
    safe_status: store.isInspected ? 1 : 0,
    pindan_status: 1,
    // Whoever scans the code at the counter has come to collect.
    qrcodeDefaultOrder: store.offersPickup && store.offersTables ? { order_type: 2, ziti_type: 1 } : null,
    serve_fee: { type: 1, fee: store.offersTables ? yuan(servingFee) : 0 },
    ...priceRules,
    gconfig: { goods_sailed_status: 1, goods_comment_good_status: 1 },
    scrmwelfare: toWelfareOffer(store, customerId),
    ...offersOf(store, customerId),

    data: decorationOf(store),
    menu: navigatorOf(store),
    cartImg: { yes: icon('🥡'), no: icon('🥡') },

    is_meal: store.offersTables ? 1 : 0,
    is_reserve: store.offersReservations ? 1 : 0,
    is_assign: store.offersQueue ? 1 : 0,
    is_paybill: store.offersPaybill ? 1 : 0,
    service_titles: {
      takeout: '点外卖',
      tangshi: '扫码点餐',
      reserve: '预订座位',
      assign: '排队取号',
      paybill: '优惠买单',
    },
    hide_address_and_tel: 0,
    address: store.address,
    location_x: store.lat,
    location_y: store.lng,
    telephone: store.telephone,
    images: [
      picture(store.picture),
      ...dishesOf(store.id)
        .slice(0, 4)
        .map((dish) => picture(dish.picture)),
    ],
    custom_url: store.offersTables ? [tableCode(store)] : [],
    business_hour_list: openingHours(store),
    invoice_status: 1,
  }
}

/** For who has no printed code to scan. */
function tableCode(store: Store): StoreInfo['custom_url'][number] {
  // Prefers the first table without an open order and falls back to the first table when all are
  // taken. The fallback needs at least one table; toStoreInfo calls this only for stores that
  // offer tables.
  const free = tablesOf(store).find((table) => !orderAt(table)) ?? tablesOf(store)[0]!
  const query = toQuery({ sid: store.id, table_id: free.id })
  return { title: `${free.title}号桌点餐`, wxapp_link: `/core/pages/table/goods?${query}` }
}

/** Tells in time what would otherwise come up at checkout. */
function orderingTip({ id }: Store): string {
  // Only the first required category is named, even if a store has several. Without one the tip is
  // empty.
  const required = categoriesOf(id).find(({ isRequired }) => isRequired)
  return required ? `本店每单至少要点一份“${required.title}”，下单前记得选上哦。` : ''
}

/**
 * The short form of the offers, for the store's pages. A missing pack or packet leads to an id or
 * status of 0 and zero amounts, never to a missing field.
 */
function offersOf(store: Store, customerId: string) {
  const pack = voucherPackOf(store)
  const [svip, vip] = [storePacketOf(store, 'svip'), storePacketOf(store, 'vip')]
  // labels_num is renamed to num here because the record below sends it under that name.
  const { labels_num: num, labels, items } = activityOf(store)
  return {
    coupon: {
      id: pack.length ? store.id : 0,
      price: yuan(sum(pack, ({ off }) => off)),
      num: pack.length,
      isget: hasVoucherPack(customerId, store) ? 1 : 0,
    },
    svip: {
      status: svip ? 1 : 0,
      store_redpacket: { discount: yuan(svip?.off ?? 0), condition: yuan(svip?.from ?? 0) },
    },
    vipRedpacket: { status: vip ? 1 : 0, showRedpacket: { discount: yuan(vip?.off ?? 0) } },
    activity: { num, labels, items },
    kabao_status: hasCard(store) ? 1 : 0,
  }
}

/**
 * The empty title stands before the spread, so a title within the picture would replace it. Layout
 * 3 changes two things together, the position of the banners and the style of the categories; all
 * other layouts share the 0 values.
 */
const decorationOf = (store: Store): StoreDecoration => ({
  shopSign: banner({ title: '', ...store.picture }),
  shopSignStyle: { style: 0, height: 120 },
  shopPage: toStoreBanners(store),
  shopPageStyle: { position: store.menuLayout === 3 ? 1 : 0, show_type: 1, height: 64 },
  category_style: store.menuLayout === 3 ? 2 : 0,
})

/**
 * The same two links for every store; only path.goods differs, 1 for stores that belong to a chain
 * and 0 for the rest.
 */
const navigatorOf = (store: Store): StoreInfo['menu'] => ({
  path: { goods: store.chainId ? 1 : 0 },
  data: {
    css: {},
    params: { navstyle: 0 },
    data: {
      home: { link: '/pages/home/index', icon: 'icon-home', text: '首页' },
      orders: { link: '/pages/order/index', icon: 'icon-order', text: '订单' },
    },
    position: { left: '15px', right: 'auto', bottom: '80px' },
  },
})
