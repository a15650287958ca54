import type { Desk } from '../base/desk'
import type { CartEntry } from '../cart/carts'
import type { Price } from '../checkout/price'
import type { Table } from '../dining/tables'
import type { Neighbour } from '../group-meals/neighbours'
import type { Picture } from '../base/pictures'
import type { Point } from '../town/areas'
import type { Store } from '../town/records'
import type { PacketKind, RedPacket } from '../wallet/red-packets'
import type { Voucher } from '../wallet/vouchers'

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
  /** What the insurance has paid for it, in cents. */
  compensation?: number
  /** The customer had the on-time guarantee, and was paid for waiting. */
  isDelayPaid?: boolean
  remindedAt?: Date
  isReviewed: boolean
  isDeleted: boolean
  /** How far somebody has moved it on, in milliseconds. */
  ahead: number
  /** Where it was placed: the time to pay it runs by this clock. */
  desk: Desk
  /** The status that the customer's phone knows of. */
  toldStatus?: number
  /** What comes of an order that is done has come. */
  isDone?: boolean
  /** Nothing came of it, or all was given back. */
  isUndone?: boolean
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

/** Units of a line that go back. */
export interface Returned {
  line: OrderLine
  num: number
}

/** Money that a customer wants back, or has got. */
export interface Refund {
  id: number
  /** The form that asked for it. */
  form?: unknown
  /** None when the whole order came to nothing. */
  goods: (Returned & { fee: number })[]
  /** In cents. */
  fee: number
  reason: string
  /** What the customer wrote and photographed; pictures by their file names. */
  claim?: { text: string; pictures: string[] }
  /** "disputed": refused, but the store thinks about it again. */
  state: 'asked' | 'refused' | 'disputed' | 'judged' | 'paid' | 'withdrawn'
  logs: RefundLog[]
  /** What the other side does next. */
  next?: { at: Date; turn: RefundTurn }
  /** Until when the store can say no. */
  agreesAt?: Date
}

export interface RefundLog {
  title: string
  note: string
  at: Date
  /** Who says so; told for what customer and store write to each other. */
  speaker?: '我' | '商家'
}

export type RefundTurn = 'answer' | 'reply' | 'agree' | 'judge'

/** Neighbours who buy together at a store. Each pays an order of their own; the kitchen begins once enough have. */
export interface GroupMeal {
  /** Nobody guesses it: the link to a private group is the invitation. */
  id: number
  store: Store
  /** Who began it receives the food of all; otherwise everybody their own. */
  isForAll: boolean
  /** Strangers nearby see it, and may join. */
  isPublic: boolean
  /** How long it looks for members. */
  minutes: number
  /** How many it takes, and how many it holds. */
  least: number
  most: number
  /** In the order in which they come, who began it first. Nobody until that one has paid. */
  members: GroupMealMember[]
}

/** A customer with an order, or somebody of the town. */
export interface GroupMealMember {
  /** Neighbours are known to come before they have. */
  at: Date
  order?: Order
  neighbour?: Neighbour
}
