import { entries, isOn, same } from '@/common/utils/values'
import type { ErrandSearch, ErrandSearchChoice } from '@/records/errand-orders'
import type { Query } from '@/records/platform'

export interface SearchFilter {
  /** By the names that the platform knows. */
  items: Query
  /** How many conditions the merchant has set. */
  num: number
}

/** What the platform has chosen; its first option unless told. */
const selectedOf = ({ selected, options }: ErrandSearchChoice) => selected ?? options?.[0]

/** What is typed before the merchant changes it. */
export const textsOf = (search: Partial<ErrandSearch>): Record<string, string> =>
  Object.fromEntries(Object.entries(search.input ?? {}).map(([name, { value }]) => [name, String(value ?? '')]))

/** What goes out with a search: every choice, and the texts that were changed. */
export function filterOf(search: Partial<ErrandSearch>, texts: Record<string, string>): SearchFilter {
  const filter: SearchFilter = { items: {}, num: 0 }
  for (const choice of entries(search.list)) {
    const option = selectedOf(choice)
    if (!choice.name || !option) continue
    filter.items[choice.name] = option.value
    if (choice.type === 'time' && isOn(option.iscustom)) filter.items[choice.key || 'addtime'] = { start: '', end: '' }
    if (!same(option.value, choice.options?.[0]?.value)) filter.num++
  }
  const untouched = textsOf(search)
  for (const [name, text] of Object.entries(texts)) {
    if (!text || text === 'undefined' || text === untouched[name]) continue
    filter.items[name] = text
    filter.num++
  }
  return filter
}
