import { addHours } from 'date-fns'
import type { DealKind } from '../../src/records/deals'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { cents } from '../base/money'
import type { Picture } from '../base/pictures'
import type { Store } from '../town/records'
import { stores } from '../town/town'
import { catalogue } from './catalogue'

/** Something to be had at a store for less. Money in cents. */
export interface Deal {
  id: number
  kind: DealKind
  store: Store
  category: string
  title: string
  picture: Picture
  includes: string[]
  /** For bargains the lowest that friends can reach. */
  price: number
  oldPrice: number
  /** To people from before the platform's memory. */
  sold: number
  /** Together with what is sold. */
  stock: number
  hours: number
  /** How many cuts lead to the lowest price. */
  friends: number
  /** How many buy together; 0 = everybody alone. */
  teamSize: number
  isSingle: boolean
  /** For one customer. */
  most: number
}

export const deals: Deal[] = catalogue.map(({ store: title, thing, tint, price, oldPrice, team, ...deal }, index) => ({
  stock: Infinity,
  hours: 24 * 60,
  friends: 1,
  isSingle: false,
  most: Infinity,
  ...deal,
  // No order has such an id.
  id: 701 + index,
  store: stores.find((store) => store.title === title)!,
  picture: { thing, tint },
  price: cents(price),
  oldPrice: cents(oldPrice),
  teamSize: team ?? 0,
}))

export const dealOf = (id: number | string | undefined, kind?: DealKind): Deal =>
  deals.find((deal) => deal.id === Number(id) && (!kind || deal.kind === kind)) ?? refuse('活动不存在或已下架')

/** Hours that a team has to fill. */
export const hoursForTeams = 24

/** They have begun when somebody first looks at them. */
let opened: Date | undefined
export const endOf = ({ hours }: Deal): Date => addHours((opened ??= new Date()), hours)
export const isOver = (deal: Deal): boolean => now() >= endOf(deal)
