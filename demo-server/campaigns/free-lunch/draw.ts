import { randomInt } from 'node:crypto'
import { addDays } from 'date-fns'
import type { FreeLunchType } from '../../../src/records/free-lunch'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { townspeople } from '../../deals/townspeople'
import { earlier } from '../../orders/ready-made'
import { sell } from '../../pay/sales'
import { onMerge } from '../../people/members'
import { giveRedPacket } from '../../wallet/red-packets'

/** Each time that a period is full, one of its tickets wins. In cents. */
export const terms: Record<FreeLunchType, { places: number; fee: number; prize: number }> = {
  common: { places: 20, fee: 200, prize: 2000 },
  plus: { places: 40, fee: 500, prize: 10000 },
}
/** So that others have a chance. */
const mostTickets = 5

export interface Ticket {
  id: number
  periodId: number
  number: number
  memberId: string
  fee: number
  at: Date
}

export interface Period {
  id: number
  type: FreeLunchType
  serial: number
  since: Date
  tickets: Ticket[]
  drawn?: { ticket: Ticket; at: Date }
}

const periods: Period[] = []
let lastTicket = 0

const periodsOf = (type: FreeLunchType) => periods.filter((period) => period.type === type)
export const findPeriod = (id: string | undefined) => periods.find((period) => period.id === Number(id))
/** There is always one. */
export const runningPeriod = (type: FreeLunchType): Period => periodsOf(type).find(({ drawn }) => !drawn)!

/** The newest first. */
export const drawnPeriods = () =>
  periods
    .flatMap((period) => (period.drawn ? [{ ...period, drawn: period.drawn }] : []))
    .sort((one, other) => other.drawn.at.getTime() - one.drawn.at.getTime())

export const ticketsOf = (memberId: string, { tickets }: Period): Ticket[] =>
  tickets.filter((ticket) => ticket.memberId === memberId)
export const periodsWith = (memberId: string): Period[] =>
  periods.filter((period) => ticketsOf(memberId, period).length).reverse()
export const lastTicketOf = (memberId: string): Ticket | undefined =>
  periods
    .flatMap((period) => ticketsOf(memberId, period))
    .sort((one, other) => other.id - one.id)
    .at(0)

function begin(type: FreeLunchType, serial: number): void {
  periods.push({ id: periods.length + 1, type, serial, since: now(), tickets: [] })
}

/** The last place draws the winner and opens the next period. */
function takePart(memberId: string, type: FreeLunchType): void {
  const period = runningPeriod(type)
  const { places, fee, prize } = terms[type]
  const id = ++lastTicket
  period.tickets.push({ id, periodId: period.id, number: 100_000 + id, memberId, fee, at: now() })
  if (period.tickets.length < places) return

  const ticket = period.tickets[randomInt(places)]!
  period.drawn = { ticket, at: now() }
  givePacket(ticket.memberId, '霸王餐大奖', prize, 30)
  begin(type, period.serial + 1)
}

/** For tests: neighbours take the others. */
export function leaveOnePlace(type: FreeLunchType): number {
  const { serial, tickets } = runningPeriod(type)
  while (tickets.length < terms[type].places - 1) takePart(townspeople[tickets.length % townspeople.length]!.id, type)
  return serial
}

const givePacket = (memberId: string, title: string, off: number, days: number) =>
  giveRedPacket({
    memberId,
    kind: 'gift',
    title,
    source: '霸王餐',
    off,
    from: 0,
    scene: 'takeaway',
    until: addDays(now(), days),
  })

const hasRoom = (memberId: string, type: FreeLunchType) => ticketsOf(memberId, runningPeriod(type)).length < mostTickets

/** Why a member cannot take part now; nothing when they can. */
export const obstacle = (memberId: string, type: FreeLunchType): string =>
  hasRoom(memberId, type) ? '' : `每期最多参与${mostTickets}次`

const places = sell<FreeLunchType>('freelunch', {
  title: '霸王餐',
  picture: { thing: '🍲', tint: 'peach' },
  /** In the period that runs when it is paid; what it costs comes back as a red packet. */
  deliver({ memberId, goods, fee }) {
    takePart(memberId, goods)
    givePacket(memberId, '霸王餐返还红包', fee, 15)
  },
  isOpen: ({ memberId, goods }) => hasRoom(memberId, goods),
})

export function orderPlace(memberId: string, periodId: string | undefined): number {
  const { type } = findPeriod(periodId) ?? refuse('没有找到这一期')
  const why = obstacle(memberId, type)
  return why ? refuse(why) : places.order(memberId, type, terms[type].fee)
}

onMerge((goneId, memberId) => {
  for (const { tickets } of periods)
    for (const ticket of tickets) if (ticket.memberId === goneId) ticket.memberId = memberId
})

/** What neighbours have played before: a common period with one place left, and another one that is half full. */
function playBefore(type: FreeLunchType, serial: number, tickets: number, hoursBetween: number): void {
  earlier(tickets * hoursBetween, () => begin(type, serial))
  for (let place = tickets; place > 0; place--) {
    const { id } = townspeople[(place * 3) % townspeople.length]!
    earlier(place * hoursBetween, () => takePart(id, type))
  }
}
playBefore('common', 124, terms.common.places * 5 - 1, 0.5)
playBefore('plus', 31, terms.plus.places * 1.5, 0.5)
