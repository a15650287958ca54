/** One page of a list, and how many pages there are. */
export interface Page<Row> {
  rows: Row[]
  pagetotal: number
}

/** The page that a call asks for with `page`, from 1, and `psize`. */
export function pageOf<Row>(rows: Row[], { page, psize }: { page?: string; psize?: string } = {}): Page<Row> {
  const size = Math.min(Math.max(Math.trunc(Number(psize)) || 10, 1), 100)
  const before = (Math.max(Math.trunc(Number(page)) || 1, 1) - 1) * size
  return { rows: rows.slice(before, before + size), pagetotal: Math.ceil(rows.length / size) }
}

/** Filters arrive as JSON text; one that cannot be read filters nothing. */
export function filterIn<Filter>(text: string | undefined): Partial<Filter> {
  try {
    return Object(JSON.parse(text || '{}'))
  } catch {
    return {}
  }
}
