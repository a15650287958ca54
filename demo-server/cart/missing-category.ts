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
