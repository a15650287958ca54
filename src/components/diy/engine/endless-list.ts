import { reactive, watch } from 'vue'
import { usePagedList, type PageAnswer, type PageAsk, type PagedList } from '@/common/paged-list'
import { actsCentrally, toast } from '@/common/utils/util'
import { getData, type Load, type Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { Query } from '@/records/platform'
import type { AskOf, ReplyOf, UrlOf } from '@/records/routes'

/** A list at the end of a decorated page: its first rows come with the page, further ones by a route of its own. */
export interface EndlessList<Row, Filter extends object = object> extends PagedList<Row> {
  filter: Filter
  /** Starts over with the rows that the page has brought along. */
  begin(rows: PageAnswer<Row>): void
}

interface Source<Row, Filter, Url extends UrlOf<'GET'>> {
  url: Url
  psize?: number
  filter: Filter
  /** What the rows depend on. Further pages repeat what the first one was asked with, whatever is marked meanwhile. */
  question: (filter: Filter) => Query
  /** The customer has narrowed the list down, and the page brings all rows. */
  isNarrowed?: (filter: Filter) => boolean
  /** Asked for with each page anew. */
  perPage?: (page: number, filter: Filter) => Query
  read: (reply: ReplyOf<'GET', Url>, ask: PageAsk) => PageAnswer<Row>
}

export function useEndlessList<Row extends object, Filter extends object, Url extends UrlOf<'GET'>>(
  page: Page,
  { url, psize, question, isNarrowed, perPage, read, ...source }: Source<Row, Filter, Url>,
): EndlessList<Row, Filter> {
  const filter = reactive(source.filter) as Filter
  let asked: Query = {}
  let brought: PageAnswer<Row>
  let isShort = false

  async function load(ask: PageAsk) {
    const rows = brought
    brought = undefined
    if (ask.page === 1) asked = question(filter)
    if (rows && !isNarrowed?.(filter)) return rows
    const data = { ...asked, ...perPage?.(ask.page, filter), ...ask, ipreload: 1 } as AskOf<'GET', Url>
    // Where the page has nothing else to show yet, its frame says what happened.
    const fail = page.showPreLoading ? undefined : showRefusal
    const reply = await getData<Url>(page, { url, data, fail } as Load<Url>)
    return reply && read(reply, ask)
  }

  const list = usePagedList<Row>(
    async (ask) => {
      const answer = await load(ask)
      const count = Array.isArray(answer) ? answer.length : (answer?.rows?.length ?? 0)
      isShort = count === 0 || (ask.page === 1 && count < 5)
      return answer
    },
    { psize },
  )
  // Too little to scroll would leave the customer without a way to the rest.
  watch(
    () => list.rows,
    () => isShort && list.next(),
  )

  return Object.assign(list, {
    filter,
    begin(rows: PageAnswer<Row>) {
      brought = rows
      void list.refresh()
    },
  })
}

const showRefusal = (why: Refusal) => {
  if (!actsCentrally(why)) toast(why.message)
}
