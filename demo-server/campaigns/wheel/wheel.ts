import { randomInt } from 'node:crypto'
import { addDays, isSameDay, isSameMonth } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { yuanText } from '../../base/money'
import { sum } from '../../base/sum'
import { surroundings } from '../../base/surroundings'
import type { Desk } from '../../base/desk'
import { onUndone } from '../../orders/events'
import { findOrder, isKept, type Order } from '../../orders/orders'
import { afterPayment } from '../../orders/payment'
import { findMember, onMerge } from '../../people/members'
import { addPoints, spendPoints } from '../../wallet/points'
import { giveRedPacket, takeBack, type RedPacket } from '../../wallet/red-packets'

export interface Prize {
  /** Where it stands on the ring of eight, clockwise from the top left. */
  cell: number
  title: string
  thing: string
  color: string
  /** How many of a hundred draws win it. */
  chance: number
  /** Points, red packets with what each takes off, in yuan, or else something to fetch. */
  gives: { points: number } | { packets: number[] } | { gift: string }
}

export const prizes: Prize[] = [
  { cell: 1, title: '18元红包', thing: '🧧', color: '#d0213c', chance: 5, gives: { packets: [8, 6, 4] } },
  { cell: 4, title: '奶茶一杯', thing: '🧋', color: '#8a5a1c', chance: 10, gives: { gift: '半糖手作奶茶任意一杯' } },
  { cell: 7, title: '100积分', thing: '🪙', color: '#b36b00', chance: 15, gives: { points: 100 } },
]
const blanks = [2, 3, 5, 6, 8]

export interface Draw {
  id: number
  memberId: string
  at: Date
  /** The order that it came with; 0 when it was paid in points. */
  orderId: number
  prize?: Prize
  /** What goes to the account is there at once. */
  isCollected: boolean
  packets: RedPacket[]
}

export const wheelId = 1
export const drawsADay = 3
const [cost, drawsAMonth] = [10, 12]
/** Orders of so many cents come with a draw. */
export const orderWithDraw = 12_800

const draws: Draw[] = []

export const drawsOf = (memberId: string): Draw[] => draws.filter((draw) => draw.memberId === memberId)

/** What is left to a customer. An order brings one draw, which costs nothing. */
export function drawsLeft(memberId: string, orderId: number): { today: number; inAll: number; points: number } {
  if (orderId) {
    const left = bringsDraw(memberId, orderId) ? 1 : 0
    return { today: left, inAll: left, points: 0 }
  }
  const paid = drawsOf(memberId).filter((draw) => !draw.orderId && isSameMonth(draw.at, now()))
  const inAll = Math.max(0, drawsAMonth - paid.length)
  const today = drawsADay - paid.filter(({ at }) => isSameDay(at, now())).length
  return { today: Math.min(inAll, Math.max(0, today)), inAll, points: cost }
}

function bringsDraw(memberId: string, orderId: number): boolean {
  const order = findOrder(orderId)
  const isDrawn = draws.some((draw) => draw.orderId === orderId)
  return !isDrawn && order?.memberId === memberId && isKept(order) && isLarge(order)
}

export function draw(memberId: string, orderId: number): { cell: number; prize?: Prize } {
  const { today, points } = drawsLeft(memberId, orderId)
  if (!today) refuse(orderId ? '该订单已经抽过奖了' : '今日抽奖次数已用完')
  if (points) spendPoints(memberId, points)
  const cell = plannedCell() ?? luckyCell()
  const prize = prizes.find((prize) => prize.cell === cell)
  const isCollected = !!prize && !('gift' in prize.gives)
  const packets = prize ? give(memberId, prize) : []
  draws.unshift({ id: draws.length + 1, memberId, at: now(), orderId, prize, isCollected, packets })
  return { cell, prize }
}

function luckyCell(): number {
  let lot = randomInt(100)
  return prizes.find(({ chance }) => (lot -= chance) < 0)?.cell ?? blanks[randomInt(blanks.length)]!
}

function give(memberId: string, { gives }: Prize): RedPacket[] {
  if ('points' in gives) addPoints(memberId, gives.points)
  if (!('packets' in gives)) return []
  const packet = { memberId, kind: 'gift', title: '大转盘红包', from: 0, scene: 'takeaway' } as const
  return gives.packets.map((off) => giveRedPacket({ ...packet, off: off * 100, until: addDays(now(), 7) }))
}

/** What an order's draw has won goes with the order. Who has spent it pays for it. */
onUndone(({ id, memberId, refunds }) => {
  const draw = draws.find(({ orderId }) => orderId === id)
  const { gives } = draw?.prize ?? {}
  if (!draw || !gives || ('gift' in gives && draw.isCollected)) return
  if ('points' in gives) addPoints(memberId, -gives.points)
  draw.prize = undefined
  const spent = sum(
    draw.packets.filter((packet) => !takeBack(packet)),
    ({ off }) => off,
  )
  const member = findMember(memberId)
  if (!spent || !member) return
  member.balance -= spent
  const note = `中奖得到的红包已使用，￥${yuanText(spent)}从余额扣回`
  refunds[0]?.logs.push({ title: '扣回大转盘红包', note, at: now() })
})

/** The member has fetched the gift. */
export function collect(memberId: string, id: number): void {
  const draw = drawsOf(memberId).find((draw) => draw.id === id)
  if (!draw?.prize) refuse('记录不存在')
  draw.isCollected = true
}

const planned = new WeakMap<Desk, number>()

/** The next draw of this desk stops there. */
export const planCell = (desk: Desk, cell: number): void => void planned.set(desk, cell)

function plannedCell(): number | undefined {
  const { desk } = surroundings()
  const cell = planned.get(desk)
  planned.delete(desk)
  return cell
}

const isLarge = ({ kind, price }: Order) => kind === 'delivery' && price.final >= orderWithDraw

afterPayment((order) => (isLarge(order) ? `/plugin/pages/wheel/index?id=${wheelId}&order_id=${order.id}` : undefined))

onMerge((goneId, memberId) => {
  for (const draw of drawsOf(goneId)) draw.memberId = memberId
})
