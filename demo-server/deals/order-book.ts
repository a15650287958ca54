import { addMinutes } from 'date-fns'
import { randomInt } from 'node:crypto'
import { now } from '../base/clock'
import { sum } from '../base/sum'
import { onMerge } from '../people/members'
import type { Deal } from './deals'

/** A deal that somebody buys: a voucher to be redeemed at the store. Money in cents. */
export interface DealOrder {
  id: number
  memberId: string
  deal: Deal
  num: number
  fee: number
  contact: { username: string; mobile: string }
  note: string
  /** What the store types in when it cannot scan. */
  code: string
  placedAt: Date
  payment?: { way: string; at: Date }
  /** The customer has brought up the code. */
  shownAt?: Date
  redeemedAt?: Date
  isRated?: boolean
  closed?: { because: string }
  /** The id of the order that founded the team; 0 = bought alone. */
  teamId: number
  /** The price that friends have reached. */
  bargainId?: number
}

const orders: DealOrder[] = []
let lastId = 31_000_000

export type Purchase = Omit<DealOrder, 'id' | 'code' | 'placedAt'> & Partial<Pick<DealOrder, 'placedAt'>>

/** A team whose id is below 0 is founded with it. */
export function keepDealOrder(purchase: Purchase): DealOrder {
  const id = ++lastId
  const code = String(randomInt(1_0000_0000, 9_9999_9999))
  const order = { placedAt: now(), ...purchase, id, code, teamId: purchase.teamId < 0 ? id : purchase.teamId }
  orders.unshift(order)
  return order
}

const minutesToPay = 15
export const payBefore = ({ placedAt }: DealOrder): Date => addMinutes(placedAt, minutesToPay)

/** Nothing comes of it any more, so its pieces and its place in a team are free again. */
export const isClosed = (order: DealOrder): boolean => !!order.closed || (!order.payment && now() >= payBefore(order))

/** The newest first. */
export const ordersWhere = (isWanted: (order: DealOrder) => boolean): DealOrder[] => orders.filter(isWanted)

const liveOrdersOf = (deal: Deal) => ordersWhere((order) => order.deal === deal && !isClosed(order))
export const soldOf = (deal: Deal): number =>
  deal.sold +
  sum(
    liveOrdersOf(deal).filter(({ payment }) => payment),
    ({ num }) => num,
  )

/** Pieces are kept for those who are about to pay. */
export const piecesLeft = (deal: Deal): number => deal.stock - deal.sold - sum(liveOrdersOf(deal), ({ num }) => num)

onMerge((goneId, memberId) => {
  for (const order of orders) if (order.memberId === goneId) order.memberId = memberId
})
