import type { Page } from './page'

/**
 * Something that a page shows as the platform has told it. It is asked for anew when the page is shown again and the
 * customer has changed anything since, or some minutes have passed.
 */
export interface Source {
  isOld(): boolean
  /** Ends when the answer is there, or will not come. */
  renew(): unknown
}

/** How often the customer has changed something on the platform. */
let changes = 0
export const noteChange = () => void changes++

const longest = 3 * 60_000

/** To be called with a question; tells later whether its answer may be out of date. */
export function askedNow(): () => boolean {
  const [time, known] = [Date.now(), changes]
  return () => changes !== known || Date.now() - time > longest
}

/** Under which circumstances the platform is being asked. They hold for what is called at once, not after a pause. */
let asking = { isQuiet: false, isWithinSource: false }

function under<Answer>(circumstance: Partial<typeof asking>, ask: () => Answer): Answer {
  const before = asking
  asking = { ...before, ...circumstance }
  try {
    return ask()
  } finally {
    asking = before
  }
}

/** Nobody waits for the answer: when it is lost, what is there stays without a word. */
export const isAskedQuietly = () => asking.isQuiet
export const quietly = <Answer>(ask: () => Answer): Answer => under({ isQuiet: true }, ask)

/** What is asked here belongs to a list or a price, which knows by itself when it is old; also a post then changes nothing. */
export const isPartOfSource = () => asking.isWithinSource
export const withinSource = <Answer>(ask: () => Answer): Answer => under({ isWithinSource: true }, ask)

export const renew = (source: Source): unknown => quietly(() => source.renew())

const oldParts = ({ sources }: Page) => [...sources.values()].filter((source) => source.isOld())
const renewals = new WeakMap<Page, Promise<unknown>>()
/** Whether something on the page may be out of date, or is just being asked for anew. */
export const isUnsure = (page: Page) => renewals.has(page) || oldParts(page).length > 0

/** Asks anew for all that may be out of date. Ends with whether the page knows how things stand. */
export async function renewPage(page: Page): Promise<boolean> {
  const renewal = Promise.allSettled([renewals.get(page), ...oldParts(page).map(renew)])
  renewals.set(page, renewal)
  await renewal
  if (renewals.get(page) === renewal) renewals.delete(page)
  return !oldParts(page).length
}
