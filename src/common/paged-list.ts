import { markRaw, reactive, shallowReactive, watch } from 'vue'
import type { PageAsk } from '@/records/platform'
import { aloud } from '@/page-stack/asking'
import { useSource } from '@/page-stack/page'
import { sentLength } from './utils/values'

export type { PageAsk }

/** Fewer rows than asked for end the list, unless the answer itself says whether they are the last. */
export type PageAnswer<Row> = Row[] | { rows?: Row[]; isLast: boolean } | undefined

export interface PagedList<Row = unknown> {
  /** There may be thousands, so views follow only the members of a row, not what lies deeper. */
  rows: Row[]
  /** The first page was asked for; in a tab that was never shown it was not. */
  started: boolean
  /** Somebody waits for rows. */
  loading: boolean
  /** No rows are left on the server. */
  finished: boolean
  /** The last question was lost or refused; `next` asks it again. */
  failed: boolean
  readonly empty: boolean
  /** How often it has begun anew, for another filter or because the customer wanted to. */
  beginnings: number
  /** Begins anew, with what the customer has chosen by now; the old rows stay until the answer is there. */
  refresh(): Promise<void>
  /** The same for another filter or search: the old rows go at once. */
  restart(): Promise<void>
  /** Brings the rows up to date, as far as they were read, for customers who have changed one: they stay where they are. */
  reread(): Promise<void>
  next(): Promise<void>
  /** Takes rows out that are no more, without asking the server. */
  remove(isGone: (row: Row) => boolean): void
  /** Loads the first page, once; in a tab that is not shown, when it is. `i-list` calls it. */
  onListInit(): void
}

interface ListOptions<Choices> {
  psize?: number
  /** The list waits until its tab is shown. */
  tab?: () => boolean
  /**
   * What the customer has chosen, to be asked with. It counts from when the list begins: further pages, and newer
   * answers, are asked for with the same, whatever is marked meanwhile.
   */
  choices?: () => Choices
  /** Its first rows come with a page that is asked for anew itself, and brings the list up to date. */
  comesWithPage?: boolean
}

const idOf = (row: unknown) => String(Object(row).id ?? '')

/** A list that is loaded page by page. `load` asks the server and gives the rows, or nothing when it was refused. */
export function usePagedList<Row extends object, Choices extends object = object>(
  load: (ask: PageAsk & Choices) => Promise<PageAnswer<Row>>,
  { psize = 10, tab = () => true, choices = () => ({}) as Choices, comesWithPage }: ListOptions<Choices> = {},
): PagedList<Row> {
  let chosen: Choices
  let pagesRead = 0
  /** The page after the last one; an earlier one when rows have moved up. */
  let upcoming = 1
  /** The first page was asked for and did not come: what is there are older rows. */
  let hasToBegin = true
  /** Servers may send more rows at once than they were asked for. */
  let rowsOfAPage = psize
  /** Rows that were taken out since the last start. The server may list them still. */
  const removed = new Set<string>()

  const source = useSource(readAgain, () => !list.started || !tab(), comesWithPage)

  /** Asks for some pages at once. From the first on, they take the place of all that is there. */
  const ask = (first: number, last = first) =>
    source.put(async (question) => {
      const isBeginning = first === 1
      if (!question.isQuiet) Object.assign(list, { started: true, loading: true, failed: false })
      if (!question.isQuiet && isBeginning) hasToBegin = true
      const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index)
      const answers = await Promise.all(
        numbers.map((page) => load({ ...chosen, page, psize }).catch((fault) => void console.error(fault))),
      )
      if (question.isOvertaken()) return void (question.isMissing = true)
      if (!question.isQuiet) list.loading = false
      if (answers.includes(undefined)) return void (list.failed ||= !question.isQuiet)
      take(first, answers)
      question.answers.haveOneRow = list.rows.length === 1
    }, first > 1)

  function take(first: number, answers: PageAnswer<Row>[]) {
    if (first === 1) {
      removed.clear()
      rowsOfAPage = psize
    }
    let rows = first === 1 ? [] : list.rows
    // Where rows have moved up, the page brings some that are here already.
    const known = new Set(removed.size ? [...removed, ...rows.map(idOf)] : [])
    for (const [index, answer] of answers.entries()) {
      // What is no list is an answer with nothing in it: asked for again, it would be the same without end.
      const { rows: sent, isLast = true } = Array.isArray(answer)
        ? { rows: answer, isLast: sentLength(answer) < psize }
        : (answer as Partial<Exclude<typeof answer, undefined>>)
      const more = Array.isArray(sent) ? sent : []
      rowsOfAPage = Math.max(rowsOfAPage, more.length)
      rows = [...rows, ...more.filter((row) => !idOf(row) || !known.has(idOf(row))).map((row) => shallowReactive(row))]
      pagesRead = first + index
      upcoming = pagesRead + 1
      list.finished = isLast
      if (isLast) break
    }
    hasToBegin = list.failed = false
    list.rows = markRaw(rows)
  }

  async function begin() {
    chosen = choices()
    await aloud(() => ask(1))
    if (!hasToBegin) list.beginnings++
  }
  function readAgain() {
    return ask(1, Math.max(1, pagesRead))
  }

  const list: PagedList<Row> = reactive<PagedList>({
    rows: [],
    started: false,
    loading: false,
    finished: false,
    failed: false,
    beginnings: 0,
    get empty() {
      return this.finished && this.rows.length === 0
    },
    refresh: begin,
    restart() {
      list.rows = []
      list.finished = false
      pagesRead = 0
      return begin()
    },
    async reread() {
      if (!list.started) return begin()
      source.doubt()
      await source.renew()
    },
    async next() {
      if (list.loading) return
      if (!list.started) await begin()
      // Of a refresh that failed the older rows are left: they are asked for again as far as they were read.
      else if (hasToBegin) await aloud(readAgain)
      else if (list.failed || !list.finished) await aloud(() => ask(upcoming))
    },
    remove(isGone) {
      const gone = list.rows.filter((row) => isGone(row as Row))
      list.rows = markRaw(list.rows.filter((row) => !gone.includes(row)))
      for (const id of gone.map(idOf)) if (id) removed.add(id)
      // What lay behind has moved up into the pages that are here: the next one to ask for begins earlier.
      if (removed.size) upcoming = Math.min(upcoming, Math.floor(list.rows.length / rowsOfAPage) + 1)
    },
    onListInit() {
      if (!list.started && tab()) void begin()
    },
  }) as PagedList<Row>

  watch(tab, () => (list.started ? void source.renew() : list.onListInit()))
  return list
}

/** For a list that is pulled down: fails when the list could not be loaded anew, so that the customer hears it. */
export async function pullDown(list: PagedList): Promise<unknown[]> {
  await list.refresh()
  if (list.failed) throw new Error('the list was not refreshed')
  return list.rows
}
