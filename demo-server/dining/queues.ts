import { addMinutes, addSeconds } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { stores } from '../town/town'
import type { Store } from '../town/records'
import { typesOf, type TableType } from './tables'

/** Those who wait for one kind of table, most of them townspeople. */
export interface Queue {
  store: Store
  type: TableType
  /** How many have been called out of turn, so that customers of the demo need not wait for long. */
  hurried: number
  lastCall: Date
  tickets: Ticket[]
}

export interface Ticket {
  id: number
  memberId: string
  /** Its place in the day's order. */
  turn: number
  takenAt: Date
  calledAt?: Date
}

const queues = stores
  .filter(({ offersQueue }) => offersQueue)
  .flatMap((store) =>
    typesOf(store).map((type): Queue => ({ store, type, hurried: 0, lastCall: new Date(0), tickets: [] })),
  )

/** Seconds between two calls while a customer waits. */
const pace = 12
/** Who does not come when called has to take another number. */
const minutesToCome = 10

export function queuesOf(store: Store): Queue[] {
  const here = queues.filter((queue) => queue.store === store)
  here.forEach(catchUp)
  return here
}

const minuteOfDay = () => now().getHours() * 60 + now().getMinutes()

/** The place in the day's order that is being called. */
const turnOf = ({ type, hurried }: Queue): number => Math.floor(minuteOfDay() / type.minutes) + 1 + hurried

const waitingIn = ({ tickets }: Queue) => tickets.filter(({ calledAt }) => !calledAt)

/** Nothing runs by itself: whoever looks lets happen first what was due by now. */
function catchUp(queue: Queue): void {
  while (waitingIn(queue).length && addSeconds(queue.lastCall, pace) <= now()) {
    callNext(queue, addSeconds(queue.lastCall, pace))
  }
  queue.tickets = queue.tickets.filter(({ calledAt }) => !calledAt || addMinutes(calledAt, minutesToCome) > now())
}

export function callNext(queue: Queue, at = now()): void {
  queue.hurried++
  queue.lastCall = at
  for (const ticket of waitingIn(queue)) if (ticket.turn <= turnOf(queue)) ticket.calledAt = at
}

/** "B27": the kind of table, and the place in its order. */
const numberOf = ({ type: { letter } }: Queue, turn: number) => letter + String(((turn - 1) % 99) + 1).padStart(2, '0')
export const calledNumber = (queue: Queue): string => numberOf(queue, turnOf(queue))
export const ticketNumber = (queue: Queue, { turn }: Ticket): string => numberOf(queue, turn)

/** Parties that come before it. */
export const partiesBefore = (queue: Queue, { turn }: Ticket): number => Math.max(0, turn - turnOf(queue) - 1)

/** Townspeople come most at noon and at six. */
export function waitingParties(queue: Queue): number {
  const rush = 1.5 + Math.cos((minuteOfDay() * Math.PI) / 180)
  const townspeople = 1 + Math.round((rush * 12) / queue.type.minutes)
  return Math.max(townspeople, ...waitingIn(queue).map((ticket) => partiesBefore(queue, ticket) + 1))
}

export interface Place {
  queue: Queue
  ticket: Ticket
}

export function placeOf(memberId: string, store: Store): Place | undefined {
  for (const queue of queuesOf(store)) {
    const ticket = queue.tickets.find((ticket) => ticket.memberId === memberId)
    if (ticket) return { queue, ticket }
  }
  return undefined
}

let lastId = 0

export function lineUp(memberId: string, store: Store, typeId: string | undefined): Place {
  const queue = queuesOf(store).find(({ type }) => type.id === Number(typeId)) ?? refuse('请先选择桌型')
  if (!waitingIn(queue).length) queue.lastCall = now()
  const turn = turnOf(queue) + waitingParties(queue) + 1
  const ticket = { id: ++lastId, memberId, turn, takenAt: now() }
  queue.tickets.push(ticket)
  return { queue, ticket }
}

export function giveUp({ queue, ticket }: Place): void {
  queue.tickets = queue.tickets.filter((other) => other !== ticket)
}

onMerge((goneId, memberId) => {
  for (const ticket of queues.flatMap(({ tickets }) => tickets))
    if (ticket.memberId === goneId) ticket.memberId = memberId
})
