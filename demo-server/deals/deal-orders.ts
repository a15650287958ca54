import { addDays, addMinutes, endOfDay } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { findMember, holdAccount } from '../people/members'
import { payable } from '../pay/payables'
import { isOver, type Deal } from './deals'
import {
  isClosed,
  keepDealOrder,
  ordersWhere,
  payBefore,
  piecesLeft,
  type DealOrder,
  type Purchase,
} from './order-book'
import { payBackFailedTeams, teamOf } from './teams'

/** As the app counts them. */
export type Status = 1 | 2 | 3 | 5 | 6 | 7

const minutesToScan = 2
/** Stores scan a code soon after the customer has brought it up. */
const redeemedAt = ({ redeemedAt, shownAt }: DealOrder): Date | undefined => {
  const scannedAt = shownAt && addMinutes(shownAt, minutesToScan)
  return redeemedAt ?? (scannedAt && scannedAt <= now() ? scannedAt : undefined)
}

const daysToUse = 30
/** The last moment at which a paid voucher is good. */
export const goodUntil = ({ payment }: DealOrder): Date | undefined =>
  payment && endOfDay(addDays(payment.at, daysToUse))

/** Nobody has used it in time. */
const isLapsed = (order: DealOrder): boolean =>
  !order.closed && !order.isRated && !redeemedAt(order) && (goodUntil(order) ?? Infinity) < now()

export function statusOf(order: DealOrder): Status {
  if (isClosed(order) || isLapsed(order)) return 7
  if (!order.payment) return 1
  if (order.isRated) return 6
  if (redeemedAt(order)) return 5
  const team = order.teamId ? teamOf(order.teamId) : undefined
  return team?.state === 'forming' ? 2 : team?.state === 'failed' ? 7 : 3
}

/** The newest first. */
export const dealOrdersOf = (memberId: string): DealOrder[] => ordersWhere((order) => order.memberId === memberId)

/** Who got nothing for the money, because a team did not fill or a voucher has lapsed, has it back. */
export function payBackDeals(memberId: string): void {
  payBackFailedTeams(memberId)
  for (const order of dealOrdersOf(memberId).filter(isLapsed)) {
    order.closed = { because: '已过期，已退款' }
    findMember(memberId)!.balance += order.fee
  }
}

holdAccount((memberId) => dealOrdersOf(memberId).some((order) => [2, 3].includes(statusOf(order))))

export const ownDealOrder = (memberId: string, id: string | undefined): DealOrder =>
  dealOrdersOf(memberId).find((order) => order.id === Number(id)) ?? refuse('订单不存在')

const unpaid = (memberId: string, deal: Deal) =>
  ordersWhere((order) => order.memberId === memberId && order.deal === deal && !isClosed(order) && !order.payment)

/** What this member can have now. Pieces kept for an order that they have left unpaid are theirs. */
export function mostFor(memberId: string, deal: Deal): number {
  const bought = ordersWhere((order) => order.memberId === memberId && order.deal === deal && !isClosed(order))
  const kept = sum(unpaid(memberId, deal), ({ num }) => num)
  const had = sum(bought, ({ num }) => num) - kept
  return Math.max(0, Math.min(deal.most - had, piecesLeft(deal) + kept))
}

/** Who orders a deal again has changed their mind about the order that they have left unpaid. */
export function placeDealOrder(purchase: Purchase): DealOrder {
  const { memberId, deal, num, contact } = purchase
  if (!contact.username) refuse('请输入核销人姓名')
  if (!/^[01][3-9]\d{9}$/.test(contact.mobile)) refuse('手机号格式错误')
  if (isOver(deal)) refuse('活动已结束')
  if (!(num > 0)) refuse('请选择购买数量')
  if (num > mostFor(memberId, deal)) refuse(piecesLeft(deal) > 0 ? '超过了限购数量' : '来晚一步，已经抢光了')
  for (const order of unpaid(memberId, deal)) order.closed = { because: '已取消' }
  return keepDealOrder(purchase)
}

/** Who redeems it, unless they say otherwise. */
export function contactOf(memberId: string): DealOrder['contact'] {
  const { nickname = '', mobile = '' } = findMember(memberId) ?? {}
  return { username: nickname, mobile }
}

export const sentContact = ({ username = '', mobile = '' }: Partial<DealOrder['contact']>): DealOrder['contact'] => ({
  username: username.trim(),
  mobile,
})

/** What the store does with a code; answers what it reads on its screen. */
export function redeem(code: string): string {
  const [order] = ordersWhere((order) => order.code === code)
  if (!order) return '核销码不存在'
  const status = statusOf(order)
  if (status === 5 || status === 6) return '核销码已使用'
  if (status !== 3) return '订单还不能核销'
  order.redeemedAt = now()
  return '核销成功'
}

payable('gohome', {
  find(id) {
    const [order] = ordersWhere((order) => order.id === Number(id))
    if (!order) return undefined
    const { store } = order.deal
    return {
      amount: order.fee,
      state: order.payment ? 'paid' : isClosed(order) || isLate(order) ? 'closed' : 'open',
      memberId: order.memberId,
      title: store.title,
      logo: picture(store.picture),
      payBefore: order.payment ? undefined : payBefore(order),
    }
  },
  settle(id, { way }) {
    const [order] = ordersWhere((order) => order.id === Number(id))
    order!.payment = { way, at: now() }
  },
})

/** Its team has been given up meanwhile. */
const isLate = ({ id, teamId }: DealOrder) => teamId > 0 && teamId !== id && teamOf(teamId)?.state !== 'forming'
