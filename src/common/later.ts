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
  return drawnLater(load)
}

/** Draws a component as soon as its code is there. What is lost is asked for again: what stands around it stays. */
export function drawnLater<View extends Component>(load: Load<View>): View {
  return defineAsyncComponent({
    loader: load,
    onError(fault, retry, _fail, attempts) {
      console.error(fault)
      setTimeout(retry, attempts * 2000)
    },
  })
}

/** The first page stands. */
export async function fetchWaiting() {
  const loads = waiting ?? []
  waiting = undefined
  await Promise.all(loads.map(fetchQuietly))
}

/** What is lost now is fetched again when it is drawn. */
const fetchQuietly = (load: Load<Component>) => load().catch(() => undefined)
