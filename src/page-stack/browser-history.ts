/** Each open page has an entry of its own in the browser's history, which carries this mark. */
export interface Mark {
  /** Finds the page again. */
  id: string
  /** How many pages lay below it when it opened, those of an earlier run included: tells back from forward. */
  depth: number
}

export const currentMark = () => history.state as Mark | null
export const addEntry = ({ id, depth }: Mark, path: string) => history.pushState({ id, depth }, '', `#${path}`)
export const changeEntry = ({ id, depth }: Mark, path: string) => history.replaceState({ id, depth }, '', `#${path}`)

/** The app's own steps in the history end in the same event as the customer's, and must not count as theirs. */
let arrive: (() => void) | undefined
let journeys = Promise.resolve()

/** Goes on or back by so many entries. Ends when the browser stands there. */
export function travel(entries: number): Promise<void> {
  const start = () =>
    new Promise<void>((resolve) => {
      const end = () => {
        clearTimeout(giveUp)
        arrive = undefined
        resolve()
      }
      const giveUp = setTimeout(end, 3000)
      arrive = end
      history.go(entries)
    })
  journeys = journeys.then(start)
  return journeys
}

/** The browser stands where the app has sent it. */
export const arrived = () => journeys

/** Tells of the browser's own back and forward buttons, and of addresses typed by hand. */
export function onCustomerMove(follow: (mark: Mark | null, address: string) => void) {
  addEventListener('popstate', ({ state }) => {
    if (arrive) arrive()
    else follow(state as Mark | null, location.hash.slice(1))
  })
}
