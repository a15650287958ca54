import { defineAsyncComponent, type Component } from 'vue'

type Load<View> = () => Promise<{ default: View }>

let waiting: Load<Component>[] | undefined = []

/**
 * A component that nobody sees at first, such as a pop-up. The first page does not wait for its code, which comes
 * as soon as that page stands: it is there when it is needed, on a lost line as well.
 */
export function later<View extends Component>(load: Load<View>): View {
  if (waiting) waiting.push(load)
  else void fetchQuietly(load)
  return defineAsyncComponent(load)
}

/** The first page stands. */
export async function fetchWaiting() {
  const loads = waiting ?? []
  waiting = undefined
  await Promise.all(loads.map(fetchQuietly))
}

/** What is lost now is fetched again when it is drawn. */
const fetchQuietly = (load: Load<Component>) => load().catch(() => undefined)
