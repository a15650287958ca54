import { cents } from '../base/money'
import { figure } from './figure'
import type { Dish, PartGroup } from './records'
import { pictured } from './tints'

/** A dish as a menu has it, before a store sells it. */
export type MenuDish = Omit<Dish, 'id' | 'storeId' | 'categoryId' | 'childCategoryId'>

/** Dishes by category, or by category and child category. */
export type Menu = Record<string, MenuDish[] | Record<string, MenuDish[]>>

/** Something more about a dish; later ones build on earlier ones, so prices stand before sizes. */
export type Trait = (dish: MenuDish) => Partial<MenuDish>

/** `dish('拍黄瓜', 8, '🥒', '蒜香微酸', memberPrice(7.2))`: prices in yuan, as menus have them. */
export function dish(title: string, price: number, thing: string, content = '', ...traits: Trait[]): MenuDish {
  const sailed = figure(title, 20, 480)
  const plain: MenuDish = {
    title,
    content,
    picture: pictured(thing),
    price: cents(price),
    oldPrice: 0,
    dineInPrice: 0,
    memberPrice: 0,
    cardPrice: 0,
    packingFee: 0,
    stock: -1,
    sailed,
    likes: Math.round(sailed / 4),
    label: '',
    recommendReason: '',
    leastUnits: 1,
    notDeliveredAlone: false,
    options: [],
    optionTitle: '',
    attributes: [],
    extras: [],
    extraTitle: '',
    parts: [],
  }
  return traits.reduce((dish, trait) => ({ ...dish, ...trait(dish) }), plain)
}

export const sold =
  (sailed: number, likes: number): Trait =>
  () => ({ sailed, likes })

export const was =
  (price: number): Trait =>
  () => ({ oldPrice: cents(price) })

export const memberPrice =
  (price: number): Trait =>
  () => ({ memberPrice: cents(price) })

export const cardPrice =
  (price: number): Trait =>
  () => ({ cardPrice: cents(price) })

export const dineInPrice =
  (price: number): Trait =>
  () => ({ dineInPrice: cents(price) })

/** Cheaper for the first units of an order; a `limit` of 0 means all of them. */
export const special =
  (price: number, limit = 0): Trait =>
  () => ({ promotion: { kind: 'special', price: cents(price), limit } })

/** Cheaper for those who have joined the store's group. */
export const welfare =
  (price: number, limit = 1): Trait =>
  () => ({ promotion: { kind: 'welfare', price: cents(price), limit } })

export const secondHalfPrice: Trait = () => ({ promotion: { kind: 'secondHalf', price: 0, limit: 0 } })

export const inStock =
  (stock: number): Trait =>
  () => ({ stock })

export const soldOut = inStock(0)

export const atLeast =
  (leastUnits: number): Trait =>
  () => ({ leastUnits })

export const notAlone: Trait = () => ({ notDeliveredAlone: true })

export const boxed =
  (fee: number): Trait =>
  () => ({ packingFee: cents(fee) })

/** A word on the picture, and perhaps a sentence why. */
export const labelled =
  (label: string, recommendReason = ''): Trait =>
  () => ({ label, recommendReason })

/** On sale between two hours of the day; `days` from 0 for Sunday. */
export const served =
  (from: number, to: number, days = [0, 1, 2, 3, 4, 5, 6]): Trait =>
  () => ({ saleTime: { days, from: from * 60, to: to * 60 } })

/** Sizes with what each costs on top: `sizes({ 小碗: 0, 大碗: 3 })`. */
export const sizes =
  (steps: Record<string, number>, optionTitle = '规格'): Trait =>
  (dish) => ({
    optionTitle,
    options: Object.entries(steps).map(([title, step], index) => {
      const priced = (price: number) => price && price + cents(step)
      return {
        id: index + 1,
        title,
        price: dish.price + cents(step),
        memberPrice: priced(dish.memberPrice),
        dineInPrice: priced(dish.dineInPrice),
      }
    }),
  })

/** Free choices: `choices({ 辣度: ['不辣', '微辣'] })`. */
export const choices =
  (labels: Record<string, string[]>): Trait =>
  () => ({ attributes: Object.entries(labels).map(([title, labels]) => ({ title, labels })) })

/** Extras with their prices: `extras({ 煎蛋: 2, 牛肉: 8 })`. */
export const extras =
  (prices: Record<string, number>, extraTitle = '加料'): Trait =>
  () => ({
    extraTitle,
    extras: Object.entries(prices).map(([title, price], index) => ({ id: index + 1, title, price: cents(price) })),
  })

type Part = Omit<PartGroup, 'options'> & { prices: Record<string, number> }

/** Builds the dish from parts; the first of each group that must be chosen is in it from the start. */
export const parts =
  (...groups: Part[]): Trait =>
  () => {
    let id = 0
    return {
      parts: groups.map(({ prices, ...group }) => ({
        ...group,
        options: Object.entries(prices).map(([title, price], index) => ({
          id: ++id,
          title,
          price: cents(price),
          isDefault: group.min > 0 && index === 0,
        })),
      })),
    }
  }

/** One of these, and it sets the price. */
export const base = (title: string, prices: Record<string, number>): Part => ({
  title,
  kind: 'base',
  isMulti: false,
  min: 1,
  max: 1,
  prices,
})

/** Up to `max` of these on top. */
export const upTo = (max: number, title: string, prices: Record<string, number>, min = 0): Part => ({
  title,
  kind: 'addon',
  isMulti: true,
  min,
  max,
  prices,
})

/** One of these, or none. */
export const maybe = (title: string, prices: Record<string, number>): Part => ({
  title,
  kind: 'clearable',
  isMulti: false,
  min: 0,
  max: 1,
  prices,
})
