// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'

/**
 * `vi.mock` is lifted above the imports, so what its factories use has to be hoisted as well.
 */
const opened = vi.hoisted(() => [] as string[])
// Only `openPage` is replaced, by one that notes how and where it would open; the rest of the
// stack stays real.
vi.mock('@/page-stack/stack', async (original) => ({
  ...(await original<object>()),
  openPage: (address: string, how: string) => Promise.resolve(void opened.push(`${how} ${address}`)),
}))
const phone = vi.hoisted(() => ({ dial: vi.fn(), openInBrowser: vi.fn() }))
vi.mock('@/device/dial', () => phone)
vi.mock('@/device/browser', () => phone)

import { jsUrl, router } from './navigation'

// The last case keeps typed text within its value: the "&" becomes %26, so no second `sid` arises.
// The one before it shows that only the path is rewritten, not a colon or "core" in the query.
test.each([
  ['an old path', 'pages/store/goods', { sid: 5, cid: 0 }, 'push /core/pages/store/goods?sid=5&cid=0'],
  ['a path with a query', '/pages/order/detail?id=9', { from: 1 }, 'push /core/pages/order/detail?id=9&from=1'],
  ['a dine-in entry', 'tangshi/pages/table/goods?sid=3', {}, 'push /core/pages/table/goods?sid=3'],
  [
    'a time and a "core" in a query',
    '/pages/home/search?at=12:00&keyword=score',
    {},
    'push /core/pages/home/search?at=12:00&keyword=score',
  ],
  [
    'what customers type',
    '/pages/home/search',
    { keyword: 'A&sid=9 50%' },
    'push /core/pages/home/search?keyword=A%26sid%3D9%2050%25',
  ],
])('%s finds its page', async (_, target, query, expected) => {
  // The list is shared by all tests, so each one empties it first.
  opened.length = 0
  await router(target, query)
  expect(opened).toEqual([expected])
})

test("a link whose type is left empty opens its page, as operators' links do", async () => {
  opened.length = 0
  await router({ path: '/pages/member/mine', type: '' as never })
  expect(opened).toEqual(['push /pages/member/mine'])
})

test('targets that are no pages do what they name, and only safely', async () => {
  opened.length = 0
  await router('tel:123')
  await router('webview:https://a.example/x?y=1:2')
  await router('webview:javascript:alert(1)')
  for (const target of ['', 'close', 'https://a.example', 'unknown:thing']) await router(target)
  expect(phone.dial.mock.calls[0]![0]).toBe('123')
  // Just one call: the web address arrives whole, with the colons inside it, and the `javascript:`
  // one never reaches the browser.
  expect(phone.openInBrowser.mock.calls).toEqual([['https://a.example/x?y=1:2']])
  expect(opened).toEqual([])
})

// Nothing is awaited between the two calls, so the second comes before the first page can have
// opened.
test('a double tap opens one page', () => {
  opened.length = 0
  jsUrl('/pages/member/mine')
  jsUrl('/pages/member/mine')
  expect(opened).toHaveLength(1)
})
