import { reactive, watch } from 'vue'
import { usePagedList, type PageAnswer, type PageAsk, type PagedList } from '@/common/paged-list'
import { actsCentrally, reasonOf, toast } from '@/common/utils/util'
import { getData, type Load, type Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { Query } from '@/records/platform'
import type { AskOf, ReplyOf, UrlOf } from '@/records/routes'

/** A list that goes on at the end of its page. On a decorated page the first rows come with the page. */
export interface EndlessList<Row, Filter extends object = object> extends PagedList<Row> {
  filter: Filter
  /** Starts over with the rows that the page has brought along. */
  begin(rows: PageAnswer<Row>): void
  /** The page was asked for anew: brings the list up to date, as far as it was read. */
  follow(rows: PageAnswer<Row>): void
}

interface Source<Row, Filter, Url extends UrlOf<'GET'>> {
  url: Url
  psize?: number
  filter: Filter
  /** What the rows depend on. */
  question: (filter: Filter) => Query
  /** The page brings the first rows, also newer ones. */
  comesWithPage?: boolean
  /** The customer has narrowed the list down, and the page brings all rows. */
  isNarrowed?: (filter: Filter) => boolean
  /** Asked for with each page anew. */
  perPage?: (page: number, filter: Filter) => Query
  read: (reply: ReplyOf<'GET', Url>, ask: PageAsk) => PageAnswer<Row>
}

export function useEndlessList<Row extends object, Filter extends object, Url extends UrlOf<'GET'>>(
  page: Page,
  { url, psize, question, comesWithPage, isNarrowed, perPage, read, ...source }: Source<Row, Filter, Url>,
): EndlessList<Row, Filter> {
  const filter = reactive(source.filter) as Filter
  /** What the page has brought, and what it was asked with: who has sorted the list since wants other rows. */
  let brought: PageAnswer<Row>
  let broughtFor = ''
  let askedFor = ''
  let isShort = false

  async function load(ask: PageAsk & Query) {
    if (ask.page === 1 && brought && askedFor === broughtFor) return brought
    const data = { ...ask, ...perPage?.(ask.page, filter), ipreload: 1 } as AskOf<'GET', Url>
    // Where the page has nothing else to show yet, its frame says what happened.
    const fail = page.showPreLoading ? undefined : showRefusal
    const reply = await getData<Url>(page, { url, data, fail } as Load<Url>)
    return reply && read(reply, ask)
  }

  function choices() {
    const chosen = question(filter)
    askedFor = JSON.stringify(chosen)
    return chosen
  }
  const list = usePagedList<Row, Query>(
    async (ask) => {
      const answer = await load(ask)
      const count = Array.isArray(answer) ? answer.length : (answer?.rows?.length ?? 0)
      isShort = count === 0 || (ask.page === 1 && count < 5)
      return answer
    },
    { psize, choices, comesWithPage },
  )
  // Too little to scroll would leave the customer without a way to the rest.
  watch(
    () => list.rows,
    () => isShort && list.next(),
  )

  async function take(rows: PageAnswer<Row>, read: () => Promise<void>) {
    brought = rows
    await read()
    if (brought === rows) brought = undefined
  }

  return Object.assign(list, {
    filter,
    begin(rows: PageAnswer<Row>) {
      broughtFor = isNarrowed?.(filter) ? '' : JSON.stringify(question(filter))
      void take(rows, list.refresh)
    },
    follow: (rows: PageAnswer<Row>) => void take(rows, list.reread),
  })
}

const showRefusal = (why: Refusal) => {
  if (!actsCentrally(why)) toast(reasonOf(why))
}
