import { cents } from '../base/money'
import { areasAt } from './areas'
import { channelIds, mealsChannel, type ChannelTitle } from './channels'
import { doorOf } from './door'
import { figure } from './figure'
import type { Menu, MenuDish } from './menu'
import { usualTerms, type OrderTerms } from './order-terms'
import type { Category, Dish, Store } from './records'
import { pictured } from './tints'

type Switches = Pick<
  Store,
  | 'isResting'
  | 'takesPreorders'
  | 'deliversItself'
  | 'menuLayout'
  | 'menuComesWhole'
  | 'hasPockets'
  | 'offersDelivery'
  | 'offersPickup'
  | 'offersTables'
  | 'offersReservations'
  | 'offersQueue'
  | 'offersPaybill'
  | 'isInspected'
  | 'isPunctual'
>

/** A shop as its owner describes it: amounts in yuan, hours as on the door. What is not told is as in most shops. */
export interface Shop extends Partial<Switches> {
  title: string
  thing: string
  channels: ChannelTitle[]
  /** Street and number, such as "滨江路 640 号". */
  address: string
  menu: Menu
  content: string
  notice?: string
  /** Such as "10:00-14:00"; open all day and night when absent. */
  hours?: string[]
  score?: number
  sailed?: number
  /** Least that is delivered, and least that is handed over the counter. */
  minimum?: number
  pickupMinimum?: number
  deliveryPrice?: number
  deliveryMinutes?: number
  packingFee?: number
  offers?: Store['offers']
  mark?: string
  praise?: string[]
  /** The category of which every order needs a dish. */
  mustOrder?: string
  /** What the branches of one chain have in common. */
  chain?: string
  terms?: Partial<OrderTerms>
}

/** What a shop has once it is open: its records, with ids. */
export interface OpenShop {
  store: Store
  categories: Category[]
  dishes: Dish[]
}

export function openShop(shop: Shop, id: number, chainId: number): OpenShop {
  const door = doorOf(shop.address)
  return {
    store: {
      id,
      chainId,
      areaId: areasAt(door)[0]?.id ?? 0,
      title: shop.title,
      content: shop.content,
      notice: shop.notice ?? '',
      picture: pictured(shop.thing),
      ...door,
      address: shop.address,
      telephone: `0500-${figure(shop.title, 8100_0000, 8899_9999)}`,
      categoryIds: channelIds(shop.channels),
      hours: (shop.hours ?? ['0:00-24:00']).map(readHours),
      isResting: shop.isResting ?? false,
      takesPreorders: shop.takesPreorders ?? false,
      score: shop.score ?? figure(shop.title, 43, 49) / 10,
      sailed: shop.sailed ?? figure(shop.title, 120, 1900),
      sendPrice: cents(shop.minimum ?? 15),
      pickupSendPrice: cents(shop.pickupMinimum ?? 0),
      deliveryPrice: cents(shop.deliveryPrice ?? 3),
      deliveryMinutes: shop.deliveryMinutes ?? figure(shop.title, 24, 55),
      deliversItself: shop.deliversItself ?? false,
      packingFee: cents(shop.packingFee ?? 1),
      offers: shop.offers ?? [],
      menuLayout: shop.menuLayout ?? 2,
      menuComesWhole: shop.menuComesWhole ?? false,
      hasPockets: shop.hasPockets ?? false,
      offersDelivery: shop.offersDelivery ?? true,
      offersPickup: shop.offersPickup ?? true,
      offersTables: shop.offersTables ?? false,
      offersReservations: shop.offersReservations ?? false,
      offersQueue: shop.offersQueue ?? false,
      offersPaybill: shop.offersPaybill ?? false,
      takesMemberPrices: (shop.offers ?? []).some(({ type }) => type === 'svipRedpacket'),
      isInspected: shop.isInspected ?? false,
      isPunctual: shop.isPunctual ?? false,
      mark: shop.mark ?? '',
      praise: shop.praise ?? [],
      terms: { ...usualTerms, asksTableware: isMeal(shop), ...shop.terms },
    },
    ...numbered(shop, id),
  }
}

const isMeal = ({ channels }: Shop) => channelIds(channels).includes(mealsChannel)

/** "17:00-26:00" in minutes since midnight; a shop that closes after midnight counts on. */
function readHours(hours: string): [from: number, to: number] {
  const [fromHour = 0, fromMinute = 0, toHour = 24, toMinute = 0] = hours.split(/[:-]/).map(Number)
  return [fromHour * 60 + fromMinute, toHour * 60 + toMinute]
}

/** The menu's categories and dishes with ids that tell their store: 1001 and 10001 are the first of store 1. */
function numbered({ menu, mustOrder }: Shop, storeId: number): Pick<OpenShop, 'categories' | 'dishes'> {
  const categories: Category[] = []
  const dishes: Dish[] = []

  function addCategory(title: string, parentId = 0) {
    const id = storeId * 1000 + categories.length + 1
    categories.push({ id, storeId, title, parentId, isRequired: title === mustOrder })
    return id
  }
  function addDishes(menuDishes: MenuDish[], categoryId: number, childCategoryId = 0) {
    for (const dish of menuDishes) {
      dishes.push({ ...dish, id: storeId * 10_000 + dishes.length + 1, storeId, categoryId, childCategoryId })
    }
  }

  for (const [title, content] of Object.entries(menu)) {
    const categoryId = addCategory(title)
    if (Array.isArray(content)) addDishes(content, categoryId)
    else
      for (const [child, below] of Object.entries(content)) addDishes(below, categoryId, addCategory(child, categoryId))
  }
  return { categories, dishes }
}
