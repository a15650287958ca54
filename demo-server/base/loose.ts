/** Positions travel with fewer digits than they were saved with. */
const rounded = /^(location_[xy]|lat|lng|latitude|longitude)$/

const isEmpty = (value: unknown) =>
  value === '' || value === null || (typeof value === 'object' && !Object.keys(value).length)

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value)

/** With one more row, the last page of a list would not look like the last. */
const fullPages = [5, 6, 8, 10, 15]

/**
 * The same answer as operators' servers write it: numbers as text, and at every depth what is empty left out, null,
 * as it is, or an empty text; an empty record as a list. Among records stands a null, too. Pages must look the same
 * in any case.
 */
export function loosen(value: unknown, name = ''): unknown {
  if (typeof value === 'number') return rounded.test(name) ? value.toFixed(5) : String(value)
  if (Array.isArray(value)) {
    const rows = value.map((item) => (isRecord(item) && isEmpty(item) ? null : loosen(item, name)))
    return value.some(isRecord) && !fullPages.includes(rows.length + 1) ? [null, ...rows] : rows
  }
  if (typeof value !== 'object' || value === null) return value
  const members = Object.entries(value)
    .map(([own, member]) => [own, loosen(member, own)] as const)
    // A member of the same name is written in one way here and in another there.
    .map(([own, member]) => [own, isEmpty(member) ? [undefined, null, member, ''][(name + own).length % 4] : member])
    .filter(([, member]) => member !== undefined)
  return members.length ? Object.fromEntries(members) : []
}
