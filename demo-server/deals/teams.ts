import { addHours, subMinutes } from 'date-fns'
import { now, timestamp } from '../base/clock'
import { findMember } from '../people/members'
import { figure } from '../town/figure'
import { deals, hoursForTeams, isOver, type Deal } from './deals'
import { isClosed, keepDealOrder, ordersWhere, type DealOrder } from './order-book'
import { townspeople } from './townspeople'

/** People who buy a deal together. A team is nothing but their orders. */
export interface Team {
  id: number
  deal: Deal
  /** Who has paid, the founder first. */
  members: DealOrder[]
  state: 'forming' | 'formed' | 'failed'
  /** Places that nobody has paid for, and those that nobody is about to pay for either. */
  missing: number
  free: number
  secondsLeft: number
}

export function teamOf(id: number | string | undefined): Team | undefined {
  const orders = ordersWhere(({ teamId }) => teamId > 0 && teamId === Number(id)).reverse()
  const founder = orders[0]
  if (!founder?.payment) return undefined
  const { deal } = founder
  // Those whose money went back were in it, too.
  const paid = orders.filter(({ payment }) => payment)
  const isGivenUp = !!founder.closed
  const until = addHours(founder.payment.at, hoursForTeams)
  const missing = deal.teamSize - paid.length
  return {
    id: founder.id,
    deal,
    members: paid,
    state: missing <= 0 ? 'formed' : isGivenUp || now() >= until ? 'failed' : 'forming',
    missing,
    free: deal.teamSize - orders.filter((order) => order.payment || !isClosed(order)).length,
    secondsLeft: Math.max(0, timestamp(until) - timestamp()),
  }
}

/** Teams that others can join. */
export function openTeamsOf(deal: Deal): Team[] {
  gatherTownspeople()
  return ordersWhere((order) => order.deal === deal && order.teamId === order.id)
    .flatMap(({ id }) => teamOf(id) ?? [])
    .filter(({ state, free }) => state === 'forming' && free > 0)
}

/** Who is about to pay has a place already. */
export function freePlacesFor(memberId: string, deal: Deal, id: string | undefined): number {
  const team = teamOf(id)
  if (team?.deal !== deal || team.state !== 'forming') return 0
  const own = ordersWhere((order) => order.memberId === memberId && order.teamId === team.id && !isClosed(order))
  return team.free + own.filter(({ payment }) => !payment).length
}

/** The team in which the member waits for others. */
export function ownTeam(memberId: string, deal: Deal): Team | undefined {
  const waiting = ordersWhere((order) => order.memberId === memberId && order.deal === deal && !!order.payment)
  return waiting.flatMap(({ teamId }) => teamOf(teamId) ?? []).find(({ state }) => state === 'forming')
}

/** Who has paid for a team that did not fill gets the money back. */
export function payBackFailedTeams(memberId: string): void {
  for (const { teamId } of ordersWhere((order) => order.memberId === memberId && !!order.payment && !order.closed)) {
    const team = teamOf(teamId)
    if (team?.state !== 'failed') continue
    for (const order of team.members) {
      if (order.closed) continue
      order.closed = { because: '未成团，已退款' }
      const member = findMember(order.memberId)
      if (member) member.balance += order.fee
    }
  }
}

/** Some have begun before anybody else looks. */
let areGathered = false
function gatherTownspeople(): void {
  if (areGathered) return
  areGathered = true
  for (const deal of deals.filter((deal) => deal.teamSize && !isOver(deal) && deal.stock > deal.sold)) {
    for (const nearlyFull of [true, false].slice(0, deal.teamSize - 1)) {
      let teamId = -1
      for (const at of Array(nearlyFull ? deal.teamSize - 1 : 1).keys()) {
        const minutes = figure(deal.title, 20, 900) + (nearlyFull ? 40 : 0) - at * 5
        const placedAt = subMinutes(new Date(), minutes)
        const { id } = townspeople[(deal.id + at + (nearlyFull ? 0 : 3)) % townspeople.length]!
        const order = keepDealOrder({
          memberId: id,
          deal,
          num: 1,
          fee: deal.price,
          contact: { username: '', mobile: '' },
          note: '',
          placedAt,
          payment: { way: 'wechat', at: placedAt },
          teamId,
        })
        teamId = order.teamId
      }
    }
  }
}
