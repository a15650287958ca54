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
