import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { yuanText } from '../base/money'
import { findMember } from '../people/members'
import { hasReached, statusOf } from './errand-progress'
import { findErrand, type Errand } from './errands'
import { changeDeposit, findShop, shopOf } from './shops'

type Asked = Pick<Ask<{ id: number }>, 'data' | 'memberId'>

/** The errand that is meant, when the caller has ordered it: for themselves, or for a shop of theirs. */
export function askedErrand({ data, memberId }: Asked): Errand {
  const errand = findErrand(data.id)
  return errand?.memberId === memberId() ? errand : refuse('订单不存在')
}

export function ownErrand(ask: Asked): Errand {
  const errand = askedErrand(ask)
  return errand.shopId ? refuse('订单不存在') : errand
}

/** Merchants see the orders of the shop that they work on. */
export function shopErrand(ask: Asked): Errand {
  const shop = shopOf(ask)
  const errand = askedErrand(ask)
  return errand.shopId === shop.id ? errand : refuse('订单不存在')
}

/** Until the rider has it in hand. */
export const canCancel = (errand: Errand): boolean => statusOf(errand) < 3 && !hasReached(errand, 'fetched')

/** The money goes to where it came from, and the red packet can be spent again. */
export function cancelErrand(errand: Errand): string {
  if (errand.cancelled) refuse('订单已取消')
  if (!canCancel(errand)) refuse('骑手已取到物品，订单不能取消')
  const { payment, sum, packet, shopId, memberId } = errand
  errand.cancelled = { at: now(), reason: '您取消了订单' }
  if (packet) packet.isUsed = false
  if (!payment) return '订单已取消'
  const shop = findShop(shopId)
  const member = findMember(memberId)
  if (shop) changeDeposit(shop, { kind: 'other', title: '订单取消退回', amount: sum })
  else if (member) member.balance += sum
  return `订单已取消，￥${yuanText(sum)}已退回${purseOf(errand)}`
}

export const purseOf = ({ shopId }: Errand): string => (shopId ? '预存金' : '账户余额')

/** A customer whose rider is on the way accepts these first. */
export const cancelRules = [
  '骑手已接单，正在赶往取件地址。',
  '确认取消后，已支付的费用会全部退回账户余额。',
  '经常在接单后取消，会影响您之后的接单速度。',
]

export function receiveErrand(errand: Errand): string {
  if (statusOf(errand) > 2) refuse('订单已结束')
  if (statusOf(errand) < 2) refuse('骑手还没有接单')
  errand.receivedAt = now()
  return '已确认收货，感谢您的信任'
}

export function removeErrand(errand: Errand): string {
  if (statusOf(errand) < 3) refuse('订单还没有结束，不能删除')
  errand.isDeleted = true
  return '订单已删除'
}
