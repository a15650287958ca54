/*
 * Defines two boards of red packets and keeps track of what each customer has from them. No status
 * is stored: `statusOf` derives it from the packet taken and the orders of the day, both for
 * showing a board and for taking from it. When an order is undone, packets that needed one may be
 * taken back.
 */
import type { BoardRedpacket, SentBoard } from '../../../src/records/packet-boards'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { yuan } from '../../base/money'
import { banner } from '../../base/pictures'
import { take, takenBy, type Gift } from '../../offers/gifts'
import { onUndone } from '../../orders/events'
import { ordersOf } from '../../orders/orders'
import { isSpendable, takeBack } from '../../wallet/red-packets'
import { hasOrderedOn } from '../order-rewards/rewards'

/** Red packets that a campaign gives away, some of them only to who orders something that day. */
export interface Board {
  name: string
  headline: string
  color: string
  /**
   * The client takes a gift by its place in this list, so the order matters.
   */
  gifts: (Gift & { needsOrder?: boolean })[]
  /** HTML. */
  rules: string
}

/**
 * Amounts are in cents: 400 off from 2000 is 4 yuan off an order of 20.
 */
const gift = (id: number, title: string, off: number, from: number, days: number): Gift => ({
  id,
  title,
  off,
  from,
  days,
  scene: 'takeaway',
})

export const taskBoard: Board = {
  name: '任务红包',
  headline: '下一单，拿三份',
  color: '#e36e07',
  gifts: [
    gift(201, '见面红包', 200, 0, 7),
    { ...gift(202, '下单红包', 400, 2000, 7), needsOrder: true },
    { ...gift(203, '常客红包', 600, 3500, 3), needsOrder: true },
  ],
  rules: '<p>1. 每个红包限领一次。</p><p>2. 当天支付任意外卖订单即可解锁带锁的红包。</p>',
}

export const wecomBoard: Board = {
  name: '企微红包',
  headline: '福利官的小心意',
  color: '#c2410c',
  gifts: [gift(211, '好友红包', 300, 1500, 7), gift(212, '周末好友红包', 500, 3000, 7)],
  rules: '<p>添加福利官为好友后即可领取，每人每个红包限领一次。</p>',
}

/**
 * 1 = can be taken, 2 = locked until something is ordered today, 3 = taken and spendable, 4 =
 * used, 5 = taken but no longer spendable.
 */
function statusOf(gift: Board['gifts'][number], customerId: string): number {
  const packet = takenBy(customerId, gift)
  if (!packet) return gift.needsOrder && !hasOrderedOn(ordersOf(customerId), now()) ? 2 : 1
  return packet.isUsed ? 4 : isSpendable(packet) ? 3 : 5
}

export function takeFrom({ gifts }: Board, memberId: string, index: number): string {
  const gift = gifts[index] ?? refuse('红包不存在')
  // Only the lock is checked here; a packet that the member already has gets past it and is
  // refused by `take`.
  if (statusOf(gift, memberId) === 2) refuse('下单后即可领取')
  take(memberId, gift)
  return '领取成功'
}

onUndone(({ memberId }) => {
  for (const gift of taskBoard.gifts) {
    const packet = gift.needsOrder && takenBy(memberId, gift)
    // What counts is the day the packet was taken, not today. Another kept order from that day is
    // enough to keep it.
    if (packet && !hasOrderedOn(ordersOf(memberId), packet.since)) takeBack(packet)
  }
})

export const toBoard = ({ name, headline, color, gifts, rules }: Board, customerId: string): SentBoard => ({
  name,
  backgroundColor: color,
  data: {
    activity: {
      image: banner({ title: headline, thing: '🧧', tint: 'peach' }),
      agreement: rules,
      backgroundColor: color,
      btnColor: '#ffffff',
      btnBackground: color,
      btnBorderRadius: 20,
    },
    redpackets: gifts.map((gift): BoardRedpacket => ({
      name: gift.title,
      condition: yuan(gift.from),
      discount: yuan(gift.off),
      use_days_limit: gift.days,
      status: statusOf(gift, customerId),
    })),
  },
})
