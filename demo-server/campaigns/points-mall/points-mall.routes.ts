/*
 * Answers the requests of the points mall: browsing goods, submitting an exchange, and listing,
 * showing or cancelling a member's orders. Goods come from the fixed stock and exchanges from
 * their own module; the functions here turn both into the records that the client reads. The price
 * in points passes through priceNow both when goods are shown and when an order is submitted,
 * whereas an existing order keeps the points stored with it.
 */
import { format, subHours } from 'date-fns'
import type { ExchangeRecord, PointsGoods, PointsGoodsType, PointsOrder } from '../../../src/records/points-mall'
import { same } from '../../../src/common/utils/values'
import { refuse, type Routes } from '../../ask'
import { openedAt } from '../../base/clock'
import { platformTitle } from '../../base/global'
import { yuan } from '../../base/money'
import { pageOf } from '../../base/paging'
import { priceNow } from '../../base/prices'
import { banner, picture } from '../../base/pictures'
import { townspeople } from '../../deals/townspeople'
import { expectSeen } from '../../pay/payables'
import { findMember, toFriend } from '../../people/members'
import { figure } from '../../town/figure'
import { cancelExchange, exchange, exchangesFor, exchangesOf, obstacle, ownExchange, type Exchange } from './exchanges'
import { categories, findMallGoods, mallGoods, type MallGoods } from './goods'

/**
 * Keyed by the kind of what the goods give, so a new kind of gift does not compile until it has an
 * entry here.
 */
const types: Record<MallGoods['gives']['kind'], { type: PointsGoodsType; type_cn: string }> = {
  thing: { type: 'goods', type_cn: '实物' },
  balance: { type: 'credit2', type_cn: '余额' },
  packet: { type: 'redpacket', type_cn: '红包' },
}
const statusTexts = { 1: '待处理', 2: '已处理', 3: '已取消' }

/**
 * Points are a parameter because goods on show use the present price and orders the one they were
 * made at. Fee and worth come from the goods in both cases.
 */
const priceOf = ({ fee, worth }: MallGoods, points: number) => ({
  use_credit1: points,
  use_credit2: yuan(fee),
  old_price: yuan(worth),
})
const lookOf = (goods: MallGoods) => ({ title: goods.title, thumb: picture(goods.picture) })

/** Others had it before the town opened its doors. */
const earlierOf = ({ title, isGone }: MallGoods) => (isGone ? 50 : figure(title, 0, 40))

function toGoods(goods: MallGoods, customerId: string): PointsGoods {
  // A reason from obstacle serves twice: it sets can to 0 and becomes the text of the button.
  const why = obstacle(customerId, goods)
  return {
    id: goods.id,
    ...lookOf(goods),
    ...types[goods.gives.kind],
    ...priceOf(goods, priceNow(goods.points)),
    chance: goods.most,
    records_num: exchangesFor(goods).length + earlierOf(goods),
    description: goods.about,
    status: goods.isGone ? 0 : 1,
    can: why ? 0 : 1,
    btn_text: why || '立即兑换',
    mall_title: platformTitle,
  }
}

const clock = (time: Date) => format(time, 'yyyy-MM-dd HH:mm')

function recordsOf(goods: MallGoods): ExchangeRecord[] {
  const recent = exchangesFor(goods).map(({ memberId, at }) => ({ ...toFriend(memberId), addtime: clock(at) }))
  // The length comes from earlierOf, as does the share of earlier exchanges in records_num, so
  // change both together.
  const earlier = Array.from({ length: earlierOf(goods) }, (_, index) => {
    const person = townspeople[figure(goods.title + index, 0, townspeople.length - 1)]!
    // Steps back in time with the index: 20, 37, then 54 hours before the opening, which puts the
    // latest of these first.
    return { ...toFriend(person.id), addtime: clock(subHours(openedAt, 20 + index * 17)) }
  })
  return [...recent, ...earlier]
}

function toOrder({ id, goods, points, contact, code, at, isPaid, isDone, isCancelled }: Exchange): PointsOrder {
  const { type, type_cn } = types[goods.gives.kind]
  const price = priceOf(goods, points)
  // Cancelled is tested first, so it wins over done. Payment plays no part: an order that is paid
  // but not handed over is still 1, and is_pay tells the difference.
  const status = isCancelled ? 3 : isDone ? 2 : 1
  return {
    id,
    order_sn: `JF${format(at, 'yyyyMMddHHmmss')}${id}`,
    ...lookOf(goods),
    ...price,
    goods_type: type,
    goods_type_cn: type_cn,
    goods_info: { ...lookOf(goods), ...price },
    use_credit1_status: isCancelled ? 0 : 1,
    is_pay: isPaid ? 1 : 0,
    status,
    status_cn: statusTexts[status],
    code,
    qrcode: code,
    ...contact,
    addtime: clock(at),
  }
}

const slides = [
  {
    thumb: banner({ title: '新年换好礼', subtitle: '150 积分起兑', thing: '🎁', tint: 'honey' }),
    wxapp_link: '/plugin/pages/creditshop/goods?category_id=3',
  },
  {
    thumb: banner({ title: '幸运大转盘', subtitle: '10 积分抽一次', thing: '🎡', tint: 'rose' }),
    wxapp_link: '/plugin/pages/wheel/index?id=1',
  },
]

export default {
  'GET creditshop/index': ({ data, customer }) => {
    const { title = '', category_id, page = 1 } = data
    const category = categories.find(({ id }) => id === Number(category_id))
    // A category_id that matches no category, or none at all, leaves the category out of the
    // filter instead of emptying the list.
    const found = mallGoods.filter(
      (goods) => goods.title.includes(title.trim()) && (!category || goods.category === category.name),
    )
    // Slides, categories and the member's points go out with the first page alone; on later pages
    // the condition is false and spreading it adds nothing.
    return {
      goods: pageOf(found, data).rows.map((goods) => toGoods(goods, customer.id)),
      ...(Number(page) === 1 && {
        adv: slides,
        category: categories.map(({ id, name, picture: thumb }) => ({ id, name, thumb: picture(thumb) })),
        member: { credit1: findMember(customer.id)?.points ?? 0 },
      }),
    }
  },
  'GET creditshop/index/detail': ({ data, customer }) => {
    const goods = findMallGoods(data.id) ?? refuse('商品不存在')
    const others = mallGoods.filter((other) => other !== goods && !other.isGone)
    const alike = others.filter(({ category }) => category === goods.category)
    // Goods of the same category come first, and the Set drops their second appearance among the
    // others. For goods 5 that gives 6, 7 and then 1; for goods 8, whose only neighbour is gone,
    // it gives 1, 2 and 3. Records come 15 to a page unless the request brings its own psize.
    return {
      good: toGoods(goods, customer.id),
      recommends: [...new Set([...alike, ...others])].slice(0, 3).map((other) => toGoods(other, customer.id)),
      records: pageOf(recordsOf(goods), { psize: '15', ...data }).rows,
    }
  },
  'GET creditshop/order/create': ({ data, memberId }) => {
    const goods = findMallGoods(data.goods_id) ?? refuse('商品不存在')
    // Goods that are gone get their own code, -10, which sets them apart from an unknown id.
    return goods.isGone ? refuse('该商品已兑完', -10) : toGoods(goods, memberId())
  },
  'POST creditshop/order/submit': ({ data, memberId }) => {
    const { username = '', mobile = '', address = '' } = data
    const contact = { username: username.trim().slice(0, 20), mobile, address: address.trim().slice(0, 100) }
    const goods = findMallGoods(data.goods_id) ?? refuse('商品不存在')
    // The price is worked out afresh and compared with what the customer saw, so a change in
    // between stops the order before any exchange is made. A request without use_credit1 falls
    // back to the present price and passes.
    const points = priceNow(goods.points)
    if (!same(data.use_credit1 ?? points, points)) refuse(`所需积分已变为${points}，请核对后再次提交`)
    expectSeen(data.use_credit2, goods.fee)
    const { id, isPaid } = exchange(memberId(), goods, contact)
    // An exchange that still needs money comes back unpaid, and the client is sent on to pay.
    return { order_id: id, redirect: isPaid ? '' : 'pay' }
  },

  'GET creditshop/order/list': ({ data, memberId }) =>
    pageOf(
      exchangesOf(memberId())
        .map(toOrder)
        .filter(({ status }) => status === Number(data.status)),
      data,
    ).rows,
  'GET creditshop/order/detail': ({ data, memberId }) => toOrder(ownExchange(memberId(), data.order_id)),
  'POST creditshop/order/cancel': ({ data, memberId }) => cancelExchange(ownExchange(memberId(), data.order_id)),
} satisfies Routes
