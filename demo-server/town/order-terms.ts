import { cents } from '../base/money'
import { priceNow } from '../base/prices'
import type { Way } from '../pay/ways'

/** What a store asks of an order beside its dishes, and sells along with it. Money in cents. */
export interface OrderTerms {
  /** Said above everything else at checkout. */
  notice: string
  /** Now or at a time of the customer's choice, only now, or only at a time that was chosen. */
  delivers: 'anytime' | 'now' | 'booked'
  timeHint: string
  needsNote: boolean
  noteHint: string
  /** Notes to choose from. */
  readyNotes: string[]
  asksTableware: boolean
  /** Asks once more where and when, before the order is placed. */
  confirmsAddress: boolean
  /** Sells a cover for what arrives damaged. */
  coversDamage: boolean
  /** Dishes at a special price rule out money off and vouchers. */
  keepsDealsApart: boolean
  /** Ways to pay that only some stores have. */
  alsoPaidBy: Way[]
  fees: ExtraFee[]
  /** What comes on top of a bill that is paid in the store. */
  billFees: ExtraFee[]
  services: Service[]
  choices: Choice[]
  addOns?: AddOns
}

export interface ExtraFee {
  title: string
  fee: number
  /** Why; the customer is told before the order is placed. Empty for fees that explain themselves. */
  reason: string
}

/** A test that has raised the prices adds one to them. */
export function feesNow(fees: ExtraFee[]): ExtraFee[] {
  const fee = priceNow(0)
  return fee ? [...fees, { title: '高峰附加费', fee, reason: '' }] : fees
}

/** Something to order along, in one of several ways. */
export interface Service {
  title: string
  question: string
  isRequired: boolean
  options: ServiceOption[]
}

export interface ServiceOption {
  title: string
  description: string
  fee: number
  /** The hours of the day in which it can be had. */
  hours: [from: number, to: number]
}

/** Something small to add. */
export interface Choice {
  title: string
  description: string
  fee: number
  icon: string
  /** Worth a question before the order is placed. */
  isAsked: boolean
}

/** Dishes that are cheaper for who spends enough on others; prices by title. */
export interface AddOns {
  from: number
  prices: Record<string, number>
}

export const usualTerms: OrderTerms = {
  notice: '',
  delivers: 'anytime',
  timeHint: '',
  needsNote: false,
  noteHint: '',
  readyNotes: ['放门口就好', '到了请打电话'],
  asksTableware: false,
  confirmsAddress: false,
  coversDamage: false,
  keepsDealsApart: false,
  alsoPaidBy: [],
  fees: [],
  billFees: [],
  services: [],
  choices: [],
}

export const extraFee = (title: string, fee: number, reason = ''): ExtraFee => ({ title, fee: cents(fee), reason })

/** `service('锅具', '需要我们带锅吗？', option('自备锅具', 0), …)`: prices in yuan. */
export const service = (title: string, question: string, ...options: ServiceOption[]): Service => ({
  title,
  question,
  isRequired: false,
  options,
})

export const required = (service: Service): Service => ({ ...service, isRequired: true })

export const option = (
  title: string,
  fee: number,
  description = '',
  hours: ServiceOption['hours'] = [0, 24],
): ServiceOption => ({ title, description, fee: cents(fee), hours })

export const choice = (title: string, fee: number, description: string, icon = '', isAsked = false): Choice => ({
  title,
  description,
  fee: cents(fee),
  icon,
  isAsked,
})

/** `addOns(59, { 抽纸: 9.9 })`: who spends 59 yuan gets them at these prices. */
export const addOns = (from: number, prices: Record<string, number>): AddOns => ({
  from: cents(from),
  prices: Object.fromEntries(Object.entries(prices).map(([title, price]) => [title, cents(price)])),
})
