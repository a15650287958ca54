import { format, isSameDay } from 'date-fns'
import type { ErrandForm, ErrandParcel } from '../../src/records/errand-orders'
import { now } from '../base/clock'
import { picture, type Picture } from '../base/pictures'
import type { Receiver } from '../orders/orders'
import { payable } from '../pay/payables'
import { holdAccount, onMerge } from '../people/members'
import { figure } from '../town/figure'
import type { RedPacket } from '../wallet/red-packets'
import { statusOf } from './errand-progress'

/** A ride that somebody has ordered: a customer, or a shop. Money in cents. */
export interface Errand {
  id: number
  /** Who ordered it; for a shop, whom it belongs to. */
  memberId: string
  /** 0 = a customer's own. */
  shopId: number
  scene: ErrandScene
  number: string
  serial: number
  placedAt: Date
  /** Where it is fetched or bought; no point when the rider may buy it anywhere nearby. */
  from: Receiver
  to: Receiver
  due: ErrandTime
  goods: ErrandGoods
  /** Add up to `sum`. */
  fees: ErrandFee[]
  /** The part of the fees that the customer gives to the rider. */
  tip: number
  sum: number
  /** What the way alone costs, where something else was paid for, too. */
  wayFee?: number
  packet?: RedPacket
  note: string
  /** Rider and customer don't see each other's number. */
  hidesNumber: boolean
  parcels: ErrandParcel[]
  /** Further answers of the form; pictures by their addresses. */
  form: ErrandForm
  payment?: { way: string; at: Date }
  /** The customer has told that it is there. */
  receivedAt?: Date
  cancelled?: { at: Date; reason: string }
  isDeleted: boolean
  /** How far somebody has moved it on, in milliseconds. */
  ahead: number
}

/** The kind of errand, as it was when it was ordered. */
export interface ErrandScene {
  id: number
  title: string
  picture: Picture
  /** A customer's are "buy", "kuaidi" or "delivery", a shop's "take" or "send". */
  kind: 'buy' | 'kuaidi' | 'delivery' | 'take' | 'send'
  kindTitle: string
  /** The page on which another one is ordered, with its query. */
  link: string
}

export interface ErrandTime {
  /** When the rider comes; absent = as soon as possible. */
  at?: Date
  /** As the customer chose it. */
  text: string
}

export interface ErrandGoods {
  /** What to buy, or what it is. */
  title: string
  /** In kilograms. */
  weight: number
  /** What the customer says it is worth. */
  price?: number
  /** Where a shop's customer has ordered, such as "美团", and the number there. */
  source?: string
  sourceSerial?: string
}

export interface ErrandFee {
  title: string
  /** Below 0 for what is taken off. */
  amount: number
}

const errands: Errand[] = []
/** Counted apart from store orders: a number alone names neither. */
let lastId = 20_270_000

type Own = 'id' | 'number' | 'serial' | 'placedAt' | 'isDeleted' | 'ahead'
type Usual = 'shopId' | 'tip' | 'note' | 'hidesNumber' | 'parcels' | 'form'
export type NewErrand = Omit<Errand, Own | Usual> & Partial<Pick<Errand, Usual>>

/** Orders an errand whose price has been seen. Its red packet is spent with it. */
export function placeErrand(placed: NewErrand): Errand {
  const id = ++lastId
  const placedAt = now()
  const today = errands.filter((errand) => isSameDay(errand.placedAt, placedAt))
  const errand: Errand = {
    shopId: 0,
    tip: 0,
    note: '',
    hidesNumber: false,
    parcels: [],
    form: { thumbs: [], partData: [], extra_fee: [] },
    ...placed,
    id,
    number: `PT${format(placedAt, 'yyyyMMddHHmmss')}${String(id).slice(-4)}`,
    // Other customers were there before.
    serial: figure(format(placedAt, 'yyyy-MM-dd'), 100, 300) + today.length + 1,
    placedAt,
    isDeleted: false,
    ahead: 0,
  }
  if (errand.packet) errand.packet.isUsed = true
  errands.unshift(errand)
  return errand
}

/** Those that a customer has ordered for themselves, the newest first. */
export const errandsOf = (memberId: string): Errand[] =>
  errands.filter((errand) => !errand.shopId && errand.memberId === memberId && !errand.isDeleted)

export const errandsOfShop = (shopId: number): Errand[] =>
  errands.filter((errand) => errand.shopId === shopId && !errand.isDeleted)

/** Of anybody: who asks must be allowed to. Ids come from the app as text. */
export const findErrand = (id: number | string | undefined): Errand | undefined =>
  errands.find((errand) => errand.id === Number(id) && !errand.isDeleted)

const findOwn = (id: string) => errands.find((errand) => errand.id === Number(id) && !errand.shopId)

payable('errander', {
  find(id) {
    const errand = findOwn(id)
    return (
      errand && {
        amount: errand.sum,
        state: errand.payment ? 'paid' : statusOf(errand) > 2 ? 'closed' : 'open',
        memberId: errand.memberId,
        title: errand.scene.title,
        logo: picture(errand.scene.picture),
      }
    )
  },
  settle(id, { way }) {
    findOwn(id)!.payment = { way, at: now() }
  },
})

holdAccount((memberId) =>
  errands.some((errand) => errand.memberId === memberId && !!errand.payment && statusOf(errand) < 3),
)

onMerge((goneId, memberId) => {
  for (const errand of errands) if (errand.memberId === goneId) errand.memberId = memberId
})
