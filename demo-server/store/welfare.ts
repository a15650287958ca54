import type { WelfareOffer } from '../../src/records/store'
import { perksOf } from '../perks'
import { scanCode } from '../pictures'
import type { Store } from '../town/records'
import { dishesOf } from '../town/town'

/** Stores with welfare prices ask customers to add them as a friend first, and show the code for it. */
export function toWelfareOffer(store: Store, customerId: string): WelfareOffer {
  if (!dishesOf(store.id).some(({ promotion }) => promotion?.kind === 'welfare')) return { status: 0, url: '' }
  if (perksOf(customerId).friendOf.has(store.id)) return { status: 1, url: '' }
  return { status: 3, url: scanCode(`${store.title}好友福利`) }
}
