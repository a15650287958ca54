// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { modeAbove } from './order-mode'

// Routes run from the bottom page to the top one, and the menu nearest the top decides: a table
// below `store/goods` gives 1, while `goodsDetail` is no menu and leaves the table's 3.
test.each([
  ['opened from the home page', ['pages/home/index'], 1],
  ['of a table menu', ['pages/home/index', 'core/pages/table/goods'], 3],
  ['of a goods of a table menu', ['core/pages/table/goods', 'core/pages/store/goodsDetail'], 3],
  ['of a reservation, two pages further', ['core/pages/reserve/goods', 'core/pages/store/comment'], 4],
  ['of a takeaway menu that was opened from a table', ['core/pages/table/goods', 'core/pages/store/goods'], 1],
])('a page %s', (_, routes, mode) => {
  expect(modeAbove(routes)).toBe(mode)
})
