import type { CartInfo } from './cart'
import type { TableCategory } from './drafts'
import type { Figure, Loose, SeenPrice } from './platform'
import { newTableOrderReply, type MealQuote, type TableOrderStore } from './table-order'
import type { MemberCoupon } from './wallet'

/** When tables can be reserved. */
export interface ReserveTimes {
  /** Comes before every `day`. */
  year: string
  days: ReserveDay[]
  categorys: TableCategory[]
  /** By kind of table. */
  reserves: Record<string, ReserveSlot[]>
  /** How many tables are taken, by date, kind of table and time. */
  tables_info: Record<string, Record<string, Record<string, Figure>>>
}

export const newReserveTimes = (): ReserveTimes => ({
  year: '',
  days: [],
  categorys: [],
  reserves: {},
  tables_info: {},
})

export interface ReserveDay {
  day: string
  day_cn: string
  week_cn: string
}

export interface ReserveSlot {
  id: Figure
  title: string
  /** -1 = nobody can come then. */
  time: Figure | string
  /** Tables of this kind. */
  total_num: Figure
  /** On the first day 1 = there is still time for it. */
  timeout: Loose
}

/** A reservation as the customer can confirm it now. */
export interface ReservationReply {
  store: TableOrderStore
  cart: Partial<CartInfo>
  /** The kind of table that was chosen. */
  category: TableCategory
  coupons: MemberCoupon[]
  /** With the contact that the platform suggests. */
  order: MealQuote & { username?: string; mobile?: string }
  tables: ReservableTable[]
  /** 0 = cannot be placed. */
  islegal?: Loose
}

export const newReservationReply = (): ReservationReply => {
  const { store, cart, order, coupons } = newTableOrderReply()
  return { store, cart, order, coupons, category: {}, tables: [], islegal: 1 }
}

export interface ReservableTable {
  id: Figure
  title: string
  /** `is_reserved` 1 = somebody else has it then. */
  extra: { id: Figure; title: string; is_reserved: Loose }
}

export interface ReservationQuestion {
  sid: Figure
  /** The draft, a `ReserveExtra`, as JSON text. */
  extra: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/reserve/index': { ask: { sid: Figure }; reply: ReserveTimes }
    'GET tovmo/store/reserve/post': { ask: ReservationQuestion; reply: ReservationReply }
    'POST tovmo/store/reserve/post': { ask: ReservationQuestion; reply: Pick<ReservationReply, 'order'> }
    /** Answers the id of the new order. */
    'POST tovmo/store/reserve/submit': { ask: ReservationQuestion & SeenPrice; reply: Figure }
  }
}
