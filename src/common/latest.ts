/**
 * Numbers questions, so that a late answer can tell that it was overtaken:
 * `const isLatest = begin()`, ask, and show the answer only if `isLatest()`.
 */
export function latest(): () => () => boolean {
  let newest = 0
  return () => {
    const mine = ++newest
    return () => mine === newest
  }
}
