import type { GoodShop, GoodShopCategory } from '../../src/records/good-shops'
import type { Ask } from '../ask'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { openingHours } from '../store/opening'
import { absolute } from '../base/surroundings'
import { areasAt, kilometresBetween, metresBetween, townCentre, type Point } from '../town/areas'
import { doorOf } from '../town/door'
import { figure } from '../town/figure'
import type { Offer, Picture, Tint } from '../town/records'
import { stores } from '../town/town'
import { directory, type ListedShop } from './directory'

interface Shop extends Point {
  /** The stores of the town keep theirs. */
  id: number
  parentId: number
  categoryId: number
  title: string
  picture: Picture
  hours: string
  score: number
  tags: string[]
  offers: Offer[]
  daysListed: number
}

/** The first entry below each category stands for all of it. */
const everythingIn = (parentId: number) => parentId * 100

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

let lastId = 500
const shops: Shop[] = sections.flatMap(({ id: parentId, tint, below }) =>
  below.flatMap(({ id: categoryId, listed }) =>
    listed.map((shop) => {
      const open = typeof shop === 'string' ? storeNamed(shop) : openShop(shop, tint)
      return { ...open, parentId, categoryId, daysListed: figure(open.title, 1, 700) }
    }),
  ),
)

function storeNamed(title: string) {
  const store = stores.find((store) => store.title === title)
  if (!store) throw new Error(`No such store: ${title}`)
  return { ...store, hours: openingHours(store).join(' '), tags: store.praise }
}

function openShop(shop: ListedShop, tint: Tint) {
  const score = figure(shop.title, 42, 50) / 10
  return { ...shop, ...doorOf(shop.address), id: ++lastId, picture: { thing: shop.thing, tint }, score }
}

/** What customers can sort by; the least comes first. */
const orders: Record<string, (shop: Shop, position: Point) => number> = {
  distance: (shop, position) => metresBetween(shop, position),
  new: ({ daysListed }) => daysListed,
  score: ({ score }) => -score,
}

export function goodShopPage({ data, position }: Pick<Ask, 'data' | 'position'>): { store: GoodShop[] } {
  const { orderby = '', haodian_cid, haodian_child_id } = data
  const [parentId, categoryId] = [Number(haodian_cid) || 0, Number(haodian_child_id) || 0]
  // A sort sends the first sub-category along without meaning it.
  const isWanted = (shop: Shop) =>
    !parentId ||
    (shop.parentId === parentId &&
      (!categoryId || categoryId === everythingIn(parentId) || shop.categoryId === categoryId))

  const from = position ?? townCentre
  const measure = orders[orderby] ?? orders.distance!
  const found = areasAt(from).length ? shops.filter(isWanted) : []
  const sorted = found.sort((one, other) => measure(one, from) - measure(other, from) || one.id - other.id)
  return { store: pageOf(sorted, { psize: '15', ...data }).rows.map((shop) => toGoodShop(shop, position)) }
}

export const newestGoodShops = (count: number): GoodShop[] =>
  [...shops]
    .sort((one, other) => one.daysListed - other.daysListed)
    .slice(0, count)
    .map((shop) => toGoodShop(shop))

const toGoodShop = (shop: Shop, position?: Point): GoodShop => ({
  id: shop.id,
  title: shop.title,
  logo: picture(shop.picture),
  haodian_score: shop.score,
  distance: position ? kilometresBetween(shop, position) : 0,
  business_hours_cn: shop.hours,
  haodian_tags: shop.tags,
  activity: shop.offers
    .slice(0, 2)
    .map(({ type, title }) => ({ thumb_wxapp: absolute(`/kix_tovmo/wxapp/icons/${type}_b.png`), text: title })),
})
