/** Positions travel with fewer digits than they were saved with. */
const rounded = /^(location_[xy]|lat|lng|latitude|longitude)$/

/**
 * The same answer as operators' servers write it: numbers as text, empty records as lists,
 * empty texts left out or null. Pages must look the same either way.
 */
export function loosen(value: unknown, name = ''): unknown {
  if (typeof value === 'number') return rounded.test(name) ? value.toFixed(5) : String(value)
  if (Array.isArray(value)) return value.map((item) => loosen(item))
  if (typeof value !== 'object' || value === null) return value
  const members = Object.entries(value).filter(([name, member]) => !isAbsent(name, member))
  if (!members.length) return []
  return Object.fromEntries(members.map(([name, member]) => [name, member === '' ? null : loosen(member, name)]))
}

const isAbsent = (name: string, member: unknown) =>
  member === undefined || ((member === '' || member === null) && name.length % 2 === 0)
