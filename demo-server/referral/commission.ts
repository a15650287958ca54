/*
 * Turns orders that are done into commission for the buyer's inviter and for that inviter's own
 * inviter. `settle` runs when an order is done and again on a refund, each time telling the ledger
 * the whole amount due, and the ledger books the difference. The same sums feed the list of team
 * orders that a promoter sees.
 */
import { format } from 'date-fns'
import type { ReferralOrder } from '../../src/records/referral'
import { priceText } from '../base/money'
import { onDone, onRefund } from '../orders/events'
import { leftToGiveBack } from '../orders/give-back'
import { ordersOf, type Order } from '../orders/orders'
import { currentStep } from '../orders/progress'
import { toFriend } from '../people/members'
import { inviterOf, teamOf } from './invitations'
import { earn, earnedBy } from './ledger'
import { findPromoter, type Promoter } from './promoters'

/** For the orders of friends, and of their friends: percent of what was paid and kept. */
export const levels = [
  { title: '一级', rate: 10 },
  { title: '二级', rate: 3 },
]

const sourceOf = ({ id }: Order) => `order-${id}`
/**
 * Rounded down to whole cents: with 2550 left, level 0 gets 255 and level 1 gets 76, not 76.5.
 */
const commissionOf = (order: Order, level: number) => Math.floor((leftToGiveBack(order) * levels[level]!.rate) / 100)

function settle(order: Order): void {
  // A refund before the order is done books nothing, since nothing has been earned yet.
  if (!order.isDone) return
  const first = inviterOf(order.memberId)
  for (const [level, inviter] of [first, inviterOf(first)].entries()) {
    const promoter = findPromoter(inviter)
    const title = `${toFriend(order.memberId).nickname}的订单 ${order.number}`
    // The source ties repeated calls to one order: with 200 earned and 120 due after a refund, the
    // ledger books -80.
    if (promoter) earn(promoter.account, sourceOf(order), commissionOf(order, level), title)
  }
}
onDone(settle)
onRefund(settle)

/** The kinds into which the app sorts them. */
export const orderKinds: { type: string; title: string; kinds: Order['kind'][] }[] = [
  { type: 'takeout', title: '外卖订单', kinds: ['delivery', 'pickup'] },
  { type: 'instore', title: '店内订单', kinds: ['table', 'reservation'] },
]

/** Paid orders of the team. Looking at them lets happen what was due, so their commission has come afterwards. */
export function ordersBy({ memberId }: Promoter, type?: string): { order: Order; level: number }[] {
  const kinds = orderKinds.find((kind) => kind.type === type)?.kinds
  // `teamOf` gives direct friends first and theirs second, so the index is also the index into
  // `levels`.
  return teamOf(memberId)
    .flatMap((friends, level) => friends.flatMap(ordersOf).map((order) => ({ order, level })))
    .filter(({ order }) => order.payment && !order.closed && (!kinds || kinds.includes(order.kind)))
    .sort((one, next) => next.order.payment!.at.getTime() - one.order.payment!.at.getTime())
}

/**
 * `commission` is what the order is worth now; `real_commission` is what the ledger holds for it,
 * zero until it is settled.
 */
export const toReferralOrder = (
  { account }: Promoter,
  { order, level }: { order: Order; level: number },
): ReferralOrder => ({
  id: order.id,
  ordersn: order.number,
  level_cn: levels[level]!.title,
  commission: priceText(commissionOf(order, level)),
  real_commission: priceText(earnedBy(account, sourceOf(order))),
  spreadbalance: order.isDone ? 1 : 0,
  spreadbalance_cn: order.isDone ? '已结算' : '未结算',
  paytime_cn: format(order.payment!.at, 'yyyy-MM-dd HH:mm'),
  status_cn: currentStep(order).title,
  username: toFriend(order.memberId).nickname,
})
