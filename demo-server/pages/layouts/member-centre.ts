/*
 * Lays out the customer's own page from what the demo server knows of them: membership, red
 * packets, vouchers, orders and favourites. Each block is built by a function that takes the
 * customer's id or the request and looks up its own figures, so the counts are as fresh as the
 * request. The layout at the end puts the blocks in order and decides whether to ask for a mobile
 * number. Some blocks are also exported for use outside this page.
 */
import type { Ask } from '../../ask'
import { favouritesOf } from '../../people/favourites'
import { toMemberOverview } from '../../people/member-overview'
import { findMember } from '../../people/members'
import { shownOrdersOf, type Order } from '../../orders/orders'
import { isRunning, statusOf } from '../../orders/progress'
import { perksOf } from '../../people/perks'
import { icon, picture } from '../../base/pictures'
import { freeLeft } from '../../super-members/packets'
import { storeOf } from '../../town/town'
import { memberships } from '../../wallet/memberships'
import { isSpendable, redPacketsOf } from '../../wallet/red-packets'
import { vouchersOf } from '../../wallet/vouchers'
import { entryBlock } from '../entries'
import type { Block, Layout } from '../layout'
import { card, grey, ink, inset, lit, red } from '../look'

const white = '#ffffff'
const paleGold = '#f6dfb6'

/**
 * A function, not a constant, because the overview of the member has to be read at each request.
 */
const greeting = (ask: Ask): Block => ({
  id: 'memberInfo',
  style: {
    avatarWidth: 60,
    avatarHeight: 60,
    avatarBorderRadius: 30,
    titleColor: white,
    titleFontSize: 20,
    groupColor: white,
    groupBackground: 'rgba(255, 255, 255, 0.22)',
    vipColor: '#8a5a1c',
    vipBackground: '#fdf1dc',
    infoFontSize: 13,
    infoLabelColor: 'rgba(255, 255, 255, 0.9)',
    infoValueColor: white,
  },
  componentStyle: { padding: '0 16px 16px' },
  member: toMemberOverview(findMember(ask.customer.id)),
})

function superMembership(customerId: string): Block {
  const isMember = perksOf(customerId).isSuperMember
  // Page and texts are chosen together, so that the link fits what is said: members go to
  // `svip/mine` and read how many packets are left this month, others go to `svip/index` and read
  // what a month would bring.
  const [page, text_left, text_right] = isMember
    ? ['mine', `本月还有 ${freeLeft(customerId)} 个红包可领`, '去领取']
    : ['index', `每月 ${memberships.svip.packets} 个红包`, '去开通']
  return {
    id: 'svipGuide',
    params: { link: `/package/pages/svip/${page}`, text_left, text_right },
    style: {
      textcolor: paleGold,
      innerbackgrountcolor: 'linear-gradient(110deg, #2d2a32, #4b3f3a)',
      paddingtop: 14,
      paddingleft: 14,
    },
    componentStyle: { ...inset, borderRadius: '10px' },
  }
}

function wallet(customerId: string): Block {
  // Spent or expired pieces would mislead here, so only what passes isSpendable is counted, for
  // packets and vouchers alike.
  const packets = redPacketsOf(customerId).filter(isSpendable).length
  const vouchers = vouchersOf(customerId).filter(isSpendable).length
  return entryBlock('我的钱包', [
    { text: '红包', thing: '🧧', placeholder: `${packets} 个可用`, linkurl: '/pages/member/redPacket/index' },
    { text: '代金券', thing: '🎫', placeholder: `${vouchers} 张可用`, linkurl: '/pages/member/coupon/index' },
    { text: '充值', thing: '💰', placeholder: '充得多送得多', linkurl: '/pages/member/recharge' },
    { text: '充值卡', thing: '💳', placeholder: '凭码兑换', linkurl: '/core/pages/member/rechargeExchange' },
  ])
}

/** What waits for the customer is counted; what is over is not. */
const orderEntries: [text: string, thing: string, isCounted: (order: Order) => unknown, status?: number][] = [
  ['待付款', '👛', (order) => isRunning(order) && !order.payment],
  ['进行中', '🛵', (order) => isRunning(order) && order.payment],
  ['待评价', '⭐', (order) => statusOf(order) === 5 && !order.isReviewed, 5],
  ['退款', '💸', ({ refunds }) => refunds.some(({ next }) => next), 6],
  ['全部', '📋', () => false],
]

/**
 * Two blocks that look like one card: the title has round corners at the top and no bottom margin,
 * the entries have round corners at the bottom. Changing one margin or radius without the other
 * opens a visible seam.
 */
function orders(customerId: string): Block[] {
  const own = shownOrdersOf(customerId)
  return [
    {
      id: 'title',
      params: { title: '我的订单', linkurl: '/pages/order/index' },
      style: { color: ink, fontsize: 16, fontweight: 'bold' },
      componentStyle: { margin: '0 12px', padding: '12px 12px 0', background: white, borderRadius: '10px 10px 0 0' },
    },
    {
      id: 'navs',
      params: { showtype: 0, rownum: 5 },
      style: { itemHeight: 146, imgWidth: 30, imgHeight: 30, textFontSize: 13 },
      componentStyle: { ...card, padding: '0 0 4px', borderRadius: '0 0 10px 10px' },
      data: orderEntries.map(([text, thing, isCounted, status]) => {
        // Filtering goes by truthiness, so a test may return the payment itself. A running order
        // counts either as unpaid or as under way, never as both; two unpaid and one paid give the
        // badges 2 and 1.
        const count = own.filter(isCounted).length
        // With a count of 0 the spread adds nothing, so the entry has no badge instead of one
        // saying 0. Entries without a status link to the plain list; the one for reviews ends in
        // `?status=5`.
        return {
          text,
          color: ink,
          imgurl: icon(thing),
          linkurl: `/pages/order/index${status ? `?status=${status}` : ''}`,
          ...(count && { badgeType: 'text', badgeText: count, ...badge }),
        }
      }),
    },
  ]
}
/**
 * Stands below the function that uses it, which works because orders() runs only on a request,
 * after the whole module has loaded. Calling orders() while the module loads would throw.
 */
const badge = { badgeColor: white, badgeBackground: red, badgeTop: 4, badgeRight: 12 }

/**
 * The same for every customer, so it takes no id; numbers and badges belong to the blocks above.
 */
const functions = (): Block =>
  entryBlock('常用功能', [
    { text: '收货地址', thing: '🏠', linkurl: '/pages/member/address' },
    { text: '我的评价', thing: '💬', linkurl: '/pages/member/comment' },
    { text: '我的足迹', thing: '👣', linkurl: '/core/pages/member/footmark' },
    { text: '最近常买', thing: '🛍️', linkurl: '/core/pages/member/recent' },
    { text: '全部活动', thing: '🎉', linkurl: '/pages/diy/index?id=hub' },
    { text: '我的跑腿', thing: '🛵', linkurl: '/plugin/pages/paotui/order' },
    { text: '我的券单', thing: '🎟️', linkurl: '/gohome/pages/order/index' },
    { text: '推广赚钱', thing: '📣', linkurl: '/plugin/pages/spread/index' },
    { text: '会员认证', thing: '🪪', linkurl: '/core/pages/member/audit/basic' },
    { text: '商家入驻', thing: '🏪', linkurl: '/pages/store/settle' },
    { text: '消息中心', thing: '📨', linkurl: '/plugin/pages/kefu/index' },
    { text: '帮助客服', thing: '🎧', linkurl: '/pages/home/help' },
  ])

/** Shops that do not deliver have a list of their own. */
export function favourites(storeIds: number[]): Block {
  // Ids that lead to no store are dropped: of the ids 3 and 99, with no store 99, one store
  // remains and the total is 1.
  const stores = storeIds.flatMap((id) => storeOf(id) ?? [])
  // The total counts all stores found, while only the first four lend their logos; seven
  // favourites show four logos and the number 7.
  return {
    id: 'favorite',
    params: { title: '我的收藏', total: stores.length },
    style: { titlecolor: ink, paddingtop: 10, btncolor: white, btnbackground: red },
    componentStyle: { ...card, padding: '12px' },
    data: stores.slice(0, 4).map((store) => ({ logo: picture(store.picture) })),
  }
}

/**
 * Fit only for customers without a number, since has_mobile is fixed at 0. Whoever shows it has to
 * check that first, as the layout below does.
 */
export const bindMobile: Block = {
  id: 'memberBindMobile',
  params: { placeholdertext: '绑定后可用手机号登录，红包和订单不会丢' },
  style: { titlecolor: ink, placeholdercolor: grey },
  componentStyle: { ...card, padding: '12px' },
  has_mobile: 0,
}

export const memberCentre: Layout = {
  settings: {
    title: '个人中心',
    ...lit,
    navigatorRightType: 'icon',
    navigatorRightUrl: '/core/pages/member/profile',
    navigatorRightIcon: 'setting',
    navigatorRightIconColor: white,
    navigatorRightIconSize: 22,
    navigatorScrollRightType: 'icon',
    navigatorScrollRightUrl: '/core/pages/member/profile',
    navigatorScrollRightIcon: 'setting',
    navigatorScrollRightIconColor: white,
    navigatorScrollRightIconSize: 22,
  },
  // The member is looked up here only to decide about the mobile number; the blocks do their own
  // lookups by id.
  blocks(ask) {
    const { id } = ask.customer
    const member = findMember(id)
    // An id without a member gets no request to bind a number, as there would be no record to bind
    // it to.
    return [
      greeting(ask),
      superMembership(id),
      ...(member && !member.mobile ? [bindMobile] : []),
      wallet(id),
      ...orders(id),
      functions(),
      favourites(favouritesOf(id, 'store')),
    ]
  },
}
