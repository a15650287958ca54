/*
 * Checks that a list read page by page stays complete and in order when answers come late, are
 * overtaken or fail, and when rows change on the server. Where the order of answers matters,
 * `slowServer` holds them back until the test gives them; other tests cut pages out of an array.
 * For leaving and coming back, `openList` puts the list on a page whose hide and show are told by
 * hand, and `noteChange` marks that something has changed.
 */
import { createApp, effectScope, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { createPage, pageKey } from '@/page-stack/page'
import { noteChange } from '@/page-stack/source'
import { usePagedList, type PageAsk, type PageAnswer } from './paged-list'

interface Row {
  title: string
}
const rows = (...titles: string[]): Row[] => titles.map((title) => ({ title }))

/** A server whose answers come when the test says so. */
function slowServer() {
  // One entry for each call of `load`, in the order of the calls: `asked[1]` is the second
  // question, whatever its page.
  const asked: { page: number; answer(rows: PageAnswer<Row>): Promise<void> }[] = []
  const load = ({ page }: PageAsk) =>
    new Promise<PageAnswer<Row>>((resolve) =>
      asked.push({
        page,
        async answer(rows) {
          resolve(rows)
          // A timeout runs after the promise callbacks that are due, so the list has taken the
          // rows in when `answer` ends.
          await new Promise((next) => setTimeout(next))
        },
      }),
    )
  return { asked, load }
}

test('loads page after page until a short one', async () => {
  const { asked, load } = slowServer()
  const list = usePagedList(load, { psize: 2 })
  list.onListInit()
  // Asking again while a question is open adds none; the same holds for the doubled `next` below.
  list.onListInit()
  await asked[0]!.answer(rows('a', 'b'))
  void list.next()
  void list.next()
  // One row where two would fit ends the list, so the `next` after it asks nothing.
  await asked[1]!.answer(rows('c'))
  void list.next()
  expect(list).toMatchObject({ rows: rows('a', 'b', 'c'), finished: true, loading: false, empty: false })
  expect(asked.map(({ page }) => page)).toEqual([1, 2])
})

test('an answer that was overtaken never shows', async () => {
  const { asked, load } = slowServer()
  const list = usePagedList(load, { psize: 1 })
  void list.refresh()
  void list.restart()
  // The newer question is answered first; the older answer comes after it and must change nothing.
  await asked[1]!.answer(rows('new filter'))
  await asked[0]!.answer(rows('old filter'))
  // The same race between a further page and a refresh, which are `asked[2]` and `asked[3]`.
  void list.next()
  void list.refresh()
  await asked[3]!.answer(rows('fresh'))
  await asked[2]!.answer(rows('second page of before'))
  expect(list).toMatchObject({ rows: rows('fresh'), loading: false })
})

test('a failed page can be asked for again, and costs no rows', async () => {
  const { asked, load } = slowServer()
  const list = usePagedList(load, { psize: 1 })
  void list.refresh()
  await asked[0]!.answer(rows('a'))
  void list.next()
  // `undefined` is an answer that failed: page 2 stays due, which makes the pages asked 1, 2, 2.
  await asked[1]!.answer(undefined)
  expect(list).toMatchObject({ rows: rows('a'), failed: true, finished: false })
  void list.next()
  // An empty page is a proper answer, and ends the list without a failure.
  await asked[2]!.answer(rows())
  expect(list).toMatchObject({ rows: rows('a'), failed: false, finished: true })
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2])
})

test.each([{}, '', { rows: '' }])('ends with an answer that is no list: %j', async (answer) => {
  const { asked, load } = slowServer()
  const list = usePagedList(load)
  list.onListInit()
  await asked[0]!.answer(answer as never)
  expect(list).toMatchObject({ empty: true, failed: false })
})

test('a list in a tab waits until its tab is shown, and keeps its rows until something has changed', async () => {
  const { asked, load } = slowServer()
  const tab = ref(0)
  const list = usePagedList(load, { tab: () => tab.value === 1 })
  list.onListInit()
  expect(asked).toHaveLength(0)
  const turnOver = async () => {
    // Each turn needs its own tick: changed from 1 to 0 and back within one, the tab could look
    // unchanged to a watcher.
    for (const shown of [1, 0, 1]) {
      tab.value = shown
      await nextTick()
    }
  }
  await turnOver()
  await asked[0]!.answer(rows('a'))
  await turnOver()
  expect(asked).toHaveLength(1)
  noteChange()
  await turnOver()
  // This question is still open, and the old rows stand meanwhile.
  expect(asked).toHaveLength(2)
  expect(list.rows).toEqual(rows('a'))
})

test('what moves up when rows are taken out is neither skipped nor shown twice', async () => {
  let onServer = [1, 2, 3, 4, 5, 6, 7].map((id) => ({ id }))
  const load = async ({ page, psize }: PageAsk) => onServer.slice((page - 1) * psize, page * psize)
  const list = usePagedList(load, { psize: 2 })
  const ids = () => list.rows.map(({ id }) => id)
  await list.refresh()
  await list.next()
  // With 2 gone, the server's pages are 1 3, 4 5 and 6 7. Going on with page 3 would skip 5, and
  // page 2 brings 4 a second time.
  onServer = onServer.filter(({ id }) => id !== 2)
  list.remove(({ id }) => id === 2)
  // This one stays on the server, but not here.
  list.remove(({ id }) => id === 3)
  while (!list.finished) await list.next()
  expect(ids()).toEqual([1, 4, 5, 6, 7])
  // Starts from the server's first page, so 3, which was only taken out here, is back.
  await list.refresh()
  expect(ids()).toEqual([1, 3])
})

test('a list that is doubted loads anew as far as it was read, at the second try, too', async () => {
  const onServer = Array.from({ length: 7 }, (_, id) => ({ id: id + 1 }))
  let isLineDown = false
  const load = async ({ page, psize }: PageAsk) =>
    isLineDown ? undefined : onServer.slice((page - 1) * psize, page * psize)
  const list = usePagedList(load, { psize: 2 })
  // Three pages of two: the rows 1 to 6 are read.
  for (let page = 0; page < 3; page++) await list.next()
  onServer.unshift({ id: 8 })
  isLineDown = true
  // This casts the doubt: the next `onListInit` loads again although there are rows.
  list.started = false
  list.onListInit()
  await expect.poll(() => list.failed).toBe(true)
  isLineDown = false
  // How far the list was read must outlast the failure: this one call brings six rows again, not
  // just the first two.
  await list.next()
  expect(list.rows.map(({ id }) => id)).toEqual([8, 1, 2, 3, 4, 5])
  while (!list.finished) await list.next()
  expect(list.rows.map(({ id }) => id)).toEqual([8, 1, 2, 3, 4, 5, 6, 7])
})

/** A list on a page, which the customer can leave and come back to. */
function openList<Row extends object>(load: (ask: PageAsk) => Promise<PageAnswer<Row>>, psize: number) {
  const handle = createPage('core/pages/order/index', {}, '/core/pages/order/index')
  handle.page.showPreLoading = false
  // Outside a component, `runWithContext` lets injection find the page under `pageKey`; the scope
  // owns the effects that the list sets up.
  const list = createApp({})
    .provide(pageKey, handle)
    .runWithContext(() => effectScope().run(() => usePagedList(load, { psize }))!)
  const comeBack = () => {
    handle.tell('hide')
    handle.tell('show')
    // Long enough for loads that answer at once; those of `slowServer` stay open.
    return new Promise((next) => setTimeout(next))
  }
  return { list, comeBack }
}

test('a list that is shown again after a change is read anew as far as it was, once', async () => {
  const orders = Array.from({ length: 5 }, (_, index) => ({ id: index + 1, status: '待付款' }))
  // Hands out copies, so that a new status can only reach the list by another answer.
  const load = vi.fn(async ({ page, psize }: PageAsk) =>
    orders.slice((page - 1) * psize, page * psize).map((order) => ({ ...order })),
  )
  const { list, comeBack } = openList(load, 2)
  await list.next()
  await list.next()
  await comeBack()
  // Nothing was noted as changed, so coming back asks nothing.
  expect(load).toHaveBeenCalledTimes(2)
  orders[2]!.status = '待配送'
  noteChange()
  await comeBack()
  await comeBack()
  // Two more calls, for the two pages that were read; the second return finds the change already
  // dealt with.
  expect(load).toHaveBeenCalledTimes(4)
  expect(list.rows.map(({ status }) => status)).toEqual(['待付款', '待付款', '待配送', '待付款'])
})

test('who reaches the end while a list is asked for anew gets the next page, however many rows come at once', async () => {
  const { asked, load } = slowServer()
  const { list, comeBack } = openList(load, 1)
  void list.next()
  // Two rows where one was asked for: the page after it is still 2, not 3.
  await asked[0]!.answer(rows('a', 'b'))
  noteChange()
  await comeBack()
  void list.next()
  // Page 1 is asked for again because of the change and page 2 for the customer, both open at
  // once.
  expect(asked.map(({ page }) => page)).toEqual([1, 1, 2])
  // Page 2 arrives first and must still end up behind the rows of page 1.
  await asked[2]!.answer(rows('c', 'd'))
  await asked[1]!.answer(rows('a', 'b'))
  expect(list).toMatchObject({ rows: rows('a', 'b', 'c', 'd'), loading: false })
})

test('a choice counts from when the list begins anew, not from when it is asked again', async () => {
  const choice = { sort: 'near' }
  const load = vi.fn(async ({ page }: PageAsk & typeof choice) => rows(`row ${page}`))
  // A copy, as the calls that the mock records would otherwise all show the latest `sort`.
  const list = usePagedList(load, { psize: 1, choices: () => ({ ...choice }) })
  await list.refresh()
  choice.sort = 'cheap'
  await list.next()
  // Neither the further page nor the rereading takes up `cheap`: pages sorted in different ways
  // would not fit together.
  await list.reread()
  expect(new Set(load.mock.calls.map(([{ sort }]) => sort))).toEqual(new Set(['near']))
  await list.refresh()
  expect(load.mock.lastCall![0].sort).toBe('cheap')
})
