import { markRaw, reactive, shallowReactive, watch } from 'vue'
import type { PageAsk } from '@/records/platform'
import { useSource } from '@/page-stack/page'
import { askedNow, quietly, renew, withinSource } from '@/page-stack/renewal'
import { latest } from './latest'
import { sentLength } from './utils/values'

export type { PageAsk }

/** Fewer rows than asked for end the list, unless the answer itself says whether they are the last. */
export type PageAnswer<Row> = Row[] | { rows?: Row[]; isLast: boolean } | undefined

export interface PagedList<Row = unknown> {
  /** There may be thousands, so views follow only the members of a row, not what lies deeper. */
  rows: Row[]
  /** The first page was asked for; in a tab that was never shown it was not. */
  started: boolean
  loading: boolean
  /** No rows are left on the server. */
  finished: boolean
  /** The last question was lost or refused; `next` asks it again. */
  failed: boolean
  readonly empty: boolean
  /** Loads anew from its beginning; the old rows stay until the answer is there. */
  refresh(): Promise<void>
  /** Loads anew as far as it was read, for customers who come back to it or have changed a row: they stay where they are. */
  reread(): Promise<void>
  /** Loads the answer to another question, such as a new filter: the old rows go at once. */
  restart(): Promise<void>
  next(): Promise<void>
  /** Takes rows out that are no more, without asking the server. */
  remove(isGone: (row: Row) => boolean): void
  /** Loads the first page, once; in a tab that is not shown, when it is. `i-list` calls it. Unset `started` to doubt the rows. */
  onListInit(): void
}

const mostPagesAtOnce = 5

const idOf = (row: unknown) => String(Object(row).id ?? '')

/**
 * A list that is loaded page by page. `load` asks the server and gives the rows, or nothing when it was refused.
 * With `tab`, the list waits until its tab is shown.
 */
export function usePagedList<Row extends object>(
  load: (ask: PageAsk) => Promise<PageAnswer<Row>>,
  { psize = 10, tab = () => true }: { psize?: number; tab?: () => boolean } = {},
): PagedList<Row> {
  const begin = latest()
  /** What `next` asks for: the page after the last one that arrived, or the one that did not. */
  let upcoming = 1
  /** Rows that were taken out since the last start. The server may list them still. */
  const removed = new Set<string>()
  let isOld = () => false

  /** Begins anew, or adds to what is there; `pages` of them come in one answer. */
  async function ask(number: number, pages = 1) {
    const isStart = number === 1 && !removed.size
    const isLatest = begin()
    if (number === 1) isOld = askedNow()
    list.started = true
    upcoming = number
    list.loading = true
    list.failed = false
    const answer = await withinSource(() => load({ page: number, psize: pages * psize })).catch((fault) =>
      console.error(fault),
    )
    if (!isLatest()) return
    list.loading = false
    if (answer === undefined) {
      list.failed = true
      return
    }
    // What is no list is an answer with nothing in it: asked for again, it would be the same without end.
    const { rows: sent, isLast = true } = Array.isArray(answer)
      ? { rows: answer, isLast: sentLength(answer) < psize }
      : (answer as Partial<typeof answer>)
    const rows = (Array.isArray(sent) ? sent : []).map((row) => shallowReactive(row))
    const kept = isStart ? [] : list.rows
    // Where rows have moved up, the page brings some that are here already.
    const known = new Set([...removed, ...kept.slice(Math.max(0, (number - 1) * psize - removed.size)).map(idOf)])
    list.rows = markRaw([...kept, ...rows.filter((row) => !idOf(row) || !known.has(idOf(row)))])
    list.finished = isLast
    // A server may send fewer rows at once than it was asked for.
    upcoming = number + Math.max(1, Math.ceil(rows.length / psize))
  }

  const pagesHere = () => Math.floor(list.rows.length / psize)
  const pagesRead = () => Math.min(mostPagesAtOnce, Math.ceil(list.rows.length / psize) || 1)
  function start(pages?: number) {
    removed.clear()
    return ask(1, pages)
  }

  const list: PagedList<Row> = reactive<PagedList>({
    rows: [],
    started: false,
    loading: false,
    finished: false,
    failed: false,
    get empty() {
      return this.finished && this.rows.length === 0
    },
    refresh: () => start(),
    // With rows to look at, nobody waits for newer ones.
    reread: () => (list.rows.length ? quietly(() => start(pagesRead())) : start(pagesRead())),
    restart() {
      list.rows = []
      list.finished = false
      return start()
    },
    async next() {
      // A refresh that failed has left its rows: they are asked for again as far as they were read.
      if (!list.loading && (list.failed || !list.finished)) await ask(upcoming, upcoming === 1 ? pagesRead() : 1)
    },
    remove(isGone) {
      const gone = list.rows.filter((row) => isGone(row as Row))
      list.rows = markRaw(list.rows.filter((row) => !gone.includes(row)))
      for (const id of gone.map(idOf)) if (id) removed.add(id)
      // What lay behind has moved up into the pages that are here: the next one to ask for begins earlier.
      if (removed.size) upcoming = Math.min(upcoming, pagesHere() + 1)
    },
    onListInit() {
      if (!list.started && tab()) void list.reread()
    },
  }) as PagedList<Row>

  const source = {
    isOld: () => list.started && !list.loading && (list.failed || isOld()),
    renew() {
      if (!tab()) list.started = false
      else return isOld() ? list.reread() : list.next()
    },
  }
  useSource(source)
  watch(tab, () => (source.isOld() ? renew(source) : list.onListInit()))
  return list
}

/** For a list that is pulled down: fails when the list could not be loaded anew, so that the customer hears it. */
export async function pullDown(list: PagedList): Promise<unknown[]> {
  await list.refresh()
  if (list.failed) throw new Error('the list was not refreshed')
  return list.rows
}
