/*
 * Checks the demo town's data, and at the end its opening hours. One group of tests goes through
 * all stores and dishes for rules that none may break: distinct ids, pictures, sensible prices,
 * areas and menu sizes. Two tables then ask the opposite, whether at least one store or dish shows
 * a given feature. The last test calls `isOpen` with hours that run past midnight.
 */
import { describe, expect, it, test } from 'vitest'
import { thingPicture } from '../drawing/things'
import type { Dish, Store } from './records'
import { categoriesOf, dishesOf, isOpen, storeOf, stores } from './town'

/**
 * Gathered once when the module loads and shared by the tests below, so none of them may change a
 * dish.
 */
const dishes = stores.flatMap(({ id }) => dishesOf(id))

describe('the town', () => {
  it('gives every store, category and dish an id of its own', () => {
    // Three lists of ids, each checked on its own: a store and a dish may share a number. A store
    // or dish id that occurs twice would leave only the later one in the lookup maps of `town.ts`.
    const ids = [stores, stores.flatMap(({ id }) => categoriesOf(id)), dishes].map((things) =>
      things.map(({ id }) => id),
    )
    for (const kind of ids) expect(new Set(kind).size).toBe(kind.length)
  })

  it('has a picture of everything it sells', () => {
    // Stands for a thing without a picture of its own: whatever compares equal to the parcel
    // counts as missing.
    const parcel = thingPicture('📦')
    const things = new Set([...stores, ...dishes].map(({ picture }) => picture.thing))
    // The parcel has to be left out, since it equals itself and would be reported.
    const missing = [...things].filter((thing) => thing !== '📦' && thingPicture(thing).equals(parcel))
    expect(missing).toEqual([])
  })

  it('has prices that make sense', () => {
    // Collects the dishes that break a rule, so that a failure lists their titles. Each reduced
    // price must lie below the price but not under half of it, and 0 passes as none: at a price of
    // 2000, 1000 passes while 999 and 2000 do not. A dish without options or base parts passes the
    // check of the first pick.
    const odd = dishes.filter(
      ({ price, oldPrice, memberPrice, cardPrice, dineInPrice, promotion, options, parts }) =>
        !Number.isInteger(price) ||
        price < 50 ||
        (oldPrice && oldPrice <= price) ||
        [memberPrice, cardPrice, dineInPrice, promotion?.price ?? 0].some(
          (better) => better >= price || (better && better < price / 2),
        ) ||
        // The menu names the price of what is picked first; who has a member price has one for every size.
        [options[0], parts.find(({ kind }) => kind === 'base')?.options[0]].some(
          (first) => first && first.price !== price,
        ) ||
        options.some((option) => !option.memberPrice !== !memberPrice),
    )
    expect(odd.map(({ title }) => title)).toEqual([])
  })

  it('serves both areas, with long menus and short ones', () => {
    const sizes = stores.map(({ id }) => dishesOf(id).length)
    // Both areas must occur; the next line adds that no other does.
    expect(stores.map(({ areaId }) => areaId)).toEqual(expect.arrayContaining([1, 2]))
    expect(stores.every(({ areaId }) => areaId === 1 || areaId === 2)).toBe(true)
    expect(sizes.filter((size) => size >= 30).length).toBeGreaterThanOrEqual(12)
    expect(Math.min(...sizes)).toBeGreaterThanOrEqual(8)
    // Exact, unlike the two bounds above: adding a dish to the largest menu fails the test, as
    // does taking one away.
    expect(Math.max(...sizes)).toBe(1000)
  })
})

// Only truthiness counts, so a row may hand back a price or a length, and 0 means no. Conditions
// joined by && must hold for one and the same store.
test.each<[string, (store: Store) => unknown]>([
  ...[1, 2, 3, 4, 5].map((layout): [string, (store: Store) => boolean] => [
    `menu layout ${layout}`,
    ({ menuLayout }) => menuLayout === layout,
  ]),
  ['a menu that comes whole', ({ menuComesWhole }) => menuComesWhole],
  ['a closed store', ({ isResting }) => isResting],
  ['pre-orders while closed', ({ takesPreorders, hours }) => takesPreorders && hours[0]![0] > 0],
  ['a minimum for pick-up', ({ pickupSendPrice }) => pickupSendPrice],
  ['pockets', ({ hasPockets }) => hasPockets],
  ['a category to order from', ({ id }) => categoriesOf(id).some(({ isRequired }) => isRequired)],
  ['child categories', ({ id }) => categoriesOf(id).some(({ parentId }) => parentId)],
  [
    'tables, reservations, queue and bill',
    (store) => store.offersTables && store.offersReservations && store.offersQueue && store.offersPaybill,
  ],
  ['pick-up only', ({ offersDelivery, offersPickup }) => offersPickup && !offersDelivery],
  ['delivery at once only', ({ terms }) => terms.delivers === 'now'],
  ['delivery at a booked time only', ({ terms }) => terms.delivers === 'booked'],
  ['a note that it needs', ({ terms }) => terms.needsNote],
  ['a service that it needs', ({ terms }) => terms.services.some(({ isRequired }) => isRequired)],
  ['a fee with a reason', ({ terms }) => terms.fees.some(({ reason }) => reason)],
  ['something small to add', ({ terms }) => terms.choices.length],
  ['special prices that rule out other offers', ({ terms }) => terms.keepsDealsApart],
  ['an offer for new guests', ({ offers }) => offers.some(({ type }) => type === 'newMember')],
  [
    'add-ons from its menu',
    ({ id, terms }) =>
      terms.addOns &&
      Object.keys(terms.addOns.prices).every((title) => dishesOf(id).some((dish) => dish.title === title)),
  ],
  ['a chain of three', ({ chainId }) => stores.filter((store) => chainId && store.chainId === chainId).length >= 3],
])('some store has %s', (_, has) => expect(stores.some(has)).toBe(true))

// Works like the table of stores. `stock` is compared with 0 outright, because on its own it would
// be falsy in just the case that is sought.
test.each<[string, (dish: Dish) => unknown]>([
  [
    'options, attributes and extras',
    ({ options, attributes, extras }) => options.length && attributes.length && extras.length,
  ],
  ['parts', ({ parts }) => new Set(parts.map(({ kind }) => kind)).size === 3],
  ['no stock left', ({ stock }) => stock === 0],
  ['hours of its own', ({ saleTime }) => saleTime],
  ['a member price', ({ memberPrice }) => memberPrice],
  ['a card price', ({ cardPrice }) => cardPrice],
  ['the second unit at half price', ({ promotion }) => promotion?.kind === 'secondHalf'],
  ['a special price with a limit', ({ promotion }) => promotion?.kind === 'special' && promotion.limit],
  ['a welfare price', ({ promotion }) => promotion?.kind === 'welfare'],
  ['a least number of units', ({ leastUnits }) => leastUnits > 1],
  ['no delivery on its own', ({ notDeliveredAlone }) => notDeliveredAlone],
])('some dish has %s', (_, has) => expect(dishes.some(has)).toBe(true))

test('a store that closes after midnight is open until then', () => {
  // A copy, so the shared store keeps its own hours. 26 * 60 is 02:00 the next day, minute 1560:
  // for 01:59 `isOpen` also tries 119 + 1440 = 1559, which is still below, and for 02:00 it gets
  // 1560, which is not.
  const grill = { ...storeOf(1)!, hours: [[17 * 60, 26 * 60]] } satisfies Store
  // Without a zone the text is read as local time, which is also what `isOpen` takes from the
  // date.
  const at = (time: string) => isOpen(grill, new Date(`2027-01-01T${time}`))
  expect(['16:59', '17:00', '23:59', '01:59', '02:00'].map(at)).toEqual([false, true, true, true, false])
})
