import { addMinutes } from 'date-fns'
import { randomInt } from 'node:crypto'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { sum } from '../base/sum'
import { onMerge } from '../people/members'
import { isOver, type Deal } from './deals'
import { isClosed, ordersWhere } from './order-book'
import { townspeople } from './townspeople'

/** A member's price for a deal, which friends cut down. In cents. */
export interface Bargain {
  id: number
  memberId: string
  deal: Deal
  startedAt: Date
  cuts: Cut[]
}

export interface Cut {
  memberId: string
  amount: number
  at: Date
}

const bargains: Bargain[] = []

export const priceOf = ({ deal, cuts }: Bargain): number => deal.oldPrice - sum(cuts, ({ amount }) => amount)
export const isAtFloor = (bargain: Bargain): boolean => priceOf(bargain) === bargain.deal.price
/** The order that was made of it. */
export const orderOf = ({ id }: Bargain) => ordersWhere((order) => order.bargainId === id && !isClosed(order))[0]

/** The newest first. */
export function bargainsOf(memberId: string): Bargain[] {
  const own = bargains.filter((bargain) => bargain.memberId === memberId)
  own.forEach(letTownspeopleHelp)
  return own.reverse()
}

export const ownBargain = (memberId: string, deal: Deal): Bargain | undefined =>
  bargainsOf(memberId).find((bargain) => bargain.deal === deal)

export function findBargain(id: string | undefined, deal: Deal): Bargain {
  const bargain = bargains.find((bargain) => bargain.id === Number(id) && bargain.deal === deal)
  if (!bargain) refuse('砍价不存在或已结束')
  letTownspeopleHelp(bargain)
  return bargain
}

/** The one they have, when they already take part. */
export function startBargain(memberId: string, deal: Deal, startedAt = now()): Bargain {
  const own = ownBargain(memberId, deal)
  if (own) return own
  if (isOver(deal)) refuse('活动已结束')
  // Nobody finds those of others by counting.
  const bargain = { id: randomInt(100_000_000, 999_999_999), memberId, deal, startedAt, cuts: [] }
  bargains.push(bargain)
  return bargain
}

export function cutPrice(memberId: string, bargain: Bargain): Cut {
  if (bargain.memberId === memberId) refuse('不能给自己砍价，快去喊朋友帮忙')
  if (isOver(bargain.deal)) refuse('活动已结束')
  if (orderOf(bargain)) refuse('好友已经下单，不用再砍啦')
  if (bargain.cuts.some((cut) => cut.memberId === memberId)) refuse('您已经帮忙砍过了')
  if (isAtFloor(bargain)) refuse('已经砍到最低价了')
  return cut(bargain, memberId, now())
}

/** Friends cut about as much as each other; the last one lands on the lowest price. */
function cut(bargain: Bargain, memberId: string, at: Date): Cut {
  const left = priceOf(bargain) - bargain.deal.price
  const friendsToCome = bargain.deal.friends - bargain.cuts.length
  const share = Math.round((left / friendsToCome) * (randomInt(70, 131) / 100))
  const amount = friendsToCome > 1 ? Math.min(Math.max(1, share), left) : left
  const added = { memberId, amount, at }
  bargain.cuts.push(added)
  return added
}

const mostFriendsOfOneself = 2
/** Who tries the town alone has friends as well: one comes by every minute. Deals for two are left to real ones. */
function letTownspeopleHelp(bargain: Bargain): void {
  const { deal, cuts, startedAt } = bargain
  if (deal.friends <= mostFriendsOfOneself) return
  for (const [index, { id }] of townspeople.entries()) {
    const at = addMinutes(startedAt, index + 1)
    if (at > now() || isAtFloor(bargain) || orderOf(bargain) || isOver(deal)) return
    if (!cuts.some(({ memberId }) => memberId === id)) cut(bargain, id, at)
  }
}

onMerge((goneId, memberId) => {
  for (const owned of [...bargains, ...bargains.flatMap(({ cuts }) => cuts)]) {
    if (owned.memberId === goneId) owned.memberId = memberId
  }
})
