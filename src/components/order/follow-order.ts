import { usePolling } from '@/common/polling'
import { onShow, onUnload } from '@/page-stack/page'
import { noteChange } from '@/page-stack/source'

const secondsBetweenLooks = 10

/**
 * Loads an order each time its page is shown. One that is under way then is asked for again and again until
 * the page is covered, so that who watches it arrive still sees what comes after.
 */
export function followOrder(load: () => Promise<unknown>, isUnderWay: () => boolean) {
  let follows: boolean | undefined

  onShow(async () => {
    follows = undefined
    // A phone that was just taken out may have no line yet: the next look will tell.
    await load()
    follows ??= isUnderWay()
  })
  usePolling(load, secondsBetweenLooks * 1000, () => !!follows)
  // It may be further on by now than the pages below tell.
  onUnload(noteChange)
}
