/*
 * Serves the pages on which a member picks a time, then a table, and sends the reservation. The
 * first route lists days, meals and taken tables; the others have askedReservation read and price
 * the wish anew on each request, so nothing is kept between the steps until reserve makes the
 * order. Availability comes from takenAt throughout.
 */
import { format } from 'date-fns'
import type { ReservationReply, ReserveTimes } from '../../src/records/reservation'
import { refuse, type Routes } from '../ask'
import { toCartInfo } from '../cart/cart-info'
import { openCart } from '../cart/carts'
import { toCheckoutStore } from '../checkout/checkout-store'
import { weekdays } from '../checkout/times'
import { now } from '../base/clock'
import { findMember } from '../people/members'
import { askedStore } from '../store/asked'
import type { Store } from '../town/records'
import { toMemberCoupon } from '../wallet/wallet-rows'
import { toMealQuote } from './meal-quote'
import { mealsOn, ofType, reservableDays, takenAt } from './reservable'
import { askedReservation, reserve } from './reservations'
import { toTableCategory } from './table-reply'
import { tablesOf, typesOf } from './tables'

/**
 * Read by the index of reservableDays, so it needs a title for each of its four days.
 */
const dayTitles = ['今天', '明天', '后天', '大后天']
const clock = (time: Date) => format(time, 'HH:mm')

export default {
  'GET tovmo/store/reserve/index': (ask): ReserveTimes => {
    const store = askedStore(ask)
    if (!store.offersReservations) refuse('本店暂不接受预定')
    const [today] = reservableDays()
    const types = typesOf(store)
    // The days go out without a year of their own. On 2027-12-31 the following day is listed as
    // 01-01 and its tables under 2027-01-01; timeOf moves such a day on by a year when it comes
    // back.
    return {
      year: format(now(), 'yyyy'),
      days: reservableDays().map((day, index) => ({
        day: format(day, 'MM-dd'),
        day_cn: dayTitles[index]!,
        week_cn: weekdays[day.getDay()]!,
      })),
      categorys: types.map(toTableCategory),
      reserves: Object.fromEntries(
        types.map((type) => [
          type.id,
          mealsOn(today!, store).map((time, index) => ({
            id: index + 1,
            title: clock(time),
            time: clock(time),
            total_num: ofType(tablesOf(store), type).length,
            timeout: time > now() ? 1 : 0,
          })),
        ]),
      ),
      tables_info: Object.fromEntries(
        reservableDays().map((day) => [`${format(now(), 'yyyy')}-${format(day, 'MM-dd')}`, takenOn(day, store)]),
      ),
    }
  },

  'GET tovmo/store/reserve/post': (ask): ReservationReply => {
    // This gives the whole page, the POST route of the same path just the new prices. The cart
    // shown is the member's own for reservations, even where the quote covers only a deposit and
    // was made from an empty one.
    const { type, time, quote } = askedReservation(ask)
    const { customerId, store } = quote.cart
    const taken = takenAt(time, store)
    const member = findMember(customerId)
    return {
      store: { ...toCheckoutStore(store), person_num_status: 1 },
      cart: toCartInfo(openCart(customerId, store, 'reserve')),
      category: toTableCategory(type),
      coupons: quote.vouchers.map(toMemberCoupon),
      order: { ...toMealQuote(quote), username: member?.nickname ?? '', mobile: member?.mobile ?? '' },
      tables: ofType(tablesOf(store), type).map((table) => {
        // The plain title goes into extra, and only the one in the list gets the mark for taken
        // tables.
        const [title, isTaken] = [`${table.title}号桌`, taken.includes(table)]
        return {
          id: table.id,
          title: isTaken ? `${title}（已订）` : title,
          extra: { id: table.id, title, is_reserved: isTaken ? 1 : 0 },
        }
      }),
      islegal: 1,
    }
  },
  'POST tovmo/store/reserve/post': (ask) => ({ order: toMealQuote(askedReservation(ask).quote) }),
  'POST tovmo/store/reserve/submit': (ask) => reserve(askedReservation(ask), ask.data.final_fee).id,
} satisfies Routes

/** How many tables are taken, by kind and time. */
function takenOn(day: Date, store: Store): ReserveTimes['tables_info'][string] {
  // The taken tables are worked out once for each meal and then counted by kind. Two tables of
  // kind 3 taken at 12:30 give { 3: { '12:30': 2 } }; a kind with none taken still gets its 0.
  const times = mealsOn(day, store).map((time) => [clock(time), takenAt(time, store)] as const)
  return Object.fromEntries(
    typesOf(store).map((type) => [
      type.id,
      Object.fromEntries(times.map(([time, taken]) => [time, ofType(taken, type).length])),
    ]),
  )
}
