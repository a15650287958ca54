import { yuanText } from '../money'
import type { Category, Store } from '../town/records'
import { categoriesOf } from '../town/town'
import type { PricedEntry } from './prices'

/** The required category from which the cart holds nothing. */
export function missingCategory(store: Store, entries: PricedEntry[]): Category | undefined {
  return categoriesOf(store.id).find(
    ({ id, isRequired }) =>
      isRequired && !entries.some(({ dish }) => dish.categoryId === id || dish.childCategoryId === id),
  )
}

/** How much is off already, and how little more takes off the next step. */
export function moneyOffNotice(store: Store, spent: number): string {
  const steps = store.offers
    .filter(({ type }) => type === 'discount')
    .map(({ from = 0, off = 0 }) => ({ from, off }))
    .sort((one, other) => one.from - other.from)
  const next = steps.find(({ from }) => from > spent)
  const reached = steps.filter(({ from }) => from <= spent).pop()
  return [
    reached && `已减${yuanText(reached.off)}元`,
    next && `再买${yuanText(next.from - spent)}元可减${yuanText(next.off)}元`,
  ]
    .filter(Boolean)
    .join('，')
}
