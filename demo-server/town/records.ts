import type { Picture } from '../base/pictures'
import type { OrderTerms } from './order-terms'

/** The town as the platform keeps it. Money is in whole cents everywhere in here; presenters turn it into yuan. */

export interface Area {
  id: number
  title: string
  lat: number
  lng: number
  /** Served within this many metres of the centre. */
  radius: number
}

export interface Store {
  id: number
  areaId: number
  title: string
  content: string
  notice: string
  picture: Picture
  lat: number
  lng: number
  address: string
  telephone: string
  /** Category channels of the platform that list this store. */
  categoryIds: number[]
  /** Opening hours, minutes since midnight, such as [[540, 1320]]. */
  hours: [from: number, to: number][]
  /** Closed for today, whatever the hours say. */
  isResting: boolean
  takesPreorders: boolean
  score: number
  sailed: number
  sendPrice: number
  pickupSendPrice: number
  deliveryPrice: number
  deliveryMinutes: number
  deliversItself: boolean
  packingFee: number
  offers: Offer[]
  /** Menu look and loading model: 1 to 5, and whether all categories come at once. */
  menuLayout: 1 | 2 | 3 | 4 | 5
  menuComesWhole: boolean
  hasPockets: boolean
  offersDelivery: boolean
  offersPickup: boolean
  offersTables: boolean
  offersReservations: boolean
  offersQueue: boolean
  offersPaybill: boolean
  takesMemberPrices: boolean
  /** Wears the safety badge: the kitchen has been inspected. */
  isInspected: boolean
  /** Pays when an order comes late. */
  isPunctual: boolean
  /** A word on the corner of the logo; empty for most. */
  mark: string
  /** Why people come, in a few words each. */
  praise: string[]
  /** Chain that this store is a branch of; 0 when it stands alone. */
  chainId: number
  terms: OrderTerms
}

/** `type` names the kind (and the icon) of the offer, such as "discount" for money off from an amount. */
export interface Offer {
  type: string
  title: string
  label: string
  /** "Money off" offers: from this amount, this much less. */
  from?: number
  off?: number
  /** What is given along, where it is no money. */
  gift?: string
}

export interface Category {
  id: number
  storeId: number
  title: string
  parentId: number
  /** Checkout asks for at least one dish of this category. */
  isRequired: boolean
}

export interface Dish {
  id: number
  storeId: number
  categoryId: number
  childCategoryId: number
  title: string
  content: string
  picture: Picture
  price: number
  oldPrice: number
  /** 0 = the same as `price`. */
  dineInPrice: number
  /** 0 = no member price. */
  memberPrice: number
  /** Price for holders of this store's card; 0 = none. */
  cardPrice: number
  packingFee: number
  /** -1 = unlimited. */
  stock: number
  sailed: number
  likes: number
  label: string
  recommendReason: string
  /** Units that the first "+" puts into the cart. */
  leastUnits: number
  notDeliveredAlone: boolean
  promotion?: Promotion
  /** On sale only in these hours and on these weekdays (0 = Sunday); always when absent. */
  saleTime?: { days: number[]; from: number; to: number }
  /** One price-bearing choice, such as the size; each with its full price. */
  options: { id: number; title: string; price: number; memberPrice: number; dineInPrice: number }[]
  optionTitle: string
  /** Free choices, such as how spicy. */
  attributes: { title: string; labels: string[] }[]
  /** Extras that add to the price. */
  extras: { id: number; title: string; price: number }[]
  extraTitle: string
  /** Groups that build the dish from parts; replaces options, attributes and extras. */
  parts: PartGroup[]
}

export interface PartGroup {
  title: string
  kind: 'base' | 'addon' | 'clearable'
  isMulti: boolean
  min: number
  max: number
  options: { id: number; title: string; price: number; isDefault: boolean }[]
}

export interface Promotion {
  kind: 'special' | 'secondHalf' | 'welfare'
  /** Unit price of the first size; larger ones are cheaper by as much. Unused for the second unit at half price. */
  price: number
  /** Units per order at that price; 0 = no limit. */
  limit: number
}
