/*
 * Fills one member's account with dated vouchers, a rating, two bargains and two favourites, so
 * that the demo has something to show. Purchases go from the oldest to the newest because
 * keepDealOrder puts each new order at the front of its list.
 */
import { addHours, subHours, subMinutes } from 'date-fns'
import { keepFavourite } from '../people/favourites'
import { findMember } from '../people/members'
import { startBargain } from './bargains'
import { deals, type Deal } from './deals'
import { keepDealOrder, type DealOrder } from './order-book'
import { rateDeal } from './opinions'

/**
 * The title must match the catalogue exactly; otherwise this yields undefined in spite of its
 * type.
 */
const named = (title: string): Deal => deals.find((deal) => deal.title === title)!

/** What the demo's member has bought at stores so far: one voucher in every state. */
export function buyDeals(memberId: string): void {
  const { nickname: username, mobile } = findMember(memberId)!
  const buy = (title: string, hoursAgo: number, more: Partial<DealOrder> = {}) => {
    const deal = named(title)
    const placedAt = subHours(new Date(), hoursAgo)
    const payment = { way: 'wechat', at: placedAt }
    const contact = { username, mobile }
    const purchase = { memberId, deal, num: 1, fee: deal.price, contact, note: '', teamId: 0, placedAt, payment }
    // Whatever is in more replaces the defaults, so an explicit undefined for payment leaves an
    // order unpaid.
    return keepDealOrder({ ...purchase, ...more })
  }
  const usedAfter = (hoursAgo: number) => ({ redeemedAt: addHours(subHours(new Date(), hoursAgo), 5) })

  const chicken = buy('两个人吃饱桶', 24 * 13, { ...usedAfter(24 * 13), isRated: true })
  rateDeal({ deal: chicken.deal, memberId, stars: 5, note: '鸡块是现炸的，两个人真的吃撑了。', photos: [] })
  // Six days are well past the 15 minutes to pay, so this order counts as closed.
  buy('拿铁五杯卡，三十天内喝完', 24 * 6, { payment: undefined })
  buy('全家福果捞两份', 24 * 4, usedAfter(24 * 4))
  buy('红烧牛肉粉双人餐', 20)
  // A teamId of -1 founds a team under the order's own id.
  buy('六人湖鲜家宴', 1, { teamId: -1 })

  startBargain(memberId, named('四人烧烤拼盘'), subMinutes(new Date(), 40))
  startBargain(memberId, named('亲子烘焙课，一大一小'), subMinutes(new Date(), 2))
  for (const title of ['当季水果礼盒，五斤装', '周末花束手作课，材料全包'])
    keepFavourite(memberId, 'deal', named(title).id, true)
}
