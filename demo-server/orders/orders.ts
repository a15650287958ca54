import { format, isSameDay } from 'date-fns'
import type { Refund } from '../after-sales/refunds'
import type { CartEntry } from '../cart/carts'
import type { Price } from '../checkout/price'
import type { Table } from '../dining/tables'
import type { GroupMeal } from '../group-meals/groups'
import { onMerge } from '../people/members'
import type { Point } from '../town/areas'
import { figure } from '../town/figure'
import { sum } from '../base/sum'
import type { Picture } from '../base/pictures'
import type { Store } from '../town/records'
import type { PacketKind, RedPacket } from '../wallet/red-packets'
import type { Voucher } from '../wallet/vouchers'
import { catchUp } from './catch-up'
import { isOverdue, isRunning } from './progress'

/** An order that has been placed. Money in cents. */
export interface Order {
  id: number
  memberId: string
  store: Store
  kind: 'delivery' | 'pickup' | 'table' | 'reservation'
  /** The platform's number, and the store's. */
  number: string
  serial: number
  placedAt: Date
  lines: OrderLine[]
  price: Price
  receiver: Receiver
  due: Due
  /** How it is collected: 1 to take away, 2 to eat there. */
  pickupKind: number
  /** Where it is eaten, by those who sit there already or have reserved it. */
  table?: Table
  /** Sets of tableware; guests at a table. */
  people: number
  note: string
  invoice?: { title: string; recognition: string }
  /** Store and rider don't see the customer's number. */
  hidesNumber: boolean
  /** What paid for a part of it, and comes back when nothing becomes of it. */
  spent: { voucher?: Voucher; packet?: RedPacket; points: number }
  /** A red packet of this membership, which is bought with the order, is spent on it. */
  spendsFrom?: PacketKind

  /** Who has ordered together, by pocket. */
  group?: string[]
  /** The neighbours with whom it is bought: the kitchen waits until they are enough. */
  groupMeal?: GroupMeal
  payment?: { way: string; at: Date }
  /** What friends have paid of it. */
  friendsPaid: FriendPayment[]
  /** The customer has told that it is there. */
  receivedAt?: Date
  /** It goes to another address than it was ordered to. */
  isRedirected?: boolean
  closed?: { at: Date; reason: string }
  /** The newest first. */
  refunds: Refund[]
  /** The customer had the on-time guarantee, and was paid for waiting. */
  isDelayPaid?: boolean
  remindedAt?: Date
  isReviewed: boolean
  isDeleted: boolean
  /** How far somebody has moved it on, in milliseconds. */
  ahead: number
  /** The status that the customer's phone knows of. */
  toldStatus?: number
  /** What comes of an order that is done has come. */
  isDone?: boolean
  /** What other systems and people have added. */
  extras: OrderExtras
}

/** Units of one dish as they were ordered: what was paid, whatever the menu says now. */
export interface OrderLine extends CartEntry {
  title: string
  picture: Picture
  total: number
  totalAfterOffers: number
  /** Boxes for all units. */
  boxes: number
}

export interface Receiver {
  name: string
  sex: string
  mobile: string
  /** Empty when it is collected. */
  address: string
  point?: Point
}

export interface Due {
  from: Date
  to: Date
  /** As soon as possible; otherwise at a time of the customer's choice. */
  isSoon: boolean
}

export interface FriendPayment {
  memberId: string
  amount: number
  /** A word to the one who ordered. */
  note: string
}

export interface Proof {
  note: string
  pictures: Picture[]
}

/** What the rider has told the platform about an order. */
export interface Report {
  kind: string
  note: string
  pictures: Picture[]
  at: Date
  /** What came of it: refused for a reason, or money for the customer, in cents. */
  outcome?: { at: Date; refusal?: string; refund?: { fee: number; text: string } }
}

export interface OrderExtras {
  /** It waits in a cabinet on the way. */
  cabinet?: { title: string; address: string; cell: number; code: string }
  /** A cabinet that keeps meals warm. */
  mealCabinet?: { number: number; password: string }
  /** The code for collecting it comes from another system, when the customer asks. */
  foreignCode?: { isAsked: boolean; code: string }
  fetched?: Proof
  delivered?: Proof
  /** Can be paid once more. */
  isPayableAgain?: boolean
  reports?: Report[]
}

const orders: Order[] = []
let lastId = 20_270_000

/** The newest first. */
export function ordersOf(memberId: string): Order[] {
  const own = orders.filter((order) => order.memberId === memberId)
  own.forEach(catchUp)
  return own
}

/** Those that the member has not deleted. */
export const shownOrdersOf = (memberId: string): Order[] => ordersOf(memberId).filter(({ isDeleted }) => !isDeleted)

/** Ids come from the app as text. */
export function findOrder(id: number | string | undefined): Order | undefined {
  const order = orders.find((order) => order.id === Number(id))
  if (order) catchUp(order)
  return order
}

/** Of all customers, until they have ended. Only looked at: a clock that is ahead must not move others' orders. */
export const runningOrdersAt = (store: Store): Order[] =>
  orders.filter((order) => order.store === store && isRunning(order) && !isOverdue(order))

type Placed = 'id' | 'number' | 'serial'
type Fresh = 'friendsPaid' | 'refunds' | 'isReviewed' | 'isDeleted' | 'ahead' | 'extras'

export function keepOrder(placed: Omit<Order, Placed | Fresh> & Partial<Pick<Order, Fresh>>): Order {
  const { store, placedAt } = placed
  const id = ++lastId
  const today = orders.filter((order) => order.store === store && isSameDay(order.placedAt, placedAt))
  const order = {
    friendsPaid: [],
    refunds: [],
    isReviewed: false,
    isDeleted: false,
    ahead: 0,
    extras: {},
    ...placed,
    id,
    number: format(placedAt, 'yyyyMMddHHmmss') + String(id).slice(-4),
    // Other customers were there before.
    serial: figure(store.title, 10, 80) + today.length + 1,
  }
  orders.unshift(order)
  return order
}

/** What is still to be paid; an order that can be paid once more costs the same again. */
export const amountDue = ({ price, payment, friendsPaid }: Order): number =>
  price.final - (payment ? 0 : sum(friendsPaid, ({ amount }) => amount))

onMerge((goneId, memberId) => {
  const payments = orders.flatMap(({ friendsPaid }) => friendsPaid)
  for (const owned of [...orders, ...payments]) if (owned.memberId === goneId) owned.memberId = memberId
})
