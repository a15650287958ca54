import { aloud } from '@/page-stack/asking'
import { onHide } from '@/page-stack/page'

/**
 * Tells a page that is shown again whether something was changed on the pages above, such as an address that was chosen
 * there: then the customer waits for what comes of it.
 */
export function useChangedAway(read: () => object): () => boolean {
  const asItStands = () => JSON.stringify(read())
  let left = asItStands()
  onHide(() => (left = asItStands()))
  return () => asItStands() !== left
}

/** Loads again for who comes back. What was changed above may not do: then the customer has to hear it. */
export function useReload(read: () => object, load: () => unknown): () => unknown {
  const hasChanged = useChangedAway(read)
  return () => (hasChanged() ? aloud(load) : load())
}
