/*
 * Keeps the good shops in memory and answers what is asked about them. When the module loads, the
 * directory is numbered and flattened into one list, to which openGoodShop adds the shops that
 * sign up. Readers go through listedShops, so a shop that may not be shown yet is missing from
 * lists, searches and single lookups alike. Lists are filtered, sorted and cut into pages before
 * toGoodShop makes replies of the rows.
 */
import { subHours } from 'date-fns'
import type { GoodShop, GoodShopCategory } from '../../src/records/good-shops'
import type { Ask } from '../ask'
import { pageOf } from '../base/paging'
import { picture, type Picture, type Tint } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { openingHours } from '../store/opening'
import { absolute } from '../base/surroundings'
import { areasAt, kilometresBetween, metresBetween, townCentre, type Point } from '../town/areas'
import { doorOf } from '../town/door'
import { figure } from '../town/figure'
import type { Offer } from '../town/records'
import { stores } from '../town/town'
import { directory, type ListedShop } from './directory'

export interface Shop extends Point {
  /** The stores of the town keep theirs. */
  id: number
  /**
   * The section, counted from 1.
   */
  parentId: number
  /**
   * The sub-category, or 0 for a shop that signed up without one.
   */
  categoryId: number
  title: string
  picture: Picture
  /** The owner's own pictures, by their file names, the logo first; in place of drawn ones. */
  photos: string[]
  address: string
  telephone: string
  /** What the owner says of it; its category's words when empty. */
  about: string
  hours: string
  /** 0 before anybody has rated it. */
  score: number
  tags: string[]
  offers: Offer[]
  /**
   * Decides the place in the sort by newest.
   */
  since: Date
  /** Those who sign up are listed once they have passed, as long as they have paid for. */
  isListed?: () => boolean
}

/** The first entry below each category stands for all of it. */
const everythingIn = (parentId: number) => parentId * 100

/**
 * Numbers follow the order of the directory: the second entry of section 1 is 1 * 100 + 1 + 1 =
 * 102. A section has room for 99 entries, as a hundredth would take the number that stands for all
 * of the next.
 */
const sections = Object.entries(directory).map(([title, { tint, children }], index) => {
  const id = index + 1
  const below = Object.entries(children).map(([title, listed], index) => ({ id: id * 100 + index + 1, title, listed }))
  return { id, title, tint, below }
})

export const goodShopCategories: GoodShopCategory[] = sections.map(({ id, title, below }) => ({
  id,
  text: title,
  children: [{ id: everythingIn(id), text: '全部' }, ...below.map(({ id, title }) => ({ id, text: title }))],
}))

/**
 * Must stand above shops, because building that list already counts it up. Shops that sign up go
 * on from the same counter, so they never repeat a number it has given.
 */
let lastId = 500
/**
 * Each shop learns its section and sub-category from where it is listed. It is given an age of
 * whole days, counted back from the moment the module loads.
 */
const shops: Shop[] = sections.flatMap(({ id: parentId, tint, below }) =>
  below.flatMap(({ id: categoryId, listed }) =>
    listed.map((shop) => {
      const open = typeof shop === 'string' ? storeNamed(shop) : openShop(shop, tint)
      return {
        ...open,
        photos: [],
        about: '',
        parentId,
        categoryId,
        since: subHours(new Date(), figure(open.title, 1, 700) * 24),
      }
    }),
  ),
)

/**
 * A function declaration, like openShop, so that the list above can call it while the module
 * loads.
 */
function storeNamed(title: string) {
  const store = stores.find((store) => store.title === title)
  // A mistyped title in the directory stops the start instead of leaving a shop out unnoticed.
  if (!store) throw new Error(`No such store: ${title}`)
  return { ...store, hours: openingHours(store).join(' '), tags: store.praise }
}

function openShop(shop: ListedShop, tint: Tint) {
  // One decimal between 4.2 and 5.0: a figure of 47 becomes 4.7.
  const score = figure(shop.title, 42, 50) / 10
  // The lowest figure already has seven digits, so the number behind the area code always has
  // eight.
  const telephone = `0571-8${figure(shop.title, 100_0000, 999_9999)}`
  return { ...shop, ...doorOf(shop.address), id: ++lastId, picture: { thing: shop.thing, tint }, score, telephone }
}

/** A shop that was not there before. */
export function openGoodShop(shop: Omit<Shop, 'id'>): Shop {
  const opened = { ...shop, id: ++lastId }
  // Added even while isListed still says no. The answer is asked for anew at each reading, so
  // nothing has to be moved later.
  shops.push(opened)
  return opened
}

/**
 * filter makes a new array, so callers may sort the result without disturbing the order of shops.
 */
const listedShops = () => shops.filter(({ isListed }) => !isListed || isListed())

/**
 * Ids may come as text. A missing one becomes NaN, which equals no id, so the result is undefined.
 */
export const goodShopOf = (id: string | number | undefined): Shop | undefined =>
  listedShops().find((shop) => shop.id === Number(id))

/** The name of the category within its section. */
export const categoryOf = ({ parentId, categoryId }: Shop): string =>
  goodShopCategories.find(({ id }) => id === parentId)?.children?.find(({ id }) => id === categoryId)?.text ?? ''

/** What customers can sort by; the least comes first. */
const orders: Record<string, (shop: Shop, position: Point) => number> = {
  distance: (shop, position) => metresBetween(shop, position),
  // The minus turns the date into a number, and the latest date gives the least.
  new: ({ since }) => -since,
  score: ({ score }) => -score,
}

export function goodShopPage({ data, position }: Pick<Ask, 'data' | 'position'>): { store: GoodShop[] } {
  const { orderby = '', haodian_cid, haodian_child_id } = data
  // Missing or unreadable ids become 0, which means no filter. A sub-category counts only together
  // with its section.
  const [parentId, categoryId] = [Number(haodian_cid) || 0, Number(haodian_child_id) || 0]
  // A sort sends the first sub-category along without meaning it.
  const isWanted = (shop: Shop) =>
    !parentId ||
    (shop.parentId === parentId &&
      (!categoryId || categoryId === everythingIn(parentId) || shop.categoryId === categoryId))

  const from = position ?? townCentre
  const measure = orders[orderby] ?? orders.distance!
  // A position outside every area finds nothing, however near the next shop is.
  const found = areasAt(from).length ? listedShops().filter(isWanted) : []
  // Equal measures fall back on the id. Without that fixed order, shops with the same score would
  // depend on how the list happened to be arranged.
  const sorted = found.sort((one, other) => measure(one, from) - measure(other, from) || one.id - other.id)
  // Fifteen rows unless the request brings its own psize. Distances use the real position, not the
  // centre that sorting falls back on.
  return { store: pageOf(sorted, { psize: '15', ...data }).rows.map((shop) => toGoodShop(shop, position)) }
}

export function searchGoodShops(key: string, { data, position }: Pick<Ask, 'data' | 'position'>): GoodShop[] {
  // A match in the title, the name of the sub-category or a single tag is enough; upper and lower
  // case count as different.
  const isMeant = (shop: Shop) => [shop.title, categoryOf(shop), ...shop.tags].some((text) => text.includes(key))
  return pageOf(listedShops().filter(isMeant), data).rows.map((shop) => toGoodShop(shop, position))
}

export const newestGoodShops = (count: number): GoodShop[] =>
  listedShops()
    .sort((one, other) => other.since.getTime() - one.since.getTime())
    .slice(0, count)
    .map((shop) => toGoodShop(shop))

const logoOf = ({ photos: [logo], picture: thing }: Shop) => (logo ? uploadAddress(logo) : picture(thing))

/**
 * Without a position the distance is 0, which means unknown rather than next door.
 */
export const toGoodShop = (shop: Shop, position?: Point): GoodShop => ({
  id: shop.id,
  title: shop.title,
  logo: logoOf(shop),
  haodian_score: shop.score,
  distance: position ? kilometresBetween(shop, position) : 0,
  business_hours_cn: shop.hours,
  haodian_tags: shop.tags,
  activity: shop.offers
    .slice(0, 2)
    .map(({ type, title }) => ({ thumb_wxapp: absolute(`/kix_tovmo/wxapp/icons/${type}_b.png`), text: title })),
})
