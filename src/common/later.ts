import { defineAsyncComponent, type Component } from 'vue'
import { followNewerRelease } from './newer-release'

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

/** Draws a component as soon as its code is there: what stands around it stays. */
export const drawnLater = <View extends Component>(load: Load<View>): View =>
  defineAsyncComponent(() => untilThere(load))

/** Code that is lost is asked for again, until it is there. */
export async function untilThere<Code>(load: () => Promise<Code>, pause = 2000): Promise<Code> {
  try {
    return await load()
  } catch (fault) {
    console.error(fault)
    if (await followNewerRelease()) throw fault
    await new Promise((resolve) => setTimeout(resolve, pause))
    return untilThere(load, pause + 2000)
  }
}

/** The first page stands. */
export async function fetchWaiting() {
  const loads = waiting ?? []
  waiting = undefined
  await Promise.all(loads.map(fetchQuietly))
}

/** What is lost now is fetched again when it is drawn. */
const fetchQuietly = (load: Load<Component>) => load().catch(() => undefined)
