/** Groups of rows from `first` up to `end`, which itself is not among them. */
export interface Range {
  first: number
  end: number
}

/** Where each group begins, and where the last one ends. Those never drawn are taken to be as high as the others. */
export function topsOf(count: number, heights: number[]): number[] {
  const known = heights.filter(Boolean)
  const usual = known.reduce((sum, height) => sum + height, 0) / known.length || 0
  const tops = [0]
  for (let place = 0; place < count; place++) tops.push(tops[place]! + (heights[place] ?? usual))
  return tops
}

/** The groups that reach into a stretch of the list. */
export const groupsIn = (tops: number[], from: number, to: number): Range => ({
  first: tops.slice(1).filter((bottom) => bottom <= from).length,
  end: tops.slice(0, -1).filter((top) => top < to).length,
})

/** One more group at a time, so that the scroll never waits for long. */
export function towards(wanted: Range, now: Range): Range {
  const isElsewhere = wanted.first > now.end || wanted.end < now.first
  return isElsewhere
    ? { first: wanted.first, end: Math.min(wanted.first + 1, wanted.end) }
    : { first: Math.max(wanted.first, now.first - 1), end: Math.min(wanted.end, now.end + 1) }
}
