import type { DiyItem } from '../../src/records/decorated-page'
import type { WelfareOffer } from '../../src/records/store'
import { groupGuide } from '../pages/gallery/guides'
import { perksOf } from '../people/perks'
import { picture, scanCode } from '../base/pictures'
import type { Store } from '../town/records'
import { dishesOf } from '../town/town'

/** Stores with welfare prices ask customers to add them as a friend first, and show the code for it. */
export function toWelfareOffer(store: Store, customerId: string): WelfareOffer {
  if (!dishesOf(store.id).some(({ promotion }) => promotion?.kind === 'welfare')) return { status: 0, url: '' }
  if (perksOf(customerId).friendOf.has(store.id)) return { status: 1, url: '' }
  return { status: 3, url: scanCode(`${store.title}好友福利`) }
}

/** The same as checkout tells it: with an invitation on the page. */
export const welfareGuides = (store: Store, { status }: WelfareOffer): DiyItem[] =>
  status === 3
    ? [{ ...groupGuide, params: { ...groupGuide.params, title: `${store.title}福利群`, logo: picture(store.picture) } }]
    : []
