/*
 * Checks how the platform's choices and the merchant's typed texts turn into query items and a
 * count of set conditions.
 */
import { expect, it } from 'vitest'
import type { ErrandSearch } from '@/records/errand-orders'
import { filterOf, textsOf } from './search-filter'

const [any, done] = [{ value: 0 }, { value: 3 }]
const search: ErrandSearch = {
  input: { mobile: { title: '手机号' }, area: { title: '片区', value: '江南' } },
  list: { status: { name: 'status', options: [any, done] } },
}

it('choices go out with every search, but only what the merchant has set makes one', () => {
  const untouched = textsOf(search)
  expect(filterOf(search, untouched)).toEqual({ items: { status: 0 }, num: 0 })
  expect(filterOf(search, { ...untouched, mobile: '137' })).toEqual({ items: { status: 0, mobile: '137' }, num: 1 })
  // `selected` goes before the first option: 3 differs from that option's 0 and counts, and 江北
  // differs from the filled-in 江南, so `num` is 2.
  const chosen = { ...search, list: { status: { ...search.list.status!, selected: done } } }
  expect(filterOf(chosen, { mobile: '', area: '江北' })).toEqual({ items: { status: 3, area: '江北' }, num: 2 })
  // A number that the platform has filled in is still its own, and a choice may come without what else there is.
  const loose = { input: { floor: { title: '楼层', value: 5 } }, list: { status: { name: 'status', selected: done } } }
  // With no options there is no default to compare with, so 3 counts; the floor is '5' on both
  // sides and stays out.
  expect(filterOf(loose, textsOf(loose))).toEqual({ items: { status: 3 }, num: 1 })
  expect(filterOf({}, {})).toEqual({ items: {}, num: 0 })
})
